import { type MaybeRefOrGetter, nextTick, shallowRef, toValue, type VNodeChild, watch } from 'vue'
import './buttons.css'
import './calculator.css'
import { latest } from '@/core/latest'
import type { Fee, FeeLine, FeeResult } from '@/rules/fee'
import type { Field } from './field'
import { fieldTable } from './fields'
import { isMissing } from './fieldValues'
import { explain, type Stop } from './stop'

export interface Calculator<R> {
  values: () => R
  fields: MaybeRefOrGetter<readonly Field<R>[]>
  compute: (r: R) => Computed<R> | Promise<Computed<R>>
  /** A result stands until one of these changes, or another takes its place. */
  until?: readonly ((r: R) => unknown)[]
  /** At each press of 计算, whatever is missing. */
  pressed?: (r: R) => void
}
type Computed<R> = Result | Stop<R> | undefined
export interface Result extends FeeResult {
  source: VNodeChild
}

/** A form that answers on the page: the result, how it came about, and where the rule stands. */
export function calculator<R extends object>({ values, fields, compute, until = [], pressed }: Calculator<R>) {
  const { record, draw: drawFields, check, focus, reset } = fieldTable(values, fields)
  const result = shallowRef<Result>()
  const box = shallowRef<HTMLElement>()
  const ask = latest(async (r: R) => compute(r))
  let isWanted = true
  /** A result that is still on its way is of no use any more, either. */
  function clear() {
    result.value = undefined
    isWanted = false
  }
  watch(
    until.map((part) => () => part(record)),
    clear,
  )

  /** The amount takes the cursor once nothing before it is missing. */
  const shown = () => toValue(fields).filter((field) => !field.shown || field.shown(record))
  const findAmount = () => {
    const next = shown().find((field) => amountOf(field) || isMissing(record, field))
    return next && amountOf(next)
  }
  watch(findAmount, (amount) => amount && focus(amount))

  async function calculate(event: Event) {
    event.preventDefault()
    pressed?.(record)
    if (!check()) return
    ;(event.currentTarget as HTMLElement).querySelector<HTMLElement>(':focus')?.blur() // the keyboard makes room
    isWanted = true
    const answer = await ask(record)
    if (!answer) return
    if (!('steps' in answer)) return void explain(answer, focus)
    if (!isWanted) return
    result.value = answer
    await nextTick()
    box.value?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  }
  function startAgain() {
    reset()
    clear()
    const amount = findAmount()
    if (amount) focus(amount)
  }

  const draw = () => (
    <form class="ca-page" onSubmit={calculate}>
      {drawFields()}
      <div class="bt-bar">
        <button type="button" onClick={startAgain}>
          重置
        </button>
        <button type="submit" class="go">
          计算
        </button>
      </div>
      {result.value && (
        <section ref={box}>
          <h2>计算结果</h2>
          <ul class="ca-results">
            {result.value.parts.map(drawPart)}
            {result.value.fee && drawFee(result.value.fee)}
          </ul>
          {result.value.steps.length > 0 && <h2>计算公式</h2>}
          <ol class="ca-steps">{pairUp(result.value.steps).map(drawStep)}</ol>
          <p>{result.value.source}</p>
        </section>
      )}
    </form>
  )
  return { draw, record, focus }
}

const amountOf = <R,>(field: Field<R>) => ('text' in field && field.as === 'figure' ? field.text : undefined)

/** What the fee consists of, each amount beside its name. */
const drawPart = ({ text, amount, as }: FeeLine) => [
  text && <li class={{ name: amount || as === 'heading' }}>{text}</li>,
  amount && <li class="amount">{amount}</li>,
]

/** Its figures are set large. */
const drawFee = ({ text, figures, between, unit }: Fee) => (
  <li class="fee">
    {text && <span>{text}</span>}
    {figures.map((figure, place) => [place > 0 && between, <wbr />, <b>{figure}</b>])}
    {unit}
  </li>
)

/** A bare amount moves up beside the words that announce it. */
const pairUp = (steps: readonly FeeLine[]) =>
  steps.flatMap((step, place) => {
    if (announces(steps[place - 1], step)) return []
    return announces(step, steps[place + 1]) ? { ...step, amount: steps[place + 1].amount } : step
  })
const announces = (words?: FeeLine, next?: FeeLine) => !!words && !words.amount && !words.as && next?.text === ''

/** Set as a sum: what is worked out left, its amount right. */
const drawStep = ({ text, amount, as }: FeeLine, place: number) => (
  <li key={place} class={as}>
    {text}
    {amount && <b>{amount}</b>}
  </li>
)
