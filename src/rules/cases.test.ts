/*
 * Checks how the state of a case is worded in the lists of its three flows, how parties are
 * labelled by side, and how amounts are rounded.
 */
import { expect, test } from 'vitest'
import type { CaseListRow } from '@/records/CaseService'
import { nameFlowState, partyLines, toDecimal } from './cases'

/**
 * The step names differ between the flows, so a name taken from the wrong one shows up.
 */
const steps = { NowStepName: '冲突审查', GuiDangNowStepName: '档案审查', InvalidNowStepName: '主任审批' }
const row = (
  DelFlag: CaseListRow['DelFlag'],
  CaseTaskState: CaseListRow['CaseTaskState'],
  GuiDangTaskState: CaseListRow['GuiDangTaskState'] = 0,
  InvalidTaskState: CaseListRow['InvalidTaskState'] = 0,
) => ({ ...steps, DelFlag, CaseTaskState, GuiDangTaskState, InvalidTaskState })

// Flags may come as numbers or as text. Closing counts once the case itself has passed (2), so a
// closing of 2 on a case at 0 gives nothing. With DelFlag 1 the voiding is told first, and a
// rejected case just where there is no voiding.
test.each<[string, Partial<CaseListRow>]>([
  ['待冲突审查', row(0, 1)],
  ['待冲突审查', { ...row(0, 1), DelFlag: '0', CaseTaskState: '1' }],
  ['待', { CaseTaskState: 1 }],
  ['立项通过', row(0, 2)],
  ['结案待档案审查', row(0, 2, 1)],
  ['结案通过', row(0, 2, 2)],
  ['', row(0, 0, 2)],
  ['立项否决', row(1, 3)],
  ['', row(1, 2, 2)],
  ['作废待主任审批', row(1, 2, 2, 1)],
  ['作废通过', row('1', '2', '0', '2')],
  ['作废否决', row(1, 3, 0, 3)],
])('among new cases one reads %s', (word, each) => {
  expect(nameFlowState(each, '立项')).toBe(word)
})

// The expected words stand in the order of the lists: 立项, 结案, 作废.
test.each([
  ['a rejected closing is told in its own list only', row(0, 2, 3), ['立项通过', '结案否决', '立项通过']],
  ['a closing that waits', row(0, 2, 1), ['结案待档案审查', '待档案审查', '结案待档案审查']],
  ['a voiding that waits', row(1, 2, 0, 1), ['作废待主任审批', '作废待主任审批', '待主任审批']],
])('each list names the steps of the other flows with their flow: %s', (_, each, words) => {
  expect((['立项', '结案', '作废'] as const).map((list) => nameFlowState(each, list))).toEqual(words)
})

test('parties keep their order, and the first of each side is named', () => {
  const party = (InvolveName: string, ProxyFlag: number | string) => ({ InvolveName, InvolveType: '第三人', ProxyFlag })
  expect(partyLines([party('甲', '1'), party('乙', 0), party('丙', 1)])).toEqual([
    ['我方客户', '【第三人】甲'],
    ['相对方', '【第三人】乙'],
    ['', '【第三人】丙'],
  ])
  // Without a ProxyFlag a party belongs to the other side, and a missing name adds nothing.
  expect(partyLines([{ InvolveType: '原告' }])).toEqual([['相对方', '【原告】']])
})

// 0.125 becomes 12.5 hundredths, which Math.round takes up to 13.
test('collected amounts have two decimals', () => {
  expect([5, 12.5, 3.999, 0.125].map(toDecimal)).toEqual(['5.00', '12.50', '4.00', '0.13'])
})
