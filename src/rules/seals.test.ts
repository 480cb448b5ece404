/*
 * Checks which questions a type of seal use raises, and the words for a request's state.
 */
import { expect, test } from 'vitest'
import { asksFor, nameSealState } from './seals'

test('a use of the seals asks for what its flags say, as numbers or as texts', () => {
  const type = { CommonDataID: 1, CommonDataName: '合同', CommonDataValue: 1, TempCommonDataID: '1' }
  const others = { CommonDataCode: '0', ElectronicSign: '' }
  const questions = ['opposite', 'seals', 'inCore', 'isElectronic', 'tender', 'entities'] as const
  // Only members equal to 1 count, as number or text; CommonDataID is 1 as well but belongs to no
  // question.
  expect(questions.filter((question) => asksFor(question, { ...type, ...others }))).toEqual(['opposite', 'seals'])
  expect(asksFor('opposite', undefined)).toBe(false)
})

// The use of the seal is added in state 2 alone, and state 0 gives no words.
test.each([
  [1, 0, '何嘉树', '待何嘉树审批'],
  [1, 0, '何嘉树,罗以宁', '待何嘉树,...审批'],
  [2, 0, '何嘉树,罗以宁', '何嘉树已通过(未用章)'],
  ['2', '1', '何嘉树', '何嘉树已通过(已用章)'],
  [3, 0, '何嘉树', '何嘉树已否决'],
  ['0', 0, '', ''],
] as const)('state %s, used %s, with %s', (TaskState, UseFlag, NowStepAppPsnNames, expected) => {
  expect(nameSealState({ TaskState, UseFlag, NowStepAppPsnNames })).toBe(expected)
})
