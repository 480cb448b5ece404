import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'public_add/pub_list_w': { title: '通用申请', content: 'soon', footer: 'none marked' },
  'public_add/pub_listIn_w': { title: '通用申请', content: 'soon', footer: 'none marked' },
  'public_add/pub_add_w': { title: '通用申请', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'public_add',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
