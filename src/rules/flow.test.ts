/*
 * Checks how markFlow derives the marks of steps from the words of past decisions, the number of
 * steps and what the request says of itself. Marks are turned into letters, so that a whole flow
 * can be compared as one short text.
 */
import { expect, test } from 'vitest'
import { markFlow, type Standing } from './flow'

const letters = { pass: 'P', stop: 'S', wait: 'W' }
const [pass, stop, hand] = ['通过', '否决', '转交']
/**
 * Both wait, but only the first is followed by another step. Of two steps that leaves 2 - 1 - 1 =
 * 0 that can have passed, against 2 - 1 = 1 for the last. Codes come as numbers and as text on
 * purpose of coverage: both must match.
 */
const first: Standing = { TaskState: 1, NowStepFlag: 1 }
const last: Standing = { TaskState: '1', IsNext: 'false' }
const [passed, rejected] = [{ TaskState: 2 }, { TaskState: '3' }]

/** Steps, then the end, then the decisions: P passed, S stopped, W now being decided, - nothing. */
test.each<[string, string[], number, Standing, string]>([
  ['nothing decided yet', [], 2, first, 'W- - '],
  ['passed by the first, and not yet granted', [pass], 2, last, 'PW - P'],
  ['passed', [pass, pass], 2, passed, 'PP P PP'],
  ['passed after the first of its steps', [pass], 2, passed, 'P- P P'],
  ['passed in five steps', [pass, pass, pass, pass, pass], 5, passed, 'PPPPP P PPPPP'],
  ['of a flow without steps', [pass], 0, passed, ' P P'],
  ['of a flow without steps, and still waiting', [pass], 0, last, ' - P'],
  ['handed over', [hand], 2, first, 'W- - -'],
  ['handed over, then passed', [hand, pass], 1, passed, 'P P -P'],
  ['handed over, then passed by the first', [hand, pass], 2, last, 'PW - -P'],
  ['rejected by the first', [stop], 2, rejected, 'S- - S'],
  ['rejected by the second', [pass, stop], 2, rejected, 'PS - PS'],
  ['rejected in the word of claims', ['退回'], 2, rejected, 'S- - S'],
  ['rejected and sent again', [pass, stop], 2, first, 'W- - PS'],
  ['sent again, and passed by the first', [stop, pass], 2, last, 'PW - SP'],
  ['sent again, and passed', [stop, pass, pass], 2, passed, 'PP P SPP'],
  ['rejected twice', [pass, stop, stop], 2, rejected, 'S- - PSS'],
  ['changed while the second had it', [pass], 2, { TaskState: 1, IsNext: 'true' }, 'W- - P'],
  ['changed, and passed again by the first', [pass, pass], 2, last, 'PW - PP'],
  ['changed, and passed', [pass, pass, pass], 2, passed, 'PP P PPP'],
  ['without a word on how it stands', [pass, pass], 2, {}, 'PP - PP'],
])('%s', (_, words, steps, standing, expected) => {
  // After a pass and a stop, a rejected request drops the closing stop from the count; one pass
  // remains, and the second step carries the stop: "PS". If the same request waits again, the stop
  // stays, nothing is counted after it, and the steps begin anew: "W-".
  const marks = markFlow(words, steps, standing)
  const show = (all: readonly (keyof typeof letters | undefined)[]) =>
    all.map((mark) => (mark ? letters[mark] : '-')).join('')
  // A flow without steps leaves the first group empty, which is why its expected text begins with
  // a space.
  expect([show(marks.steps), marks.hasEnded ? 'P' : '-', show(marks.decisions)].join(' ')).toBe(expected)
})
