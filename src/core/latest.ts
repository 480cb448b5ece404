import { getCurrentScope, onScopeDispose } from 'vue'
import { quietly } from '@/shell/work'

/**
 * Asks one question at a time, and only the last one is answered. One that comes while another runs is asked as soon as
 * that ends, in place of any that waited before; whoever asked those gets nothing, like everybody once the page is closed.
 * A quiet question, which nobody has asked, gives way to all others: none waits for it, and it is dropped for any.
 */
export function latest<Question, Answer>(ask: (question: Question) => Promise<Answer>) {
  let last = 0
  let awaited = 0 // the last one that somebody waits for
  let running: Promise<unknown> | undefined
  let quiet: Promise<unknown> | undefined // these, too, go one at a time: hanging, they would take up all connections
  if (getCurrentScope())
    onScopeDispose(() => {
      last = Number.NaN
    })

  return async (question: Question, isQuiet = false): Promise<Answer | undefined> => {
    if (isQuiet && awaited) return undefined
    const own = ++last
    if (!isQuiet) awaited = own
    await (isQuiet ? quiet : running)
    if (own !== last) return undefined
    const answer = isQuiet ? quietly(() => ask(question)) : ask(question)
    const end = answer.catch(() => {}) // who asked hears of it; the next question is asked all the same
    if (isQuiet) quiet = end
    else running = end
    await end
    if (awaited === own) awaited = 0
    return own === last ? answer : undefined
  }
}
