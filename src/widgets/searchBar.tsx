/*
 * Draws a bar that is either closed, showing the active condition, or a form for typing a new
 * word; isOpen decides which. The words belong to the parent: kind and typed are only a draft,
 * which open fills and search hands over through onSearch. The closed bar shows a new word once
 * the parent passes it back in words.
 */
import { defineComponent, nextTick, ref, shallowRef } from 'vue'
import './searchBar.css'
import { IconAdjustmentsHorizontal, IconSearch, IconX } from './icons'
import { KivSelect } from './select'

interface SearchBarProps<Member extends string> {
  /** What the list can be searched by: the condition, and its name. */
  kinds: readonly (readonly [member: Member, name: string])[]
  /** What it is searched by now. */
  words: { readonly [M in Member]?: string }
  /** One condition has a word, or none has. */
  onSearch: (words: Record<Member, string>) => void
  /** Opens the panel with all else that narrows the list. */
  onFilter: () => void
}

/** Above a list: a word to search by, and the way to its filter. */
export const SearchBar = defineComponent(
  <Member extends string>(props: SearchBarProps<Member>) => {
    const input = shallowRef<HTMLInputElement>()
    const isOpen = ref(false)
    const typed = ref('')
    // Read once at setup, so kinds must hold at least one entry by then.
    const kind = ref(props.kinds[0]![0] as string)

    const nameOf = (member: string) => props.kinds.find(([each]) => each === member)![1]
    // With no active word both arguments come in undefined, so the condition picked last stays and
    // the field starts empty. The input exists only after the redraw, hence the wait before the
    // focus.
    async function open(member = kind.value, word = '') {
      kind.value = member
      typed.value = word
      isOpen.value = true
      await nextTick()
      input.value?.focus()
    }
    // Names each condition, so a word under another one is wiped: with kinds a and b, b picked and
    // 'x' typed, the parent gets { a: '', b: 'x' }. An empty word clears them all.
    function search(word: string) {
      isOpen.value = false
      const words = props.kinds.map(([member]) => [member, member === kind.value ? word : ''])
      props.onSearch(Object.fromEntries(words) as Record<Member, string>)
    }

    function drawLine() {
      return (
        <form
          class="sr-bar"
          onSubmit={(event) => {
            event.preventDefault()
            search(typed.value.trim())
          }}
        >
          {props.kinds.length > 1 && (
            <KivSelect value={kind.value} of={props.kinds} onChange={(chosen) => (kind.value = chosen)} />
          )}
          <input
            ref={input}
            value={typed.value}
            placeholder={`输入${nameOf(kind.value)}搜索`}
            enterkeyhint="search"
            onInput={(event) => (typed.value = (event.target as HTMLInputElement).value)}
          />
          <button type="button" onClick={() => (isOpen.value = false)}>
            取消
          </button>
        </form>
      )
    }
    function drawWords() {
      // An empty word counts as none; if several are set, the first in the order of kinds is
      // shown.
      const [member, name] = props.kinds.find(([each]) => props.words[each]) ?? []
      return (
        <div class="sr-bar">
          <button type="button" class="sr-open" onClick={() => open(member, member && props.words[member])}>
            <IconSearch />
            {member ? (
              <span>
                {name}：<b>{props.words[member]}</b>
              </span>
            ) : (
              '搜索'
            )}
          </button>
          {member && (
            <button type="button" class="sr-clear" aria-label="清除" onClick={() => search('')}>
              <IconX />
            </button>
          )}
          <button type="button" onClick={props.onFilter}>
            <IconAdjustmentsHorizontal />
            筛选
          </button>
        </div>
      )
    }
    return () => (isOpen.value ? drawLine() : drawWords())
  },
  { props: ['kinds', 'words', 'onSearch', 'onFilter'] },
)
