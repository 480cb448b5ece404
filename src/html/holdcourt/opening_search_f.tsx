/*
 * Draws the filter panel shared by the schedule's list and its calendar, told apart by
 * `framePage`. The fields start from the conditions the opener holds, and the answer goes back in
 * the same shape. Dates are offered and returned for the list alone, as the calendar sets its own
 * day.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import type { ScheduleConditions } from '@/records/CaseOpenService'
import { enumRightCode as right } from '@/records/rights'
import { SCHEDULE_TYPES } from '@/rules/schedule'
import type { SchedulePage } from './blocks/schedule'

declare global {
  interface Pages {
    'holdcourt/opening_search_f': { given: { framePage: SchedulePage; held?: ScheduleConditions } }
  }
}

/**
 * Code 4 gets another label here; the other kinds keep the names from `SCHEDULE_TYPES`.
 */
const types = SCHEDULE_TYPES.map(([code, name]) => [code, code === '4' ? '法顾' : name] as const)

/** Whose items of the schedule are shown, of which kind, and in the list also from when to when. */
export default initReady('holdcourt/opening_search_f', {
  rightCodes: [right.PlanDep_Access, right.PlanAll_Access],
  // The personal scope is open to everyone, while the department and the whole firm each need
  // their own right, so the number of choices depends on the user.
  plusReady(page) {
    const isList = page.given.framePage === 'holdcourt/opening_list_f'
    return filterPanel(page, {
      values() {
        // With nothing held, the panel starts without dates or kinds and with scope 0, the
        // personal one. The defaults fill in for undefined only, so a held empty text stays empty.
        const { startDate = '', endDate = '', searchType = '0', planTypes = '' } = page.given.held ?? {}
        return { startDate, endDate, searchType, planTypes }
      },
      startsAnew: true,
      fields: [
        {
          label: '日程范围',
          date: 'startDate',
          hint: '开始日期',
          to: 'endDate',
          toHint: '结束日期',
          shown: () => isList,
        },
        {
          label: '显示范围',
          choice: 'searchType',
          optional: true,
          of: [
            ['0', '个人日程'],
            ...(page.has(right.PlanDep_Access) ? [['1', '部门日程'] as const] : []),
            ...(page.has(right.PlanAll_Access) ? [['2', '全所日程'] as const] : []),
          ],
        },
        { label: '日程类型', choice: 'planTypes', optional: true, of: types, hint: '请选择日程类型' },
      ],
      // Clearing doesn't hand back empty conditions: it opens the window that belongs to the
      // asking page with `reload`, then hides the panel.
      cleared() {
        page.OpenWindowPage(isList ? 'holdcourt/opening_list_w' : 'holdcourt/opening_calendar_w', { reload: true })
        page.HideFramePage()
      },
      // For the calendar the date keys are left out altogether, not sent empty.
      conditions: ({ startDate, endDate, ...others }) => (isList ? { startDate, endDate, ...others } : others),
    })
  },
})
