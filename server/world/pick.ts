/** The same sample every time: the `i`th of a list that goes round. */
export const at = <T>(list: readonly T[], i: number): T => list[i % list.length]

/** A list written as one text. */
export const words = (text: string) => text.trim().split(/\s+/)

export const DAY = 24 * 60 * 60 * 1000

/** The id of a new row. */
export const nextId = (ids: readonly number[]): number => ids.reduce((most, id) => Math.max(most, id), 0) + 1

/** A day so many days from today, as the server writes its dates. */
export function day(offset: number, time = '09:00:00'): string {
  const date = new Date()
  date.setDate(date.getDate() + offset)
  return `${toDay(date)}T${time}`
}
export const now = (): string => `${toDay(new Date())}T${new Date().toTimeString().slice(0, 8)}`
const toDay = (date: Date) =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((n) => String(n).padStart(2, '0')).join('-')

/** Ids as a form sends them, joined by commas. */
export const toIds = (text: string) => text.split(',').filter(Boolean).map(Number)

/** An amount as it was typed; none where the field was empty. */
export const toAmount = (typed: string) => (typed ? Number(typed) : undefined)
