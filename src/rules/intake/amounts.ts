import { toNumber } from '../values'

/** Amounts that have been collected are whole; one may take back part of another. */
export const isWhole = (amount: string) => /^-?\d+$/.test(amount)

/** Stored ones may have decimals all the same. */
export const sumAmounts = (amounts: readonly string[]): number =>
  amounts.reduce((sum, amount) => sum + Math.round(toNumber(amount) * 100), 0) / 100

/** The last day of a year that begins today, as an adviser's contract has it. */
export const endOfYearFrom = (today: Date) => new Date(today.getFullYear() + 1, today.getMonth(), today.getDate() - 1)
