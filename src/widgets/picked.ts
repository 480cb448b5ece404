import type { Code } from '@/records/rows'
import { toText } from '@/rules/values'

/** What was chosen: the ids, joined by commas, and the names in the same order. */
export interface Picked {
  val: string
  text: string
}
export const NOTHING: Picked = { val: '', text: '' }

/** The choice that a stored record holds; 0 stands for none. */
export const toPicked = (ids: Code | undefined, names?: Code): Picked =>
  ids && ids !== '0' ? { val: `${ids}`, text: toText(names) } : NOTHING

/** What a field tells the selector that it asks. */
export interface Selecting {
  /** 1: several. 0, like nothing, leaves it to the selector. */
  selType?: 0 | 1
  selIds?: string
  selNames?: string
}

export interface Choice {
  id: string
  name: string
}
export const toChoice = (id: Code | undefined, name: Code | undefined): Choice => ({
  id: toText(id),
  name: toText(name),
})

/**
 * The single records of a choice; 0 stands for none.
 * A comma inside a name looks like one between two, so the last record keeps all that is left.
 */
export function splitPicked({ val, text }: Picked): Choice[] {
  const ids = val.split(',')
  const names = text.split(',')
  return ids
    .map((id, place) => ({ id, name: names.slice(place, place === ids.length - 1 ? undefined : place + 1).join() }))
    .filter(({ id }) => id && id !== '0')
}
export const joinPicked = (choices: readonly Choice[]): Picked => ({
  val: choices.map(({ id }) => id).join(),
  text: choices.map(({ name }) => name).join(),
})
