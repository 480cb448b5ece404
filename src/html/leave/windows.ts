import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'leave/leave_list_w': { title: '请假流程', content: 'soon', footer: 'none marked' },
  'leave/leave_add_w': { title: '请假', content: 'soon' },
  'leave/leave_approve_list_w': { title: '请假流程', content: 'soon', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'leave',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
