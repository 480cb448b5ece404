/*
 * Shows one work plan as a read-only sheet. `load` asks for the record by the id the page was
 * given, `loaded` then decides whether an edit button belongs in the head, and the lines pair a
 * label with a function that takes its text out of the record.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { toMinute } from '@/rules/dates'
import { fromMarkup } from '@/rules/markup'
import { isCode } from '@/rules/values'
import { IconEdit } from '@/widgets/icons'

declare global {
  interface Pages {
    'plan/plan_info_f': { given: { id: number } }
  }
}

export default initReady('plan/plan_info_f', {
  plusReady: (page) =>
    sheet({
      load: () => askRecord(GetActionUrl('GetWorkPlanModel', 'WorkPlanService'), { id: page.given.id }),
      loaded(plan) {
        const run = () => page.OpenWindowPage('plan/plan_add_w', { planId: page.given.id })
        // The button depends on the record, so it can't be set before the load: it appears where
        // `PlanPsnID` matches the current user. `?.` lets an answer without a plan through to the
        // comparison.
        if (isCode(plan?.PlanPsnID, CC.UserID)) page.head({ tools: [{ icon: IconEdit, label: '修改', run }] })
      },
      parts: [
        {
          title: '工作计划信息',
          lines: [
            ['计划名称：', ({ PlanTitle }) => fromMarkup(PlanTitle), { key: true }],
            ['计划类型：', ({ PlanTypeName }) => PlanTypeName],
            ['案件名称：', ({ CaseName }) => CaseName],
            ['分享范围：', ({ ShareName }) => ShareName],
            ['提前提醒：', ({ AdvanceTime }) => AdvanceTime],
            ['开始时间：', ({ PlanBeginTime }) => toMinute(PlanBeginTime)],
            ['结束时间：', ({ PlanEndTime }) => toMinute(PlanEndTime)],
            ['工作类型：', ({ WorkTypeName }) => WorkTypeName],
            ['计划内容：', ({ PlanContent }) => PlanContent],
            ['计划地点：', ({ PlanAddress }) => PlanAddress],
            ['计划所属：', ({ PlanPsnName }) => PlanPsnName],
          ],
        },
      ],
    }),
})
