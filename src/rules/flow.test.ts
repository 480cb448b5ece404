import { expect, test } from 'vitest'
import { type Judging, markFlow } from './flow'

const letters = { pass: 'P', stop: 'S', wait: 'W' }
const [pass, stop, hand] = ['通过', '否决', '转交']

/** Steps, then the end, then the decisions: P passed, S stopped, W now being decided, - nothing. */
test.each<[string, string[], number, Judging, string]>([
  ['nothing decided yet', [], 3, {}, 'W-- - '],
  ['no steps, and the first decision passed', [pass], 0, {}, ' P P'],
  ['two of three passed', [pass, pass], 3, {}, 'PPW - PP'],
  ['the fourth decision marks nothing, but the end', [pass, pass, pass, pass], 4, {}, 'PPP- P PPP-'],
  ['the fourth has passed, so the fifth waits', [pass, pass, pass, pass], 5, {}, 'PPP-W - PPP-'],
  ['rejected, then passed by the next', [stop, pass], 3, {}, 'SP- - SP'],
  ['handed over marks nothing', [hand], 2, {}, 'W- - -'],
  ['where handing over passes', [hand], 2, { passes: /通过|转交/ }, 'PW - P'],
  ['handed over in the last step', [hand], 1, { passes: /通过|转交/ }, 'P - P'],
  ['where 退回 is the rejection', ['退回', stop], 2, { stops: /退回/ }, 'S- - S-'],
  ['where the end is never marked', [pass, pass], 2, { isOpenEnded: true }, 'PP - PP'],
  ['only the last counts: passed', [stop, pass], 2, { judged: 'last' }, 'P- P -P'],
  ['only the last counts: handed over', [pass, hand], 2, { judged: 'last' }, 'W- - --'],
  ['shown only', [pass, stop], 1, { judged: 'none' }, 'W - --'],
])('%s', (_, words, steps, judging, expected) => {
  const marks = markFlow(words, steps, true, judging)
  const show = (all: readonly (keyof typeof letters | undefined)[]) =>
    all.map((mark) => (mark ? letters[mark] : '-')).join('')
  expect([show(marks.steps), show([marks.end]), show(marks.decisions)].join(' ')).toBe(expected)
})
