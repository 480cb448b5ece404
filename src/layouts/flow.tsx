import { ref, shallowRef, type VNodeChild } from 'vue'
import './flow.css'
import { getConvertHtml } from '@/core/cleaner'
import { latest } from '@/core/latest'
import type { Answer } from '@/core/requests'
import type { ApproveRecord, FlowStep } from '@/records/approval'
import { DateFormat } from '@/rules/dates'
import { type Mark, markFlow, type Standing } from '@/rules/flow'
import { isSame, toText } from '@/rules/values'
import { attempt, Retry } from '@/shell/mistakes'
import { IconCheck, IconChevronDown, IconChevronUp } from '@/widgets/icons'
import { PersonSeal } from '@/widgets/person'
import { lookOf, State } from '@/widgets/state'

/** How a request runs through its approvals: the steps, and what was decided so far. */
export interface Flow<D> {
  /** The boxes before and after the steps. */
  first: string
  last: string
  /** The steps between them: asked for, or always the same. */
  steps?: ((d: D) => readonly string[] | Promise<Answer<readonly FlowStep[] | undefined>>) | readonly string[]
  /** The members that tell how the request stands. */
  task: (d: D) => Standing
  /** Who asked for it, and when; some say only the day. */
  by: (d: D) => { id?: number; name?: string; at?: string; day?: string }
  history: (d: D) => History | Promise<Answer<History>>
  /** A decision's word is "(已通过)", the bare word, or the word in the server's own colour. */
  word?: 'bare' | 'coloured' | 'both'
  /** A line under the history; it goes when the request is rejected. */
  closing?: (d: D) => VNodeChild
  /** The end is reached for a reason of its own, not when the request has passed. */
  hasEnded?: (d: D) => boolean
  /** Said when the history could not be loaded. */
  failed?: () => void
}

type History = readonly ApproveRecord[] | undefined

export function flow<D>({ steps = [], history, word, ...shown }: Flow<D>) {
  const names = shallowRef<readonly string[]>([])
  const records = shallowRef<readonly ApproveRecord[]>([])
  const isOpen = ref(true)
  const state = ref<'loading' | 'failed' | 'loaded'>('loading')
  let owner: D | undefined // whose history stands there
  const ask = latest(async (d: D) => ({ found: await attempt(() => find(d)) }))

  /** The steps and the history that marks them: both or neither. */
  async function find(d: D) {
    const [asked, told = []] = await Promise.all([typeof steps === 'function' ? steps(d) : steps, history(d)])
    if ('ok' in told && !told.ok) return void (state.value === 'loading' && shown.failed?.())
    if ('ok' in asked && !asked.ok) return
    return {
      names: 'ok' in asked ? (asked.data ?? []).map((step) => toText(step.StepName)) : asked,
      records: ('ok' in told ? (told.data ?? []) : told).map((record) => record), // what is no list throws here
    }
  }
  /** Answers false when that was lost. What stands there then stays, unless the record has changed. */
  async function load(d: D) {
    if (state.value === 'failed') state.value = 'loading'
    const last = await ask(d)
    if (!last || (!last.found && state.value === 'loaded' && isSame(d, owner))) return !last
    owner = d
    names.value = last.found?.names ?? []
    records.value = last.found?.records ?? []
    state.value = last.found ? 'loaded' : 'failed'
    return !!last.found
  }

  function draw(d: D) {
    if (state.value === 'failed')
      return (
        <section class="fl-flow">
          <Retry run={() => load(d)}>审批记录没有加载成功，点此重试</Retry>
        </section>
      )
    const words = records.value.map((record) => wordOf(record))
    const marks = markFlow(words, names.value.length, shown.task(d))
    const hasEnded = shown.hasEnded ? shown.hasEnded(d) : marks.hasEnded
    const { id, name, at, day } = shown.by(d)
    const closing = words.length > 0 && !marks.isRejected && shown.closing?.(d)
    return (
      <section class="fl-flow">
        <ol class="fl-steps">
          <Step name={shown.first} mark="pass" />
          {names.value.map((step, place) => (
            <Step key={place} name={step} mark={marks.steps[place]} />
          ))}
          <Step name={shown.last} mark={hasEnded ? 'pass' : undefined} />
        </ol>
        {isOpen.value && (
          <ol class="fl-history">
            <li>
              <PersonSeal id={id} name={name} />
              <b>{name || '--'}申请</b>
              <time>{day ? DateFormat.format(day) : DateFormat.format(at, 'yyyy-MM-dd hh:mm')}</time>
            </li>
            {records.value.map((record, place) => (
              <li key={place}>
                <PersonSeal id={record.PersonID} name={record.PersonName} class={marks.decisions[place]} />
                <b>
                  {record.PersonName}
                  <Word record={record} word={word} mark={marks.decisions[place]} />
                </b>
                <time>{DateFormat.format(record.ApproveDate, 'yyyy-MM-dd hh:mm')}</time>
                <p>审批意见: {record.ApproveComments}</p>
              </li>
            ))}
          </ol>
        )}
        {isOpen.value && closing && <div class="fl-closing">{closing}</div>}
        <button
          type="button"
          class="fl-fold"
          aria-expanded={isOpen.value}
          onClick={() => (isOpen.value = !isOpen.value)}
        >
          {isOpen.value ? '收起' : '展开'}
          {isOpen.value ? <IconChevronUp /> : <IconChevronDown />}
        </button>
      </section>
    )
  }
  return { load, draw, state }
}

/** The history as a table, for requests that show no steps. */
export const HistoryTable = ({ records = [] }: { records: History }) =>
  records.length === 0 ? null : (
    <ol class="fl-history bare">
      {records.map((record, place) => (
        <li key={place}>
          <PersonSeal id={record.PersonID} name={record.PersonName} />
          <b>
            {record.PersonName}
            {record.ApproveStateNameToColor ? (
              <Word record={record} word="coloured" />
            ) : (
              <State word={record.ApproveStateName} />
            )}
          </b>
          <time>{DateFormat.format(record.ApproveDate, 'yyyy-MM-dd hh:mm')}</time>
          <p>{record.ApproveComments}</p>
        </li>
      ))}
    </ol>
  )

const Step = ({ name, mark }: { name: string; mark?: Mark }) => (
  <li class={mark}>
    {mark === 'pass' && <IconCheck />}
    {name}
  </li>
)

/** A word that we don't know keeps the colour that it came with. */
const Word = ({ record, word, mark }: { record: ApproveRecord; word?: Flow<never>['word']; mark?: Mark }) => {
  const text = wordOf(record)
  const wrap = (inner: string) => (word === 'bare' || word === 'coloured' ? inner : `(已${inner})`)
  const look = mark ?? lookOf(text)
  if (!look && (word === 'coloured' || word === 'both'))
    return <span class="fl-word" innerHTML={wrap(getConvertHtml(record.ApproveStateNameToColor))} />
  return <span class={['fl-word', look]}>{wrap(text)}</span>
}

/** Some flows send the word only in its colour. */
const wordOf = ({ ApproveStateName: name, ApproveStateNameToColor: coloured = '' }: ApproveRecord) =>
  name || new DOMParser().parseFromString(coloured, 'text/html').body.textContent
