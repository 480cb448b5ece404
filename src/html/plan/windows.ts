import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit } from '@/widgets/icons'

const windows = {
  'plan/plan_list_w': {
    title: '工作计划',
    content: 'plan/plan_list_f',
    count: true,
    footer: 'none marked',
    filter: 'plan/plan_list_search_f',
  },
  'plan/plan_add_w': { title: ({ planId }) => (planId ? '修改计划' : '添加计划'), content: 'plan/plan_add_f' },
  'plan/plan_info_w': {
    title: '工作计划信息',
    content: 'plan/plan_info_f',
    tools: [{ icon: IconEdit, label: '修改', open: ['plan/plan_add_w', ({ id }) => ({ planId: id })] }],
  },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'plan',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
