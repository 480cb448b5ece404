import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { LeaveConditions } from '@/records/LeaveService'

declare global {
  interface Pages {
    'leave/leave_list_search_f': { given: { framePage: ListFor<LeaveConditions> } }
  }
}

const STATES = [
  ['0', '全部'],
  ['1', '待批'],
  ['2', '同意'],
  ['3', '否决'],
] as const

export default initReady('leave/leave_list_search_f', {
  async before() {
    const answer = await mySubmit({ url: GetActionUrl('GetLeaveTypeList', 'LeaveService'), data: {} })
    return answer.ok ? (answer.data ?? []) : []
  },
  plusReady: (page, types) =>
    filterPanel(page, {
      values: () => ({ leaveType: '', startDate: '', endDate: '', State: '0' }),
      fields: [
        {
          label: '请假类型：',
          choice: 'leaveType',
          of: types.map((type) => [`${type.CommonDataID}`, type.CommonDataName] as const),
        },
        { label: '开始时间：', date: 'startDate' },
        { label: '结束时间', date: 'endDate' },
        { label: '审核状态：', choice: 'State', of: STATES },
      ],
      conditions: (chosen) => ({ ...chosen }),
      keeps: ['leaveType'],
    }),
})
