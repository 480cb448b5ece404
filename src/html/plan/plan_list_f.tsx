/*
 * Joins a calendar and a list of plans, where the list is asked for the current day alone.
 * Choosing a day on the calendar opens the add window with that day filled in, while turning the
 * calendar asks for today's plans again. A tapped row opens the plan's own window, and the actions
 * for changing and deleting show on the user's own plans.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { ScheduleConditions } from '@/records/CaseOpenService'
import type { PlanConditions, PlanRow } from '@/records/WorkPlanService'
import { DateFormat } from '@/rules/dates'
import { fromMarkup } from '@/rules/markup'
import { nameIn, PLAN_TYPES } from '@/rules/schedule'
import { isCode } from '@/rules/values'
import { named, Row } from '@/widgets/row'
import { PlanCalendar } from './blocks/calendar'

declare global {
  interface Pages {
    'plan/plan_list_f': { offers: { queryList(conditions: PlanConditions & ScheduleConditions): void } }
  }
}

/** Today's plans, below a calendar on which a tapped day takes a new one. */
export default initReady('plan/plan_list_f', {
  plusReady(page) {
    const isMine = ({ PlanPsnID }: PlanRow) => isCode(PlanPsnID, CC.UserID)
    const add = (currentDay: string) => page.OpenWindowPage('plan/plan_add_w', { currentDay })
    // `listToday` and the calendar both reach the list through this constant, which the page also
    // returns, so that `queryList` can be called from outside with other conditions.
    const list = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'WorkPlanService'),
      above: () => <PlanCalendar onTurn={listToday} onChoose={add} />,
      row: (plan) => <PlanLine key={plan.PlanID} plan={plan} />,
      open: ({ PlanID: id }) => page.OpenWindowPage('plan/plan_info_w', { id }),
      actions: [
        {
          label: '修改',
          shown: isMine,
          run: ({ PlanID: planId }) => page.OpenWindowPage('plan/plan_add_w', { planId }),
        },
        {
          label: '删除',
          shown: isMine,
          send: ({ PlanID: id }) =>
            myConfirmSubmit({ url: GetActionUrl('WorkPlanDel', 'WorkPlanService'), data: { id }, type: 'DelData' }),
        },
      ],
    })
    function listToday() {
      // Taken at each call, not once for the page: a page left open past midnight asks for the new
      // day at the next turn.
      const today = DateFormat.format(new Date())
      list.queryList({ startDate: today, endDate: today })
    }
    // Has to follow the assignment of `list`. The function is hoisted, but the constant it reads
    // is not, and an earlier call would throw.
    listToday()
    return list
  },
})

const PlanLine = ({ plan }: { plan: PlanRow }) => {
  // Two texts such as `05/06 09:00` and `10:30` become `05/06 09:00 - 10:30`; `filter(Boolean)`
  // below drops an empty one, and the dash with it.
  const span = [DateFormat.format(plan.PlanBeginTime, 'MM/dd hh:mm'), DateFormat.format(plan.PlanEndTime, 'hh:mm')]
  return (
    <Row
      person={{ id: plan.PlanPsnID, name: plan.PlanPsnName }}
      title={fromMarkup(plan.PlanTitle)}
      lines={[[span.filter(Boolean).join(' - ')], [named('相关案件：', plan.CaseName)]]}
      state={nameIn(PLAN_TYPES, plan.PlanType)}
    />
  )
}
