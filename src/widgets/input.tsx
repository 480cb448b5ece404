import type { FunctionalComponent } from 'vue'
import './input.css'
import { cleanAmount, cleanNumber, limitAmount } from '@/rules/typed'
import { IconX } from './icons'

/**
 * A number may be below zero and have any decimals; an amount is money, `figure` a number set large, `readable` a
 * password that is shown. Passwords are typed, neither copied nor pasted.
 */
export type InputKind = 'long' | 'number' | 'amount' | 'figure' | 'password' | 'readable'
export const isNumeric = (as: string | undefined) => as === 'number' || as === 'amount' || as === 'figure'

interface InputProps {
  value: string
  /** Every letter. */
  onChange: (value: string) => void
  /** The changed field has been left. */
  callback?: () => void
  as?: InputKind
  max?: number
  unit?: string
  locked?: boolean
  hint?: string
  id?: string
}

/** A line of text, a number, or a long text that says how much more it takes. */
export const KivInput: FunctionalComponent<InputProps> = ({
  value,
  onChange,
  callback,
  as,
  max,
  unit,
  locked,
  hint,
  id,
}) => {
  const type = (event: Event) => {
    const field = event.target as HTMLInputElement
    if (isNumeric(as)) {
      field.dataset.before ??= value
      correct(field, as === 'amount' ? limitAmount : cleanNumber)
    }
    onChange(field.value)
  }
  const leave = ({ target }: Event) => {
    const field = target as HTMLInputElement
    delete field.dataset.before
    if (as === 'amount') onChange(cleanAmount(field.value))
    callback?.()
  }
  /** Safari sends no `change` for a text that was corrected while it was typed. */
  const blur = (event: Event) => {
    const field = event.target as HTMLInputElement
    const { before = field.value } = field.dataset
    delete field.dataset.before
    if (field.value !== before) leave(event)
  }
  const leaving = { onChange: leave, onBlur: blur }
  const common = { id, value, placeholder: hint, maxlength: max, disabled: locked, onInput: type, ...leaving }

  if (as === 'long')
    return (
      <div class="in-long" {...grow(value)}>
        <textarea rows={4} {...common} />
        {max && (
          <small>
            您还可以输入<b>{max - value.length}</b>个字符
          </small>
        )}
      </div>
    )
  const measure = value || !hint ? unit : undefined // a hint needs the whole line
  const isSecret = as === 'password' || as === 'readable'
  return (
    <>
      <input
        {...(isSecret && SECRET)}
        class={['in-line', as, { measured: measure }]}
        type={as === 'password' ? 'password' : 'text'}
        inputmode={isNumeric(as) ? 'decimal' : undefined}
        size={measure ? Math.max(6, value.length) : undefined}
        {...common}
      />
      {measure && <span class="in-unit">{measure}</span>}
      {isSecret && (
        <button
          type="button"
          tabindex={-1}
          class="in-clear"
          aria-label="清除"
          onMousedown={refuse}
          onClick={() => onChange('')}
        >
          <IconX />
        </button>
      )}
    </>
  )
}
KivInput.props = ['value', 'onChange', 'callback', 'as', 'max', 'unit', 'locked', 'hint', 'id']

/**
 * For what holds a long text: where the browser can't let its box grow, an unseen copy holds the place that it needs.
 * Safari draws the copy anew only when a style has changed, too.
 */
export const grow = (text: string) => ({ 'data-text': text, style: { '--text': JSON.stringify(text) } })

/** Takes out what doesn't belong there, letter by letter; the cursor stays behind what was typed. */
export function correct(field: HTMLInputElement, clean: (typed: string) => string) {
  const { value, selectionEnd } = field
  if (clean(value) === value) return
  field.value = clean(value)
  const caret = clean(value.slice(0, selectionEnd ?? value.length)).length
  field.setSelectionRange(caret, caret)
}

/** Clearing a field this way leaves the cursor in it. */
const refuse = (event: Event) => event.preventDefault()
const SECRET = { autocapitalize: 'off', spellcheck: false, onCopy: refuse, onCut: refuse, onPaste: refuse }
