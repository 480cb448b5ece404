import type { ApproveRecord, Decision, FlowStep, FlowTask } from './approval'
import type { CommonData } from './rows'

/** Requests for leave. */
export interface LeaveService {
  GetPageList(ask: LeaveQuery): readonly LeaveRow[]
  GetLeaveTypeList(ask: object): readonly CommonData[]
  ShowLeaveInfo(ask: { id: number; AccountID?: number }): LeaveInfo | undefined
  SaveLeaveInfo(ask: SavedLeave): boolean
  DelLeaveInfo(ask: { LeaveID: number }): boolean

  LoadFlowInfo(ask: { FlowType: string }): readonly FlowStep[]
  LeaveApprove(ask: LeaveDecision): boolean
}

export interface LeaveConditions {
  leaveType?: string
  startDate?: string
  endDate?: string
  /** 0 is all; the others are states of a flow. */
  State?: number | string
}
export interface LeaveQuery extends LeaveConditions {
  /** One's own, waiting for me, decided by me, the whole firm's. */
  queryType: '3037' | '3038' | '30128' | '30131'
}

export interface LeaveInfo extends FlowTask {
  ID: number
  /** Who will be away, not always who asks. */
  PersonID?: number
  PersonName?: string
  LeaveType?: number
  LeaveTypeName?: string
  BeginTime?: string
  EndTime?: string
  Hour?: number
  Reason?: string
  /** When it was asked for. */
  DateTime?: string
  /** The approvers that were chosen with the request. */
  TaskAppPsnIDs?: string
  TaskAppPsnNames?: string
  AppList?: readonly ApproveRecord[]
}
export type LeaveRow = Pick<
  LeaveInfo,
  | 'ID'
  | 'PersonID'
  | 'PersonName'
  | 'LeaveTypeName'
  | 'Hour'
  | 'TaskState'
  | 'NowStepAppPsnNames'
  | 'BeginTime'
  | 'EndTime'
>

/** Everything is text, as typed. */
export interface SavedLeave {
  leaveType: string
  PsnID: string
  PsnName: string
  /** Empty for a new request. */
  LeaveID: string
  taskID: string
  txtBeginTime: string
  txtEndTime: string
  hour: string
  reason: string
  chkPsnIDs: string
}

export interface LeaveDecision {
  LeaveID: number
  taskID?: number
  nowStepID?: number
  approveComments: string
  approveState: Decision
  chkPsnIDs: string
  chkPsnNames?: string
}

declare global {
  interface Services {
    LeaveService: LeaveService
  }
}
