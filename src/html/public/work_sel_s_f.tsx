import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/work_sel_s_f': { given: { framePage: 'public/work_sel_f' } }
  }
}

const KINDS = [
  ['', '全部'],
  ['0', '业务工作'],
  ['1', '业务开拓'],
  ['2', '所务工作'],
] as const

export default initReady('public/work_sel_s_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ caseName: '', clientName: '', worker: NOTHING, bigType: '' }),
      fields: [
        { label: '项目名称：', text: 'caseName' },
        { label: '客户名称：', text: 'clientName' },
        { label: '工作人员：', pick: 'worker', from: 'public/psn_sel_w' },
        { label: '工作对象：', choice: 'bigType', of: KINDS },
      ],
      conditions: ({ worker, ...typed }) => ({ ...typed, workPerson: worker.val }),
    }),
})
