import type { Code } from '@/records/rows'

/** What the server sends for one member, if anything. */
export type Value = string | number | boolean | undefined

/** A value of the server's as it is shown, typed over and sent back: an absent one is the empty text. */
export const toText = (value: Value): string => `${value ?? ''}`

/** A template text of such values: spell`待${names}审批`. */
export const spell = (texts: TemplateStringsArray, ...values: Value[]): string =>
  texts.reduce((whole, text, place) => whole + toText(values[place - 1]) + text)

/** Whether two records say the same. */
export const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other)

/** A figure with its unit behind it; no unit stands alone. */
export const withUnit = (value: Value, unit: string): string => toText(value) && toText(value) + unit

/** A figure to reckon with, also when it came as a text; 0 where there is none. */
export const toNumber = (value: Value): number => Number(value) || 0

/** Whether it is one of these codes, however the server has spelled it: 1 or "1", true or "true". */
export const isCode = (value: Value, ...codes: (Code | boolean)[]): boolean =>
  codes.some((code) => toText(value) === `${code}`)
