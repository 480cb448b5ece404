import sqlite3InitModule, { type Database, type SAHPoolUtil } from '@sqlite.org/sqlite-wasm'
import { run, type Step } from './sql'

const FILE = '/qel_db'
const loading = sqlite3InitModule()
let pool: SAHPoolUtil | undefined
let mine: Promise<Database> | undefined
let isInMemory = !isSecureContext // without https there are neither locks nor files

// Thrown out of its promise, a failure to load reaches the page as the worker's end: the next question starts another.
loading.catch((error) => setTimeout(() => reportError(error)))

addEventListener('message', async ({ data: { id, steps } }: MessageEvent<{ id: number; steps: Step[] }>) => {
  try {
    mine ??= isInMemory ? inMemory() : onDisk()
    postMessage({ id, answer: run(await mine, steps) })
  } catch (error) {
    postMessage({ id, error: String(error) })
  }
})

async function inMemory() {
  isInMemory = true
  return new (await loading).oo1.DB(':memory:')
}

// One tab at a time can hold the files. Each takes them for a moment and gives them back.
const onDisk = () =>
  new Promise<Database>((got, fail) =>
    navigator.locks.request(FILE, () => hold(got)).catch((error) => (pool ? fail(error) : got(inMemory()))),
  )

async function hold(got: (db: Database) => void) {
  try {
    if (pool) await pool.unpauseVfs()
    else pool = await (await loading).installOpfsSAHPoolVfs({ preserveOnInitFailure: true }) // by default a failed start deletes the data
    const db = new pool.OpfsSAHPoolDb(FILE)
    got(db)
    await new Promise((later) => setTimeout(later, 300))
    db.close()
  } finally {
    if (pool) {
      mine = undefined
      if (!pool.isPaused()) pool.pauseVfs()
    }
  }
}
