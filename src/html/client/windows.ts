import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'client/client_list_w': { title: '客户', content: 'soon', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'client',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
