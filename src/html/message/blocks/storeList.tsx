import { cloneVNode, ref, shallowRef, type VNode } from 'vue'
import { latest } from '@/core/latest'
import { leadingRow } from '@/layouts/leadingRow'
import { PAGE } from '@/services/chat/conversations'
import type { Page, PageName } from '@/shell/pages'
import { FindBar } from '@/widgets/findBar'
import { SearchBox } from '@/widgets/searchBox'
import { type Action, offer, watchHolds } from './hold'

interface StoreList<Row> {
  /** So many rows in which the word stands, or all when there is none. */
  read: (count: number, keyword: string) => Promise<readonly Row[]>
  /** Draws a row: one element, with a key. */
  row: (row: Row) => VNode
  open: (row: Row) => void
  /** Offered when the row is held. */
  actions?: (row: Row) => readonly Action[]
  /** The cursor stands in the box from the start. */
  hasFocus?: true
}

/** What this phone has stored, found by a word; more comes as the page is scrolled to its end. */
export function storeList<Row>(page: Page<PageName>, { read, row: drawRow, open, actions, hasFocus }: StoreList<Row>) {
  const keyword = ref('')
  const rows = shallowRef<readonly Row[]>([])
  const holds = watchHolds()
  let wanted = PAGE

  const ask = latest(() => read(wanted, keyword.value))
  async function reload() {
    const found = await ask()
    if (found) rows.value = found
  }
  function search(word = keyword.value) {
    keyword.value = word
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
          hasFocus={hasFocus}
          onSearch={() => search()}
        />
      </FindBar>
      {rows.value.map((row) => {
        const offered = actions?.(row) ?? []
        const held = offered.length ? holds(() => offer(page, offered)) : {}
        return cloneVNode(drawRow(row), { ...leadingRow(() => open(row)), ...held })
      })}
    </>
  )
  return { draw, reload, search }
}
