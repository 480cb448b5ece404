import { type Fee, type FeeLine, type FeeScale, line, parseFormatNum, splitAmount } from '../fee'

/** One fee of a commission: where it starts, what it comes to, and the steps between. */
export interface Charge {
  base: number
  fee: number
  steps: readonly FeeLine[]
}

/**
 * A fee that grows with the amount from a base, band by band.
 * The order of the operations decides the last bit of a double, and with it the decimals that are shown.
 */
export function banded(base: number, scale: FeeScale, order: 'multiply first' | 'divide first' = 'multiply first') {
  return (amount: string): Charge => {
    let fee = base
    const steps = splitAmount(Number(amount), scale).map(({ from, to, percent, perTenThousand }) => {
      // A band from zero takes the amount times its rate, whatever the order of the others.
      const isDividedFirst = order === 'divide first' || from === 0
      const part = isDividedFirst ? (perTenThousand / 10000) * (to - from) : (perTenThousand * (to - from)) / 10000
      fee += part
      const upper = to === Number(amount) ? amount : to
      return line(`(${parseFormatNum(upper)}-${parseFormatNum(from)})*${percent}%=`, parseFormatNum(part))
    })
    return { base, fee, steps }
  }
}

/** A share of the acceptance fee, where that comes to more than the base. */
export function shareOfAcceptance(
  base: number,
  percent: number,
  share: (acceptanceFee: number) => number,
  round = (fee: number) => fee,
) {
  return (_amount: string, acceptanceFee: number): Charge => {
    if (share(acceptanceFee) <= base) return { base, fee: base, steps: [] }

    const fee = round(share(acceptanceFee))
    return { base, fee, steps: [line(`${parseFormatNum(acceptanceFee)}*${percent}%=`, parseFormatNum(fee))] }
  }
}

/** All fees of a case together. */
export const inAll = (figure: string): Fee => ({ text: '共计：', figures: [figure], unit: ' 元' })
