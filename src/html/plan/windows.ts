/*
 * Registers the plain windows of this folder together with the default exports of the `.tsx` files
 * beside it, which are loaded eagerly.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'plan/plan_add_w': { title: ({ planId }) => (planId ? '修改计划' : '添加计划'), content: 'plan/plan_add_f' },
  'plan/plan_add_first_w': { title: '添加计划', content: 'plan/plan_add_first_f' },
  'plan/plan_info_w': { title: '工作计划信息', content: 'plan/plan_info_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'plan',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
/**
 * Derived from the object above, so a new entry there is typed without a second declaration.
 */
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
