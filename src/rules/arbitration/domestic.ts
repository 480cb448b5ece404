import { type FeeLine, type FeeResult, formatDecimals, parseFormatNum } from '../fee'
import type { Charge } from './charge'

export interface DomesticSchedule {
  /** 受理费 */
  acceptance: (amount: string) => Charge
  /** 处理费, where the commission charges one that can be worked out. */
  handling?: (amount: string, acceptanceFee: number) => Charge
  /** What the commission says about its 处理费 where it can't. */
  handlingRule?: readonly string[]
  /** A small case costs the two bases, up to 1,000 yuan. Some commissions differ. */
  small?: {
    upTo?: number
    acceptance?: number
    handling?: number
    /** The odd ways in which the steps write these two. */
    acceptanceTotalText?: string
    handlingText?: string
  }
}

export function domesticFee(schedule: DomesticSchedule, amount: string): FeeResult {
  return Number(amount) <= (schedule.small?.upTo ?? 1_000)
    ? chargeSmallCase(schedule, amount)
    : chargeCase(schedule, amount)
}

function chargeCase({ handlingRule, ...schedule }: DomesticSchedule, amount: string): FeeResult {
  const acceptance = schedule.acceptance(amount)
  const handling = schedule.handling?.(amount, acceptance.fee)

  const acceptanceFee = parseFormatNum(acceptance.fee)
  const results: FeeLine[] = [{ heading: '受理费' }, `${acceptanceFee}元`]
  const steps: FeeLine[] = [
    { heading: '受理费计算如下所示' },
    '最小值为:',
    parseFormatNum(acceptance.base),
    ...acceptance.steps,
    `总计:${acceptanceFee}元`,
  ]

  if (handlingRule) {
    results.push(`总计:${acceptanceFee}元`)
    steps.push({ heading: '处理费计算如下所示' }, ...handlingRule)
  } else if (handling) {
    const handlingFee = parseFormatNum(handling.fee)
    const total = parseFormatNum(handling.fee + acceptance.fee)
    results.push({ heading: '处理费' }, `${handlingFee}元`, { heading: `共计：${total} 元` })
    steps.push(
      { heading: '处理费计算如下所示' },
      '最小值:',
      parseFormatNum(handling.base),
      ...handling.steps,
      `总计:${handlingFee}元`,
    )
  } else {
    results.push({ heading: `共计：${acceptanceFee} 元` })
  }
  return { results, steps }
}

function chargeSmallCase({ small, handlingRule, ...schedule }: DomesticSchedule, amount: string): FeeResult {
  const acceptance = small?.acceptance ?? schedule.acceptance(amount).base
  const handling = small?.handling ?? schedule.handling?.(amount, acceptance).base

  const acceptanceText = parseFormatNum(acceptance)
  const results: FeeLine[] = [{ heading: '受理费' }, `${formatDecimals(acceptance, 2)}元`]
  const steps: FeeLine[] = [
    { heading: '受理费' },
    { heading: '最小值:' },
    acceptanceText,
    `总计:${small?.acceptanceTotalText ?? acceptanceText}元`,
  ]

  if (handling) {
    const handlingText = small?.handlingText ?? parseFormatNum(handling)
    results.push({ heading: '处理费' }, `${formatDecimals(handling, 2)}元`)
    steps.push({ heading: '处理费' }, { heading: '最小值:' }, handlingText, `总计:${handlingText}元`)
  }
  if (handlingRule) steps.push({ heading: '处理费' }, ...handlingRule)

  results.push({ heading: `共计：${formatDecimals(acceptance + (handling ?? 0), 2)} 元` })
  return { results, steps }
}
