import { type Later, later } from '../later'
import type { Row, Step } from './sql'

/**
 * Asks the phone's database; the engine is loaded with the first question.
 * One transaction: all of its steps happen, or none.
 * It is kept in the browser's private file system. Where there is none, it lives in memory and ends with the app.
 */
export function ask(...steps: Step[]): Promise<Row[][]> {
  worker ??= start()
  const question = later<Row[][]>()
  waiting.set(++last, question)
  worker.postMessage({ id: last, steps })
  return question.promise
}

type Answer = { id: number; answer: Row[][]; error?: undefined } | { id: number; error: string }

const waiting = new Map<number, Later<Row[][]>>()
let worker: Worker | undefined
let last = 0

function start() {
  const started = new Worker(new URL('./database.worker.ts', import.meta.url), { type: 'module' })
  started.addEventListener('message', ({ data }: MessageEvent<Answer>) => {
    const question = waiting.get(data.id)
    waiting.delete(data.id)
    if (data.error === undefined) question?.resolve(data.answer)
    else question?.reject(new Error(data.error))
  })
  started.addEventListener('error', () => {
    for (const question of waiting.values()) question.reject(new Error('The database could not be loaded.'))
    waiting.clear()
    worker = undefined // the next question tries again
  })
  void navigator.storage?.persist?.() // otherwise a full phone may throw the messages away
  return started
}
