import type { FeeLine, FeeResult } from './fee'

/** A result as it reads, one text a row. */
export const read = ({ parts, fee, steps }: FeeResult) => ({
  results: [...parts.map(readLine), ...(fee ? [(fee.text ?? '') + fee.figures.join(fee.between) + fee.unit] : [])],
  steps: steps.map(readLine),
})
const readLine = ({ text, amount = '' }: FeeLine) => text + amount
