import type { Decision } from './approval'
import type { Code } from './rows'

/** General requests: the firm defines their types, and what each type asks for. */
export interface PublicAddService {
  /** Groups and the types in them. */
  GetPubTypeList(ask: object): readonly PubAppType[]
  /** The same, with the number of requests of each type. */
  GetStatAppCount(ask: { queryType: PubScope }): { ds?: readonly PubTypeCount[] }
  GetPageList(ask: PubQuery): readonly PubRow[]

  /** `dataId` 0 asks for what a new request of the type begins with; otherwise the type doesn't matter. */
  ShowPubInfo(ask: { dataId: number; typeId: number | string }): PubInfo | undefined
  GetPsnModel(ask: { userID: string }): PersonPlace | undefined
  /** `formData` is the JSON text of a `SavedPub`, escaped as `escape` does. */
  SavePubInfo(ask: { formData: string }): boolean
  DelPubInfo(ask: { dataId: number }): boolean
  PubApprove(ask: PubDecision): boolean
}

export interface PubAppType {
  AppId: number
  AppTitle?: string
  /** The group that a type belongs to; 0 or nothing for a group. */
  FatherId?: number
}
export interface PubTypeCount extends PubAppType {
  AppCount?: number
}

/** One's own, those that wait for me, the department's, the whole firm's. */
export type PubScope = 0 | 1 | 2 | 3

export interface PubConditions {
  /** What the field shows; `hid_` has the id and `hxt_` the name. */
  applyPsnId?: string
  hid_txtPsnID?: string
  hxt_txtPsnID?: string
  approvePsnId?: string
  hid_txtApprover?: string
  hxt_txtApprover?: string
  beginDate?: string
  endDate?: string
  /** "0" is all; the others are states of a request. */
  taskStatus?: string
}
export interface PubQuery extends PubConditions {
  queryType: PubScope
  /** The type. */
  appIds: number
}
export interface PubRow {
  DataId: number
  DataReason?: string
  AddDate?: string
  TaskAppPsnNames?: string
  TaskStatus?: Code
}

/** A request with what its type asks, and what was decided so far. */
export interface PubInfo {
  /** The request itself: an answer without it counts as none. */
  viewModel: PubRequestInfo
  fieldList?: readonly PubFieldDef[]
  approveList?: readonly PubApproval[]
}

export interface PubFieldDef {
  /**
   * 1 a line of text, 2 a choice from a list, 3 one of several, 4 some of several, 5 a long text, 6 a date with its time,
   * 7 a line of text that reads like a choice, 8 an amount.
   */
  FieldType?: Code
  FieldName?: string
  /** The member that holds the value, in `PubRequestInfo` and in `SavedPub`. */
  RelationField?: string
  FieldLength?: number
  IsRequired?: boolean | Code
  /** The texts to choose from, joined by commas. Values are their places, from 0. */
  DataSource?: string
}

export interface PubRequestInfo {
  /** The type. */
  AppId?: number
  AppName?: string
  /** The type's group. */
  BigTypeName?: string
  /** What the type wants its applicants to know, with markup. */
  AppMemo?: string
  ApplyPsnId?: number
  ApplyPsnName?: string
  ApplyDepName?: string
  ApplyFirmName?: string
  PersonPositionName?: string
  /** Who decides, joined by commas. */
  TaskAppPsnIds?: string
  TaskAppPsnNames?: string
  TaskStatus?: Code
  DataReason?: string
  DataMemo?: string
  /** The values of the type's own fields. */
  [RelationField: string]: Code | undefined
}

/** How a request was decided: passed, rejected, handed over, sent again. */
export interface PubApproval {
  PersonName?: string
  AddDate?: string
  ApproveComments?: string
  ApproveStatus?: Code
}

export interface PersonPlace {
  PersonDepartment?: string
  /** The office. */
  DepFirmName?: string
  PersonPositionName?: string
}

/** Everything is text; the values of the type's own fields stand beside the rest. */
export type SavedPub = Record<
  | 'DataId'
  | 'AppId'
  | 'ApplyPsnId'
  | 'ApplyDepName'
  | 'FirmName'
  | 'PositionName'
  | 'TaskAppPsnIds'
  | 'TaskAppPsnNames'
  | 'DataReason'
  | 'DataMemo'
  | 'FileIds',
  string
> &
  Record<string, string>

export interface PubDecision {
  dataId: number
  appId?: number
  comments: string
  status: `${Decision}`
  appPsnIds: string
  appPsnNames: string
}

declare global {
  interface Services {
    PublicAddService: PublicAddService
  }
}
