import type { PubAppType, PubFieldDef } from '@/records/PublicAddService'
import { toMinute } from './dates'
import { isCode, toNumber, toText, type Value } from './values'

/** The types in their groups. One that comes before its group belongs to none and can't be chosen. */
export function groupTypes<T extends PubAppType>(rows: readonly T[]) {
  const groups = new Map<number, { title: string; types: T[] }>()
  for (const row of rows) {
    const group = toNumber(row.FatherId)
    if (group) groups.get(group)?.types.push(row)
    else groups.set(toNumber(row.AppId), { title: toText(row.AppTitle), types: [] })
  }
  return [...groups.values()]
}

/** What a field lets choose from; values are the places of the texts. */
export const listOptions = ({ DataSource }: PubFieldDef) =>
  DataSource ? DataSource.split(',').map((text, place) => [`${place}`, text] as const) : []

/** A stored value as it is typed. */
export const readValue = ({ FieldType }: PubFieldDef, value: Value) =>
  isCode(FieldType, 6) ? toMinute(toText(value)) : toText(value)

/** The members that carry what was typed. */
export function writeValue({ FieldType, RelationField: name }: PubFieldDef, typed: string): Record<string, string> {
  if (!name || (isCode(FieldType, 3) && !typed)) return {}
  if (!isCode(FieldType, 6)) return { [name]: typed }
  const [date = '', time = ''] = typed.split(' ')
  return { [name]: typed, [`${name}_date`]: date, [`${name}_time`]: time }
}

/** A stored value in words; empty where there is none. */
export function nameValue(field: PubFieldDef, value: Value): string {
  const typed = readValue(field, value)
  if (isCode(field.FieldType, 2, 3, 4)) {
    const chosen = typed.split(',')
    return listOptions(field)
      .filter(([place]) => chosen.includes(place))
      .map(([, text]) => text)
      .join('、')
  }
  return typed && isCode(field.FieldType, 8) ? `${typed}\u00a0元` : typed
}
