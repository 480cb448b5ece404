/*
 * Declares the address book window and the window of one contact, and hands them to folder with
 * this folder's page modules. The plus button of the list opens the group window with from set to
 * 'contact'.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconPlus } from '@/widgets/icons'

const windows = {
  'contact/contact_list_w': {
    title: '通讯录',
    content: 'contact/contact_list_f',
    count: true,
    footer: 'none marked',
    tools: [{ icon: IconPlus, label: '创建群聊', open: ['message/msg_group_add_w', () => ({ from: 'contact' })] }],
  },
  'contact/contact_info_w': { title: '联系人', content: 'contact/contact_info_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'contact',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
