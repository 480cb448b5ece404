/*
 * Works out the fee for an amount from a bracket table and returns it with the bracket steps and a
 * closing total line.
 */
import { type FeeBracket, type FeeResult, formatMoney, getFee } from '../fee'
import { bracketSteps } from './bracketSteps'

export function executionFee(amount: number): FeeResult {
  const fee = formatMoney(getFee(amount, zxFeeList))
  return { results: [`${fee} 元`], steps: [...bracketSteps(amount, zxFeeList), `总计:${fee}元`] }
}

/**
 * Neighbouring rows agree where they meet: 500,000*0.015-100 and 500,000*0.01+2,400 both give
 * 7,400.
 */
const zxFeeList: readonly FeeBracket[] = [
  { minAmount: 0, maxAmount: 10_000, feeRate: null, addAmount: 50 },
  { minAmount: 10_000, maxAmount: 500_000, feeRate: 0.015, addAmount: -100 },
  { minAmount: 500_000, maxAmount: 5_000_000, feeRate: 0.01, addAmount: 2_400 },
  { minAmount: 5_000_000, maxAmount: 10_000_000, feeRate: 0.005, addAmount: 27_400 },
  { minAmount: 10_000_000, maxAmount: null, feeRate: 0.001, addAmount: 67_400 },
]
