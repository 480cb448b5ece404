/*
 * Lists, shows, saves and deletes work plans. A save fetches or creates the plan and then changes
 * it in steps: common fields, case fields if the form has them, corrections for type and sharing,
 * and last the files. findPlans settles which plans a person gets, matches narrows them for the
 * page list, and describe turns a plan into its answer.
 */
import type { PlanConditions, PlanInfo } from '@/records/WorkPlanService'
import { nameIn, PLAN_SHARES, PLAN_TYPES } from '@/rules/schedule'
import { has, is } from '../search'
import { refuse, type Serves } from '../service'
import { findCase } from '../world/cases'
import { tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { namesOf } from '../world/people'
import { toAmount, toIds } from '../world/pick'
import { addPlan, type Plan } from '../world/plans'
import { workTypes } from '../world/works'
import { countDays, deletePlan, findPlan, findPlans } from './schedule/plans'

export default {
  GetPageList: (ask, { firm, me }) =>
    findPlans(firm, me, ask)
      .filter((plan) => matches(plan, ask))
      .map((plan) => describe(firm, plan)),
  workgainlist({ txtday, ...asked }, { firm, me }) {
    // txtday is a month, and day 31 closes each month, shorter ones included.
    const found = findPlans(firm, me, { ...asked, startDate: `${txtday}-01`, endDate: `${txtday}-31` })
    // Characters 8 and 9 hold the day, so a plan beginning on the 07 yields 7. The Set keeps one
    // entry per day, in the order found, and a plan over several days counts only for its first.
    return [...new Set(found.map(({ PlanBeginTime }) => Number(PlanBeginTime.slice(8, 10))))]
  },

  GetWorkPlanModel: ({ id }, { firm }) => describe(firm, findPlan(firm, id)),
  WorkPlanAdd(ask, { firm, me }) {
    // Checked before a plan is fetched or created, so a refused form changes nothing. Equal times
    // are accepted.
    if (Date.parse(ask.EndDate) < Date.parse(ask.BeginDate)) refuse('结束时间不能早于开始时间')
    const plan = Number(ask.id) ? findPlan(firm, ask.id) : addPlan(firm, { PersonID: me.UserID })
    // PlanType '3' sets type 3, and a plan leaving type 3 becomes 12. Otherwise the stored type
    // stays: 5 saved with PlanType '1' is still 5.
    Object.assign(plan, {
      type: ask.PlanType === '3' ? 3 : plan.type === 3 ? 12 : plan.type,
      PlanTitle: ask.Title,
      PlanBeginTime: toDateTime(ask.BeginDate),
      PlanEndTime: toDateTime(ask.EndDate),
      PlanContent: ask.PlanContent,
      ShareFlag: Number(ask.ShareFlag),
      isInCalendar: false,
    } satisfies Partial<Plan>)
    // The test is for the key, not its value: a blank CaseID still updates this group, while a
    // form without the key leaves these members alone.
    if ('CaseID' in ask)
      Object.assign(plan, {
        about: findCase(firm, ask.CaseID),
        PersonID: Number(ask.PlanPsnID) || me.UserID,
        people: toIds(ask.PsnPartIDs),
        PlanAddress: ask.PlanAddress,
        AdvanceTime: toAmount(ask.AdvanceTime),
        WorkType: Number(ask.WorkType),
      } satisfies Partial<Plan>)
    // the form goes on sending what it no longer shows
    if (ask.PlanType === '1') plan.about = undefined
    // This has to follow the block above, which may change PersonID; of the people, only that
    // person can remain.
    if (ask.ShareFlag === '0') plan.people = plan.people.filter((id) => id === plan.PersonID)
    tieFiles(firm, toIds(ask.FileIDs), 'WorkPlan', plan.PlanID)
    return true
  },
  WorkPlanDel: ({ id }, { firm, me }) => deletePlan(firm, me, id),
} satisfies Serves<'WorkPlanService'>

/**
 * Expects a day, a space and hours with minutes: ' 09:30' at the end becomes 'T09:30:00'.
 */
const toDateTime = (typed: string) => `${typed.replace(' ', 'T')}:00`
const matches = ({ PlanTitle, PlanContent, PersonID }: Plan, asked: PlanConditions) =>
  has(asked.txtPlanName, PlanTitle) && has(asked.txtPlanContent, PlanContent) && is(asked.hid_txtPsnId, PersonID)

function describe(firm: Firm, plan: Plan): PlanInfo {
  // The answer's type is derived, not the stored one: 3 stays 3, and others give 2 with a case and
  // 1 without, so a stored 12 with a case shows as 2.
  const PlanType = plan.type === 3 ? 3 : plan.about ? 2 : 1
  return {
    PlanID: plan.PlanID,
    PlanTitle: plan.PlanTitle,
    PlanBeginTime: plan.PlanBeginTime,
    PlanEndTime: plan.PlanEndTime,
    PlanPsnID: plan.PersonID,
    PlanPsnName: namesOf(firm, [plan.PersonID]),
    PlanType,
    PlanTypeName: nameIn(PLAN_TYPES, PlanType),
    CaseID: plan.about?.CaseID,
    CaseName: plan.about?.CaseName,
    RemainDay: countDays(plan),
    ShareFlag: plan.ShareFlag,
    ShareName: nameIn(PLAN_SHARES, plan.ShareFlag),
    PlanPsnIds: plan.people.join(),
    PlanPsnNames: namesOf(firm, plan.people),
    AdvanceTime: plan.AdvanceTime,
    WorkType: plan.WorkType,
    WorkTypeName: workTypes.flat().find(({ TypeID }) => TypeID === plan.WorkType)?.TypeName,
    PlanContent: plan.PlanContent,
    PlanAddress: plan.PlanAddress,
  }
}
