import type { Code } from './rows'

/** The schedule: court hearings and other dated items, each with one reminder. */
export interface CaseOpenService {
  GetCaseOpenList(ask: OpeningQuery): readonly OpeningRow[]
  GetCaseOpenInfo(ask: { CaseOpenID: number }): Opening | undefined
  SaveCaseOpen(ask: SavedOpening): boolean
  DelCaseOpenInfo(ask: { CaseOpenID: number }): boolean

  /** Plans that the phone's calendar doesn't have yet. */
  GetWorkPlanList(ask: object): readonly WorkPlan[]
  /** Tells that it has them now. */
  UpdateWorkPlan(ask: { planIDs: string }): boolean
}

/** What narrows the schedule. A missing or empty member doesn't. */
export interface ScheduleConditions {
  /** "0" one's own, "1" the department's, "2" the whole firm's. */
  searchType?: string
  /** The code of one type. */
  planTypes?: string
  startDate?: string
  endDate?: string
  caseName?: string
  /** The court or the place of a hearing. */
  receiveOrganization?: string
  /** The judges. */
  receiver?: string
  /** The court room; nothing searches by it. */
  receiveCode?: ''
}
export interface OpeningQuery extends ScheduleConditions {
  /** 1: it is due already. */
  State: 0 | 1
}
export interface OpeningRow {
  CaseOpenID: number
  CaseOpenDate?: string
  PlanTitle?: string
  /** May be marked up. */
  RemainDay?: string
}

/** An item of the schedule; in the calendar the same id is called `PlanID`. */
export interface Opening extends OpeningRow {
  PlanTypeId?: Code
  Remark?: string
  CaseID?: number
  CaseName?: string
  /** Whom it concerns, and whom the reminder goes to. */
  AlertPsnIds?: string
  AlertPsnNames?: string

  /** 0 or missing: there is no reminder yet. */
  AlertID?: number
  /** When it reminds, with a "T" between date and time, and of which date. */
  AlertStartime?: string
  AlertEndTime?: string

  /** The place, the court room and the judges of a hearing, and the court's number for the case. */
  PlanAddress?: string
  PlanContent?: string
  JudgeContent?: string
  CourtCode?: string
  CourtPsnName?: string
  CourtName?: string
}

export interface SavedOpening {
  /** Missing for a new item. */
  PlanID?: number
  txtCaseOpenDate: string
  txtContent: string
  AlertType: string
  CaseID: string
  /** The JSON text of one `WorkPlanAlert` in a list, escaped as `escape` does. */
  alertList: string
  ShareFlag: 0
  PlanAddress: string
  PlanContent: string
  JudgeContent: string
  CourtCode: string
}
export interface WorkPlanAlert {
  AlertEndDate: string
  AlertPsnIds: string
  AlertPsnNames: string
  AlertType: '112'
  DelFlag: 0
  RemindInterval: '4'
  RemindStartTime: string
  relationTable: 'WorkPlanAlert'
  /** The reminder that is changed; without it a second one would be added. */
  AlertID?: number
}

export interface WorkPlan {
  PlanID: number
  PlanTitle?: string
  Remark?: string
  PlanBeginTime?: string
}

declare global {
  interface Services {
    CaseOpenService: CaseOpenService
  }
}
