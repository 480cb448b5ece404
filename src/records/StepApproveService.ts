/** What the approver of a request may do next. */
export interface StepApproveService {
  GetNextStepInfo(ask: { taskId: number; relationId: number; haveAdmin: boolean }): NextStepInfo
}

export interface NextStepInfo {
  /** The person may decide the current step. */
  haveApprove?: boolean
  /** Another step follows, whose approvers must be chosen. */
  isNextStep?: boolean
  /** The ones that the firm proposes, joined by commas. */
  checkPsnIds?: string
  checkPsnNames?: string
  appPersonTypeID?: string
  nextStepId?: number
}

declare global {
  interface Services {
    StepApproveService: StepApproveService
  }
}
