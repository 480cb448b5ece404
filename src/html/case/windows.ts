import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'case/case_list_w': {
    title: '项目',
    content: 'case/case_list_f',
    filter: 'case/caseList_search_f',
    count: true,
    footer: '工作台',
  },
  'case/case_add_w': {
    title: ({ CaseID }) => (Number(CaseID) > 0 ? '修改项目' : '新增立项'),
    content: 'case/case_add_f',
  },
  'case/case_audit_list_w': { title: '立项流程', content: 'soon', footer: '工作台' },
  'case/case_audit_finish_list_w': { title: '结案流程', content: 'soon', footer: '工作台' },
  'case/case_audit_invalid_list_w': { title: '作废流程', content: 'soon', footer: '工作台' },
  'case/case_allot_list_w': { title: '分案流程', content: 'soon' },
  'case/case_task_w': { title: '任务面板', content: 'case/case_task_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'case',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
