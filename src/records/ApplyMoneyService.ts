import type { ApproveRecord, Decision, SteppedTask } from './approval'
import type { ChoiceTexts, Code } from './rows'

/** Requests for money that the firm pays out. */
export interface ApplyMoneyService {
  GetPageList(ask: PaymentQuery): readonly PaymentRow[]
  ShowLeaveInfo(ask: { ApplyID: number }): PaymentRequest | undefined
  SaveLeaveInfo(ask: SavedPayment): boolean
  DelLeaveInfo(ask: { ApplyID: number }): boolean

  GetApproveList(ask: { TaskID?: number }): readonly ApproveRecord[]
  ApplyMoneyApprove(ask: PaymentDecision): boolean

  /** The department of a person; other requests ask for it, too. */
  GetPersonInfo(ask: { PersonID: number }): { DepartmentID?: number; PersonDepartment?: string }
}

export interface PaymentConditions {
  txtKeywords?: string
  txtApplyCode?: string
  txtApplyDate1?: string
  txtApplyDate2?: string
  txtUseDate1?: string
  txtUseDate2?: string
}
export interface PaymentQuery extends PaymentConditions {
  /** One's own, waiting for me, decided by me, the whole firm's. */
  queryType: '30115' | '30116' | '30126' | '30118'
}

export interface PaymentRequest extends SteppedTask {
  ApplyID: number
  /** The server's number for it. */
  ApplyCode?: string
  ApplyPsnID?: number
  PersonName?: string
  DepartmentName?: string
  /** Nothing when it was left empty. */
  ApplyAmount?: number
  /** 1 to 4; anything else is 其他. */
  ApplyMethod?: Code
  ApplyMethodName?: string
  /** Not every server tells the project's id. */
  CaseID?: number
  CaseName?: string
  AccountCode?: string
  BankName?: string
  ApplyDate?: string
  UseDate?: string
  UseEndDate?: string
  ApplyReason?: string
}
export type PaymentRow = Pick<
  PaymentRequest,
  | 'ApplyID'
  | 'ApplyCode'
  | 'ApplyReason'
  | 'ApplyAmount'
  | 'PersonName'
  | 'ApplyDate'
  | 'TaskID'
  | 'TaskState'
  | 'NowStepFlag'
  | 'NowStepAppPsnNames'
>

type Approvers = ChoiceTexts<'txtPayPsnID'>

export interface SavedPayment extends ChoiceTexts<'txtAddPsnID' | 'txtDepartment' | 'txtCaseID'>, Approvers {
  /** Both are empty for a new request. */
  TaskID: string
  ApplyId: string
  txtCost: string
  selPayType: string
  txtNumber: string
  txtOpening: string
  txtContent: string
  hid_btnAddFile_1: string
  PayList: readonly [PaymentPeriod]
}
/** The three dates, beside some of the same values once more. */
interface PaymentPeriod extends Approvers {
  ApplyDate: string
  UseDate: string
  UseEndDate: string
  /** The end once more. */
  txtCostDate: string
  txtContent: string
  hid_btnAddFile_1: string
  /** The JSON text of the `FileID` of each file; missing when there are none. */
  FileList?: string
}

export interface PaymentDecision {
  TaskID?: number
  ApplyID: number
  approveComments: string
  approveState: Decision
  /** Who approves the next step. */
  CheckPerson: string
  nowStepId?: number
}

declare global {
  interface Services {
    ApplyMoneyService: ApplyMoneyService
  }
}
