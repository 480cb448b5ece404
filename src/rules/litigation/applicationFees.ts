import { type FeeResult, formatMoney, line, splitAmount, sum, total } from '../fee'
import { type CourtScale, executeList, MOST_FOR_PRESERVING, maintainList } from './courtFee'

/** What it costs to have a judgment enforced. */
export const executionFee = (amount: number): FeeResult => describe(addUp(amount, executeList))

/** What it costs to have property preserved. */
export function preservationFee(amount: number): FeeResult {
  const { fee, steps } = addUp(amount, maintainList, 100_000)
  if (fee < MOST_FOR_PRESERVING) return describe({ fee, steps })
  const most = describe({ fee: MOST_FOR_PRESERVING, steps }, '元')
  return { ...most, steps: [...most.steps, line(`保全费用最多不超过${MOST_FOR_PRESERVING}元`)] }
}

const describe = ({ fee, steps }: ReturnType<typeof addUp>, unit = ' 元'): FeeResult => ({
  parts: [],
  fee: { figures: [formatMoney(fee)], unit },
  steps: [...steps, total('总计:', `${formatMoney(fee)}元`)],
})

/**
 * The base fee and the part of every band that the amount reaches, each in whole fen: so the total is their sum.
 * Below `directFrom` a part is taken out of the whole fee, which is the amount times the rate and a fixed sum. Which way
 * it is worked out decides the last fen.
 */
function addUp(amount: number, { payAmount: [base], above }: CourtScale, directFrom = Infinity) {
  let fee = base
  const steps = [sum(formatMoney(base))]
  for (const { from, to, percent, perTenThousand } of splitAmount(amount, above)) {
    const rate = perTenThousand / 10000
    const part = from < directFrom ? to * rate + Math.round(fee - from * rate) - fee : (to - from) * rate
    const blank = to === amount ? ' ' : ''
    steps.push(line(`(${formatMoney(to)}${blank}-${formatMoney(from)})*${percent}%=`, formatMoney(part)))
    fee += Number(part.toFixed(2))
  }
  return { fee, steps }
}
