import type { ApproveRecord, Decision, FlowStep, FlowTask } from './approval'
import type { ChoiceTexts, Code } from './rows'

/** Work logs, and the review of their hours. Durations are whole minutes. */
export interface WorkService {
  GetPageList(ask: WorkQuery): readonly WorkLogRow[]
  GetWorkInfo(ask: { WorkID: number }): WorkLog | undefined
  SaveWorkForm(ask: WorkLogForm): boolean
  DeleteWork(ask: { id: number }): boolean

  /** Here `TypeID` is the category; empty for all. */
  GetWorkTypeList(ask: { TypeID: number | string }): readonly WorkTypeItem[]
  /** The first and the last day on which work may be logged. */
  GetWorkTimeRange(ask: object): { StartDate?: string; EndDate?: string } | undefined
  /** The minutes that the person has reported for today. */
  GetTodayWorkMinute(ask: object): number | undefined

  LoadFlowInfo(ask: { FlowType: string }): readonly FlowStep[]
  GetApproveList(ask: { taskId: number }): readonly ApproveRecord[]
  SaveWorkApprove(ask: WorkApproveForm): boolean

  GetCaseWork(ask: { caseId: number }): CaseWorkSummary | undefined
  GetWorkControl(ask: WorkControlQuery): readonly Pick<WorkLog, 'WorkID' | 'WorkContent'>[]
}

export interface WorkConditions {
  txtKeyWord?: string
  txtCaseName?: string
  txtClientName?: string
  txtBeginDate?: string
  txtEndDate?: string
  selBigType?: string
  selWorkType?: string
  /** What the field shows; `hid_` has the id and `hxt_` the name. */
  txtWorkPerson?: string
  hid_txtWorkPerson?: string
  hxt_txtWorkPerson?: string
  txtWorkContent?: string
}
export interface WorkQuery extends WorkConditions {
  /** One's own, the department's, the whole firm's, waiting for my review, reviewed by me. */
  QueryType: 0 | 1 | 2 | 3 | 4
}

export interface WorkLog extends FlowTask {
  WorkID: number
  /** The category, one of `enumWorkType`. */
  Property?: Code
  CaseID?: number
  CaseName?: string
  /** Who gave the work, before there is a case. */
  WorkOrderPersonID?: number
  WorkOrderPersonName?: string
  ClientID1?: number
  ClientName1?: string

  WorkPsnID?: number
  WorkPsnName?: string
  WorkPartnerIDs?: string
  WorkPartnerNames?: string
  WorkDate?: string
  StartTime?: string
  StopTime?: string
  /** What the worker has reported, and what the reviewer has approved. */
  AddMinute?: number
  AppMinute?: number
  TypeID?: number
  TypeName?: string

  TakePsnFlag?: Code
  DocPsnFlag?: Code
  WorkOrdPsnFlag?: Code
  CopierIDs?: string
  CopierNames?: string
  TimeCheckPsnID?: number
  TimeCheckPsnName?: string
  WorkAddress?: string
  WorkContent?: string
  /** Goes back with the decision. */
  WorkTimeID?: number
}
export interface WorkLogRow
  extends Pick<
    WorkLog,
    | 'WorkID'
    | 'Property'
    | 'CaseName'
    | 'WorkPartnerNames'
    | 'WorkContent'
    | 'WorkDate'
    | 'AddMinute'
    | 'AppMinute'
    | 'WorkPsnName'
    | 'TaskState'
  > {
  PropertyName?: string
  ClientName?: string
  /** The name. */
  WorkOrderPerson?: string
}

export interface WorkTypeItem {
  TypeID: number
  TypeName?: string
}

/** The kind of document of each file that the form shows. */
type FileKinds = { [fileID: `hidRelType_${number}`]: string }

/** Everything that the form holds, hidden fields included. */
export interface WorkLogForm
  extends FileKinds,
    ChoiceTexts<'txtCase' | 'txtWorkOrderPersonID' | 'txtClient' | 'txtWorkPsnID' | 'txtWorkPartnerIDs'>,
    ChoiceTexts<'txtSendPsnIDs' | 'txtTimeCheckPsn'> {
  /** Only for a log that is there already. */
  hidWorkID?: string
  hidTaskID?: string
  txtWorkDate: string
  txtStartTime: string
  txtEndTime: string
  txtHour: string
  txtMinute: string
  hidWorkMinute: string
  selWorkType: string
  WorkTypeName: string
  chkTakePsnFlag: 'on' | ''
  chkDocPsnFlag: 'on' | ''
  chkWorkOrdPsnFlag: 'on' | ''
  TakeFlag: boolean
  DocFlag: boolean
  WorkOrdPsnFlag: boolean
  rdoAddress: string
  txtWorkContent: string
  hid_btnAddFile: string
  /** JSON text of the `FileID` of each file; missing without one. */
  FileList?: string
  /** The day, and the time where there is one. */
  StartTime: string
  EndTime: string
  /** The category and its name. */
  BigType: number
  BigTypeName: string
}

export interface WorkApproveForm extends FileKinds, ChoiceTexts<'txtCheckPsn'> {
  hidWorkID: string
  hidTaskID: string
  hidNowStepId: string
  hidWorkTimeID: string
  hidNowStepAppPsnIDs: string
  hidTaskState: string
  hidFlowType: string
  /** The approved minutes. */
  hidAppMinute: string
  txtHour: string
  txtMinute: string
  hidWorkMinute: ''
  /** Two ratings, of the paper's form and of its content, from "1" to "5". */
  selFileFormat: string
  selProfet: string
  ApproveState: Decision
  txtApproveContent: string
  hid_btnAddFile: string
}

export interface CaseWorkSummary {
  totalAddHour?: number
  list?: readonly Pick<WorkLog, 'WorkID' | 'WorkContent' | 'WorkPsnName' | 'AddMinute' | 'WorkDate'>[]
}

export interface WorkControlQuery {
  selIds?: string
  keyword?: string
  caseName?: string
  clientName?: string
  /** One of `enumWorkType`. */
  bigType?: number | string
  workPerson?: number | string
}

declare global {
  interface Services {
    WorkService: WorkService
  }
}
