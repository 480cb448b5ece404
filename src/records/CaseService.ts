import type { CaseDivisions } from './caseDivision'
import type { CaseFlows } from './caseFlows'
import type { CaseFinanceModel, CaseInfoModel } from './caseInfo'
import type { CaseIntake } from './caseIntake'
import type { ConflictSearch } from './conflict'
import type { Code, CodeRow, CommonData, TypeRow } from './rows'

/** The firm's cases, and the lists that a case is described with. */
export interface CaseService extends CaseDivisions, CaseFlows, CaseIntake, ConflictSearch {
  /** The register and the lists of the three case flows; `QueryType` is their scope. */
  GetPageList(ask: CaseQuery): readonly CaseListRow[]
  /** `clientAllSearch` is the firm's switch `ConflictNoneDistinguish`, for the conflicts that come with the case. */
  GetCaseInfo(ask: { CaseID: number; clientAllSearch?: string }): CaseInfoModel | undefined
  GetCaseFinance(ask: { caseId: number }): CaseFinanceModel | undefined
  /** What other forms take over from the case that is chosen there; nothing without one. */
  GetCaseDetail(ask: { CaseID: number | string }): CaseDetail | undefined
  /** What the register's filter offers. */
  GetCaseType(ask: object): {
    caseTypeList?: readonly { Name?: string; Value?: number }[]
    memberTypeList?: readonly CommonData[]
  }
  GetCaseControl(ask: CaseControlQuery): readonly CaseItem[]

  BindTypeList(ask: { FatherID: 0 }): readonly TypeRow[]
  GetCaseBigType(ask: { FatherID?: 0 }): readonly TypeRow[]
  /** The types below a big one; all of them without one. */
  GetCaseSmallType(ask: { TypeID: number | string }): readonly TypeRow[]
  GetCauseOfTypeList(ask: { typeId: number | string; selIds?: string; keyword?: string }): readonly CodeRow[]
  GetCourtList(ask: { selIds?: string; keyword?: string }): readonly CodeRow[]
  LoadInterventionProgram(ask: { caseTypeId?: number | string }): readonly CommonData[]
  GetIndustryOfTypeList(ask: { caseTypeId?: number | string }): readonly CommonData[]
}

export interface CaseDetail {
  CaseCode?: string
  /** Who took the case on. */
  TackPsnID?: number
  TackPsnName?: string
}

/** What a case filter asks for. A missing or empty member doesn't narrow. */
export interface CaseConditions {
  txtKeyWord?: string
  txtCaseCode?: string
  txtCaseName?: string
  txtContractCode?: string
  txtClientName?: string
  txtBeginDate?: string
  txtEndDate?: string
  selCaseType?: string
  selMemberType?: string
  /** What the field shows; `hid_` has the ids and `hxt_` the names. */
  txtMembers?: string
  hid_txtMembers?: string
  hxt_txtMembers?: string
  /** 21 to 24 in the register: early, in hand, void, closed; 11 to 13 in a flow: in hand, closing, closed. */
  selState?: string
}
export interface CaseQuery extends CaseConditions {
  /**
   * The register: 0 one's own, 1 the department's, 2 the firm's.
   * Flows, as applied for, waiting for me, decided by me, all: opening 0 3 6 13, closing 7 4 8 9, voiding 10 5 11 12.
   */
  QueryType: number
  ShowEarlyCase?: 1
}

export interface CaseListRow {
  CaseID: number
  CaseName?: string
  CaseCode?: string
  CaseBiggerTypeName?: string
  ClientName?: string
  CaseAddDate?: string
  TackPsnName?: string
  /** In the firm's own words. */
  CaseNowStatus?: string
  /** 1: somebody has asked to make the case void, or its opening was rejected. */
  DelFlag?: Code

  CaseTaskState?: Code
  NowStepName?: string
  GuiDangID?: number
  GuiDangTaskState?: Code
  GuiDangNowStepName?: string
  InvalidID?: number
  InvalidTaskState?: Code
  InvalidNowStepName?: string
  /** Who has decided on the voiding already, joined by commas. */
  invalidTaskIDApprovePsnIds?: string
}

export interface CaseItem {
  CaseID: number
  CaseName?: string
  ClientName?: string
}
export interface CaseControlQuery {
  /** "1": only the person's own. */
  selQryType: string
  selIds?: string
  txtKeyword?: string
  selBigType?: number | string
  clientName?: string
  /** Names of the lawyers who took the case on and who work on it. */
  tackPsnName?: string
  takeDoPsnName?: string
  isFinish?: string
}

declare global {
  interface Services {
    CaseService: CaseService
  }
}
