/*
 * Offers a filter panel for the list of case divisions and turns what was entered into the
 * conditions of a query. Typed texts and dates already carry the names of the conditions and pass
 * through as they are. The project, client and applicant are picked, so they are held as picked
 * values under short names and translated on the way out.
 */
import { initReady } from '@/core/page'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { DivisionConditions } from '@/records/caseDivision'
import { NOTHING } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'

declare global {
  interface Pages {
    'case/case_allot_search_f': { given: { framePage: ListFor<DivisionConditions> } }
  }
}

/** Narrows the allotments of cases. */
export default initReady('case/case_allot_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      // Nothing is preset, and the two date ranges are kept as separate start and end texts, each
      // pair filled by one field.
      values: () => ({
        txtKeyWord: '',
        project: NOTHING,
        txtCaseCode: '',
        txtContractCode: '',
        client: NOTHING,
        applicant: NOTHING,
        txtAddStartDate: '',
        txtAddEndDate: '',
        txtInFeeStartDate: '',
        txtInFeeEndDate: '',
      }),
      fields: [
        { label: '关键字：', text: 'txtKeyWord', hint: '请输入项目名称、案号、合同号或客户名称' },
        { label: '项目名称：', pick: 'project', from: 'public/proj_sel_w', hint: '请输入项目名称' },
        { label: '案号：', text: 'txtCaseCode', hint: '请输入案号' },
        { label: '合同号：', text: 'txtContractCode', hint: '请输入合同号' },
        { label: '客户名称：', pick: 'client', from: 'public/client_sel_w', hint: '请输入客户名称' },
        { label: '填表人：', pick: 'applicant', from: 'public/psn_sel_w', hint: '请输入填表人' },
        { label: '填表日期：', date: 'txtAddStartDate', hint: '开始日期', to: 'txtAddEndDate', toHint: '结束日期' },
        { label: '到账日期：', date: 'txtInFeeStartDate', hint: '开始日期', to: 'txtInFeeEndDate', toHint: '结束日期' },
      ],
      // The three picks are taken out before the rest is spread, so their short names don't reach
      // the query. Each is replaced by keys built on its prefix, such as txtCase for the project.
      // The page named must be the one the field picks from, as in the fields above.
      conditions: ({ project, client, applicant, ...typed }) => ({
        ...typed,
        ...threeKeys('txtCase', project, 'public/proj_sel_w'),
        ...threeKeys('txtClient', client, 'public/client_sel_w'),
        ...threeKeys('txtAddPsn', applicant, 'public/psn_sel_w'),
      }),
    }),
})
