/*
 * Declares the windows of the task pages and joins them with the page code found in this folder.
 * The glob takes the default export of each .tsx file directly here, not of those in `blocks`, and
 * loads them at once.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconPlus, IconTemplate } from '@/widgets/icons'

/**
 * `as const` keeps each `content` as a literal type, from which `ContentOf` derives the global
 * window types below.
 */
const windows = {
  'task/task_list_w': { title: '任务', content: 'task/task_listNew_f', footer: 'none marked' },
  'task/task_add_w': {
    title: '新建任务',
    content: 'task/task_add_f',
    tools: [{ icon: IconTemplate, label: '从模板加载任务序列', open: ['task/task_add_template_w'] }],
  },
  'task/task_add_template_w': {
    title: '从模板加载任务序列',
    content: 'task/task_add_template_f',
    tools: [{ icon: IconPlus, label: '新建任务', open: ['task/task_add_w'] }],
  },
  'task/task_info_w': { title: '任务详情', content: 'task/task_info_f' },
  'task/person_sel_w': { title: '选择人员', content: 'task/person_sel_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'task',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
