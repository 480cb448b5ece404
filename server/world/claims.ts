/*
 * Makes up the 22 expense claims a firm starts with, all worked out from an index. makeClaim picks
 * the person and the case, has sampleTask build the approval, then has makeItem add one to three
 * costs. Building them also changes the firm's files, since makeItem files a paper through
 * addPaper.
 */
import type { Task } from './approvals'
import { type Case, cases } from './cases'
import { feeTypes } from './codes'
import { addPaper } from './files'
import type { Firm } from './firm'
import type { Person } from './people'
import { at, day } from './pick'
import { sampleTask } from './samples'
import { table } from './tables'

/** Costs that somebody wants back. */
export interface Claim {
  CostID: number
  AddPsnID: number
  AddGetID: number
  DeductPsnID: number
  about?: Case
  CostContent: string
  AddDate: string
  /** The approvers that were chosen with it. */
  approvers: readonly number[]
  items: readonly ClaimItem[]
  task: Task
}
export interface ClaimItem {
  PersonalCostID: number
  CostType: number
  AddMoney: number
  CostDate: string
}

const contents = ['赴澜州开庭差旅', '调取工商档案', '', '卷宗复印及快递']
const costs = Object.values(feeTypes).flat()

export const claims = table<Claim[]>((firm) => Array.from({ length: 22 }, (_, i) => makeClaim(firm, i)))

function makeClaim(firm: Firm, i: number): Claim {
  const person = at(firm.people, i % 3 ? i : 0)
  const ago = i * 2 + 1
  const task = sampleTask(firm, {
    flow: 'ReimburseApplyFlow',
    person,
    i,
    refusal: '发票抬头有误，请重开',
    ago: ago - 1,
  })
  // The approver who acted first in the history, or the first one still listed on the task when
  // nobody has acted yet.
  const first = task.history[0]?.PersonID ?? task.approvers[0]
  return {
    CostID: i + 1,
    AddPsnID: person.UserID,
    AddGetID: person.UserID,
    DeductPsnID: person.UserID,
    about: i % 4 === 2 ? undefined : at(cases(firm), i + 6),
    CostContent: at(contents, i),
    AddDate: day(-ago, '18:20:00'),
    approvers: [first],
    items: Array.from({ length: (i % 3) + 1 }, (_, j) => makeItem(firm, person, i, j)),
    task,
  }
}

function makeItem(firm: Firm, person: Person, i: number, j: number): ClaimItem {
  // Claim 5 (i = 4) has the items 50 and 51; j stays below 10, so no two claims share an id.
  const PersonalCostID = (i + 1) * 10 + j
  // Never later than the claim: for i = 2 the offsets are -7, -6 and -5, and the claim itself has
  // -5.
  const CostDate = day(-i * 2 - 3 + j, '00:00:00')
  // The paper finds its cost through relID, so both must use the same id.
  if (j === 0)
    addPaper(firm, { relTable: 'PersonalCost', relID: PersonalCostID, person, date: CostDate }, '电子发票.txt')
  return {
    PersonalCostID,
    CostType: at(costs, i + j).CommonDataID,
    AddMoney: at([553, 86.5, 1_280, 42], i + j),
    CostDate,
  }
}
