/*
 * Finds, lists and deletes the plans of a firm and tells how near they are. findPlans picks a
 * scope by searchType, then keeps the plans that meet every condition, where an empty condition
 * lets all pass. Times are compared as text, which works only while all are written alike with the
 * year first.
 */
import type { ScheduleConditions } from '@/records/CaseOpenService'
import { enumRightCode as right } from '@/records/rights'
import { has, is, isWithin } from '../../search'
import { refuse } from '../../service'
import { isBelow } from '../../world/departments'
import type { Firm } from '../../world/firm'
import { findPerson, type Person } from '../../world/people'
import { now } from '../../world/pick'
import { type Plan, plans } from '../../world/plans'
import { holds } from '../../world/rights'

/** The plans that somebody finds in the schedule, the next ones first. */
export function findPlans(firm: Firm, me: Person, asked: ScheduleConditions): Plan[] {
  // A missing or unknown searchType falls back to the person's own plans.
  const shows = scopes[`${asked.searchType ?? ''}`] ?? isMine
  // filter makes a new array, so sorting it leaves the firm's stored order alone.
  return plans(firm)
    .filter(
      (plan) =>
        shows(plan, me, firm) &&
        is(asked.planTypes, plan.type) &&
        isWithin(plan.PlanBeginTime, asked.startDate, asked.endDate) &&
        has(asked.caseName, plan.about?.CaseName ?? '') &&
        has(asked.receiveOrganization, plan.PlanAddress) &&
        has(asked.receiver, plan.JudgeContent),
    )
    .sort((a, b) => a.PlanBeginTime.localeCompare(b.PlanBeginTime))
}

export const findPlan = (firm: Firm, id: number | string): Plan =>
  plans(firm).find(({ PlanID }) => PlanID === Number(id)) ?? refuse('该日程不存在或已被删除')
export function deletePlan(firm: Firm, me: Person, id: number): true {
  const all = plans(firm)
  const plan = findPlan(firm, id)
  // Only the owner gets past this; having a plan shared with one is not enough.
  if (plan.PersonID !== me.UserID) return refuse('只能删除自己的日程')
  all.splice(all.indexOf(plan), 1)
  return true
}

/**
 * ShareFlag 2 shows a plan to everybody.
 */
const isMine = ({ PersonID, people, ShareFlag }: Plan, { UserID }: Person) =>
  PersonID === UserID || people.includes(UserID) || ShareFlag === 2
const scopes: Record<string, (plan: Plan, me: Person, firm: Firm) => boolean> = {
  // Needs both the right and a fitting department; an owner who isn't found counts as department
  // 0.
  1: ({ PersonID }, me, firm) =>
    holds(me, right.PlanDep_Access) && isBelow(findPerson(firm, PersonID)?.DepartmentID ?? 0, me.DepartmentID),
  2: (_, me) => holds(me, right.PlanAll_Access),
}

export const isDue = ({ PlanBeginTime }: Plan) => PlanBeginTime < now()

/** The days that are left, marked up as the firm's server sends them. */
export function countDays({ PlanBeginTime }: Plan): string {
  // Both times are cut to the day, so 23:00 today to 01:00 tomorrow is 1. A plan from earlier
  // today gives 0, though isDue already holds for it.
  const days = Math.round((Date.parse(PlanBeginTime.slice(0, 10)) - Date.parse(now().slice(0, 10))) / 86_400_000)
  return days < 0 ? '已到期' : `<font color="#ff503f">${days}</font>天`
}
