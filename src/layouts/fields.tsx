import { type MaybeRef, nextTick, reactive, ref, shallowRef, unref, watchEffect } from 'vue'
import { KivTips } from '@/shell/dialogs'
import type { Field } from './field'
import { drawRows, goTo } from './fieldRow'
import { dropLostChoices, listLacking } from './fieldValues'
import type { InLine } from './stop'

/** Always the same, or what the page or the record makes of them. */
export type FieldsOf<R> = MaybeRef<readonly Field<R>[]> | ((r: R) => readonly Field<R>[])

/** A record and the fields that fill it, as forms, panels, calculators and decisions share them. */
export function fieldTable<R extends object>(values: () => R, fields: FieldsOf<R>) {
  const record = reactive(values()) as R // its members are plain data, so it is read as it was
  const current = () => (typeof fields === 'function' ? fields(record) : unref(fields))
  const rows = shallowRef<HTMLElement>()
  const starts = ref(0)
  const checks = ref(0)

  watchEffect(() => dropLostChoices(record, current()))

  const nameMissing = () => void checks.value++
  /** Whether every required value is there; if not, says so, names what is missing, and goes to the first. */
  function check(): boolean {
    const [lacking] = listLacking(record, current())
    if (!lacking) return true
    nameMissing()
    KivTips(lacking.missing ?? '请完善信息', 'top')
    goTo('.lacking', rows.value)
    return false
  }
  /** Once they are drawn, which after a reset they are anew. */
  function focus(member: keyof R, line?: InLine) {
    const within = line ? ` > :nth-child(${line[0] + 1}) [data-field="${line[1]}"]` : ''
    return nextTick(() => goTo(`[data-field="${String(member)}"]${within}`, rows.value))
  }

  /** Back to the first values; what the controls remember and what still loads for them goes too. */
  function reset(kept: readonly (keyof R)[] = []) {
    const stays = Object.fromEntries(kept.map((member) => [member, record[member]]))
    Object.assign(record, values(), stays)
    starts.value++
  }

  let isTouched = false
  const touch = () => {
    isTouched = true
  }
  const draw = () => (
    <div ref={rows} key={starts.value} class="fd-rows" onClick={touch} onInput={touch}>
      {drawRows(record, current(), checks.value)}
    </div>
  )
  return { record, draw, check, nameMissing, focus, reset, isTouched: () => isTouched }
}
