import { type MaybeRefOrGetter, nextTick, shallowRef, toValue, type VNodeChild, watch } from 'vue'
import './buttons.css'
import './calculator.css'
import { latest } from '@/core/latest'
import type { FeeLine, FeeResult } from '@/rules/fee'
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
    if (!('results' in answer)) return void explain(answer, focus)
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
          <ul class="ca-results">{result.value.results.map(drawResult)}</ul>
          {result.value.steps.length > 0 && <h2>计算公式</h2>}
          <ol class="ca-steps">{result.value.steps.map(drawStep)}</ol>
          <p>{result.value.source}</p>
        </section>
      )}
    </form>
  )
  return { draw, record, focus }
}

const amountOf = <R,>(field: Field<R>) => ('text' in field && field.as === 'figure' ? field.text : undefined)

/** The figures of the fee are set large; what it consists of stands above, each amount beside its name. */
function drawResult(line: FeeLine, place: number, lines: readonly FeeLine[]) {
  const isName = typeof line !== 'string'
  const text = isName ? line.heading : line
  if (place === lines.length - 1 && (isName || lines.every((each) => typeof each === 'string'))) {
    const [, work = '', fee = text] = /^(.*=\s)(.+)$/.exec(text) ?? []
    return (
      <li key={place} class="fee">
        {work}
        {fee.split(/([\d,.]+)/).map((part, odd) => (odd % 2 ? [<wbr />, <b>{part}</b>] : part))}
      </li>
    )
  }
  const [, name, amount] = /^(.*[:：]\s*|)([\d,.]+\D+)$/.exec(text) ?? []
  if (!amount)
    return (
      <li key={place} class={{ name: isName }}>
        {text}
      </li>
    )
  return [
    name && (
      <li key={`${place} name`} class="name">
        {name}
      </li>
    ),
    <li key={place} class="amount">
      {amount}
    </li>,
  ]
}

/** Set as a sum: what is worked out left, its amount right. A sentence about it stands small below. */
function drawStep(line: FeeLine, place: number) {
  if (typeof line !== 'string')
    return (
      <li key={place} class="title">
        {line.heading}
      </li>
    )
  const isSentence = /,\D/.test(line)
  const [, work = line, amount] = (!isSentence && /^(|.*[=:：]\s*)([\d,.]+元?)$/.exec(line)) || []
  return (
    <li key={place} class={{ total: /^[总共]计/.test(line), sentence: isSentence }}>
      {work}
      {amount && <b>{amount}</b>}
    </li>
  )
}
