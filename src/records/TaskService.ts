import type { AttachmentFile } from './AttachFilesService'
import type { Code } from './rows'

/** Tasks of a case: pieces of work with people, a deadline, a checklist and comments. */
export interface TaskService {
  GetPageList(ask: TaskQuery): readonly TaskListRow[]
  /** The open ones in one piece, by how soon they are due. */
  GetNoFinishList(ask: TaskQuery): readonly TaskGroup[]
  /** Adds the person to those who have read the task. */
  updateTaskReadPsnIDs(ask: { TaskId: number; ReadPsnIDs: string }): boolean
  GetCaseTaskInfo(ask: { TaskId: number }): CaseTask | undefined

  AddCaseTask(ask: AddedTask): boolean
  /** The lists that the tasks of a case are sorted into. */
  GetCasePlanList(ask: { CaseID: number }): readonly TaskPlan[]
  GetTemplate(ask: object): readonly TaskTemplate[]
  /** Creates all tasks of a template in a case. */
  ImportTemplate(ask: CaseKeys & { rdoTemp: string }): boolean

  SaveCaseTask(ask: TaskChange): boolean
  /** 2 finishes it, 0 opens it again. */
  UpdateTaskStatus(ask: { TaskId: number; Status: 0 | 2 }): boolean
  SaveCheckItem(ask: { TaskId: number; CheckContent: string }): { result?: Code | boolean; itemId?: number }
  UpdateFinish(ask: { ItemId: number; FinishFlag: 0 | 1 }): boolean
  DelCheckItem(ask: { ItemId: number }): boolean
  PostComment(ask: TaskComment): boolean

  /** The board of a case: its lists with their tasks. */
  GetCasePlaninfo(ask: { CaseID: number }): readonly TaskPlanBoard[]
}

/** A case as a form sends it: what its field shows, its id and its name. */
export type CaseKeys = Record<'txtCase' | 'hid_txtCase' | 'hxt_txtCase', string>

export interface TaskConditions extends Partial<CaseKeys> {
  txtTaskName?: string
  qryExecutor?: string
  hid_qryExecutor?: string
  hxt_qryExecutor?: string
  /** Who created it. */
  txtPersonId?: string
  hid_txtPersonId?: string
  hxt_txtPersonId?: string
  /** "0" due today, "1" later, "2" overdue, "3" finished. */
  selStatus?: string
  /** Which date `txtDate` is: "1" the deadline, "2" the day it was finished. */
  selTimeType?: string
  txtDate?: string
}
export interface TaskQuery extends TaskConditions {
  /** Those one answers for, those one created, the department's, the whole firm's. */
  QueryType: 0 | 1 | 2 | 3
}

export interface TaskListRow {
  TaskId: number
  TaskName?: string
  CaseName?: string
  /** The list of the case that it stands in. */
  PlanName?: string
  ExecutorName?: string
  Deadline?: string
  /** When something last happened to it. */
  maxActionTime?: string
  ReadPsnIDs?: string
}
export interface TaskGroup {
  id?: 'todayBox' | 'lastBox' | 'expireBox'
  name?: string
  count?: number
  list?: readonly Pick<TaskListRow, 'TaskId' | 'TaskName' | 'Deadline' | 'CaseName'>[]
}

/** The people who answer for a task: one, and any further ones joined by commas. */
export interface TaskPeople {
  Executor?: number
  ExecutorName?: string
  Partner?: string
  PartnerName?: string
}
export interface CaseTask extends TaskPeople {
  TaskName?: string
  TaskDescription?: string
  CaseID?: number
  CaseName?: string
  PlanId?: number
  PlanList?: readonly TaskPlan[]
  Deadline?: string
  /** 2 is finished, anything else open. */
  TaskStatus?: Code
  AddPersonId?: number
  CheckList?: readonly TaskCheckItem[]
  ActionList?: readonly TaskAction[]
}
export interface TaskCheckItem {
  ItemId: number
  CheckContent?: string
  FinishFlag?: Code
}
/** What happened to a task, in the server's words (0), or a comment (1). */
export interface TaskAction {
  Type?: Code
  PersonID?: number
  PersonName?: string
  AddTime?: string
  Content?: string
  FileList?: readonly AttachmentFile[]
}

export interface TaskPlan {
  PlanId: number
  PlanName?: string
}
export interface TaskPlanBoard extends TaskPlan {
  TaskList?: readonly BoardTask[]
}
export interface BoardTask extends TaskPeople {
  TaskId: number
  TaskName?: string
  TaskStatus?: Code
  Deadline?: string
}
export interface TaskTemplate {
  TempId: number
  TempName?: string
}

export interface AddedTask extends CaseKeys {
  txtTaskName: string
  selPlan: string
  txtDescription: string
  txtDoPsnID: string
  hid_txtDoPsnID: string
  hxt_txtDoPsnID: string
  txtDealine: string // so the server spells it
  /** The ids of its files, twice. */
  hid_btnAddFile: string
  fileIds: string
}
export interface TaskChange {
  TaskId: number
  FieldName: 'TaskName' | 'Description' | 'Dealine' | 'PersonID'
  /** People as their ids, "-" and their names: "12,15-甲,乙"; "-" alone is nobody. */
  FieldValue: string
  hidCaseID: string
}
export interface TaskComment {
  caseId?: number
  addPersonId?: number
  taskId: number
  taskName: string
  comment: string
  /** Who is mentioned, in this order; "all" is everybody. */
  personIds: string
  fileIds: string
}

declare global {
  interface Services {
    TaskService: TaskService
  }
}
