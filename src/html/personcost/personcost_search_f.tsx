/*
 * Offers the filter for claim lists by project, application dates and the people involved, all
 * empty at first. What is chosen isn't passed on as it stands: the dates keep their names, while
 * each pick is spread into keys under a name of its own.
 */
import { initReady } from '@/core/page'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { ClaimConditions } from '@/records/FinancialService'
import { NOTHING } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'

declare global {
  interface Pages {
    'personcost/personcost_search_f': { given: { framePage: ListFor<ClaimConditions> } }
  }
}

export default initReady('personcost/personcost_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({
        project: NOTHING,
        txtBeginDate: '',
        txtEndDate: '',
        approver: NOTHING,
        applicant: NOTHING,
        payee: NOTHING,
        charged: NOTHING,
      }),
      fields: [
        { label: '项目：', pick: 'project', from: 'public/proj_sel_w', hint: '请选择项目' },
        { label: '申请时间：', date: 'txtBeginDate', to: 'txtEndDate', hint: '开始日期', toHint: '结束日期' },
        { label: '审批人：', pick: 'approver', from: 'public/psn_sel_w', hint: '请选择审批人' },
        { label: '申请人：', pick: 'applicant', from: 'public/psn_sel_w', hint: '请选择申请人' },
        { label: '领款人：', pick: 'payee', from: 'public/psn_sel_w', hint: '请选择领款人' },
        { label: '扣款人：', pick: 'charged', from: 'public/psn_sel_w', hint: '请选择扣款人' },
      ],
      // The picks are taken out by name so that dates holds just txtBeginDate and txtEndDate. A
      // pick added to the values has to be taken out here too, or it would reach the conditions as
      // a whole object. Each threeKeys call repeats the page that its field picks from.
      conditions: ({ project, approver, applicant, payee, charged, ...dates }) => ({
        ...dates,
        ...threeKeys('txtCaseID', project, 'public/proj_sel_w'),
        ...threeKeys('txtAuditPsnID', approver, 'public/psn_sel_w'),
        ...threeKeys('txtAddPsnID', applicant, 'public/psn_sel_w'),
        ...threeKeys('txtAddGetID', payee, 'public/psn_sel_w'),
        ...threeKeys('txtDeductPsnID', charged, 'public/psn_sel_w'),
      }),
    }),
})
