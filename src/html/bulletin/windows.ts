/*
 * Registers the bulletin list, with its filter page, and the window for a single bulletin.
 */
import { folder } from '@/layouts/folder'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'

/**
 * `as const` keeps the page names as literal types, which `ContentOf` needs below; `satisfies`
 * checks the shape without widening them.
 */
const windows = {
  'bulletin/bulletin_w': {
    title: '公告列表',
    content: 'bulletin/bulletin_list_f',
    count: true,
    footer: 'none marked',
    filter: 'bulletin/bulletin_list_search_f',
  },
  'bulletin/bulletin_info_w': { title: '公告详情', content: 'bulletin/bulletin_info_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'bulletin',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
