import { defineComponent, nextTick, shallowRef } from 'vue'
import { asksWhom, mention, removeMention, type Typed } from '@/rules/mentions'
import { type Choice, type Picked, splitPicked } from './picked'

interface MentionProps {
  value: string
  onChange: (text: string) => void
  /** An at sign was typed: who is mentioned? Without it, the sign is a sign. */
  whom?: () => Promise<Picked | undefined>
  onMention?: (people: readonly Choice[]) => void
  label: string
  hint?: string
}

/** A line of text in which people are mentioned by an at sign; one backspace takes a name away as a whole. */
export const MentionInput = defineComponent(
  (props: MentionProps) => {
    const input = shallowRef<HTMLInputElement>()
    let before: Typed = { text: '', caret: 0 }
    const look = (): Typed => ({ text: input.value!.value, caret: input.value!.selectionStart ?? 0 })

    async function write(next: Typed) {
      props.onChange(next.text)
      await nextTick()
      input.value?.setSelectionRange(next.caret, next.caret)
    }
    function type() {
      const now = look()
      write(removeMention(before, now))
      if (props.whom && asksWhom(before, now)) askWhom(now)
    }
    async function askWhom(now: Typed) {
      const person = await props.whom?.()
      if (!person) return
      props.onMention?.(splitPicked(person))
      await write(mention(now, person.text))
      input.value?.focus()
    }
    return () => (
      <input
        ref={input}
        value={props.value}
        placeholder={props.hint}
        aria-label={props.label}
        onBeforeinput={() => (before = look())}
        onInput={type}
      />
    )
  },
  { props: ['value', 'onChange', 'whom', 'onMention', 'label', 'hint'] },
)
