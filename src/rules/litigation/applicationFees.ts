import { type FeeResult, formatMoney } from '../fee'

/** What it costs to have a judgment enforced. */
export function executionFee(amount: number): FeeResult {
  const { fee, steps } = addUp(amount, zxFeeList)
  return { results: [`${formatMoney(fee)} 元`], steps: [...steps, `总计:${formatMoney(fee)}元`] }
}

/** What it costs to have property preserved: never more than 5,000 yuan. */
export function preservationFee(amount: number): FeeResult {
  const { fee, steps } = addUp(amount, bqFeeList)
  return fee < 5_000
    ? { results: [`${formatMoney(fee)} 元`], steps: [...steps, `总计:${formatMoney(fee)}元`] }
    : { results: ['5,000元'], steps: [...steps, '总计:5,000元', '保全费用最多不超过5000元'] }
}

interface FeeList {
  base: number
  bands: readonly {
    minAmount: number
    feeRate: number
    /** The whole fee is the amount times the rate, and this. Which way it is worked out decides the last fen. */
    addAmount?: number
  }[]
}
const zxFeeList: FeeList = {
  base: 50,
  bands: [
    { minAmount: 10_000, feeRate: 0.015, addAmount: -100 },
    { minAmount: 500_000, feeRate: 0.01, addAmount: 2_400 },
    { minAmount: 5_000_000, feeRate: 0.005, addAmount: 27_400 },
    { minAmount: 10_000_000, feeRate: 0.001, addAmount: 67_400 },
  ],
}
const bqFeeList: FeeList = {
  base: 30,
  bands: [
    { minAmount: 1_000, feeRate: 0.01, addAmount: 20 },
    { minAmount: 100_000, feeRate: 0.005 },
  ],
}

/** The base fee and the part of every band that the amount reaches, each in whole fen: so the total is their sum. */
function addUp(amount: number, { base, bands }: FeeList) {
  let fee = base
  const steps = [formatMoney(base)]
  for (const [place, { minAmount, feeRate, addAmount }] of bands.entries()) {
    if (amount <= minAmount) break
    const upper = Math.min(amount, bands[place + 1]?.minAmount ?? amount)
    const part = addAmount === undefined ? (upper - minAmount) * feeRate : upper * feeRate + addAmount - fee
    const blank = upper === amount ? ' ' : ''
    steps.push(
      `(${formatMoney(upper)}${blank}-${formatMoney(minAmount)})*${Number((feeRate * 100).toFixed(1))}%=${formatMoney(part)}`,
    )
    fee += Number(part.toFixed(2))
  }
  return { fee, steps }
}
