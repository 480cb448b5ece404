import { isNumeric } from '@/widgets/input'
import { type Picked, splitPicked } from '@/widgets/picked'
import type { Each, Field, KeyOf, Lines } from './field'

/** A member as its control takes it. That it holds such a value is what `KeyOf` says, which the compiler can't follow. */
export const member = <R, V>(r: R, key: KeyOf<R, V>) => ({
  value: r[key] as V,
  onChange(value: V) {
    r[key] = value as R[typeof key]
  },
})

/** Lays a change into a record. What it answers takes that back, but for what somebody has changed since. */
export function fillIn<R extends object>(r: R, change: Partial<R>): () => void {
  const before = { ...r }
  Object.assign(r, change)
  const filled = { ...r }
  return () => {
    for (const member of Object.keys(change) as (keyof R)[])
      if (r[member] === filled[member]) r[member] = before[member]
  }
}

/** The lines of a repeated block; from here on any record will do for one. */
export const blockOf = <R>(r: R, field: Lines<R>) => ({
  lines: member<R, object[]>(r, field.lines).value,
  each: field.each as unknown as Each<object>,
})

/** A setting of a field: a value, or what the record makes of it. */
export const settle = <R, T>(setting: T | ((r: R) => T), r: R): T =>
  typeof setting === 'function' ? (setting as (r: R) => T)(r) : setting

/** The fields whose required value is missing, in the record and in its lines. */
export const listLacking = <R extends object>(r: R, fields: readonly Field<R>[]): Pick<Field<R>, 'missing'>[] =>
  fields.flatMap((field) => {
    if ('fold' in field) return listLacking(r, field.fold)
    const own = isMissing(r, field) ? [field] : []
    if (!('lines' in field)) return own
    const { lines, each } = blockOf(r, field)
    return [...own, ...lines.flatMap((line) => listLacking(line, each.fields))]
  })

export function isMissing<R>(r: R, field: Field<R>): boolean {
  if (!settle(field.required, r) || settle(field.fixed, r)) return false
  if ('text' in field) {
    const text = member<R, string>(r, field.text).value
    return !text.trim() || (isNumeric(field.as) && Number.isNaN(Number(text)))
  }
  if ('choice' in field) return !r[field.choice] || !settle(field.of, r).length
  if ('pick' in field) return isNothing(r[field.pick])
  if ('date' in field) return !r[field.date] || (!!field.to && !r[field.to])
  if ('files' in field) return !r[field.files]
  if ('own' in field) return !!field.fills && isNothing(r[field.fills])
  return 'lines' in field && isNothing(r[field.lines])
}
const isNothing = (value: unknown) => {
  if (Array.isArray(value)) return !value.length
  return typeof value === 'object' ? !splitPicked(value as Picked).length : !value
}

/** A choice that isn't offered any more is none: what the field doesn't show isn't sent. */
export function dropLostChoices<R extends object>(r: R, fields: readonly Field<R>[]) {
  for (const field of fields) {
    if ('fold' in field) dropLostChoices(r, field.fold)
    if ('lines' in field) {
      const { lines, each } = blockOf(r, field)
      for (const line of lines) dropLostChoices(line, each.fields)
    }
    if (!('choice' in field)) continue
    const offered = settle(field.of, r).map(([value]) => value)
    const { value, onChange } = member<R, string>(r, field.choice)
    const chosen = field.many ? value.split(',') : [value]
    const left = chosen.filter((each) => offered.includes(each)).join() || (field.startsAtFirst ? offered[0] : '')
    if (left !== undefined && offered.length && left !== value) onChange(left)
  }
}
