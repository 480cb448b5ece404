import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'payment/payment_list_w': { title: '请款流程', content: 'soon', footer: '工作台' },
  'payment/payment_add_w': { title: '请款', content: 'soon' },
  'payment/payment_audit_list_w': { title: '请款流程', content: 'soon', footer: '审批' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'payment',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
