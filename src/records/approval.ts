import type { enumStepApproveState } from './codes'
import type { Code } from './rows'

/** The approval state that every request carries which somebody must approve. */
export interface FlowTask {
  /** 0: no flow was started. */
  TaskID?: number
  /** 1 waits, 2 has passed, 3 was rejected; 0 needed no approval. */
  TaskState?: Code
  FlowType?: string
  /** The current step of the flow's model; the approver selector asks with it. */
  ModelStepID?: number
  /** The current step of this request; goes back with the decision. */
  NowStepID?: number
  NowStepName?: string
  /** 1: who passes this step names the approvers of the next one. */
  NowStepFlag?: Code
  /** Who may decide now, joined by commas; nobody where nothing has to be decided. */
  NowStepAppPsnIDs?: string
  NowStepAppPsnNames?: string
}

/** Some requests tell in a word whether another step follows the current one. */
export interface SteppedTask extends Omit<FlowTask, 'NowStepName'> {
  IsNext?: string | boolean
}

/** 1 waits, 2 has passed, 3 was rejected; 0 needed no approval. */
export type TaskState = 0 | 1 | 2 | 3

export interface FlowStep {
  StepName?: string
}

/** One decision in the history of a request. */
export interface ApproveRecord {
  PersonID?: number
  PersonName?: string
  ApproveStateName?: string
  /** The same word as markup, in its colour. */
  ApproveStateNameToColor?: string
  ApproveDate?: string
  ApproveComments?: string
}

export type Decision = (typeof enumStepApproveState)[keyof typeof enumStepApproveState]
