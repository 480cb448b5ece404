import { STATE_FILTER } from '@/blocks/approvals/states'
import { initReady } from '@/core/page'
import { rowsOf } from '@/core/requests'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { LeaveConditions } from '@/records/LeaveService'
import { toOptions } from '@/widgets/select'
import { askLeaveTypes } from './blocks/sheet'

declare global {
  interface Pages {
    'leave/leave_list_search_f': { given: { framePage: ListFor<LeaveConditions> } }
  }
}

export default initReady('leave/leave_list_search_f', {
  before: async () => toOptions(rowsOf(await askLeaveTypes())),
  plusReady: (page, types) =>
    filterPanel(page, {
      values: () => ({ leaveType: '', startDate: '', endDate: '', State: '0' }),
      fields: [
        { label: '请假类型：', choice: 'leaveType', of: types, optional: true },
        { label: '开始时间：', date: 'startDate' },
        { label: '结束时间', date: 'endDate' },
        { label: '审核状态：', choice: 'State', of: STATE_FILTER },
      ],
      conditions: (chosen) => ({ ...chosen }),
      keeps: ['leaveType'],
    }),
})
