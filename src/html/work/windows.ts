/*
 * Lays down the windows of the work folder: their titles, the page inside, filters, tools and the
 * rights they ask for. The one object serves twice: folder gets it together with the page codes
 * found beside it, and its type feeds the global PlainWindows, so that a window added here is
 * known to both.
 */
import { folder } from '@/layouts/folder'
import { enumRightCode as right } from '@/records/rights'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit, IconPlus } from '@/widgets/icons'

/** Who may change the logs of each tab of the list. */
const editors = [right.WoDeGongZuo_Edit, right.BuMenGongZuo_Edit, right.TaRenGongZuo_Edit]

/**
 * The literal names must survive for ContentOf below, so the shape is checked with satisfies and
 * not by a type annotation, which would widen them.
 */
const windows = {
  'work/work_list_w': {
    title: ({ from }) => (from === 'audit' ? '工作审核' : '日志'),
    content: 'work/work_list_f',
    count: true,
    footer: 'none marked',
    filter: 'work/work_search_f',
    rightCodes: [right.WoDeGongZuo_Add],
    tools: [
      {
        icon: IconPlus,
        label: '新增',
        open: ['work/work_type_list_w'],
        shown: (_, has) => has(right.WoDeGongZuo_Add),
      },
    ],
  },
  'work/work_type_list_w': { title: '记录日志', content: 'work/work_type_list_f', footer: 'none marked' },
  'work/work_simple_add_w': { title: '记录日志', content: 'work/work_complete_add_f' },
  'work/work_add_w': { title: ({ id }) => (id ? '日志详情' : '记录日志'), content: 'work/work_add_f' },
  'work/work_audit_list_w': {
    title: '工时流程',
    content: 'work/work_audit_list_f',
    count: true,
    footer: 'none marked',
    filter: 'work/work_search_f',
  },
  'work/work_audit_w': {
    title: ({ audit }) => (audit ? '工作审核' : '工作详情'),
    content: 'work/work_audit_f',
    rightCodes: editors,
    tools: [
      {
        icon: IconEdit,
        label: '修改',
        open: ['work/work_add_w', ({ id }) => ({ id })],
        // The tab is an index into editors, and 0 is a valid one, hence the comparison with
        // undefined: 0 asks for WoDeGongZuo_Edit, 2 for TaRenGongZuo_Edit. The review list opens
        // this window without a tab, so the button doesn't appear there.
        shown: ({ to }, has) => to !== undefined && has(editors[to] ?? 0),
      },
    ],
  },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'work',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
