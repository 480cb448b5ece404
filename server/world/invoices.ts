/*
 * Makes the 23 sample invoice requests of a firm and keeps them for later changes. `table` runs
 * the maker once for each firm and then returns that same array. Each row ties a case and an
 * applicant to a task from `sampleTask`, and the fields that finance fills in are added only when
 * that task has reached state 2.
 */
import type { Task } from './approvals'
import { type Case, cases } from './cases'
import { addPaper } from './files'
import type { Firm } from './firm'
import { at, day } from './pick'
import { sampleTask } from './samples'
import { table } from './tables'

/** A request for an invoice, and what finance wrote on it. */
export interface Invoice {
  InvoiceID: number
  about?: Case
  InvoiceMoney?: number
  InvoiceType?: number
  Remark: string
  DepartmentID: number
  /** Who asked for it. */
  InvoicePsnID: number
  AddDate: string
  InvoiceDate?: string
  InvoiceNum?: string
  InvoiceGetPsnName?: string
  /** When the client paid it. */
  paidDate?: string
  task: Task
}

export const invoices = table<Invoice[]>((firm) => Array.from({ length: 23 }, (_, i) => makeInvoice(firm, i)))

function makeInvoice(firm: Firm, i: number): Invoice {
  const about = at(cases(firm), Math.floor(i / 2) + 6)
  const person = at(firm.people, i % 3 ? i : 0)
  // Row 6 is asked for 19 days ago and decided 18 days ago; `1 - ago` puts its invoice on the day
  // of the decision.
  const ago = i * 3 + 1
  const task = sampleTask(firm, { flow: 'InvoiceApplyFlow', person, i, refusal: '抬头与合同不一致', ago: ago - 1 })
  const AddDate = day(-ago, '11:05:00')
  const InvoiceID = i + 1
  // Made for the even ids. The paper has to carry the row's own `InvoiceID`, or it would point to
  // another request.
  if (i % 2) addPaper(firm, { relTable: 'Invoice', relID: InvoiceID, person, date: AddDate }, '开票资料.txt')
  return {
    InvoiceID,
    about,
    InvoiceMoney: at([40_000, 20_000, 8_500.5, 60_000], i),
    InvoiceType: i % 3,
    Remark: at(['首期律师费', '', '请于月底前开具'], i),
    DepartmentID: person.DepartmentID,
    InvoicePsnID: person.UserID,
    AddDate,
    task,
    ...(task.state === 2 && {
      InvoiceDate: day(1 - ago),
      InvoiceNum: `2430${String(1000 + i)}`,
      InvoiceGetPsnName: person.UserName,
      paidDate: i % 3 ? day(1 - ago) : undefined,
    }),
  }
}
