import type { Code } from './rows'

/** Hands the fees that a case has brought in to the people of the firm: partners confirm it first, then finance. */
export interface CaseDistributeService {
  GetPageList(ask: DistributeQuery): readonly DistributeListRow[]
  getCaseDistributeDetailDate(ask: { CaseDistributeID: number }): DistributeDetail | undefined

  GetCaseInfo(ask: { caseID: string }): DistributeCaseHeader | undefined
  getCaseReceiptList(ask: {
    caseID: string
    /** The application that is being changed; empty for a new one. */
    CaseDistributeID: string
  }): readonly FeeRegister[] | undefined
  /** The split that was agreed when the case was registered; with its notes only for the page that shows it. */
  getCaseAllocationList(ask: {
    caseID: string
    isPageView?: 1
  }): readonly CaseAllocationLine[] | AllocationTemplate | undefined
  getCaseDistriubteAllInfo(ask: { DistributeID: number }): DistributeEditInfo | undefined
  saveCaseDistribute(ask: SavedDistribute): boolean
  deleteCaseDistribute(ask: { distributeID: number }): boolean

  PartnerAuditCaseDistribute(ask: DistributeDecision & { confirmSuggestion: string }): boolean
  /** The costs come back as finance has corrected them: `SavedCost[]` as a JSON text. */
  FinancialAuditCaseDistribute(ask: DistributeDecision & { personalCostList: string }): boolean
}

export interface DistributeConditions {
  txtBeginDate?: string
  txtEndDate?: string
  txtCaseName?: string
  /** A `DistributePassFlag`; empty for all. */
  txtDistributeState?: string
}
export interface DistributeQuery extends DistributeConditions {
  /** One's own, waiting for me, confirmed by me, waiting for finance, confirmed by finance, everybody's. */
  tabState: 0 | 1 | 2 | 3 | 4 | 5
}

export interface DistributeListRow {
  DistributeID: number
  CaseName?: string
  DistributeAddDate?: string
  DistributeAmount?: number
  /** 0 waits for the partners, 1 for finance, 2 is distributed, 3 was rejected. */
  DistributePassFlag?: Code
  /** The state in the server's words. */
  DistributePassFlagName?: string
  PartnerNames?: string
  /** Who still has to confirm. */
  notAuditPartnerName?: string
  /** Who has confirmed, joined by "、". */
  hasAuditPartnerName?: string
  /** How many have decided on it so far. */
  hasAduitFLowNum?: number
}

export interface DistributeDetail {
  /** 1: the person may decide now, as a partner or for finance. */
  hasPartnerAduitPower?: Code
  hasFinancialAduitPower?: Code
  caseListEntity?: DistributeCaseHeader
  feeRegisterList?: readonly FeeRegister[]
  caseDistributeEntity?: { ApplyPsnName?: string; DistributeAddDate?: string }
  partnerAuditList?: readonly PartnerAuditEntry[]
  personMoneyList?: readonly CaseDistributePersonMoney[]
  personalCostList?: readonly CaseDistributePersonalCost[]
}
export interface DistributeEditInfo {
  distributeInfo?: { ApplyPsnID?: number; ApplyPsnName?: string; PartnerIDs?: string; PartnerNames?: string }
  caseInfo?: DistributeCaseHeader
  caseFeeRegisterList?: readonly FeeRegister[]
  caseDistributePersonMoneyList?: readonly CaseDistributePersonMoney[]
  caseDistributePersonalCostList?: readonly CaseDistributePersonalCost[]
}

export interface DistributeCaseHeader {
  CaseID?: number
  CaseName?: string
  /** `ClientName` in the record that is loaded for a change. */
  ClientFullName?: string
  ClientName?: string
  CaseCode?: string
  ContractAmount?: number
  TravelFee?: number
}

/** Money that a case has brought in. */
export interface FeeRegister {
  FeeRegisterID: number
  InFeeMoney?: number
  InFeeGetDate?: string
  /** The date as it is shown. */
  InFeeGetDateToString?: string
  /** How far it is distributed, in the server's words. */
  AllocateState?: string
  /** 1: belongs to this application, 2: to another one. */
  IsNowDistributeAllocate?: Code
}

export interface PartnerAuditEntry {
  PartnerName?: string
  AuditDateTime?: string
  ConfirmSuggestion?: string
}

export interface CaseDistributePersonMoney {
  CaseDistributePersonMoneyID?: number
  PersonID?: number
  PersonName?: string
  /** "1" a fixed amount, "2" a percentage, empty when none was chosen. */
  OpType?: Code
  OpTypeName?: string
  OpTypeMoney?: number
  OpTypePecent?: number
  /** What the person really gets. */
  PersonMoney?: number
}
export interface CaseDistributePersonalCost {
  CaseDistributePersonalCostID?: number
  /** Who paid. */
  PayPsnID?: number
  PayPsnName?: string
  CostType?: number
  CostTypeName?: string
  AddMoney?: number
}

export interface AllocationTemplate {
  listData?: readonly CaseAllocationLine[]
  distributionNotes?: string
}
export interface CaseAllocationLine {
  PersonID?: number
  PersonName?: string
  /** 1 a fixed amount, 2 a percentage. */
  OpType?: Code
  Money?: number
  Percent?: number
}

export interface SavedDistribute {
  /** Empty for a new application. */
  distributeID: string
  caseID: string
  CaseName: string
  appPsnID: string
  appPsnName: string
  partnerIDs: string
  /** The chosen money, by its ids. */
  theFeeRegisterIDs: string
  /** `SavedShare[]` as a JSON text. */
  personMoneyList: string
  /** `SavedCost[]` as a JSON text. */
  personalCostList: string
}
/** All values are texts, as typed; the id only of a line that was saved before. */
export interface SavedShare {
  CaseDistributePersonMoneyID?: string
  CaseID: string
  PersonMoney: string
  PersonID: string
  OpType: string
  OpTypeMoney: string
  OpTypePecent: string
}
export interface SavedCost {
  CaseDistributePersonalCostID?: string
  CaseID: string
  /** The group of the cost's kind. */
  CostBigType: string
  CostType: string
  AddMoney: string
  PayPsnID: string
}

interface DistributeDecision {
  distributeID: number
  /** 1 passes it, 2 rejects it. */
  isApproveOrNot: 1 | 2
}

declare global {
  interface Services {
    CaseDistributeService: CaseDistributeService
  }
}
