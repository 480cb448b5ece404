/*
 * Describes the schedule's windows as data: title, content page, footer tab and tools. `folder`
 * joins this table with the page modules of the directory, and the global types are derived from
 * the same table, so a window is added in one place.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit, IconList } from '@/widgets/icons'

const windows = {
  'holdcourt/opening_calendar_w': {
    title: '日程',
    content: 'holdcourt/opening_calendar_f',
    footer: '日程',
    tools: [{ icon: IconList, label: '日程列表', open: ['holdcourt/opening_list_w', () => ({ reload: true })] }],
  },
  'holdcourt/opening_list_w': { title: '日程', content: 'holdcourt/opening_list_f', footer: '日程' },
  'holdcourt/opening_add_w': {
    // A missing id and an id of 0 both count as a new item.
    title: ({ id }) => (id ? '编辑日程' : '新建日程'),
    content: 'holdcourt/opening_add_f',
  },
  'holdcourt/opening_info_w': {
    title: '开庭信息',
    content: 'holdcourt/opening_info_f',
    tools: [{ icon: IconEdit, label: '修改', open: ['holdcourt/opening_add_w', ({ id }) => ({ id })] }],
  },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The pattern takes the `.tsx` files directly in this directory, not those in `blocks`. `eager`
 * loads them with this module, and each must have its page as default export.
 */
export default folder(
  'holdcourt',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
