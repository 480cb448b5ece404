import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'work/work_list_w': { title: '工时', content: 'soon', footer: 'none marked' },
  'work/work_type_list_w': { title: '工时', content: 'soon', footer: 'none marked' },
  'work/work_audit_list_w': { title: '工时流程', content: 'soon', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'work',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
