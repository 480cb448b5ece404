import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'holdcourt/opening_calendar_w': { title: '日程', content: 'soon', footer: '日程' },
  'holdcourt/opening_list_w': { title: '日程', content: 'soon', footer: '日程' },
  'holdcourt/opening_add_w': { title: '新增日程', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'holdcourt',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
