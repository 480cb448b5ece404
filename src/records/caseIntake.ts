import type { Code, CommonData } from './rows'

/** Registering a case. */
export interface CaseIntake {
  /** What a type of case belongs to; one entry. */
  GetBigType(ask: { id: string }): readonly BigType[]
  /** The next free code for a case of these types. */
  CreateCaseCode(ask: { CaseBigType: string; CaseLittleType: string }): Code
  GetCaseLevelList(ask: object): readonly CommonData[]
  /** What a client or an opposing party is called for short. */
  GetClientNameById(ask: { clientID: string }): { ClientName?: string }
  /** The roles that parties have at a stage. */
  LoadInvolveList(ask: { involveIds: string }): readonly { InvolveName?: string }[]
  AddCase(ask: CaseIntakeData | CaseInSteps): boolean
  /** The parties of a case with their ids. */
  GetCaseClientInfo(ask: { CaseID: number }): readonly CaseParty[]

  // What only the registration in five steps asks.
  GetCaseIntervention(ask: { TypeID: string }): readonly CommonData[]
  /** The roles at these stages; without one, those of a case out of court. */
  GetCaseInvolved(ask: { InterventIDs: string }): readonly string[]
  GetCaseCode(ask: CodeQuestion): Code
  GetContractCode(ask: CodeQuestion): Code
  /** `info` says what is wrong with the name. */
  CheckCaseName(ask: { CaseName: string; CaseCode: string; CaseBigType: number }): { info?: string }
}
interface CodeQuestion {
  caseBigType: string
  caseLittleType: string
  depFatherId: number
}

export interface BigType {
  FatherID?: Code
  TypeName?: string
  /** 1 an adviser's, 2 out of court, above 2 a lawsuit. */
  CaseBigType?: Code
  /** 1: somebody stands on the other side. */
  hasOppositeOrNot?: Code
}

export interface CaseParty {
  ClientID?: Code
  ClientFullName?: string
  InvolveType?: string
  /** 1: our side. */
  ProxyFlag?: Code
}

/** A case as it is registered. Members with a comment are JSON texts, or ids joined by commas. */
export interface CaseIntakeData extends Partial<TypeNames> {
  addPersonId: string
  departmentId: string
  /** The ids of the stages that the firm acts in. */
  interventionInfos: string
  caseName: string
  caseCode: string
  caseAddDate: string
  caseIfFree: string
  isForeign: string
  caseAttr: string
  caseFrom: string
  caseLevel: string
  caseMatter: string
  caseIntroduction: string
  /** Ids. */
  clientId: string
  /** Ids; here the member begins with a capital O. */
  OppositeId: string
  /** Ids. */
  fileIds: string
  /** `IntakeContract` */
  caseContract: string
  /** `CaseMemberEntry[]` */
  caseMemberList: string
  /** `IntakeLawsuit`; only of a lawsuit. */
  suCaseInfo?: string
  /** `IntakeParty[]` */
  involveList: string
  /** `AllotLine[]` */
  allotList: string
  /** `CostRule[]` */
  allotCostList: string
  /** "0" for a new case. */
  caseId: string
  caseTaskState: string
  /** `ExecutionEntry[]` */
  Allzhixing: string
  /** `TrialEntry[]` */
  Allcaijue: string
  /** Ids of the approvers. */
  chkPersonIds: string
  /** Only of firms that keep it. */
  isMilitary?: string
}

/** A type and the big one above it, by id and by name. A stored case may be sent without them. */
export interface TypeNames {
  caseBigType: string
  caseBigTypeName: string
  caseLittleType: string
  caseLittleTypeName: string
}
export interface IntakeContract {
  ContractCode: string
  ContractBeginDate: string
  ContractEndDate: string
  ContractContractAmount: string
  TravelFee: string
  ContractDisputed: string
  ContractChargeInfo: string
  PayType: string
}
export interface IntakeLawsuit {
  CauseOfType: string
  CauseOfTypeName: string
  CauseInfoMore: string
  CurrentStage: string
  CurrentStageName: string
}
/** A party, then once more by its short name, which only conflict searches use. */
export interface IntakeParty {
  InvolveName: string
  InvolveType: string
  ProxyFlag: 0 | 1
  ClientId?: string
  IsKeywordFlag: 0 | 1
}
export interface CaseMemberEntry {
  PersonIDs: string
  PersonNames: string
  MemberAct: string
}

/** "1" a fixed amount, "2" a percentage. */
export interface AllotLine {
  PersonID: string
  OpType: string
  Money: string | 0
  Percent: string | 0
}
export interface CostRule {
  PersonID: string
  CostTypeID: string
  OpType: string
  Value: string
}

/** What is empty is an empty text, here and below. */
export interface TrialEntry {
  CurrentStage: string
  ApplicationDate: string
  OpenCourtDate: string
  JudgeLawyerFirstID: string
  JudgeLawyerSecondID: string
  JudgeLawyerZhuLiID: string
  JudgeLawyerZhuLiFileID: string
  JudgmentCourt: string
  JudgmentCourtCode: string
  JudgmentJudgeName: string
  JudgmentJudgePhone: string
  JudgmentAccName: string
  JudgmentAccPhone: string
  JudgmentResult: string
  JudgmentSended: string
  JudgmentSendDate: string
  JudgmentGetDate: string
  JudgmentActDate: string
  JudgmentResultContent: string
  JudgmentRemark: string
  FileIDs: string
}
export interface ExecutionEntry {
  administerCode: string
  administerAcceptDate: string
  administerJudgeName: string
  administerJudgePhone: string
  administerLawyerFirstPsnId: string
  administerLawyerSecondPsnId: string
  administerAssistant: string
  administerPromiseFlag: string
  administerHighConsumptionFlag: string
  administerInOutFlag: string
  administerHaveMoneyFlag: string
  administerPayBackFlag: string
  CaseAdministerPayBackEntities: readonly PayBackEntry[]
  administerRenewDatetime: string
  administerRenewCode: string
  administerSecondTimeEndDatetime: string
  administerRemark: string
}
export interface PayBackEntry {
  PayBackMoney: string
  PayBackDate: string
}

/** A case as the registration in five steps sends it. Lists and records are JSON texts; what has no value is left out. */
export interface CaseInSteps {
  AddPersonID: string
  AddPersonName: string
  DepFatherID: number
  CaseName: string
  CaseShortName?: string
  CaseCode: string
  CaseAddDate: string
  CaseIfFree?: string
  CaseIfForeign?: string
  /** 1 an adviser's, 2 out of court, above 2 a lawsuit. */
  CaseBiggerType: number
  CaseBigType: string
  CaseBigTypeName: string
  CaseLittleType: string
  CaseLittleTypeName: string
  Agency: string
  CaseFrom?: string
  CaseLevel?: string
  CaseMatter?: string
  CaseIntroduction: string
  ClientID: number
  CaseInvolveList: string
  CaseSuCaseInfo: string
  CaseContractInfo: string
  CaseDetail: string
  tbClashCase?: string
  tbClashClient?: string
  CaseAllocationList: string
  FileIDs?: string
  AppType: 0
  AppChkPsnIDs: string
  ContractPayList?: string
}
