import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'message/msg_menu_w': { title: '消息', content: 'message/msg_menu_f', footer: '消息' },
  'message/msg_inbox_list_w': { title: '收件箱', content: 'soon', footer: '消息' },
  'message/msg_sendbox_list_w': { title: '发信箱', content: 'soon', footer: '消息' },
  'message/msg_add_w': { title: '写信', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'message',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
