/*
 * Describes the windows of the case folder: a title, the page inside and, for some, a filter, a
 * footer or tools. The table goes to `folder` together with the page modules found beside it, and
 * its type feeds the global PlainWindows, so a window added here is known in both places.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit } from '@/widgets/icons'

/**
 * `satisfies` checks the shape without widening it, and `as const` keeps titles and page names as
 * literals for `typeof windows` below.
 */
const windows = {
  'case/case_list_w': {
    title: '项目',
    content: 'case/case_list_f',
    filter: 'case/caseList_search_f',
    count: true,
    footer: '工作台',
  },
  'case/case_add_w': {
    // An absent CaseID becomes NaN, which isn't above 0, so it counts as a new case just as 0
    // does.
    title: ({ CaseID }) => (Number(CaseID) > 0 ? '修改项目' : '新增立项'),
    content: 'case/case_add_f',
  },
  'case/case_add_w_beifen': { title: '立项申请', content: 'case/case_add_first_f', footer: 'none marked' },
  'case/case_audit_list_w': {
    title: '立项流程',
    content: 'case/case_audit_list_f',
    filter: 'case/case_search_f',
    count: true,
    footer: '工作台',
  },
  'case/case_audit_w': {
    // `audit` changes the title alone here; the content page is the same for reading and deciding.
    title: ({ audit }) => (audit ? '项目审核' : '项目信息'),
    content: 'case/case_audit_f',
  },
  'case/case_audit_finish_list_w': {
    title: '结案流程',
    content: 'case/case_audit_finish_list_f',
    filter: 'case/case_search_f',
    count: true,
    footer: '工作台',
  },
  'case/case_audit_finish_info_w': {
    title: ({ audit }) => (audit ? '项目审核' : '项目信息'),
    content: 'case/case_audit_finish_info_f',
  },
  'case/case_finish_audit_w': {
    title: ({ audit }) => (audit ? '结案审核' : '结案信息'),
    content: 'case/case_finish_audit_f',
  },
  'case/case_audit_invalid_list_w': {
    title: '作废流程',
    content: 'case/case_audit_invalid_list_f',
    filter: 'case/case_search_f',
    count: true,
    footer: '工作台',
  },
  'case/case_audit_invalid_info_w': {
    title: ({ audit }) => (audit ? '作废详情' : '项目信息'),
    content: 'case/case_audit_invalid_info_f',
    tools: [
      {
        icon: IconEdit,
        label: '修改',
        open: ['case/case_invalid_add_w', ({ invalidID }) => ({ InvalidID: invalidID })],
        // Both must hold. The second comparison is strict, so a window opened without that
        // parameter has undefined there and doesn't show the tool.
        shown: ({ invalidTaskState, invalidTaskIDApprovePsnIds }) =>
          Number(invalidTaskState) === 1 && invalidTaskIDApprovePsnIds === '',
      },
    ],
  },
  'case/case_invalid_audit_w': {
    title: ({ invalidID }) => (invalidID ? '作废审核' : '作废信息'),
    content: 'case/case_invalid_audit_f',
  },
  'case/case_invalid_add_w': { title: '返回', content: 'case/case_invalid_add_f' },
  'case/case_allot_list_w': {
    title: '分案列表',
    content: 'case/case_allot_list_f',
    filter: 'case/case_allot_search_f',
  },
  'case/case_allot_audit_w': { title: '分案审核', content: 'case/case_allot_audit_f' },
  'case/case_allocation_view_w': { title: '项目分配比例', content: 'case/case_allocation_view_f' },
  'case/case_audit_finish_edit_w': { title: '结案详情', content: 'case/case_audit_finish_edit_f' },
  'case/case_finance_w': { title: '财务', content: 'case/case_finance_f' },
  'case/case_client_link_list_w': { title: '客户联系人', content: 'case/case_client_link_list_f' },
  'case/case_task_w': { title: '任务面板', content: 'case/case_task_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * `eager` loads the modules at once, and `import: 'default'` yields their default exports
 * directly. The pattern covers tsx files of this folder itself, not those in `blocks`.
 */
export default folder(
  'case',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
