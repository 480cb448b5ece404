import type { FlowTask } from './approval'
import type { Code } from './rows'

/** Requests for invoices, which finance confirms once the invoice is written. */
export interface InvoiceService {
  GetAuditList(ask: InvoiceQuery): readonly InvoiceRow[]
  GetMyList(ask: MyInvoiceQuery): readonly InvoiceRow[]
  GetCaseInfo(ask: { caseID: string }): InvoiceCaseSummary | undefined
  GetDetail(ask: { InvoiceID: number }): InvoiceDetail | undefined
  SaveMyCaseFeeInvoice(ask: SavedInvoice): boolean

  /** Whether an invoice has this number already. */
  CheckInvoiceNum(ask: { num: string }): boolean
  AuditInvoice(ask: InvoiceConfirmation): boolean
}

export interface InvoiceConditions {
  /** Part of the project's name or number, or of the invoice's number. */
  keyword?: string
  contractCode?: string
  clientName?: string
  clientLinkName?: string
  clientLinkMobile?: string
  StartMoney?: string
  EndMoney?: string
  /** Both hold the same. */
  invoiceNum?: string
  InvoiceNum?: string
  invoicePsnName?: string
  tackPsnID?: string
  depId?: string
  /** A `TaskState`. */
  state?: string
  InvoiceBegin?: string
  InvoiceEnd?: string
}
export interface InvoiceQuery extends InvoiceConditions {
  /** One's own, to be confirmed, written, everybody's. */
  appStatus: 0 | 1 | 2 | 3
}
export interface MyInvoiceQuery extends InvoiceConditions {
  /** 1 is still to be written, 2 has been. */
  queryType: 1 | 2
}

/** What was invoiced for a project and what came in. */
export interface CaseMoney {
  itemList?: readonly InvoicedItem[]
  ItemMoneySum?: number
  feeList?: readonly ReceivedFee[]
  InFeeMoneySum?: number
  NotInFeeMoney?: number
}
export interface InvoicedItem {
  InvoiceDate?: string
  /** Missing until finance has confirmed it. */
  InvoiceNum?: string
  ItemMoney?: number
  TaskState?: Code
}
export interface ReceivedFee {
  InFeeGetDate?: string
  InFeeMoney?: number
}

export interface InvoicedCase {
  CaseCode?: string
  ClientName?: string
  TackPsnName?: string
  /** Joined by commas. */
  TakeDoPsnName?: string
  ContractAmount?: number
}
export interface InvoiceCaseSummary extends InvoicedCase, CaseMoney {
  ClientLinkList?: readonly { ClientLinkName?: string; ClientLinkMobile?: string }[]
}

/** `TaskState` is 0 where nothing has to be confirmed, 1 before that and 2 after it. */
export interface InvoiceRequest
  extends InvoicedCase,
    CaseMoney,
    Pick<FlowTask, 'TaskID' | 'TaskState' | 'NowStepID' | 'ModelStepID' | 'NowStepAppPsnIDs' | 'NowStepFlag'> {
  InvoiceID?: number
  CaseID?: number
  CaseName?: string
  TackPsnID?: number
  TakeDoPsnID?: string
  ClientLink?: string
  ClientLinkMobile?: string
  InvoiceMoney?: number
  /** 0 普通发票, 1 专用发票, 2 其它发票. */
  InvoiceType?: Code
  Remark?: string
  DepartmentID?: number
  DepartmentName?: string
  InvoicePsnID?: number
  InvoicePsnName?: string
  InvoiceDate?: string
  InvoiceNum?: string
  /** Who gets the invoice; known once it is confirmed. */
  InvoiceGetPsnName?: string
}
export interface InvoiceDetail {
  Data?: InvoiceRequest
  /** The person manages invoices, and may confirm in the place of the one who was asked. */
  HaveKaiPiaoAdmin?: boolean | string
}

export interface InvoiceRow {
  InvoiceID: number
  ItemID?: number
  CaseName?: string
  ClientName?: string
  ItemMoney?: number
  InvoiceDate?: string
  NowStepAppPsnNames?: string
  ClientLinkName?: string
  ClientLinkMobile?: string
  TaskState?: Code
}

/** Everything is text, as typed. The department is that of the one who asks. */
export interface SavedInvoice {
  /** Only when a request is changed. */
  InvoiceID?: number
  CaseID: string
  InvoiceMoney: string
  InvoiceType: string
  Remark: string
  AppPeronID: string
  fileIds: string
}

export interface InvoiceConfirmation {
  InvoiceID: number
  InvoiceType: string
  InvoiceNum: string
  InvoiceGetPsnID: string
  InvoiceGetPsnName: string
  InvoiceDepID: string
  InvoiceDate: string
  InvoiceMoney: string
  InvoicePsnID?: number
  InvoicePsnName?: string
  /** Who confirms the next step. */
  InvoiceChkPsnID: string
  TaskId?: number
  NowStepId?: number
  /** There is no other decision. */
  ApproveState: 0
  InvoiceRemark: string
}

declare global {
  interface Services {
    InvoiceService: InvoiceService
  }
}
