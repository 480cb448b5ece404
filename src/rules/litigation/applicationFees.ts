// biome-ignore-all lint/complexity/useSimpleNumberKeys: these figures are checked by eye against the published ones

import { type FeeResult, formatMoney, line, splitAmount, sum, total } from '../fee'
import { type CourtScale, executeList, MOST_FOR_PRESERVING, maintainList } from './courtFee'

/** Above so many yuan the whole fee is the amount times that band's rate, and this. */
type Constants = Readonly<Record<number, number>>
const executing: Constants = { 10_000: -100, 500_000: 2_400, 5_000_000: 27_400, 10_000_000: 67_400 }
const preserving: Constants = { 1_000: 20 }

/** What it costs to have a judgment enforced. */
export const executionFee = (amount: number): FeeResult => describe(addUp(amount, executeList, executing))

/** What it costs to have property preserved. */
export function preservationFee(amount: number): FeeResult {
  const { fee, steps } = addUp(amount, maintainList, preserving)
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
 * In a band with a constant the part is what the whole fee adds to those before. Which way it is worked out decides the
 * last fen.
 */
function addUp(amount: number, { payAmount: [base], above }: CourtScale, constants: Constants) {
  let fee = base
  const steps = [sum(formatMoney(base))]
  for (const { from, to, percent, perTenThousand } of splitAmount(amount, above)) {
    const rate = perTenThousand / 10000
    const part = from in constants ? to * rate + constants[from] - fee : (to - from) * rate
    const blank = to === amount ? ' ' : ''
    steps.push(line(`(${formatMoney(to)}${blank}-${formatMoney(from)})*${percent}%=`, formatMoney(part)))
    fee += Number(part.toFixed(2))
  }
  return { fee, steps }
}
