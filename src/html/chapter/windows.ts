/*
 * Names the windows for seal requests, each with its title and the page it contains, and registers
 * them together with the pages of this folder. The two lists share one filter page.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconPlus } from '@/widgets/icons'

/**
 * `as const` keeps each code as a literal type; widened to `string`, the codes would be of no use
 * to `ContentOf` below.
 */
const windows = {
  'chapter/chapter_list_w': {
    title: '用章列表',
    content: 'chapter/chapter_list_f',
    count: true,
    footer: 'none marked',
    filter: 'chapter/chapter_search_f',
    tools: [{ icon: IconPlus, label: '新增', open: ['chapter/chapter_add_type_w'] }],
  },
  'chapter/chapter_audit_list_w': {
    title: '用章流程',
    content: 'chapter/chapter_audit_list_f',
    count: true,
    footer: 'none marked',
    filter: 'chapter/chapter_search_f',
  },
  'chapter/chapter_add_type_w': { title: '用章申请', content: 'chapter/chapter_add_type_f', footer: 'none marked' },
  'chapter/chapter_simple_add_w': { title: '用章申请', content: 'chapter/chapter_simple_add_f' },
  'chapter/chapter_add_w': { title: '用章申请', content: 'chapter/chapter_add_f' },
  'chapter/chapter_Edit_w': { title: '用章编辑', content: 'chapter/chapter_Edit_f' },
  'chapter/chapter_info_w': { title: '用章信息', content: 'chapter/chapter_info_f' },
  'chapter/chapter_audit_w': { title: '用章审核', content: 'chapter/chapter_audit_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The pattern takes in every `.tsx` directly in this folder, but not those in `blocks`, so each
 * must have a page as its default export.
 */
export default folder(
  'chapter',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
