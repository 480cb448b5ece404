/*
 * Adds up a fee bracket by bracket, once for each figure that the mode asks for. The brackets that
 * the amount reaches are picked first; each then yields a fee from fd, raised to its minimum, and
 * the text of its step from writeStep. The fees are summed unrounded and formatted once. The
 * brackets must come in rising order, because all that stand before the holding one count as
 * reached.
 */
import type { LawyerFeeBracket } from '@/records/CalculatorService'
import { type FeeLine, type FeeResult, formatMoney, heading, line, sum, total } from '../fee'
import { toThousands } from '../texts'
import { toNumber } from '../values'

const LOWER = { name: '最小值：', rate: 'FeeMinPercent', least: 'FeeMinAmount' } as const
const UPPER = { name: '最大值：', rate: 'FeeMaxPercent', least: 'FeeMaxAmount' } as const
/**
 * The mode must be one of these keys, as the lookup below has no fallback.
 */
const FIGURES: Record<string, readonly (typeof LOWER | typeof UPPER)[]> = { 0: [LOWER, UPPER], 1: [LOWER], 2: [UPPER] }

/** What a lawyer may charge for a claim, by a region's brackets: 0 区间, 1 下限, 2 上限. The steps show the amount as typed. */
export function lawyerFee(amount: string, mode: string, brackets: readonly LawyerFeeBracket[]): FeeResult {
  // The lower edge is outside and the upper one inside, so 100,000 belongs to the bracket that
  // ends there. A bracket with a top of 0 is never found here.
  const holding = brackets.findIndex(
    (one) => Number(amount) > toNumber(one.TargetMinAmount) && Number(amount) <= toNumber(one.TargetMaxAmount),
  )
  // Nothing found means all brackets count, which is how 3,000,000 gets to the open last one.
  const reached = holding < 0 ? brackets : brackets.slice(0, holding + 1)

  const figures = FIGURES[mode].map(({ name, rate, least }) => {
    const parts = reached.map((bracket) => {
      const [bottom, top, share] = [bracket.TargetMinAmount, bracket.TargetMaxAmount, bracket[rate]].map(toNumber)
      // The minimum holds for each bracket by itself: 1,000 at 6% is 60, and a least amount of
      // 3,000 lifts it to 3,000.
      return {
        bottom,
        top,
        rate: share,
        fee: Math.max(fd(Number(amount), bottom, top, share), toNumber(bracket[least])),
      }
    })
    const figure = formatMoney(parts.reduce((before, { fee }) => before + fee, 0))
    return { name, figure, steps: parts.flatMap((part, place) => writeStep(amount, part, !place, mode !== '2')) }
  })
  // Only the last total carries 元, since the two figures of mode 0 share one unit.
  return {
    parts: [],
    fee: { figures: figures.map(({ figure }) => figure), between: '~', unit: ' 元' },
    steps: figures.flatMap(({ name, figure, steps }, place) => [
      heading(name),
      ...steps,
      total('总计：', place === figures.length - 1 ? `${figure}元` : figure),
    ]),
  }
}

/** The part of an amount that lies in a bracket, at its rate; a top of 0 is none. */
function fd(amount: number, bottom: number, top: number, rate: number): number {
  const reached = top ? Math.min(amount, top) : amount
  // An amount at or below the bottom adds 0, never a negative fee.
  return reached > bottom ? (reached - bottom) * rate : 0
}

interface Part {
  bottom: number
  top: number
  rate: number
  fee: number
}
function writeStep(typed: string, { bottom, top, rate, fee }: Part, isFirst: boolean, isWhole: boolean): FeeLine[] {
  const amount = Number(typed)
  const isPassed = top > 0 && amount > top
  const money = formatMoney(fee)
  if (top && amount <= bottom) return []
  // A first bracket that was passed shows its fee alone, without a formula.
  if (isPassed && isFirst) return [sum(money)]
  // The fen are cut from this step only: a fee of 4,500.75 is written 4500, while the total keeps
  // 4,500.75.
  if (!isPassed && top && !bottom) return [sum(isWhole ? `${Math.trunc(fee)}` : money)]
  const upper = isPassed ? formatMoney(top) : toThousands(typed)
  // One decimal, dropped when it is zero: 0.055 becomes 5.5% and 0.04 becomes 4%.
  return [line(`(${upper}-${formatMoney(bottom)})*${toThousands((rate * 100).toFixed(1))}%=`, money)]
}
