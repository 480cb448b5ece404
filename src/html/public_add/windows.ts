/*
 * Declares the windows of general requests, each with its title, its content page and its tools,
 * and joins them with the pages of this folder.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconPlus } from '@/widgets/icons'
import { nameType } from './blocks/types'

/**
 * The literal types are kept, so that ContentOf can read from them which page each window holds.
 */
const windows = {
  'public_add/pub_list_w': {
    title: '通用申请',
    content: 'public_add/pub_list_f',
    footer: 'none marked',
    tools: [{ icon: IconPlus, label: '新增', open: ['public_add/pub_add_w'] }],
  },
  'public_add/pub_listIn_w': {
    title: nameType,
    content: 'public_add/pub_listIn_f',
    count: true,
    footer: 'none marked',
    filter: 'public_add/pub_list_search_f',
    tools: [{ icon: IconPlus, label: '新增', call: 'add' }],
  },
  'public_add/pub_add_w': { title: nameType, content: 'public_add/pub_add_f' },
  'public_add/pub_info_w': { title: '通用申请信息', content: 'public_add/pub_info_f' },
  'public_add/pub_approve_info_w': { title: '通用申请审核', content: 'public_add/pub_approve_info_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The glob is resolved when the program is built and takes the default export of each tsx file
 * directly in this folder, so a new page needs no import here.
 */
export default folder(
  'public_add',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
