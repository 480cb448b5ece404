import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconPlus } from '@/widgets/icons'

const windows = {
  'leave/leave_list_w': {
    title: '请假',
    content: 'leave/leave_list_f',
    count: true,
    footer: 'none marked',
    filter: 'leave/leave_list_search_f',
    tools: [{ icon: IconPlus, label: '新增', open: ['leave/leave_add_w'] }],
  },
  'leave/leave_add_w': { title: '请假', content: 'leave/leave_add_f' },
  'leave/leave_approve_list_w': {
    title: '请假审核',
    content: 'leave/leave_approve_list_f',
    count: true,
    footer: 'none marked',
    filter: 'leave/leave_list_search_f',
  },
  'leave/leave_info_w': { title: '请假信息', content: 'leave/leave_info_f' },
  'leave/leave_approve_info_w': { title: '请假审核', content: 'leave/leave_approve_info_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'leave',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
