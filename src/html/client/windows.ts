/*
 * Declares the windows of the client folder, pairing titles with content pages, and hands them to
 * folder with the page modules found beside it. The map stays const so that ContentOf can derive
 * the global window types from its literal names.
 */
import { folder } from '@/layouts/folder'
import { enumRightCode } from '@/records/rights'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit } from '@/widgets/icons'

const windows = {
  'client/client_list_w': {
    title: '客户',
    content: 'client/client_list_f',
    count: true,
    footer: 'none marked',
    filter: 'client/client_search_f',
  },
  'client/client_info_w': {
    title: '客户信息',
    content: 'client/client_info_f',
    rightCodes: [enumRightCode.QuanSuoKeHu_Edit],
    tools: [
      {
        icon: IconEdit,
        label: '修改',
        // With to at 0 the button shows without asking for a right; at 1 it needs
        // QuanSuoKeHu_Edit; another value hides it.
        shown: ({ to }, has) => to === 0 || (to === 1 && has(enumRightCode.QuanSuoKeHu_Edit)),
        open: ['client/client_add_w', ({ ClientId }) => ({ ClientID: ClientId })],
      },
    ],
  },
  'client/client_add_w': {
    // An id of 12 gives the edit title; 0 or undefined gives the add title, as NaN > 0 is false.
    title: ({ ClientID }) => (Number(ClientID) > 0 ? '修改客户' : '添加新客户'),
    content: 'client/client_add_complete_f',
  },
  'client/client_add_link_w': {
    title: ({ data }) => (data ? '客户联系人详情' : '添加客户联系人'),
    content: 'client/client_add_link_f',
  },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'client',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
