import { defineComponent, type InputHTMLAttributes, shallowRef } from 'vue'
import './lineField.css'
import type { Icon } from '@/shell/pages'
import { IconX } from './icons'

interface LineFieldProps {
  icon: Icon
  value: string
  onInput: (typed: string) => void
  /** What else the browser should know of the field. */
  input: InputHTMLAttributes
}

/** A line to type into. While it has the focus its icon is lit, and one tap clears it; a button of its own takes that place. */
export const LineField = defineComponent(
  (props: LineFieldProps, { slots }) => {
    const input = shallowRef<HTMLInputElement>()
    function clear() {
      props.onInput('')
      input.value!.focus()
    }
    return () => (
      <div class="lf-line">
        <label>
          <props.icon />
          <input
            {...props.input}
            ref={input}
            value={props.value}
            onInput={(event) => props.onInput((event.target as HTMLInputElement).value)}
          />
        </label>
        {slots.default?.() ?? (
          <button
            type="button"
            tabindex={-1}
            class="lf-clear"
            aria-label="清除"
            onMousedown={(event) => event.preventDefault()} // or the field would lose the focus, and this button with it
            onClick={clear}
          >
            <IconX />
          </button>
        )}
      </div>
    )
  },
  { props: ['icon', 'value', 'onInput', 'input'] },
)
