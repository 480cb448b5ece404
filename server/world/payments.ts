/*
 * Makes 24 sample requests for paying out money and keeps them for each firm through `table`. A
 * row's applicant, amount and dates follow from its place in the list, and `sampleTask` takes its
 * approval as far as that place calls for. Every fourth request has no case.
 */
import type { Task } from './approvals'
import { type Case, cases } from './cases'
import { addPaper } from './files'
import type { Firm } from './firm'
import { at, day } from './pick'
import { sampleTask } from './samples'
import { table } from './tables'

/** Money that the firm is asked to pay out. */
export interface Payment {
  ApplyID: number
  ApplyPsnID: number
  DepartmentID: number
  ApplyAmount?: number
  ApplyMethod: string
  about?: Case
  AccountCode: string
  BankName: string
  ApplyDate: string
  UseDate: string
  UseEndDate: string
  ApplyReason: string
  task: Task
}

const reasons = ['预交一审案件受理费', '支付财产保全担保费', '鉴定费预付款', '赴澜州调查取证备用金', '']

export const payments = table<Payment[]>((firm) => Array.from({ length: 24 }, (_, i) => makePayment(firm, i)))

function makePayment(firm: Firm, i: number): Payment {
  const person = at(firm.people, i % 3 ? i : 0)
  // Row 6 is filed 13 days ago and decided 12 days ago; its money is for use from that day until 5
  // days ago.
  const ago = i * 2 + 1
  const ApplyDate = day(-ago, '00:00:00')
  const ApplyID = i + 1
  // These are the rows that `person` gives to the first of the firm's people, so his requests 1,
  // 4, 7 and so on come with a paper.
  if (i % 3 === 0) addPaper(firm, { relTable: 'ApplyMoney', relID: ApplyID, person, date: ApplyDate }, '缴费通知书.txt')
  return {
    ApplyID,
    ApplyPsnID: person.UserID,
    DepartmentID: person.DepartmentID,
    ApplyAmount: at([12_860, 3_000, 45_000, 2_400.5], i),
    ApplyMethod: at(['4', '3', '1', '2', ''], i),
    about: i % 4 === 3 ? undefined : at(cases(firm), i + 7),
    AccountCode: `6200 ${3000 + i} 0000 0017`,
    BankName: `${at(['云栖', '澜州', '汀江'], i)}银行营业部`,
    ApplyDate,
    UseDate: day(1 - ago, '00:00:00'),
    UseEndDate: day(8 - ago, '00:00:00'),
    ApplyReason: at(reasons, i),
    task: sampleTask(firm, { flow: 'ApplyMoneyApplyFlow', person, i, refusal: '请先附缴费通知书', ago: ago - 1 }),
  }
}
