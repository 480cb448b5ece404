import { cloneVNode, ref, shallowRef, type VNode } from 'vue'
import '@/layouts/tabbedList.css'
import { latest } from '@/core/latest'
import type { Page, PageName } from '@/shell/pages'
import { FindBar } from '@/widgets/findBar'
import { SearchBox } from '@/widgets/searchBox'
import { type SwipeAction, SwipeRow } from '@/widgets/swipe'

interface StoreList<Row> {
  /** So many rows in which the word stands, or all when there is none. */
  read: (count: number, keyword: string) => Promise<readonly Row[]>
  /** Draws a row: one element, with a key. */
  row: (row: Row) => VNode
  open: (row: Row) => void
  actions?: (row: Row) => readonly SwipeAction[]
}
const PAGE = 20

/** What this phone has stored, found by a word; more comes as the page is scrolled to its end. */
export function storeList<Row>(page: Page<PageName>, { read, row: drawRow, open, actions }: StoreList<Row>) {
  const keyword = ref('')
  const rows = shallowRef<readonly Row[]>([])
  let wanted = PAGE

  const ask = latest(() => read(wanted, keyword.value))
  async function reload() {
    const found = await ask(undefined)
    if (found) rows.value = found
  }
  function search() {
    wanted = PAGE
    return reload()
  }
  page.scrollEnd(() => {
    if (rows.value.length < wanted) return
    wanted += PAGE
    reload()
  })

  const draw = () => (
    <>
      <FindBar>
        <SearchBox
          value={keyword.value}
          hint="搜索"
          onInput={(typed) => {
            keyword.value = typed
          }}
          onSearch={search}
        />
      </FindBar>
      {rows.value.map((row) => {
        const content = drawRow(row)
        const place = { class: 'tl-row leads', onClick: () => open(row) }
        const offered = actions?.(row) ?? []
        if (!offered.length) return cloneVNode(content, place)
        return (
          <SwipeRow {...place} key={content.key ?? undefined} actions={offered}>
            {content}
          </SwipeRow>
        )
      })}
    </>
  )
  return { draw, reload }
}
