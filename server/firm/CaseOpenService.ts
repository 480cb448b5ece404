/*
 * Serves dated plans as case openings: it lists, saves and deletes them and passes them on to a
 * calendar. Saving unpacks a form into one plan record with its alert, and reading goes the other
 * way through describe, which flattens a plan for the caller. The isInCalendar flag ties saving to
 * the last two methods: a save clears it, which puts the plan on the work plan list of the person
 * it belongs to, and UpdateWorkPlan sets it, which takes the plan off again.
 */
import type { Opening, WorkPlanAlert } from '@/records/CaseOpenService'
import type { Serves } from '../service'
import { findCase } from '../world/cases'
import type { Firm } from '../world/firm'
import { namesOf } from '../world/people'
import { nextId, toIds } from '../world/pick'
import { addPlan, nameItem, type Plan, plans } from '../world/plans'
import { countDays, deletePlan, findPlan, findPlans, isDue } from './schedule/plans'

export default {
  GetCaseOpenList({ State, ...asked }, { firm, me }) {
    const found = findPlans(firm, me, asked).filter((plan) => isDue(plan) === (Number(State) === 1))
    // State 1 asks for the due plans and turns their order round; other values give the rest in
    // the order found. The filter has made a new array, so the reversal can't disturb the list it
    // came from.
    return (Number(State) === 1 ? found.reverse() : found).map((plan) => describe(firm, plan))
  },
  GetCaseOpenInfo: ({ CaseOpenID }, { firm }) => describe(firm, findPlan(firm, CaseOpenID)),

  SaveCaseOpen(ask, { firm, me }) {
    const [alert]: WorkPlanAlert[] = JSON.parse(unescape(ask.alertList))
    // An empty alert list ends the save here, before addPlan could leave a blank plan behind.
    if (!alert) return false
    const plan = ask.PlanID ? findPlan(firm, ask.PlanID) : addPlan(firm, { PersonID: me.UserID })
    const type = Number(ask.AlertType)
    const about = findCase(firm, ask.CaseID)
    const begin = toDateTime(ask.txtCaseOpenDate)
    // Writes into the plan in place, so fields not named here keep their values. ShareFlag stays
    // as it is when set and becomes 1 otherwise.
    Object.assign(plan, {
      type,
      about,
      PlanTitle: nameItem(type, about, ask.txtContent),
      Remark: ask.txtContent,
      PlanBeginTime: begin,
      PlanEndTime: begin,
      people: toIds(alert.AlertPsnIds),
      alert: { AlertID: alert.AlertID ?? nextAlert(firm), begin: toDateTime(alert.RemindStartTime) },
      PlanAddress: ask.PlanAddress,
      PlanContent: ask.PlanContent,
      JudgeContent: ask.JudgeContent,
      CourtCode: ask.CourtCode,
      ShareFlag: plan.ShareFlag || 1,
      isInCalendar: false,
    } satisfies Partial<Plan>)
    return true
  },
  DelCaseOpenInfo: ({ CaseOpenID }, { firm, me }) => deletePlan(firm, me, CaseOpenID),

  GetWorkPlanList: (_, { firm, me }) =>
    plans(firm)
      .filter(({ PersonID, isInCalendar }) => PersonID === me.UserID && !isInCalendar)
      .map(({ PlanID, PlanTitle, Remark, PlanBeginTime }) => ({ PlanID, PlanTitle, Remark, PlanBeginTime })),
  UpdateWorkPlan({ planIDs }, { firm }) {
    const ids = toIds(planIDs)
    for (const plan of plans(firm)) if (ids.includes(plan.PlanID)) plan.isInCalendar = true
    return true
  },
} satisfies Serves<'CaseOpenService'>

/**
 * Plans without an alert count as 0, and the numbering runs over the whole firm.
 */
const nextAlert = (firm: Firm) => nextId(plans(firm).map(({ alert }) => alert?.AlertID ?? 0))
/**
 * Expects minutes but no seconds: 2024/03/05 09:30 becomes 2024-03-05T09:30:00.
 */
const toDateTime = (typed: string) => `${typed.replaceAll('/', '-').replace(' ', 'T')}:00`

const describe = (firm: Firm, plan: Plan): Opening => ({
  CaseOpenID: plan.PlanID,
  CaseOpenDate: plan.PlanBeginTime,
  PlanTitle: plan.PlanTitle,
  RemainDay: countDays(plan),
  PlanTypeId: plan.type,
  Remark: plan.Remark,
  CaseID: plan.about?.CaseID,
  CaseName: plan.about?.CaseName,
  AlertPsnIds: plan.people.join(),
  AlertPsnNames: namesOf(firm, plan.people),
  AlertID: plan.alert?.AlertID,
  AlertStartime: plan.alert?.begin,
  AlertEndTime: plan.alert && plan.PlanBeginTime,
  PlanAddress: plan.PlanAddress,
  PlanContent: plan.PlanContent,
  JudgeContent: plan.JudgeContent,
  CourtCode: plan.CourtCode,
  CourtPsnName: plan.type === 3 ? namesOf(firm, [plan.PersonID]) : '',
  CourtName: plan.PlanAddress,
})
