import { type MaybeRefOrGetter, ref, toValue } from 'vue'
import './buttons.css'
import { watchCompleteness } from '@/core/completeness'
import type { Saved } from '@/core/requests'
import { attempt, Retry } from '@/shell/mistakes'
import { startAnewEachDay } from '@/shell/outdated'
import { Ghost } from '@/shell/page'
import { type FieldsOf, fieldTable } from './fields'
import { explain, type Stop } from './stop'

export interface FormPage<R> extends Saving<R> {
  /** What a new record starts with. */
  values: () => R
  fields: FieldsOf<R>
  /** The record to edit, or nothing when it didn't come: then nothing can be saved. What it lacks is as in a new one. */
  load?: () => Promise<Partial<R> | undefined>
  /** In their order, up to the first that stops. Required values are looked at first, unless `required` has its place here. */
  checks?: readonly ('required' | Check<R>)[]
  /** Further ways to save, left of the main one. */
  others?: readonly Saving<R>[]
}
export interface Saving<R> {
  /** The button's word: 保存 unless said. */
  label?: MaybeRefOrGetter<string>
  /** Sends the record; nothing when the user would rather not. */
  save: (r: R) => Promise<Saved | undefined>
  /** What follows. */
  saved: (r: R) => void
}
type Check<R> = (r: R) => Stop<R> | undefined | Promise<Stop<R> | undefined>

/** One record, filled in and saved. Whatever goes wrong, the button comes back and all that was typed stays. */
export function form<R extends object>({ values, fields, load, checks = [], others = [], ...main }: FormPage<R>) {
  const { record, draw: drawFields, check, nameMissing, focus, isTouched } = fieldTable(values, fields)
  const { isComplete, isOpen } = watchCompleteness()
  const state = ref<'loading' | 'failed' | 'open' | 'saving'>('open')

  async function loadRecord() {
    state.value = 'loading'
    const loaded = await attempt(load!)
    Object.assign(record, Object.fromEntries(Object.entries(loaded ?? {}).filter(([, value]) => value !== undefined)))
    state.value = loaded ? 'open' : 'failed'
  }
  if (load) loadRecord()
  startAnewEachDay(() => isTouched() || state.value === 'saving')

  async function press({ save, saved }: Saving<R>) {
    if (state.value !== 'open') return
    state.value = 'saving'
    try {
      if (!(await passes())) return
      const answer = await save(record)
      if (answer?.ok) saved(record)
    } finally {
      state.value = 'open'
    }
  }
  async function passes() {
    if (!(await isComplete())) return false
    for (const one of checks.includes('required') ? checks : (['required', ...checks] as const)) {
      if (one === 'required' && !check()) return false
      const stop = one !== 'required' && (await one(record))
      if (!stop) continue
      if (stop.isMissing) nameMissing()
      explain(stop, focus)
      return false
    }
    return isOpen() // a check may have waited for the server; isComplete would ask its own questions again
  }

  function draw() {
    if (state.value === 'loading') return <Ghost />
    if (state.value === 'failed') return <Retry run={loadRecord} />
    return (
      <>
        {drawFields()}
        <footer class="bt-bar">
          {[...others, main].map((one, place) => (
            <button
              key={place}
              type="button"
              class={{ go: one === main }}
              disabled={state.value === 'saving'}
              onClick={() => press(one)}
            >
              {toValue(one.label) ?? '保存'}
            </button>
          ))}
        </footer>
      </>
    )
  }
  return { draw, record, focus, isComplete, isSaving: () => state.value === 'saving' }
}
/** For a form whose fields read its record from outside their own part of it. */
export type Form<R extends object> = ReturnType<typeof form<R>>
