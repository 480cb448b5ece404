import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'chapter/chapter_list_w': { title: '用章流程', content: 'soon', footer: 'none marked' },
  'chapter/chapter_add_type_w': { title: '用章', content: 'soon', footer: 'none marked' },
  'chapter/chapter_audit_list_w': { title: '用章流程', content: 'soon', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'chapter',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
