/*
 * Works out a preservation fee from its brackets, with a ceiling of 5,000 that adds an explaining
 * step.
 */
import { type FeeBracket, type FeeResult, formatMoney, getFee } from '../fee'
import { bracketSteps } from './bracketSteps'

export function preservationFee(amount: number): FeeResult {
  const fee = getFee(amount, bqFeeList)
  const steps = [...bracketSteps(amount, bqFeeList), `总计:${formatMoney(fee)}元`]
  // By the last row, 896,000*0.005+520 is exactly 5,000, and from there on the ceiling's wording
  // is used.
  return fee >= 5_000
    ? { results: ['5,000元'], steps: [...steps, '保全费用最多不超过5000元'] }
    : { results: [`${formatMoney(fee)} 元`], steps }
}

const bqFeeList: readonly FeeBracket[] = [
  { minAmount: 0, maxAmount: 1_000, feeRate: null, addAmount: 30 },
  { minAmount: 1_000, maxAmount: 100_000, feeRate: 0.01, addAmount: 20 },
  { minAmount: 100_000, maxAmount: null, feeRate: 0.005, addAmount: 520, mostAmount: 5_000 },
]
