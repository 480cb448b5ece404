import { type FeeBracket, formatMoney, getFee } from '../fee'

/** The base fee, every band that the amount has passed, and its part in the band that holds it. */
export function bracketSteps(amount: number, table: readonly FeeBracket[]): string[] {
  return table
    .filter((row) => row.feeRate === null || amount > row.minAmount)
    .map(({ minAmount, maxAmount, feeRate, addAmount, mostAmount }) => {
      if (feeRate === null) return formatMoney(addAmount)

      const rest = `-${formatMoney(minAmount)})*${Number((feeRate * 100).toFixed(1))}%=`
      if (maxAmount !== null && amount > maxAmount) {
        return `(${formatMoney(maxAmount)}${rest}${formatMoney((maxAmount - minAmount) * feeRate)}`
      }
      // Where the fee has a cap, the step shows what the part would cost without it.
      const part = mostAmount ? (amount - minAmount) * feeRate : getFee(amount, table) - getFee(minAmount, table)
      return `(${formatMoney(amount)} ${rest}${formatMoney(part)}`
    })
}
