import { defineComponent, nextTick, shallowRef } from 'vue'
import { asksWhom, followMentions, type Mention, mention, removeMention, type Typed } from '@/rules/mentions'
import type { Picked } from './picked'

interface MentionProps {
  value: string
  onChange: (text: string) => void
  /** An at sign was typed: who is mentioned? Without it, the sign is a sign. */
  whom?: () => Promise<Picked | undefined>
  /** After every change: the ids of those whom the text mentions, each once, in the order in which they were chosen. */
  onMention?: (ids: string) => void
  label: string
  hint?: string
}

/** A line of text in which people are mentioned by an at sign; one backspace takes a name away as a whole. */
export const MentionInput = defineComponent(
  (props: MentionProps) => {
    const input = shallowRef<HTMLInputElement>()
    let before: Typed = { text: '', caret: 0 }
    let mentions: readonly Mention[] = []
    const look = (): Typed => ({ text: input.value!.value, caret: input.value!.selectionStart ?? 0 })

    async function write(from: Typed, next: Typed, added: readonly Mention[] = []) {
      mentions = [...followMentions(mentions, from.text, next), ...added]
      props.onMention?.([...new Set(mentions.map(({ id }) => id))].join())
      props.onChange(next.text)
      await nextTick()
      input.value?.setSelectionRange(next.caret, next.caret)
    }
    function type() {
      const now = look()
      write(before, removeMention(before, now))
      if (props.whom && asksWhom(before, now)) askWhom(now)
    }
    async function askWhom(now: Typed) {
      const person = await props.whom?.()
      if (!person) return
      const { val: id, text: name } = person
      await write(now, mention(now, name), [{ id, name, at: now.caret - 1 }])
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
