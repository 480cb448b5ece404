import type { ScheduleConditions } from './CaseOpenService'
import type { Code } from './rows'

/** The schedule as a calendar, and work plans: one record seen from two sides. */
export interface WorkPlanService {
  GetPageList(ask: ScheduleConditions & PlanConditions): readonly PlanRow[]
  /** The days of a month ("yyyy-MM") that hold something, as numbers or as texts. */
  workgainlist(
    ask: Omit<ScheduleConditions, 'startDate' | 'endDate'> & { txtday: string },
  ): readonly (number | string)[]

  GetWorkPlanModel(ask: { id: number }): PlanInfo | undefined
  WorkPlanAdd(ask: SavedPlan | ShortPlan): boolean
  WorkPlanDel(ask: { id: number }): boolean
}

export interface PlanConditions {
  txtPlanName?: string
  txtPlanContent?: string
  selPlanType?: string
  /** What the field shows; `hid_` has the id and `hxt_` the name. */
  txtPsnId?: string
  hid_txtPsnId?: string
  hxt_txtPsnId?: string
}

export interface PlanRow {
  PlanID: number
  PlanTitle?: string
  PlanBeginTime?: string
  PlanEndTime?: string
  /** Whose it is. */
  PlanPsnID?: number
  PlanPsnName?: string
  /** 1 of no case, 2 of a case, 3 a hearing. */
  PlanType?: Code
  CaseName?: string
  /** May be marked up. */
  RemainDay?: string
}

export interface PlanInfo extends PlanRow {
  PlanTypeName?: string
  CaseID?: number
  /** 0 only its owner sees it, 1 also the people named here, 2 the whole firm. */
  ShareFlag?: Code
  ShareName?: string
  PlanPsnIds?: string
  PlanPsnNames?: string
  /** Minutes before its begin. */
  AdvanceTime?: number
  WorkType?: number
  WorkTypeName?: string
  PlanContent?: string
  PlanAddress?: string
}

/** What the short form sends. */
export interface ShortPlan {
  /** Empty for a new plan. */
  id: string
  Title: string
  PlanType: string
  ShareFlag: string
  BeginDate: string
  EndDate: string
  PlanContent: string
  FileIDs: string
}
export interface SavedPlan extends ShortPlan {
  CaseID: string
  CaseName: string
  AdvanceTime: string
  PlanAddress: string
  PlanPsnName: string
  PlanPsnID: string
  WorkType: string
  PsnPartIDs: string
}

declare global {
  interface Services {
    WorkPlanService: WorkPlanService
  }
}
