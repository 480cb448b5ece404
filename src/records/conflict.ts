import type { Code } from './rows'

/** Whether a name collides with the firm's clients and cases, or with those of the firms related to it. */
export interface ConflictSearch {
  ConflictSearch(ask: ConflictQuestion): ConflictResult | undefined
  /** All cases of a client in one firm; a firm's id with a leading zero is a text. */
  GetCaseDetailList(ask: { clientId: number; nowCorpId: number | string }): readonly RelatedCaseRow[]
}

export interface ConflictQuestion {
  /** The JSON text of the `ConflictCondition`s; the conflict tool escapes it. */
  keyword: string
  /** 1 or true: whose side a party is on makes no difference. */
  clientAllSearch?: 0 | 1 | boolean
  /** The case that is being registered. */
  caseId?: number | string
}
export interface ConflictCondition {
  /** The party's role in words. */
  InvolveType: string
  InvolveName: string
  /** "1": on the side that the firm represents. */
  ProxyFlag: string
}

export interface ConflictResult {
  /** The firms that were searched, as "id|name". */
  RelationCorpIds?: readonly string[]
  LocalCorpID?: Code
  /** The clients that collide with each name, by its key. */
  ClientList?: Found<ConflictClientRow>
  /** The cases in which a name stands on the other side. */
  CaseList?: Found<ConflictCaseRow>
}
/** A key is the condition's role, name and side, then the firm's id and name, joined by "|". */
export type Found<Row> = Readonly<Record<string, readonly Row[]>>

export interface ConflictClientRow {
  ClientID: number
  ClientFullName?: string
  /** 0 an organisation, otherwise a person. */
  ClientBigType?: Code
  ClientTypeName?: string
  ClientLevelName?: string
  ClientStateName?: string
  ClientIDCardName?: string
  /** "1": the firm is its standing adviser. */
  GuWenFlag?: Code
  ConflictContent?: string
  ClientAddDate?: string
  /** Who keeps the client: the ids and the names in the same order, joined by commas. */
  ClientDirector?: Code
  ClientDirectorName?: string
  ClientCaseCount?: number
  CaseList?: readonly RelatedCaseRow[]
}

export interface RelatedCaseRow {
  CaseID: number
  CaseName?: string
  /** 0 waits for its approval, 1 and 3 are in hand, 2 is closed. */
  CasePassFlag?: Code
  CasePassFlagName?: string
  CaseAddDate?: string
  GuiDanFinishDate?: string
  TackPsnName?: string
  TakeDoPsnIDs?: Code
  TakeDoPsnNames?: string
}

export interface ConflictCaseRow {
  CaseID: number
  CaseName?: string
  CasePassFlag?: Code
  AddDateStr?: string
  FinishDateStr?: string
  TackPsnName?: string
  TakeDoPsnNames?: string
  /** The party on the other side. */
  CaseInvolveName?: string
}
