/*
 * Declares the windows of the `opposite` folder, among them the list with its filter and the info
 * window with its edit button, and hands them to `folder`. A title may be a function of what the
 * window was given.
 */
import { folder } from '@/layouts/folder'
import { enumRightCode } from '@/records/rights'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit } from '@/widgets/icons'

const windows = {
  'opposite/opposite_list_w': {
    title: '相对方',
    content: 'opposite/opposite_list_f',
    count: true,
    footer: 'none marked',
    filter: 'opposite/opposite_search_f',
  },
  'opposite/opposite_info_w': {
    title: '相对方信息',
    content: 'opposite/opposite_info_f',
    rightCodes: [enumRightCode.QuanSuoKeHu_Edit],
    tools: [
      {
        icon: IconEdit,
        label: '修改',
        // With `to` 0 the button needs no right, with `to` 1 it needs the edit right, and any
        // other value hides it.
        shown: ({ to }, has) => to === 0 || (to === 1 && has(enumRightCode.QuanSuoKeHu_Edit)),
        open: ['opposite/opposite_add_w', ({ ClientId }) => ({ ClientID: ClientId })],
      },
    ],
  },
  'opposite/opposite_add_w': {
    // An id above 0 is a stored party: 12 gives 修改对方. Both 0 and no id give 添加对方, as a comparison
    // with NaN is false. The edit button above passes its `ClientId` under this spelling.
    title: ({ ClientID }) => (Number(ClientID) > 0 ? '修改对方' : '添加对方'),
    content: 'opposite/opposite_add_complete_f',
  },
  'opposite/opposite_add_link_w': {
    // Given `data` means that a contact exists already; without it one is added.
    title: ({ data }) => (data ? '对方联系人详情' : '添加对方联系人'),
    content: 'opposite/opposite_add_link_f',
  },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'opposite',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
