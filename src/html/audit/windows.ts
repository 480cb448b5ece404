/*
 * Registers the window of the approval centre with its footer tab, and adds it to the windows that
 * the rest of the program can open by name.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'audit/audit_page_w': { title: '审批中心', content: 'audit/audit_page_f', footer: '审批' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'audit',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
