/*
 * Declares the windows of the `mine` folder, each with its title and the content page it holds,
 * and hands them to `folder` with the page modules that stand beside it. The same table extends
 * the global `PlainWindows`, so the names that the compiler accepts follow from the entries here.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'mine/center_w': { title: '个人中心', content: 'mine/center_f' },
  'mine/selSetting_w': { title: '我的设置', content: 'mine/selSetting_f' },
  'mine/image_clip_w': { title: '返回', content: 'mine/image_clip_f' },
  'mine/bcard_clip_w': { title: '返回', content: 'mine/bcard_clip_f' },
  'mine/password_w': { title: '修改密码', content: 'mine/password_f' },
  'mine/contract_info_w': { title: '劳动合同信息', content: 'mine/contract_info_f' },
  'mine/selAchievement_w': { title: '我的成就', content: 'mine/selAchievement_f' },
  'mine/personalAccountHistory_w': { title: '余额操作记录', content: 'mine/personalAccountHistory_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'mine',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
