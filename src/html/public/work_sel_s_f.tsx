/*
 * Collects the conditions for the list of work entries and reshapes them into the filter which
 * that list searches with.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { workCategoryOptions } from '@/rules/works'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/work_sel_s_f': { given: { framePage: 'public/work_sel_f' } }
  }
}

export default initReady('public/work_sel_s_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ caseName: '', clientName: '', worker: NOTHING, bigType: '' }),
      fields: [
        { label: '项目名称：', text: 'caseName' },
        { label: '客户名称：', text: 'clientName' },
        { label: '工作人员：', pick: 'worker', from: 'public/psn_sel_w' },
        { label: '工作对象：', choice: 'bigType', of: workCategoryOptions },
      ],
      // The picked person goes out as an id, `val`, under the key `workPerson`; the panel for
      // cases sends names instead.
      conditions: ({ worker, ...typed }) => ({ ...typed, workPerson: worker.val }),
    }),
})
