import type { AttachmentFile } from './AttachFilesService'
import type { ApproveRecord, Decision, FlowStep, SteppedTask } from './approval'
import type { ConflictResult } from './conflict'
import type { ChoiceTexts, Code, CommonData } from './rows'

/** The firm's seals and their use. */
export interface ChapterService {
  GetPageList(ask: ChapterQuery): readonly ChapterRow[]
  GetComeChapterInfo(ask: { ChapterID: number }): Chapter | undefined
  AddComeChapter(ask: ChapterFormData | OlderChapterData): boolean
  ChapterDel(ask: { chapterId: number }): boolean
  /** The paper has been stamped. */
  ChapterUse(ask: { chapterID: number }): boolean

  /** What seals are used for, in one big type. */
  GetTypeList(ask: { flag: string }): readonly ChapterTypeItem[]
  GetStamperTypeList(ask: { caseTypeId?: number | string }): readonly CommonData[]
  /** The legal entities that a seal belongs to. */
  GetCorporateList(ask: { caseTypeId?: number | string }): readonly CommonData[]
  /** Whether the party that a paper goes to collides with the firm's clients. */
  CheckRec(ask: { client: string }): ConflictResult | undefined
  /** What was stamped for the same case before. */
  GetHistoryFiles(ask: { CaseID: string; ChapterID: string }): readonly AttachmentFile[]

  /** The steps of any flow, and the decisions on a request of any. */
  LoadFlowInfo(ask: { FlowType: string }): readonly FlowStep[]
  GetApproveList(ask: { taskId: number }): readonly ApproveRecord[]
  SaveComeChapterApprove(ask: ChapterDecision): boolean
}

/** A use of the seals. What it asks for beyond the usual stands in members with names of their own: 1 is yes. */
export interface ChapterTypeItem extends CommonData {
  /** The party that the paper goes to. */
  CommonDataValue?: Code
  /** The in-core case. */
  CommonDataCode?: Code
  /** Whether it is an electronic bid. */
  ElectronicSign?: Code
  /** The name of the tender. */
  CommonDataFirstNumber?: Code
  /** Which seals. */
  TempCommonDataID?: Code
  /** The legal entities whose seals they are. */
  TempCommonDataType?: Code
}

export interface ChapterConditions {
  /** Part of the seal user's name, of the case's name or of its number. */
  keyword?: string
  begin?: string
  end?: string
  chapterType?: string
  selTypeId?: string
  content?: string
  psnId?: string
  depId?: string
  /** "1" waits, "2" has passed, "3" was rejected, "4" has passed and been used. */
  state?: string
  chapterCode?: string
}
export interface ChapterQuery extends ChapterConditions {
  /** One's own, those that come to me for approval, the whole firm's. */
  queryType: '3044' | '3045' | '3046'
  /** Of those that come to me: "0" waits for me, "1" I have decided. */
  pass?: '0' | '1'
}

export interface Chapter extends Omit<SteppedTask, 'NowStepFlag'> {
  ChapterID: number
  /** The big type: 1 is for a case, 2 for a client without one yet, 0 for neither. */
  SealBigType?: Code
  SealBigTypeName?: string
  /** A `ChapterTypeItem`. */
  Type?: number
  TypeName?: string
  CaseID?: number
  CaseName?: string
  CaseCode?: string
  InCoreCaseID?: number
  InCoreCaseName?: string
  ClientID?: number
  ClientFullName?: string
  /** The party that the paper goes to; 0 or less is none. */
  OppositeID?: number
  OppositeName?: string
  /** The same, for the older form. */
  DocToUnit?: string
  /** Which seals, as ids joined by commas. */
  StamperType?: Code
  StamperTypeName?: string
  Corporate?: Code
  CorporateName?: string
  inviteProj?: string
  HasInviteProj?: Code
  /** 1 yes, 0 no, empty when nobody has said. */
  ElectronicSign?: Code
  HasElectronicSign?: Code
  DocCode?: string
  DocTitle?: string
  FileContent?: string
  ComeDate?: string
  SealNumber?: number | string
  Impression?: number | string
  UsePsnID?: number
  UsePsnName?: string
  DepartmentID?: number
  DepartmentName?: string
  /** The server's number for a request that has passed. */
  SerialNumber?: string
  /** 1: the paper has been stamped. */
  UseFlag?: Code
  AppList?: readonly ApproveRecord[]
}
export type ChapterRow = Pick<
  Chapter,
  | 'ChapterID'
  | 'SealBigType'
  | 'CaseName'
  | 'FileContent'
  | 'TypeName'
  | 'UsePsnName'
  | 'ComeDate'
  | 'TaskState'
  | 'UseFlag'
  | 'NowStepAppPsnNames'
>

/** A form's fields as texts. */
export type ChapterFormData = ChoiceTexts<
  | 'txtCaseID'
  | 'txtInCoreCaseID'
  | 'txtStamperType'
  | 'txtCorporate'
  | 'txtUsePsnID'
  | 'txtClientID'
  | 'txtDepartment'
  | 'txtDocToUnit'
  | 'txt_txtApprover'
> & {
  /** Empty for a new request. */
  hidChatperId: string
  hidChkPsnID: ''
  selSealType: string
  txtComeDate: string
  txtComeDate_date: string
  txtComeDate_time: string
  txtSealNumber: string
  txtImpression: string
  txtDocCode: string
  txtDocTitle: string
  txtDoPsnID: ''
  txtFileContent: string
  hid_btnAddFile: string
  /** The JSON text of the `FileID` of each file; missing when there are none. */
  FileList?: string

  // Only a new request says these.
  hidTypeID?: string
  hidChapterClientReq?: string
  txtinviteProj?: string
  selEletricSign?: string
  /** Only a changed one. */
  txtChapterCode?: string
}

/** The same request from the older form: ids alone, those of people and files joined by commas. */
export interface OlderChapterData {
  chapterId: string
  caseID: string
  sealBigType: string
  clientID: string
  docCode: string
  docTitle: string
  comeDate: string
  selSealType: string
  inviteProj: string
  usePsnID: string
  sealNumber: string
  impression: string
  selDepartment: string
  docToUnit: string
  fileContent: string
  checkPerson: string
  fileData: string
}

export interface ChapterDecision {
  chapterID: number
  taskID?: number
  stepId?: number
  nowStepId?: number
  approveComments: string
  /** Who approves the next step. */
  CheckPerson: string
  approveState: Decision
}

declare global {
  interface Services {
    ChapterService: ChapterService
  }
}
