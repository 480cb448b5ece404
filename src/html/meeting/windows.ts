import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'meeting/meetingRoom_view_w': { title: '会议室', content: 'soon', footer: '工作台' },
  'meeting/meetingRoom_book_w': { title: '会议室预定', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'meeting',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
