import { toIds } from '../flow'
import type { Serves } from '../service'
import { plans } from '../world/plans'

export default {
  GetWorkPlanList: (_, { firm, me }) =>
    plans(firm).filter(({ PersonID, isInCalendar }) => PersonID === me.UserID && !isInCalendar),
  UpdateWorkPlan({ planIDs }, { firm }) {
    const ids = toIds(planIDs)
    for (const plan of plans(firm)) if (ids.includes(plan.PlanID)) plan.isInCalendar = true
    return true
  },
} satisfies Serves<'CaseOpenService'>
