/*
 * Checks whom `readFirstApprovers` names for a stored request, using short codes for its history.
 * Each code holds a person's number and what he said, and becomes a record before the call.
 */
import { expect, test } from 'vitest'
import { readFirstApprovers } from './approvers'

const people = ['', '甲', '乙', '丙']
/** "1通过" is what the first person said. */
const toRecord = (deed: string) => ({ PersonID: Number(deed[0]), PersonName: people[Number(deed[0])] })

// In the last case state 3 drops the closing 否决; the search then starts behind the earlier 否决 and
// finds 3通过, so person 3 is first.
test.each<[string, string, state: string | number, now: string, first: string]>([
  ['nobody has decided yet', '', 1, '1', '1'],
  ['rejected in the first step', '1否决', 3, '1', '1'],
  ['rejected in the second', '1通过 2否决', 3, '2', '1'],
  ['waiting in the second', '1通过', '1', '2', '1'],
  ['handed over in the first', '1转交 3通过', 1, '2', '3'],
  ['sent again to somebody else', '1通过 2否决', 1, '3', '3'],
  ['sent again, and rejected in the second', '1通过 2否决 3通过 2否决', 3, '2', '3'],
])('a request that is %s goes first to whoever passed its first step', (_, deeds, TaskState, now, first) => {
  const task = { TaskState, NowStepAppPsnIDs: now, NowStepAppPsnNames: people[Number(now)] }
  const said = deeds.split(' ').filter(Boolean)
  // The same history in both forms that a record may have: a plain state name, or only one wrapped
  // in coloured markup.
  const answers = [
    said.map((deed) => ({ ...toRecord(deed), ApproveStateName: deed.slice(1) })),
    said.map((deed) => ({ ...toRecord(deed), ApproveStateNameToColor: `<font color="red">${deed.slice(1)}</font>` })),
  ]
  for (const history of answers)
    expect(readFirstApprovers(task, history)).toEqual({ val: first, text: people[Number(first)] })
})
