import type {
  AccountConditions,
  AccountHistoryRow,
  AchievementInfo,
  AchievementQuery,
  PersonCenterInfo,
  PersonChange,
  PersonContractInfo,
} from './ownPerson'
import type { CommonData } from './rows'

/** The people of the firm, what each has set, and which areas they visit. */
export interface PersonService {
  /** Everybody who matches, by initial and in one piece. */
  GetPersonControl(ask: PersonQuery): readonly PersonGroup[]
  GetPersonDetailModel(ask: { id: number }): PersonDetail
  GetPersonPostionList(ask: object): readonly CommonData[]
  GetDepartmentList(ask: object): readonly DepartmentItem[]
  GetDepartmentTree(ask: object): readonly DepartmentNode[]
  /** Who may approve the next step of a flow, in one piece. */
  LoadCheckPerson(ask: ApproverQuery): readonly PersonItem[]

  /** The person who asks. */
  GetPersonCenterInfo(ask: object): PersonCenterInfo
  SavePersonInfo(ask: PersonChange): boolean
  GetPersonalAchievementData(ask: AchievementQuery): AchievementInfo
  GetAccountHistory(ask: AccountConditions): readonly AccountHistoryRow[]
  GetContractInfo(ask: { id: number }): PersonContractInfo

  /** Sent with every frame that opens; nobody reads the answer. */
  AccessModuleRecord(ask: VisitRecord): boolean
  UpdateSettings(ask: SavedSettings): boolean
}

export interface PersonItem {
  PersonID: number
  PersonName?: string
}
export interface PersonGroup {
  /** The initial of those in the list. */
  name?: string
  list?: readonly PersonItem[]
}
/** How a colleague is reached. */
export interface PersonDetail extends PersonItem {
  PersonPositionName?: string
  PersonDepartment?: string
  PersonMobile?: string
  PersonTel?: string
  PersonEMail?: string
}
export interface PersonQuery {
  keyword?: string
  depID?: number | string
  /** The id of a position. */
  position?: number | string
  name?: string
  mobile?: string
  /** Only the people of this case; 0 for everybody. */
  caseId?: number | string
  /** Only the people of this chat group. */
  groupId?: number
}
export interface ApproverQuery {
  /** The step whose successors approve; empty for a new request. */
  stepId?: number | string
  flowType?: string
  isTheFirm?: string
  selIds?: string
  /** Only who holds this right. */
  menuRightCode?: number | string
  appPersonTypeID?: string
  relationID?: number | string
}

export interface DepartmentItem {
  DepartmentID: number
  DepartmentName?: string
}
export interface DepartmentNode {
  /** Empty for the firm itself. */
  id?: number | ''
  name?: string
  children?: readonly DepartmentNode[]
}

export interface VisitRecord {
  CorpID: string
  MId: 0
  CorpName: string
  PageName: string | undefined
  PageUrl: string
  PersonId: number
  PersonName: string
  ProductID: number
}

type Flag = '0' | '1'
export interface SavedSettings {
  IsCurrentExit: Flag
  IsCaseMsgAlert: Flag
  IsApprMsgAlert: Flag
  IsTaskMsgAlert: Flag
  IsWorkMsgAlert: Flag
  IsSoundAlert: Flag
  IsVibrateAlert: Flag
  /** "0" to "7"; "0" is no limit. */
  TimeoutDay: string
}

declare global {
  interface Services {
    PersonService: PersonService
  }
}
