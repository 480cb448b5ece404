import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'opposite/opposite_list_w': { title: '相对方', content: 'soon', footer: 'none marked' },
  'opposite/opposite_add_w': { title: '添加对方', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'opposite',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
