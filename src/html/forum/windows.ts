/*
 * Registers the forum folder with windows that lead from the boards to a board's topics and on to
 * one topic with its replies. The table serves both the folder call and the global PlainWindows
 * type.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

const windows = {
  'forum/forum_list_w': { title: '论坛', content: 'forum/forum_list_f', footer: 'none marked' },
  'forum/post_detail_list_w': { title: '论坛', content: 'forum/post_detail_list_f', footer: 'none marked' },
  'forum/forum_reply_w': { title: '主题帖', content: 'forum/forum_reply_f', footer: 'none marked' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'forum',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
