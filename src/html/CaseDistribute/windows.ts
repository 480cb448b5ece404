import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'CaseDistribute/case_distribute_list_w': { title: '分配流程', content: 'soon', footer: '工作台' },
  'CaseDistribute/case_distribute_add_w': { title: '分配', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'CaseDistribute',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
