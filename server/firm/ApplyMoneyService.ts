/*
 * Handles requests for payment from the form to the last approval. A `Payment` stores ids and a
 * `task`; `describe` turns it into the row that the client sees, with names, a code and the state
 * of its step. Who may see or decide what is left to the task functions of `approvals`, which get
 * the payment's `task`. Saving a payment again restarts that task, so earlier decisions don't
 * count for the changed request.
 */
import type { PaymentConditions, PaymentQuery, PaymentRequest } from '@/records/ApplyMoneyService'
import { has, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import {
  decide,
  describeSteppedTask,
  historyOf,
  isInScope,
  restart,
  type Scope,
  startTask,
  withdraw,
} from '../world/approvals'
import { findCase } from '../world/cases'
import { departments, nameDepartment } from '../world/departments'
import { tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { type Payment, payments } from '../world/payments'
import { findPerson, namesOf } from '../world/people'
import { nextId, toAmount, toIds } from '../world/pick'

export default {
  // Rows are described before they are matched, because `ApplyCode` and `PersonName` exist only
  // afterwards. On equal dates the higher id comes first.
  GetPageList: ({ queryType, ...conditions }, { firm, me }) =>
    payments(firm)
      .filter(({ task }) => isInScope(task, scopes[queryType], me))
      .sort((a, b) => b.ApplyDate.localeCompare(a.ApplyDate) || b.ApplyID - a.ApplyID)
      .map((payment) => describe(firm, payment))
      .filter((payment) => matches(payment, conditions)),
  ShowLeaveInfo: ({ ApplyID }, { firm }) => describe(firm, find(firm, ApplyID)),
  SaveLeaveInfo(ask, { firm, me }) {
    const all = payments(firm)
    const approvers = toIds(ask.hid_txtPayPsnID)
    const saved = ask.ApplyId ? find(firm, ask.ApplyId) : undefined
    // Runs before anything is written, so a refusal here leaves the saved payment as it was.
    if (saved) restart(saved.task, approvers)
    // Only the first entry of `PayList` is used.
    const [{ ApplyDate, UseDate, UseEndDate }] = ask.PayList
    const applicant = findPerson(firm, ask.hid_txtAddPsnID) ?? me
    // The department comes from the id in the form, else from its name, else from the applicant.
    // An empty id becomes 0 and so falls through to the name. A saved payment keeps its id and its
    // task; a new one starts a task.
    const payment: Payment = {
      ApplyID: saved?.ApplyID ?? nextId(all.map(({ ApplyID }) => ApplyID)),
      ApplyPsnID: applicant.UserID,
      DepartmentID:
        Number(ask.hid_txtDepartment) || findDepartment(ask.txtDepartment)?.DepartmentID || applicant.DepartmentID,
      ApplyAmount: toAmount(ask.txtCost),
      ApplyMethod: ask.selPayType,
      about: findCase(firm, ask.hid_txtCaseID),
      AccountCode: ask.txtNumber,
      BankName: ask.txtOpening,
      ApplyDate: toDateTime(ApplyDate),
      UseDate: toDateTime(UseDate),
      UseEndDate: toDateTime(UseEndDate),
      ApplyReason: ask.txtContent,
      task: saved?.task ?? startTask(firm, 'ApplyMoneyApplyFlow', me.UserID, approvers),
    }
    // Writes into the object that is already in the list, so it keeps its place and its identity.
    if (saved) Object.assign(saved, payment)
    else all.push(payment)
    // Files are uploaded before the request is saved; only now is there an `ApplyID` to tie them
    // to.
    tieFiles(firm, toIds(ask.hid_btnAddFile_1), 'ApplyMoney', payment.ApplyID)
    return true
  },
  DelLeaveInfo: ({ ApplyID }, { firm, me }) => withdraw(firm, me, payments(firm), find(firm, ApplyID)),

  GetApproveList: ({ TaskID }, { firm }) => historyOf(firm, TaskID),
  // `NowStepID` is the step that the reviewer saw. If the request has moved on or was saved again
  // since, the decision is refused.
  ApplyMoneyApprove: (ask, { firm, me }) =>
    decide(firm, find(firm, ask.ApplyID).task, me, {
      state: ask.approveState,
      comments: ask.approveComments,
      next: ask.CheckPerson,
      NowStepID: ask.nowStepId,
    }),

  GetPersonInfo({ PersonID }, { firm }) {
    const person = findPerson(firm, PersonID) ?? refuse('该人员不存在')
    return { DepartmentID: person.DepartmentID, PersonDepartment: nameDepartment(person.DepartmentID) }
  },
} satisfies Serves<'ApplyMoneyService'>

const scopes: Record<PaymentQuery['queryType'], Scope> = {
  30115: 'own',
  30116: 'waiting',
  30126: 'decided',
  30118: 'all',
}
const METHODS: Readonly<Record<string, string>> = { 1: '现金', 2: '支票', 3: '电汇', 4: '转账' }

/**
 * Ids arrive as numbers or as text, so they are compared as numbers.
 */
const find = (firm: Firm, id: number | string) =>
  payments(firm).find(({ ApplyID }) => ApplyID === Number(id)) ?? refuse('该请款申请不存在或已被删除')
const toDateTime = (day: string) => `${day}T00:00:00`
/** A form that changes a request has only the name. */
const findDepartment = (name: string) => departments.find(({ DepartmentName }) => DepartmentName === name)

/**
 * The two dates of use ask for an overlap, not for containment: a use from the 1st to the 5th
 * matches a search from the 4th to the 10th, since it ends after the 4th and starts before the
 * 10th.
 */
const matches = (payment: PaymentRequest, filter: PaymentConditions) =>
  has(filter.txtKeywords, payment.ApplyCode, payment.PersonName) &&
  has(filter.txtApplyCode, payment.ApplyCode) &&
  isWithin(payment.ApplyDate, filter.txtApplyDate1, filter.txtApplyDate2) &&
  isWithin(payment.UseEndDate, filter.txtUseDate1) &&
  isWithin(payment.UseDate, '', filter.txtUseDate2)

/**
 * The code is derived, not stored: id 7 applied for in 2024 gives `QK20240007`. Longer ids are not
 * cut.
 */
const describe = (firm: Firm, { about, task, ...payment }: Payment): PaymentRequest => ({
  ...payment,
  ...describeSteppedTask(firm, task),
  ApplyCode: `QK${payment.ApplyDate.slice(0, 4)}${String(payment.ApplyID).padStart(4, '0')}`,
  PersonName: namesOf(firm, [payment.ApplyPsnID]),
  DepartmentName: nameDepartment(payment.DepartmentID),
  ApplyMethodName: METHODS[payment.ApplyMethod] ?? '其他',
  CaseName: about?.CaseName ?? '',
})
