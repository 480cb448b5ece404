import { folder } from '../../layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '../../shell/pages'

const windows = {
  'mine/center_w': { title: '个人中心', content: 'soon' },
  'mine/contract_info_w': { title: '劳动合同信息', content: 'soon' },
  'mine/selAchievement_w': { title: '我的成就', content: 'soon' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'mine',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
