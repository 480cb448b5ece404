import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'opposite/opposite_list_w': {
    title: '相对方',
    content: 'opposite/opposite_list_f',
    count: true,
    footer: 'none marked',
    filter: 'opposite/opposite_search_f',
  },
  'opposite/opposite_info_w': { title: '相对方信息', content: 'soon' },
  'opposite/opposite_add_w': { title: '添加对方', content: 'soon' },
  'opposite/opposite_add_link_w': { title: '添加对方联系人', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'opposite',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
