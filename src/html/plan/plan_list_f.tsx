import { ref } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { ScheduleConditions } from '@/records/CaseOpenService'
import type { PlanConditions, PlanRow } from '@/records/WorkPlanService'
import { DateFormat } from '@/rules/dates'
import { nameMonth } from '@/rules/days'
import { nameIn, PLAN_TYPES } from '@/rules/schedule'
import { MonthGrid } from '@/widgets/monthGrid'
import { named, Row } from '@/widgets/row'

declare global {
  interface Pages {
    'plan/plan_list_f': { offers: { queryList(conditions: PlanConditions & ScheduleConditions): void } }
  }
}

/** Today's plans, below a month on which a tapped day takes a new one. */
export default initReady('plan/plan_list_f', {
  plusReady(page) {
    const today = DateFormat.format(new Date())
    const month = ref(today)
    const isMine = ({ PlanPsnID }: PlanRow) => Number(PlanPsnID) === CC.UserID
    return tabbedList(page, {
      url: GetActionUrl('GetPageList', 'WorkPlanService'),
      query: { startDate: today, endDate: today },
      keepsFilter: true,
      above: () => (
        <MonthGrid
          at={month.value}
          title={nameMonth(month.value)}
          onTurn={(to) => (month.value = to)}
          onChoose={(currentDay) => page.OpenWindowPage('plan/plan_add_w', { currentDay })}
        />
      ),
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
  },
})

const PlanLine = ({ plan }: { plan: PlanRow }) => {
  const [day, begin] = DateFormat.format(plan.PlanBeginTime, 'MM/dd hh:mm').split(' ')
  return (
    <Row
      person={{ id: plan.PlanPsnID, name: plan.PlanPsnName }}
      title={plan.PlanTitle}
      lines={[
        [`${day} ${begin} - ${DateFormat.format(plan.PlanEndTime, 'hh:mm')}`],
        [named('相关案件：', plan.CaseName)],
      ]}
      state={nameIn(PLAN_TYPES, plan.PlanType)}
    />
  )
}
