/** Amounts that have been collected are whole; one may take back part of another. */
export const isWhole = (amount: string) => /^-?\d+$/.test(amount)

export const sumWhole = (amounts: readonly string[]): number =>
  amounts.filter(isWhole).reduce((sum, amount) => sum + Number(amount), 0)

/** The last day of a year that begins today, as an adviser's contract has it. */
export const endOfYearFrom = (today: Date) => new Date(today.getFullYear() + 1, today.getMonth(), today.getDate() - 1)
