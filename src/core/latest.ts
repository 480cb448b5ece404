import { getCurrentScope, onScopeDispose } from 'vue'
import { quietly } from '@/shell/work'

/**
 * Asks one question at a time, and only the last one is answered. One that comes while another runs is asked as soon as
 * that ends, in place of any that waited before; whoever asked those gets nothing, like everybody once the page is closed.
 * What is asked `quietly` nobody has asked for, and it gives way: no other question waits for it, and it is dropped for any.
 */
export function latest<Question extends unknown[], Answer>(ask: (...question: Question) => Promise<Answer>) {
  let last = 0
  let isAwaited = false // somebody waits for the last one
  let running: Promise<unknown> | undefined
  let quiet: Promise<unknown> | undefined // these, too, go one at a time: hanging, they would take up all connections
  if (getCurrentScope())
    onScopeDispose(() => {
      last = Number.NaN
    })

  const askLast =
    (isQuiet: boolean) =>
    async (...question: Question): Promise<Answer | undefined> => {
      if (isQuiet && isAwaited) return undefined
      const own = ++last
      isAwaited = !isQuiet
      await (isQuiet ? quiet : running)
      if (own !== last) return undefined
      const answer = isQuiet ? quietly(() => ask(...question)) : ask(...question)
      const end = answer.catch(() => {}) // who asked hears of it; the next question is asked all the same
      if (isQuiet) quiet = end
      else running = end
      await end
      if (own !== last) return undefined
      isAwaited = false
      return answer
    }
  return Object.assign(askLast(false), { quietly: askLast(true) })
}
