import type { ApproveRecord, Decision } from './approval'
import type { CaseData } from './caseInfo'
import type { Code, CommonData } from './rows'

/** The firm's documents. Some must be approved. */
export interface DocumentService {
  GetPageList(ask: DocumentQuery): readonly DocumentListRow[]
  GetDocType(ask: object): readonly CommonData[]

  GetFileInfo(ask: { attachID: number }): DocumentApprovalInfo | undefined
  /** The same of a document that is to be approved anew. */
  GetRedoFileInfo(ask: { attachID: number; fileID: number }): DocumentApprovalInfo | undefined
  SaveFileApprove(ask: DocumentDecision): boolean
}

export interface DocumentConditions {
  casecode?: string
  casename?: string
  filename?: string
  begintime?: string
  endtime?: string
  caseType?: string
  caseLittleType?: string
  doctype?: string
}
export interface DocumentQuery extends DocumentConditions {
  /** One's own, the department's, the whole firm's, those that wait for me: the menu part of the scope's right. */
  QueryType: 30032 | 30035 | 30033 | '30030' | '30032'
  /** Of the approval list: 0 with those that wait for me, and as a text with every filter. */
  Pass?: 0 | '0'
}

export interface DocumentListRow {
  FileID: number
  /** The document's approval. */
  AttachID?: number
  FileName?: string
  AddTime?: string
  /** Nothing for a document of no case. */
  CaseName?: string
  TaskState?: Code
}

export interface DocumentApprovalInfo {
  attachEntity?: {
    TaskID?: number
    TaskState?: Code
    FlowType?: string
    NowStepID?: number
    /** The current step of the flow's model. */
    ModelStepID?: number
    /** Who may decide now, joined by commas. */
    NowStepAppPsnIDs?: string
    FileID?: number
    /** 0 for a document of no case. */
    CaseID?: number
    /** The author. */
    PersonName?: string
    AddTime?: string
  }
  fileEntity?: {
    /** The record that the file belongs to, and where that is kept. */
    RelationID?: number
    RelationTable?: string
    FileName?: string
    DocTypeName?: string
    AddTime?: string
  }
  caseEntity?: DocumentCase
  /** "true": who passes it names the approvers of the next step. */
  isNext?: string | boolean
  AppList?: readonly ApproveRecord[]
}
type Team = 'TakeDoPsn' | 'CoTakePsn' | 'CoTakeDoPsn'
export type DocumentCase = Pick<CaseData, 'CaseName' | 'CaseCode' | 'TackPsnName' | `${Team}${'ID' | 'Name'}`>

export interface DocumentDecision {
  attachId: number
  taskID?: number
  /** A document that is sent again has none. */
  nowStepID?: number
  approveComments: string
  appPsnIDs: string
  approveState: Decision
  flowType?: string
}

declare global {
  interface Services {
    DocumentService: DocumentService
  }
}
