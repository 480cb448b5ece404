import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'task/task_list_w': { title: '任务', content: 'soon', footer: 'none marked' },
  'task/task_add_w': { title: '新增任务', content: 'soon' },
  'task/task_info_w': { title: '任务详情', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'task',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
