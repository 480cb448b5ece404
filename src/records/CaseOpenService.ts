/** Schedules and work plans. */
export interface CaseOpenService {
  /** Plans that the phone's calendar doesn't have yet. */
  GetWorkPlanList(ask: object): readonly WorkPlan[]
  /** Tells that it has them now. */
  UpdateWorkPlan(ask: { planIDs: string }): boolean
}

export interface WorkPlan {
  PlanID: number
  PlanTitle: string
  Remark: string
  PlanBeginTime: string
}

declare global {
  interface Services {
    CaseOpenService: CaseOpenService
  }
}
