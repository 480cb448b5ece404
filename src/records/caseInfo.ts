import type { ApproveRecord, FlowTask } from './approval'
import type { ClientData, ClientLink } from './client'
import type { ConflictResult } from './conflict'
import type { Code } from './rows'

/** A case as the firm keeps it, with all that belongs to it. */
export interface CaseInfoModel {
  CaseData?: CaseData
  fmtData?: CaseAmounts
  /** Nothing for a case that is no lawsuit. */
  SuCaseInfo?: SuCaseInfo
  InvolveList?: readonly InvolveEntry[]
  JudgementList?: readonly Judgement[]
  AdministerList?: readonly Administer[]
  AllocationList?: readonly Allocation[]
  AllocationCostList?: readonly AllocationCost[]
  AppList?: readonly ApproveRecord[]
  ClientData?: ClientData
  /** The contacts of that client. */
  LinkList?: readonly ClientLink[]
  /** What its parties collide with. */
  KeyObj?: ConflictResult
  /** 1: the firm knows four more roles in a team. */
  projectExtendMoreMembers?: Code
}

type Role = 'AdvPsn' | 'TackPsn' | 'CoTakePsn' | 'TakeDoPsn' | 'CoTakeDoPsn' | 'TimeCheckPsn' | 'SharePsn'
type FurtherRole = 'DirectorPsn' | 'CoTakeDoPartnerPsn' | 'FenGuanPartnerPsn' | 'ConflictCheckPsn'
/** Whoever holds a role, by ids and by names in the same order, joined by commas. */
export type CaseTeam = Partial<
  Record<`${Role}ID` | `${Role}Name` | `${FurtherRole}IDs` | `${FurtherRole}Names`, string>
>

export interface CaseData extends CaseTeam, Omit<FlowTask, 'TaskState' | 'NowStepName'> {
  CaseID?: number
  CaseTaskState?: Code
  CaseName?: string
  CaseCode?: string
  CaseDate?: string
  /** 1 an adviser's, 2 out of court, above 2 a lawsuit. */
  CaseBiggerType?: number
  CaseLittleType?: number
  CaseTypeAllName?: string
  CaseFrom?: string
  CaseLevel?: string
  CaseIntro?: string
  CaseMatter?: string
  IsForeign?: Code
  isMilitary?: Code
  /** The word for `CaseIfFreeID`; with a closing, that code itself may stand here. */
  CaseIfFree?: Code
  CaseIfFreeID?: Code
  ProjectIndustryTypeName?: string
  DepartmentName?: string
  AddPersonID?: number
  AddPersonName?: string
  SuperviseCard?: string
  TeamID?: number

  ContractCode?: string
  ContractSubCode?: string
  ContractBeginDate?: string
  ContractEndDate?: string
  /** The dates as they are shown. */
  ContractBeginDateStr?: string
  ContractEndDateStr?: string
  PayType?: number
  PayTypeName?: string
  ContractChargeInfo?: string
}

/** Amounts as they are shown, without the unit. */
export interface CaseAmounts {
  ContractAmount?: string
  ContractDisputed?: string
  TravelFee?: string
  ContractPreContingentFee?: string
}

export interface SuCaseInfo {
  SuCaseInfoID: number
  /** The stages that the firm acts in, by name and by id. */
  AgentStage?: string
  AgentStageType?: string
  CurrentStageName?: string
  CauseOfType?: number
  CauseOfTypeName?: string
  CauseInfoMore?: string
  SuCaseInfoIntroduction?: string
  SuCaseInfoReceiveOrganization?: string
  SuCaseInfoReceiveCode?: string
  SuCaseInfoReceiver?: string
}

/** A party of a case. */
export interface InvolveEntry {
  InvolveName?: string
  /** Its role in words. */
  InvolveType?: string
  /** 1: our side. */
  ProxyFlag?: Code
}

/** One trial of a case. */
export interface Judgement {
  JudgmentID: number
  CurrentStage?: number
  CurrentStageName?: string
  ApplicationDate?: string
  OpenCourtDate?: string
  JudgeLawyerFirstID?: number
  JudgeLawyerFirstName?: string
  JudgeLawyerSecondID?: number
  JudgeLawyerSecondName?: string
  JudgeLawyerZhuLiID?: number
  JudgeLawyerZhuLiName?: string
  JudgeLawyerZhuLiFileID?: number
  JudgeLawyerZhuLiFileName?: string
  JudgmentCourt?: string
  JudgmentCourtCode?: string
  JudgmentJudgeName?: string
  JudgmentJudgePhone?: string
  JudgmentAccName?: string
  JudgmentAccPhone?: string
  JudgmentResult?: number
  JudgmentResultName?: string
  JudgmentSended?: Code
  JudgmentSendDate?: string
  JudgmentGetDate?: string
  JudgmentActDate?: string
  JudgmentResultContent?: string
  JudgmentRemark?: string
}

/** One execution of a judgement, and what it has brought in so far. */
export interface Administer {
  administerID: number
  administerCode?: string
  administerAcceptDate?: string
  administerJudgeName?: string
  administerJudgePhone?: string
  administerLawyerFirstPsnId?: number
  administerLawyerFirstPsnName?: string
  administerLawyerSecondPsnId?: number
  administerLawyerSecondPsnName?: string
  administerAssistant?: number
  administerAssistantName?: string
  administerPromiseFlag?: Code
  administerHighConsumptionFlag?: Code
  administerInOutFlag?: Code
  administerHaveMoneyFlag?: Code
  administerPayBackFlag?: Code
  PayBackAmount?: number | string
  PayBackList?: readonly PayBack[]
  administerRenewDatetime?: string
  administerRenewCode?: string
  administerSecondTimeEndDatetime?: string
  administerRemark?: string
}
export interface PayBack {
  PayBackID: number
  PayBackMoney?: number
  PayBackDate?: string
}

/** Who gets what of the fees. */
export interface Allocation {
  PersonName?: string
  OpTypeName?: string
  Value?: number | string
}
/** Which costs are taken off whose share. */
export interface AllocationCost extends Allocation {
  CostTypeName?: string
}

/** The money of a case. Totals and amounts come as they are shown. */
export interface CaseFinanceModel {
  invoiceAmount?: string
  invoiceDt?: readonly {
    InvoiceNum?: string
    InvoiceTypeName?: string
    ItemMoney?: string
    InvoiceDate?: string
    Remark?: string
  }[]
  registerAmount?: string
  registerDt?: readonly {
    /** The number of the invoice that it pays. */
    InFeeCode?: string
    InFeeTypeName?: string
    InFeeMoney?: string
    InFeeGetDate?: string
    InFeeMemo?: string
  }[]
  costAmount?: string
  costDt?: readonly { BillsNum?: string; PersonName?: string; Amount?: string; AddDate?: string; Remark?: string }[]
  /** What the lawyers' hours cost the firm. */
  psnCostAmount?: string
  psnCostDt?: readonly { PersonName?: string; TotalPay?: string; Price?: string; AddHour?: string; AppHour?: string }[]
  psnMoneyDt?: readonly { PersonName?: string; PersonMoney?: string; PayDate?: string; AllotRemark?: string }[]
  /** 0: the fees are shared by `allotDt`; otherwise by `divisionList`. */
  haveProjectDivision?: Code
  allotDt?: readonly { PersonName?: string; OptypeName?: string; AllocationResult?: string }[]
  divisionList?: readonly Division[]
}
export interface Division {
  AwardList?: readonly Share[]
  ReclaimList?: readonly Share[]
  BusinessList?: readonly Share[]
  AssistanceList?: readonly Share[]
}
/** A person's part, in percent and as an amount. */
export interface Share {
  PersonName?: string
  Proportion?: number | string
  Amount?: number | string
}
