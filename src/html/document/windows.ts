import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'document/pending_document_list_w': { title: '文档', content: 'soon', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'document',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
