import type { Page, PageName } from '@/shell/pages'
import { DB_Sum_MessageGroup_UnRead } from './storedGroups'

type Change = { count: number } | { plus: number } | { sub: number }

/** Puts a number on the 消息 tab of the window's footer, where that has a dot; unless said, that of all unread chat messages. */
export async function UpdateUnreadCountHtml(page: Pick<Page<PageName>, 'head' | 'corrected'>, change?: Change) {
  const how = change ?? { count: await DB_Sum_MessageGroup_UnRead() }
  const { unread = 0 } = page.corrected
  page.head({ unread: 'count' in how ? how.count : 'plus' in how ? unread + how.plus : Math.max(0, unread - how.sub) })
}
