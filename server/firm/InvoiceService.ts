/*
 * Takes invoice requests from application to audit, and adds up what has been invoiced and
 * received on a case. An invoice holds its case and approval task as objects; describe joins them
 * with names and case totals, and both the list and its filters work on that result. Totals are
 * computed again on each call, so a saved or audited invoice shows in them at once. A task in
 * state 3 appears as state 0 in requests and rows, and its invoice is left out of the case totals.
 */
import type { TaskState } from '@/records/approval'
import type {
  CaseMoney,
  InvoiceCaseSummary,
  InvoiceConditions,
  InvoiceQuery,
  InvoiceRequest,
  InvoiceRow,
} from '@/records/InvoiceService'
import { enumRightCode } from '@/records/rights'
import { has, is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { decide, describeTask, isInScope, restart, startTask, type Task } from '../world/approvals'
import { type Case, findCase } from '../world/cases'
import { isBelow, nameDepartment } from '../world/departments'
import { amountsOf } from '../world/distributions'
import { tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { type Invoice, invoices } from '../world/invoices'
import { namesOf, type Person } from '../world/people'
import { nextId, now, toAmount, toIds } from '../world/pick'
import { holds } from '../world/rights'

export default {
  GetAuditList: ({ appStatus, ...conditions }, { firm, me }) =>
    list(firm, conditions, (task) => tabs[appStatus](task, me)),
  // Query type 2 gives the asker's own requests in state 2, and other types give those in the
  // remaining states, so the two lists do not overlap.
  GetMyList: ({ queryType, ...conditions }, { firm, me }) =>
    list(firm, conditions, (task) => isInScope(task, 'own', me) && (task.state === 2) === (Number(queryType) === 2)),
  // Returns undefined when the case is not found, instead of refusing.
  GetCaseInfo({ caseID }, { firm }) {
    const about = findCase(firm, caseID)
    return about && { ...describeInvoicedCase(firm, about), ClientLinkList: about.client.ClientLinkList }
  },
  GetDetail: ({ InvoiceID }, { firm, me }) => ({
    Data: describe(firm, find(firm, InvoiceID)),
    HaveKaiPiaoAdmin: holds(me, enumRightCode.KaiPiaoGuanLi_Access),
  }),
  SaveMyCaseFeeInvoice(ask, { firm, me }) {
    const all = invoices(firm)
    const approvers = toIds(ask.AppPeronID)
    const saved = ask.InvoiceID ? find(firm, ask.InvoiceID) : undefined
    if (saved) restart(saved.task, approvers)
    // The order of the fields decides which value wins. Id, department, applicant and date get
    // fresh values first, the spread of saved puts the stored ones back on an edit, and the form's
    // fields come last and override both. Fields the form doesn't send, such as InvoiceNum and
    // paidDate, survive through the same spread. For a new request saved is undefined, and
    // spreading it adds nothing.
    const invoice: Invoice = {
      InvoiceID: nextId(all.map(({ InvoiceID }) => InvoiceID)),
      DepartmentID: me.DepartmentID,
      InvoicePsnID: me.UserID,
      AddDate: now(),
      task: saved?.task ?? startTask(firm, 'InvoiceApplyFlow', me.UserID, approvers),
      ...saved,
      about: findCase(firm, ask.CaseID),
      InvoiceMoney: toAmount(ask.InvoiceMoney),
      InvoiceType: Number(ask.InvoiceType),
      Remark: ask.Remark,
    }
    if (saved) Object.assign(saved, invoice)
    else all.push(invoice)
    // Needs the final InvoiceID, so it comes after the invoice has been built and stored.
    tieFiles(firm, toIds(ask.fileIds), 'Invoice', invoice.InvoiceID)
    return true
  },

  CheckInvoiceNum: ({ num }, { firm }) => isTaken(firm, num),
  AuditInvoice(ask, { firm, me }) {
    const invoice = find(firm, ask.InvoiceID)
    // isTaken looks through the firm's invoices with this one included. Without the test for state
    // 1, an invoice in state 2 that already has its number could not be saved again with that
    // number unchanged.
    if (invoice.task.state === 1 && isTaken(firm, ask.InvoiceNum)) return refuse('该发票号已存在')
    // Comes before the fields are written, so if decide throws, the invoice keeps its old number,
    // amount and date.
    decide(firm, invoice.task, me, { state: 0, next: ask.InvoiceChkPsnID, NowStepID: ask.NowStepId })
    Object.assign(invoice, {
      InvoiceType: Number(ask.InvoiceType),
      InvoiceNum: ask.InvoiceNum.trim(),
      InvoiceGetPsnName: ask.InvoiceGetPsnName,
      DepartmentID: Number(ask.InvoiceDepID),
      InvoiceDate: `${ask.InvoiceDate}T00:00:00`,
      InvoiceMoney: toAmount(ask.InvoiceMoney),
      Remark: ask.InvoiceRemark,
    })
    return true
  },
} satisfies Serves<'InvoiceService'>

const find = (firm: Firm, id: number) =>
  invoices(firm).find(({ InvoiceID }) => InvoiceID === Number(id)) ?? refuse('该开票申请不存在或已被删除')
/**
 * The number is trimmed here and also when AuditInvoice stores it, so blanks around it don't hide
 * a duplicate. Invoices that have no number yet match nothing.
 */
const isTaken = (firm: Firm, num: string) => invoices(firm).some(({ InvoiceNum }) => InvoiceNum === num.trim())

/** Who manages invoices finds all that wait, and all that were written. */
const tabs: Record<InvoiceQuery['appStatus'], (task: Task, me: Person) => boolean> = {
  // This tab is the only one limited to the asker's own requests. The other three share the scope
  // 'all' and differ by state: tab 1 takes state 1, tab 2 takes state 2 and tab 3 doesn't look at
  // the state.
  0: (task, me) => isInScope(task, 'own', me),
  1: (task, me) => task.state === 1 && isInScope(task, 'all', me),
  2: (task, me) => task.state === 2 && isInScope(task, 'all', me),
  3: (task, me) => isInScope(task, 'all', me),
}
/**
 * Tests isListed before matches, because matches describes the whole invoice and thereby adds up
 * its case. The rows that remain are described once more for their output.
 */
function list(firm: Firm, filter: InvoiceConditions, isListed: (task: Task) => boolean): InvoiceRow[] {
  return invoices(firm)
    .filter((invoice) => isListed(invoice.task) && matches(firm, invoice, filter))
    .sort((a, b) => b.AddDate.localeCompare(a.AddDate))
    .map((invoice) => {
      const { InvoiceID } = invoice
      const { CaseName, ClientName, InvoiceMoney, ClientLink, ClientLinkMobile } = describe(firm, invoice)
      // ItemID is derived by a fixed offset, so invoice 7 gets item 1007. InvoiceDate falls back
      // to AddDate, the same rule that matches uses, so the date filter agrees with the date
      // shown.
      return {
        InvoiceID,
        ItemID: InvoiceID + 1000,
        CaseName,
        ClientName,
        ItemMoney: InvoiceMoney,
        InvoiceDate: invoice.InvoiceDate ?? invoice.AddDate,
        NowStepAppPsnNames: namesOf(firm, invoice.task.approvers),
        ClientLinkName: ClientLink,
        ClientLinkMobile,
        TaskState: stateOf(invoice.task),
      }
    })
}
function matches(firm: Firm, invoice: Invoice, filter: InvoiceConditions): boolean {
  // Gives an invoice that has not been audited values to compare: no number counts as empty text,
  // no amount as 0 and no date as its AddDate. The money limits below are inclusive, so 100 to 200
  // keeps amounts of exactly 100 and 200.
  const { InvoiceNum = '', InvoiceMoney = 0, InvoiceDate = invoice.AddDate, about } = invoice
  const { ClientName, ClientLink, ClientLinkMobile, InvoicePsnName, TackPsnID } = describe(firm, invoice)
  return (
    has(filter.keyword, about?.CaseName ?? '', about?.CaseCode ?? '', InvoiceNum) &&
    has(filter.contractCode, about?.ContractCode ?? '') &&
    has(filter.clientName, ClientName) &&
    has(filter.clientLinkName, ClientLink) &&
    has(filter.clientLinkMobile, ClientLinkMobile) &&
    (!filter.StartMoney || InvoiceMoney >= Number(filter.StartMoney)) &&
    (!filter.EndMoney || InvoiceMoney <= Number(filter.EndMoney)) &&
    has(filter.invoiceNum, InvoiceNum) &&
    has(filter.invoicePsnName, InvoicePsnName) &&
    is(filter.tackPsnID, TackPsnID) &&
    isBelow(invoice.DepartmentID, Number(filter.depId)) &&
    (!filter.state || Number(filter.state) === stateOf(invoice.task)) &&
    isWithin(InvoiceDate, filter.InvoiceBegin, filter.InvoiceEnd)
  )
}
/**
 * Shows state 3 as 0 and leaves other states as they are. The state filter in matches compares
 * with this mapped value, not with the stored one.
 */
const stateOf = ({ state }: Task): TaskState => (state === 3 ? 0 : state)

/**
 * Later spreads win: the case summary comes first, then the invoice, then the flow, and TaskState
 * is set after them so that the mapped state is the one sent. paidDate, AddDate and three of the
 * flow's fields are taken out so that they don't reach the answer.
 */
function describe(firm: Firm, { about, task, paidDate, AddDate, ...invoice }: Invoice): InvoiceRequest {
  const { NowStepName, NowStepAppPsnNames, FlowType, ...flow } = describeTask(firm, task)
  // Only the client's first contact is used. Without a case or a contact, link is undefined and
  // its two fields become empty text.
  const [link] = about?.client.ClientLinkList ?? []
  return {
    ...(about ? describeInvoicedCase(firm, about) : noCase),
    ...invoice,
    ...flow,
    TaskState: stateOf(task),
    CaseID: about?.CaseID ?? 0,
    CaseName: about?.CaseName ?? '',
    TackPsnID: about?.members[0].PersonID ?? 0,
    TakeDoPsnID: about ? takeDoIds(about).join() : '',
    ClientLink: link?.ClientLinkName ?? '',
    ClientLinkMobile: link?.ClientLinkMobile ?? '',
    DepartmentName: nameDepartment(invoice.DepartmentID),
    InvoicePsnName: namesOf(firm, [invoice.InvoicePsnID]),
  }
}

/**
 * Used by describe when an invoice has no case, so that the summary fields are still present, with
 * empty texts and zero sums.
 */
const noCase: InvoiceCaseSummary = {
  CaseCode: '',
  ClientName: '',
  TackPsnName: '',
  TakeDoPsnName: '',
  ItemMoneySum: 0,
  InFeeMoneySum: 0,
  NotInFeeMoney: 0,
}
/**
 * An invoice belongs to the case when its about is the same object, so equal ids are not enough
 * and about has to be the object that findCase returns. The case needs at least one member,
 * because the first one is read without a check.
 */
function describeInvoicedCase(firm: Firm, about: Case): InvoiceCaseSummary {
  return {
    CaseCode: about.CaseCode,
    ClientName: about.client.ClientFullName,
    TackPsnName: namesOf(firm, [about.members[0].PersonID]),
    TakeDoPsnName: namesOf(firm, takeDoIds(about)),
    ContractAmount: amountsOf(firm, about).ContractAmount,
    ...sumUp(invoices(firm).filter((invoice) => invoice.about === about && invoice.task.state !== 3)),
  }
}
/**
 * Takes at most two members, and the first of them is also the one shown as TackPsn.
 */
const takeDoIds = ({ members }: Case) => members.slice(0, 2).map(({ PersonID }) => PersonID)

function sumUp(all: readonly Invoice[]): CaseMoney {
  // Rounds to two decimals. Sums and the difference are each rounded, because subtracting two
  // rounded amounts can leave a residue again: 0.3 - 0.1 gives 0.19999999999999998, which becomes
  // 0.2.
  const toFen = (amount: number) => Math.round(amount * 100) / 100
  const sum = (some: readonly Invoice[]) => toFen(some.reduce((total, { InvoiceMoney = 0 }) => total + InvoiceMoney, 0))
  // A paidDate makes the whole InvoiceMoney count as received; there are no part payments. With
  // invoices of 300 and 200 of which only the first has a paidDate, ItemMoneySum is 500,
  // InFeeMoneySum 300 and NotInFeeMoney 200.
  const paid = all.filter(({ paidDate }) => paidDate)
  return {
    itemList: all.map(({ InvoiceDate, InvoiceNum, InvoiceMoney: ItemMoney, task }) => ({
      InvoiceDate,
      InvoiceNum,
      ItemMoney,
      TaskState: task.state,
    })),
    ItemMoneySum: sum(all),
    feeList: paid.map(({ paidDate = '', InvoiceMoney }) => ({ InFeeGetDate: paidDate, InFeeMoney: InvoiceMoney })),
    InFeeMoneySum: sum(paid),
    NotInFeeMoney: toFen(sum(all) - sum(paid)),
  }
}
