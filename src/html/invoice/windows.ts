import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'invoice/invoice_list_w': { title: '开票流程', content: 'soon', footer: 'none marked' },
  'invoice/invoice_add_w': { title: '开票', content: 'soon' },
  'invoice/invoice_audit_list_w': { title: '开票流程', content: 'soon', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'invoice',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
