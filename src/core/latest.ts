import { getCurrentScope, onScopeDispose } from 'vue'

/**
 * Asks one question at a time, and only the last one is answered. One that comes while another runs is asked as soon as
 * that ends, in place of any that waited before; whoever asked those gets nothing, like everybody once the page is closed.
 */
export function latest<Question, Answer>(ask: (question: Question) => Promise<Answer>) {
  let last = 0
  let running: Promise<unknown> | undefined
  if (getCurrentScope())
    onScopeDispose(() => {
      last = Number.NaN
    })

  return async (question: Question): Promise<Answer | undefined> => {
    const own = ++last
    await running
    if (own !== last) return undefined
    const answer = ask(question)
    running = answer.catch(() => {}) // who asked hears of it; the next question is asked all the same
    await running
    return own === last ? answer : undefined
  }
}
