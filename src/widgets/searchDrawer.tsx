/*
 * Asks for a search word in a drawer, typed or taken from the page's history, and resolves with
 * it. The histories of all pages lie in one stored record keyed by page name, read when the drawer
 * opens and written when a word is chosen or the list is cleared.
 */
import { defineComponent, onMounted, ref, shallowRef } from 'vue'
import './searchBar.css'
import type { Page, PageName } from '@/shell/pages'
import { store } from '@/shell/store'
import { OptionList } from './select'

const KEPT = 20

/** Asks for a word to search by, and offers this page's earlier ones; nothing when it is put away. */
export async function OpenSearchBar({
  name,
  drawer,
}: Pick<Page<PageName>, 'name' | 'drawer'>): Promise<string | undefined> {
  const earlier = shallowRef(readAll()[name] ?? [])
  // The write replaces the record of all pages, so it is read afresh and only this page's list is
  // changed.
  function keep(words: string[]) {
    earlier.value = words
    store.set('Searches', JSON.stringify({ ...readAll(), [name]: words }))
  }
  const word = await drawer<string>(
    (choose) => [
      <SearchLine choose={choose} />,
      earlier.value.length > 0 && [
        <OptionList value="" of={earlier.value.map((word) => [word, word] as const)} onTake={choose} />,
        <div class="sr-bar">
          <button type="button" onClick={() => keep([])}>
            清除搜索记录
          </button>
        </div>,
      ],
    ],
    '搜索',
  )
  // A Set keeps the first of equal words, so a repeated one moves to the front; a new one before
  // twenty makes 21, and the oldest is cut.
  if (word) keep([...new Set([word, ...earlier.value])].slice(0, KEPT))
  return word
}

const readAll = (): Record<string, string[] | undefined> => JSON.parse(store.get('Searches') ?? '{}')

const SearchLine = defineComponent(
  ({ choose }: { choose: (word?: string) => void }) => {
    const input = ref<HTMLInputElement>()
    onMounted(() => input.value?.focus({ preventScroll: true }))
    function search(event: Event) {
      event.preventDefault()
      const word = input.value?.value.trim()
      // Blank input is ignored and the drawer stays open.
      if (word) choose(word)
    }
    return () => (
      <form class="sr-bar" onSubmit={search}>
        <input ref={input} placeholder="请输入搜索关键字" enterkeyhint="search" />
        <button type="button" onClick={() => choose()}>
          取消
        </button>
      </form>
    )
  },
  { props: ['choose'] },
)
