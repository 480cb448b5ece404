/*
 * Narrows the list of distributions by the time of application and by state. It begins with the
 * conditions the list passed in and gives back its own three; clearing runs the list's `queryList`
 * directly.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import type { DistributeConditions } from '@/records/CaseDistributeService'

declare global {
  interface Pages {
    'CaseDistribute/case_distribute_search_f': {
      /** The list, and what it is narrowed by. */
      given: { framePage: 'CaseDistribute/case_distribute_list_f'; conditions: DistributeConditions }
    }
  }
}

/**
 * Pairs of the value sent and the word shown for it; the values are texts, not numbers.
 */
const STATES = [
  ['', '全部'],
  ['0', '待合作方确认'],
  ['1', '待财务确认'],
  ['2', '已分配'],
  ['3', '否决'],
] as const
const NOTHING = { txtBeginDate: '', txtEndDate: '', txtDistributeState: '' }

/** When a distribution was asked for, and how it stands. */
export default initReady('CaseDistribute/case_distribute_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      // The given conditions come last so that they win; the other way round, the panel would
      // forget the present filter.
      values: () => ({ ...NOTHING, ...page.given.conditions }),
      startsAnew: true,
      fields: [
        { label: '申请时段', date: 'txtBeginDate', hint: '开始日期', to: 'txtEndDate', toHint: '结束日期' },
        { label: '分配状态', choice: 'txtDistributeState', of: STATES },
      ],
      // Picked one by one because the values also hold whatever else the list passed in, and that
      // is not this panel's to set.
      conditions: ({ txtBeginDate, txtEndDate, txtDistributeState }) => ({
        txtBeginDate,
        txtEndDate,
        txtDistributeState,
      }),
      cleared() {
        page.FrameExecScript((list) => list.queryList(NOTHING), page.given.framePage)
        page.HideFramePage()
      },
    }),
})
