import { defineComponent, onBeforeUnmount, onMounted, shallowRef } from 'vue'
import './searchBox.css'
import { IconSearch, IconX } from './icons'

interface SearchBoxProps {
  value: string
  hint: string
  /** A search is on its way. */
  isBusy?: boolean
  /** The cursor stands in it from the start. */
  hasFocus?: boolean
  onInput: (typed: string) => void
  /** Half a second after the last letter, and as soon as the box is cleared; not where a button searches. */
  onSearch?: () => void
  /** The keyboard's search key, where typing alone doesn't search. */
  onEnter?: () => void
}
export interface SearchBoxHandle {
  focus(): void
}

/** Android's keyboards spell every word, also one that is whole already. Elsewhere a search would find no half a word. */
const SPELLING_PAUSE = /Android/.test(navigator.userAgent) ? 1500 : 0

/** A box for words to search by. */
export const SearchBox = defineComponent(
  (props: SearchBoxProps, { expose }) => {
    const input = shallowRef<HTMLInputElement>()
    expose({ focus: () => input.value?.focus() } satisfies SearchBoxHandle)
    let waiting: ReturnType<typeof setTimeout> | undefined
    let isSought = false // the letters of the word that is being spelled were looked for already
    onBeforeUnmount(() => clearTimeout(waiting))
    onMounted(() => props.hasFocus && input.value?.focus({ preventScroll: true }))

    function typed(event: Event) {
      props.onInput((event.target as HTMLInputElement).value)
      if (event.type === 'compositionend' && isSought) return
      clearTimeout(waiting)
      isSought = false
      const isSpelling = event instanceof InputEvent && event.isComposing // the letters of a word that isn't chosen yet
      const pause = isSpelling ? SPELLING_PAUSE : 500
      if (props.onSearch && pause) waiting = setTimeout(search, pause, isSpelling)
    }
    function search(isSpelling: boolean) {
      isSought = isSpelling
      props.onSearch?.()
    }
    function enter(event: Event) {
      event.preventDefault()
      input.value?.blur() // the keyboard makes room
      props.onEnter?.()
    }
    function clear() {
      clearTimeout(waiting)
      props.onInput('')
      props.onSearch?.()
    }
    return () => (
      <form class={['sb-box', { busy: props.isBusy }]} onSubmit={enter}>
        <label>
          <IconSearch />
          <input
            ref={input}
            value={props.value}
            placeholder={props.hint}
            enterkeyhint="search"
            onInput={typed}
            onCompositionend={typed}
          />
        </label>
        {props.value && (
          <button type="button" aria-label="清除" onClick={clear}>
            <IconX />
          </button>
        )}
      </form>
    )
  },
  { props: ['value', 'hint', 'isBusy', 'hasFocus', 'onInput', 'onSearch', 'onEnter'] },
)
