import { type FeeResult, formatMoney } from '../fee'
import { type CourtScale, chargeBands, executeList, maintainList } from './courtFee'

/** What it costs to have a judgment enforced. */
export function executionFee(amount: number): FeeResult {
  const { fee, steps } = addUp(executeList, amount)
  return { results: [`${formatMoney(fee)} 元`], steps: [...steps, `总计:${formatMoney(fee)}元`] }
}

/** What it costs to have property preserved: never more than 5,000 yuan. */
export function preservationFee(amount: number): FeeResult {
  const { fee, steps } = addUp(maintainList, amount)
  return fee < 5_000
    ? { results: [`${formatMoney(fee)} 元`], steps: [...steps, `总计:${formatMoney(fee)}元`] }
    : { results: ['5,000元'], steps: [...steps, '总计:5,000元', '保全费用最多不超过5000元'] }
}

function addUp({ payAmount: [base], above }: CourtScale, amount: number) {
  const bands = chargeBands(above, amount)
  const steps = bands.map(({ from, to, percent, fee }) => {
    const upper = formatMoney(to) + (to === amount ? ' ' : '')
    return `(${upper}-${formatMoney(from)})*${percent}%=${formatMoney(fee)}`
  })
  return { fee: bands.reduce((sum, band) => sum + band.fee, base), steps: [formatMoney(base), ...steps] }
}
