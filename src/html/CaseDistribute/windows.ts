/*
 * Names the windows of this folder, with their titles and the page each one holds, and registers
 * them together with the page modules found beside this file.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'CaseDistribute/case_distribute_list_w': {
    title: '分配流程',
    content: 'CaseDistribute/case_distribute_list_f',
    count: true,
    footer: '工作台',
  },
  'CaseDistribute/case_distribute_add_w': {
    // `Number` takes ids given as text too. A missing id becomes NaN, which is not above 0, and so
    // reads as a new distribution.
    title: ({ DistributeID }) => (Number(DistributeID) > 0 ? '修改分配' : '新增分配'),
    content: 'CaseDistribute/case_distribute_add_f',
  },
  'CaseDistribute/case_distribute_audit_w': {
    title: ({ audit }) => (Number(audit) === 0 ? '分配查看' : '分配审核'),
    content: 'CaseDistribute/case_distribute_audit_f',
  },
  'CaseDistribute/case_distribute_financialAudit_w': {
    title: ({ audit }) => (Number(audit) === 0 ? '分配查看' : '分配财务审核'),
    content: 'CaseDistribute/case_distribute_financialAudit_f',
  },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The glob finds page modules by file name, so a new page needs no import here, but still an entry
 * above to get a window.
 */
export default folder(
  'CaseDistribute',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
