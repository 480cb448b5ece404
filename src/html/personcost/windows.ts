import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'personcost/personcost_list_w': { title: '报销流程', content: 'soon', footer: '审批' },
  'personcost/personcost_add_w': { title: '报销', content: 'soon' },
  'personcost/personcost_audit_list_w': { title: '报销流程', content: 'soon', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'personcost',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
