import type { AttachmentFile } from './AttachFilesService'
import type { ApproveRecord, Decision, FlowStep, SteppedTask } from './approval'
import type { ChoiceTexts, Code, CommonData } from './rows'

/** What the firm and its people spend, and claims to get it back. */
export interface FinancialService {
  GetPersonalCostList(ask: ClaimQuery): readonly ClaimRow[]
  GetCostModel(ask: { CostID: number }): ReimbursementClaim | undefined
  PersonalCostAdd(ask: SavedClaim): boolean
  DelPersonCost(ask: { CostID: number }): boolean

  LoadFlowInfo(ask: { FlowType: string }): readonly FlowStep[]
  GetAuditRecord(ask: { CostID: number }): readonly ApproveRecord[]
  ApprovePersonalCost(ask: ClaimDecision): boolean

  /** The kinds of costs, by their group: its id and its name, joined by "|". */
  GetFeeTypeList(ask: object): Readonly<Record<string, readonly CommonData[]>>
}

export type ClaimConditions = Partial<
  ChoiceTexts<'txtCaseID' | 'txtAuditPsnID' | 'txtAddPsnID' | 'txtAddGetID' | 'txtDeductPsnID'>
> & { txtBeginDate?: string; txtEndDate?: string }
export type ClaimQuery = ClaimConditions & {
  /** One's own, waiting for me, decided by me, the whole firm's. */
  queryType: 0 | 1 | 2 | 3
}

export interface ReimbursementClaim extends SteppedTask {
  CostID: number
  /** The approvers that were chosen with the claim. */
  ApprovePsnIDs?: string
  ApprovePsnNames?: string
  AddPsnID?: number
  AddPsnName?: string
  /** Who gets the money. */
  AddGetID?: number
  AddGetName?: string
  /** Whose account is charged. */
  DeductPsnID?: number
  DeductPsnName?: string
  CaseID?: number
  CaseName?: string
  CostContent?: string
  /** The sum of its items. */
  AddMoney?: number
  AddDate?: string
  /** 1: out of its applicant's hands. */
  CostState?: Code
  personList?: readonly CostItem[]
}
export interface CostItem {
  PersonalCostID: number
  /** From `GetFeeTypeList`. */
  CostType?: number
  CostTypeName?: string
  AddMoney?: number
  CostDate?: string
  FileList?: readonly AttachmentFile[]
}
export type ClaimRow = Pick<
  ReimbursementClaim,
  | 'CostID'
  | 'CostContent'
  | 'AddMoney'
  | 'CaseName'
  | 'AddGetName'
  | 'ApprovePsnNames'
  | 'NowStepAppPsnNames'
  | 'AddDate'
  | 'TaskState'
  | 'CostState'
  | 'NowStepFlag'
>

/** A changed claim brings all of its items anew. */
export interface SavedClaim
  extends ChoiceTexts<'txtPayPsnID' | 'txtCaseID' | 'txtAddPsnID' | 'txtAddGetID' | 'txtDeductPsnID'> {
  /** Empty for a new claim. */
  hidCostID: string
  hidPersonCostID: ''
  txtContent: string
  PayList: readonly SavedItem[]
}
interface SavedItem {
  txtCostType: string
  txtAddMoney: string
  txtCostDate: string
  CostDate: string
  /** The ids of its files, by the number of its block. */
  [files: `hid_btnAddFile_${number}`]: string
  /** The JSON text of the `FileID` of each file; missing when there are none. */
  FileList?: string
  /** Missing without a type: the group's id, the type's, and the group's name. */
  CostBigType?: string
  CostType?: string
  CostTypeName?: string
}

export interface ClaimDecision {
  TaskID?: number
  CostID: number
  approveComments: string
  approveState: Decision
  /** Who approves the next step. */
  CheckPerson: string
  nowStepId?: number
  /** 1: the costs become costs of the case. Said with the last pass alone. */
  addToPersonalCostOrNot?: 0 | 1
}

declare global {
  interface Services {
    FinancialService: FinancialService
  }
}
