/*
 * Narrows the account history by a span of dates and a type, starting from the conditions that the
 * list handed over.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import type { AccountConditions } from '@/records/ownPerson'

declare global {
  interface Pages {
    'mine/personalAccountHistory_search_f': {
      /** The list, and what it is narrowed by. */
      given: { framePage: 'mine/personalAccountHistory_f'; conditions: AccountConditions }
    }
  }
}

const TYPES = [
  ['', '全部'],
  ['成本', '成本'],
  ['分配', '分配'],
  ['提款', '提款'],
  ['初始化', '初始化'],
] as const
const NOTHING = { txtBeginDate: '', txtEndDate: '', txtAccountType: '' }

export default initReady('mine/personalAccountHistory_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      // The order of the spreads matters: given conditions override the empty defaults, and a
      // member they do not have stays ''.
      values: () => ({ ...NOTHING, ...page.given.conditions }),
      startsAnew: true,
      fields: [
        { label: '录入时段', date: 'txtBeginDate', hint: '开始日期', to: 'txtEndDate', toHint: '结束日期' },
        { label: '类型', choice: 'txtAccountType', of: TYPES },
      ],
      // The given conditions can also hold txtKeyWord; naming the three members keeps it out of
      // what this panel returns.
      conditions: ({ txtBeginDate, txtEndDate, txtAccountType }) => ({ txtBeginDate, txtEndDate, txtAccountType }),
      cleared() {
        // Clearing reaches the list at once and empties the keyword too, which this panel has no
        // field for. Then the panel is hidden.
        page.FrameExecScript((list) => list.queryList({ ...NOTHING, txtKeyWord: '' }), page.given.framePage)
        page.HideFramePage()
      },
    }),
})
