/*
 * Works out what a domestic case costs and lays it out as parts, a total and the steps behind
 * them. The amount picks one of two paths: a larger case pays the fees that the schedule's
 * functions reach, a small one their bases or the fixed figures in the schedule. On both paths
 * acceptance comes first, because the function for handling takes its result.
 */
import { type FeeResult, formatDecimals, heading, line, note, parseFormatNum, sum, total } from '../fee'
import { type Charge, inAll } from './charge'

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
    /**
     * Stands in both the sum and the total of the steps, while the text above replaces the total
     * alone. 元 is added after either, so they come without it.
     */
    handlingText?: string
  }
}

export function domesticFee(schedule: DomesticSchedule, amount: string): FeeResult {
  // The limit itself is still small: by default 1000 takes the short path and 1000.01 the long
  // one.
  return Number(amount) <= (schedule.small?.upTo ?? 1_000)
    ? chargeSmallCase(schedule, amount)
    : chargeCase(schedule, amount)
}

function chargeCase({ handlingRule, ...schedule }: DomesticSchedule, amount: string): FeeResult {
  const acceptance = schedule.acceptance(amount)
  const handling = schedule.handling?.(amount, acceptance.fee)

  const acceptanceFee = parseFormatNum(acceptance.fee)
  const parts = [heading('受理费'), sum(`${acceptanceFee}元`)]
  const steps = [
    heading('受理费计算如下所示'),
    line('最小值为:'),
    sum(parseFormatNum(acceptance.base)),
    ...acceptance.steps,
    total('总计:', `${acceptanceFee}元`),
  ]

  // A rule wins over a computed handling charge: the total is then acceptance alone.
  if (handlingRule) {
    steps.push(heading('处理费计算如下所示'), ...handlingRule.map(note))
    return { parts, fee: { text: '总计:', figures: [acceptanceFee], unit: '元' }, steps }
  }
  if (handling) {
    const handlingFee = `${parseFormatNum(handling.fee)}元`
    parts.push(heading('处理费'), sum(handlingFee))
    steps.push(
      heading('处理费计算如下所示'),
      line('最小值:'),
      sum(parseFormatNum(handling.base)),
      ...handling.steps,
      total('总计:', handlingFee),
    )
  }
  return { parts, fee: inAll(parseFormatNum((handling?.fee ?? 0) + acceptance.fee)), steps }
}

function chargeSmallCase({ small, handlingRule, ...schedule }: DomesticSchedule, amount: string): FeeResult {
  // A fixed figure of 0 counts too, since ?? passes on to the base just for null or undefined.
  const acceptance = small?.acceptance ?? schedule.acceptance(amount).base
  const handling = small?.handling ?? schedule.handling?.(amount, acceptance).base

  const acceptanceText = parseFormatNum(acceptance)
  const parts = [heading('受理费'), sum(`${formatDecimals(acceptance, 2)}元`)]
  const steps = [
    heading('受理费'),
    heading('最小值:'),
    sum(acceptanceText),
    total('总计:', `${small?.acceptanceTotalText ?? acceptanceText}元`),
  ]

  // Without a handling fee, or with one of 0, the section is left out and the total is acceptance
  // alone.
  if (handling) {
    const handlingText = small?.handlingText ?? parseFormatNum(handling)
    parts.push(heading('处理费'), sum(`${formatDecimals(handling, 2)}元`))
    steps.push(heading('处理费'), heading('最小值:'), sum(handlingText), total('总计:', `${handlingText}元`))
  }
  if (handlingRule) steps.push(heading('处理费'), ...handlingRule.map(note))

  return { parts, fee: inAll(formatDecimals(acceptance + (handling ?? 0), 2)), steps }
}
