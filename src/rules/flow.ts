import type { SteppedTask } from '@/records/approval'
import { isCode } from './values'

/** How a step or a decision stands: passed, rejected, now being decided, or not yet. */
export type Mark = 'pass' | 'stop' | 'wait' | undefined

/** What a request itself says: whether it waits, at which step, and whether another one follows. */
export type Standing = Pick<SteppedTask, 'TaskState' | 'NowStepID' | 'NowStepFlag' | 'IsNext'>

export interface Marks {
  steps: readonly Mark[]
  hasEnded: boolean
  decisions: readonly Mark[]
  isRejected: boolean
}

/** The word of a decision; one that hands over is neither. */
export const judge = (word: string): Mark => (/通过/.test(word) ? 'pass' : /否|退回/.test(word) ? 'stop' : undefined)

/**
 * Which steps have passed. No decision tells its step, so they are counted: those since the last rejection, for what is
 * sent again begins anew. So does what was changed on its way, and of that the history tells nothing; a request that
 * waits is therefore never taken to be further than it says itself.
 */
export function markFlow(words: readonly string[], steps: number, task: Standing): Marks {
  const decisions = words.map(judge)
  const told = decisions.filter(Boolean)
  const isPending = isCode(task.TaskState, 1)
  const isRejected = !isPending && told.at(-1) === 'stop'
  if (isRejected) told.pop()

  const current = isPending ? 'wait' : isRejected ? 'stop' : undefined
  const isFollowed = isPending && (isCode(task.NowStepFlag, 1) || isCode(task.IsNext, true))
  const furthest = Math.max(0, steps - (current ? 1 : 0) - (isFollowed ? 1 : 0))
  const passed = Math.min(told.length - 1 - told.lastIndexOf('stop'), furthest)
  return {
    steps: Array.from({ length: steps }, (_, step) => (step < passed ? 'pass' : step === passed ? current : undefined)),
    hasEnded: isCode(task.TaskState, 2),
    decisions,
    isRejected,
  }
}
