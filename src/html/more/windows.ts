/*
 * Declares the windows of the `more` folder and hands them to `folder` with the page modules
 * beside it. The user agreement and the privacy statement are marked `isPublic`, the others are
 * not.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'more/settings_w': { title: '系统设置', content: 'more/settings_f' },
  'more/User_Agreement_w': { title: '用户声明', content: 'more/User_Agreement_f', isPublic: true },
  'more/Privacy_Statement_w': { title: '隐私声明', content: 'more/Privacy_Statement_f', isPublic: true },
  'more/ams_w': { title: '活动系统', content: 'more/ams_f' },
  'more/update_log_list_w': { title: '更新日志', content: 'more/update_log_list_f' },
  'more/update_log_detail_w': { title: '更新详情', content: 'more/update_log_detail_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'more',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
/**
 * `as const` keeps each content name as a literal, so the type still knows which page belongs to
 * which window.
 */
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
