/*
 * Provides the filter panel for the list of requests: two people, a span of dates and a state. The
 * panel keeps the chosen values, and conditions turns them into the query that the list
 * understands.
 */
import { STATE_FILTER } from '@/blocks/approvals/states'
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'
import { showPicked } from '@/widgets/pickField'

declare global {
  interface Pages {
    'public_add/pub_list_search_f': { given: { framePage: 'public_add/pub_listIn_f' } }
  }
}

export default initReady('public_add/pub_list_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ applicant: NOTHING, approver: NOTHING, beginDate: '', endDate: '', taskStatus: '0' }),
      fields: [
        { label: '申请人：', pick: 'applicant', from: 'public/psn_sel_w', hint: '请选择申请人' },
        { label: '审核人：', pick: 'approver', from: 'public/psn_sel_w', hint: '请选择审核人' },
        { label: '开始时间：', date: 'beginDate' },
        { label: '结束时间：', date: 'endDate' },
        { label: '审核状态：', choice: 'taskStatus', of: STATE_FILTER },
      ],
      // Dates and state pass through unchanged under their own names. Each person is spread over
      // three conditions: what showPicked makes of the choice, the picked value, and the picked
      // text.
      conditions: ({ applicant, approver, ...chosen }) => ({
        ...chosen,
        applyPsnId: showPicked(applicant, 'public/psn_sel_w'),
        hid_txtPsnID: applicant.val,
        hxt_txtPsnID: applicant.text,
        approvePsnId: showPicked(approver, 'public/psn_sel_w'),
        hid_txtApprover: approver.val,
        hxt_txtApprover: approver.text,
      }),
    }),
})
