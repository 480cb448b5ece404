import { defineComponent, nextTick, onUpdated, shallowRef } from 'vue'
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
  /** It takes several lines, and grows with them as far as its styles let it. Enter runs this; with Shift it breaks the line. */
  onEnter?: () => void
}

/** A line of text in which people are mentioned by an at sign; one backspace takes a name away as a whole. */
export const MentionInput = defineComponent(
  (props: MentionProps) => {
    const input = shallowRef<HTMLInputElement | HTMLTextAreaElement>()
    let before: Typed = { text: '', caret: 0 }
    let mentions: readonly Mention[] = []
    /** A word that is being spelled may be marked, and so may a letter that a keyboard is about to delete. */
    const look = (): Typed => ({ text: input.value!.value, caret: input.value!.selectionEnd ?? 0 })

    async function write(from: Typed, next: Typed, added: readonly Mention[] = []) {
      mentions = [...followMentions(mentions, from.text, next), ...added]
      props.onMention?.([...new Set(mentions.map(({ id }) => id))].join())
      props.onChange(next.text)
      if (next.text === input.value?.value) return // a cursor that is moved while a word is spelled ends it on iPhones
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
    function press(event: KeyboardEvent) {
      // Safari ends a word that is being spelled before it tells of the key
      if (event.key !== 'Enter' || event.shiftKey || event.isComposing || event.keyCode === 229) return
      event.preventDefault()
      props.onEnter?.()
    }
    onUpdated(() => {
      if (!props.onEnter || !input.value) return
      input.value.style.height = ''
      input.value.style.height = `${input.value.scrollHeight}px`
    })
    return () => {
      const box = {
        value: props.value,
        placeholder: props.hint,
        'aria-label': props.label,
        onBeforeinput: () => (before = look()),
        onInput: type,
      }
      if (!props.onEnter) return <input ref={input} {...box} />
      return <textarea ref={input} rows={1} enterkeyhint="send" onKeydown={press} {...box} />
    }
  },
  { props: ['value', 'onChange', 'whom', 'onMention', 'label', 'hint', 'onEnter'] },
)
