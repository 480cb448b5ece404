import { type MaybeRefOrGetter, nextTick, shallowRef, toValue, type VNodeChild, watch } from 'vue'
import './buttons.css'
import './calculator.css'
import { latest } from '../core/latest'
import type { FeeLine, FeeResult } from '../rules/fee'
import type { Field } from './field'
import { fieldTable } from './fields'
import { explain, type Stop } from './stop'

export interface Calculator<R> {
  values: () => R
  fields: MaybeRefOrGetter<readonly Field<R>[]>
  compute: (r: R) => Computed<R> | Promise<Computed<R>>
  /** A result stands until one of these changes, or another takes its place. */
  until?: readonly ((r: R) => unknown)[]
}
type Computed<R> = Result | Stop<R> | undefined
export interface Result extends FeeResult {
  source: VNodeChild
}

/** A form that answers on the page: the result, how it came about, and where the rule stands. */
export function calculator<R extends object>({ values, fields, compute, until = [] }: Calculator<R>) {
  const { record, draw: drawFields, check, focus, reset } = fieldTable(values, fields)
  const result = shallowRef<Result>()
  const box = shallowRef<HTMLElement>()
  const ask = latest(async (r: R) => compute(r))
  const clear = () => {
    result.value = undefined
  }
  watch(
    until.map((part) => () => part(record)),
    clear,
  )

  /** The amount takes the cursor when it appears, and after a new start where nothing comes before it. */
  const shown = () => toValue(fields).filter((field) => !field.shown || field.shown(record))
  const findAmount = () => shown().find((field) => 'text' in field && field.as === 'figure')
  const enter = (field?: Field<R>) => field && 'text' in field && focus(field.text)
  watch(findAmount, enter)

  async function calculate(event: Event) {
    event.preventDefault()
    if (!check()) return
    ;(event.currentTarget as HTMLElement).querySelector<HTMLElement>(':focus')?.blur() // the keyboard makes room
    const answer = await ask(record)
    if (!answer) return
    if (!('results' in answer)) return void explain(answer, focus)
    result.value = answer
    await nextTick()
    box.value?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  }
  function startAgain() {
    reset()
    clear()
    enter(shown()[0])
  }

  return () => (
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
          <ul class="ca-results">{result.value.results.map(drawResult)}</ul>
          {result.value.steps.length > 0 && <h2>计算公式</h2>}
          <ol class="ca-steps">{result.value.steps.map(drawStep)}</ol>
          <p>{result.value.source}</p>
        </section>
      )}
    </form>
  )
}

/** The figures of the fee are set large; what it consists of stands above, each amount beside its name. */
function drawResult(line: FeeLine, place: number, { length }: readonly FeeLine[]) {
  const isName = typeof line !== 'string'
  const text = isName ? line.heading : line
  const isFee = length === 1 || (isName && place === length - 1)
  const look = isFee ? 'fee' : isName ? 'name' : /^[\d,.]+元$/.test(text) && 'amount'
  return (
    <li key={place} class={look}>
      {isFee ? text.split(/([\d,.]+)/).map((part, odd) => (odd % 2 ? <b>{part}</b> : part)) : text}
    </li>
  )
}

/** Set as a sum: what is worked out left, its amount right. */
function drawStep(line: FeeLine, place: number) {
  if (typeof line !== 'string')
    return (
      <li key={place} class="title">
        {line.heading}
      </li>
    )
  const [, work = line, amount] = /^(|.*[=:：]\s*)([\d,.]+元?)$/.exec(line) ?? []
  return (
    <li key={place} class={{ total: /^[总共]计/.test(line) }}>
      {work}
      {amount && <b>{amount}</b>}
    </li>
  )
}
