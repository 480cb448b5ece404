import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'client/client_list_w': {
    title: '客户',
    content: 'client/client_list_f',
    count: true,
    footer: 'none marked',
    filter: 'client/client_search_f',
  },
  'client/client_info_w': { title: '客户信息', content: 'soon' },
  'client/client_add_w': { title: '添加新客户', content: 'soon' },
  'client/client_add_link_w': { title: '添加客户联系人', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'client',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
