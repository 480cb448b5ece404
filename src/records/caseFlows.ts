import type { AttachmentFile } from './AttachFilesService'
import type { ApproveRecord, Decision, FlowStep, FlowTask } from './approval'
import type { CaseAmounts, CaseData, CaseFinanceModel, InvolveEntry, SuCaseInfo } from './caseInfo'
import type { Code } from './rows'

/** What a case goes through: it is opened, closed or made void, and somebody approves each. */
export interface CaseFlows {
  LoadFlowInfo(ask: { FlowType: string }): readonly FlowStep[]

  SaveCaseApprove(ask: OpeningDecision): boolean

  GetCaseGuiDetailInfo(ask: { gId: number }): CaseGuiDetailInfo | undefined
  /** The documents in the case's archive. */
  GetGuiDangFile(ask: { caseId: number }): readonly AttachmentFile[]
  SaveCaseGuidangApprove(ask: ClosingDecision): boolean
  /** Sends a request again, as it was changed. */
  SaveCaseGuidangedit(ask: ChangedClosing): boolean

  GetCaseInvalidInfo(ask: { InvalidID: number }): CaseInvalidInfo | undefined
  /** Sends a request again, as it was changed. */
  ApplyCaseInvalid(ask: ChangedVoiding): boolean
  SaveCaseInvalidApprove(ask: VoidingDecision): boolean
}

export interface OpeningDecision {
  CaseID?: number
  CaseCode: string
  CaseName: string
  TaskID?: number
  PersonID: number
  PersonName: string
  DepartmentID: number
  ApproveComments: string
  ApproveState: Decision
  TackPsnID: string
  appPsnIds: string
  nowStepId?: number
  /** Empty after the last step. */
  nextStepId: number | ''
}

/** A request to close a case and archive its papers. */
export interface CaseGuiDetailInfo
  extends Pick<
    CaseFinanceModel,
    'invoiceAmount' | 'invoiceDt' | 'registerAmount' | 'costAmount' | 'costDt' | 'psnMoneyDt'
  > {
  GuiDangData?: GuiDangData
  CaseData?: ClosedCase
  fmtData?: CaseAmounts
  SuCaseInfo?: SuCaseInfo
  InvolveList?: readonly InvolveEntry[]
  AllocationList?: readonly ClosingAllocation[]
  CaseFeeList?: readonly CaseFee[]
  AppList?: readonly ApproveRecord[]
  projectExtendMoreMembers?: Code
}
export interface GuiDangData extends FlowTask {
  GuiDangID: number
  CaseCode?: string
  CaseName?: string
  PersonID?: number
  PersonName?: string
  GuiDanReason?: string
  GuiDanStopDate?: string
  GuiDanCode?: string
  BoxNumber?: string
  /** The closing report. */
  Summary?: string
  /** Why fees are still open. */
  noPayReason?: string
  CorpGuidangCode?: string
  MarrickGuidangCode?: string
}
export interface ClosedCase extends CaseData {
  CaseDepartmentName?: string
  ContractAmount?: number
}
export interface ClosingAllocation {
  PersonName?: string
  /** "1": a fixed amount; otherwise a percentage. */
  OpType?: Code
  OpTypeName?: string
  Money?: number
  Percent?: number
}
export interface CaseFee {
  /** The number of the invoice that it pays. */
  InFeeCode?: string
  InFeeTypeName?: string
  ClientName?: string
  FeePayTypeName?: string
  InFeeMoney?: number
  InFeeGetDate?: string
}
export interface ClosingDecision {
  CaseID?: number
  TaskID?: number
  GuidangID: number
  Comment: string
  LawFirmOKFlag: 0 | 1
  ClientOKFlag: 0 | 1
  PassState: Decision
  AppPsnIds: string
  nowStepId?: number
  /** Empty after the last step. */
  nextStepId: number | ''
  guidangCode: string
  boxNumber: string
}

export interface ChangedClosing {
  CaseID: number
  CaseName: string
  GuiDangID: number
  PersonID: string
  GuiReason: string
  GuiSummary: string
  GuidangCode: string
  appPsnIDs: string
  noPayReason: string
  /** The files of the report, of the contract and of all else: the JSON text of their ids and kinds, where there are any. */
  JieAnBaoGaoData?: string
  HeTongData?: string
  GuiDangData?: string
}

/** A request to make a case void. */
export interface CaseInvalidInfo {
  InvalidData?: InvalidData
  AppList?: readonly ApproveRecord[]
}
export interface InvalidData extends FlowTask {
  InvalidID: number
  CaseID?: number
  CaseName?: string
  ApplyPersonID?: number
  ApplyPersonName?: string
  ApplyDate?: string
  ApplyContent?: string
  /** 1: another step follows. */
  hasNextStep?: Code
}
export interface ChangedVoiding {
  invalidID: number
  caseID: number
  caseName: string
  applyTime: string
  applyPsnID: number
  applyPersonName: string
  applyContent: string
  appPsnIds: string
}
export interface VoidingDecision {
  CaseID?: number
  InvalidID: number
  TaskID?: number
  NowStepID?: number
  Comment: string
  ApproveState: Decision
  AppPsnIds: string
}
