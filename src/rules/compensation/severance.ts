import { DateFormat } from '../dates'
import { DateDiff } from '../days'
import { type FeeResult, formatMoney, keepTogether, line } from '../fee'
import { toThousands } from '../texts'
import { toNumber } from '../values'

export interface Employment {
  /** The first and the last day. */
  entry: string
  leave: string
  /** The person's own average of a month, as typed. */
  wage: string
  /** The city's average of a month as the server writes it: shown beside, not charged. */
  cityWage?: number | string
}

/** 经济补偿金: a month's wage for each year of service. */
export function compensateCalc({ entry, leave, wage, cityWage }: Employment): FeeResult {
  const days = DateDiff(entry, leave)
  const years = countYears(entry, leave, days).toFixed(2)
  const months = countMonths(Number(years))
  return {
    parts: [
      line('工作年限为:', `${years}年(${days}天)`),
      line(keepTogether(`赔偿按照 ${months} 个月计算`)),
      ...(toNumber(cityWage) ? [line(keepTogether('月平均工资标准为: '), `${cityWage}元/月`)] : []),
    ],
    fee: {
      text: keepTogether(`赔偿金额为:${months} × ${toThousands(wage)} = `),
      figures: [formatMoney(months * Number(wage))],
      unit: '元',
    },
    steps: [],
  }
}

/** Whole years go by the calendar, or their leap days would count as another half. */
function countYears(entry: string, leave: string, days: number): number {
  const [year = 0, month = 0, day = 0] = entry.split('-').map(Number)
  const whole = Math.floor(days / 365)
  return DateFormat.format(new Date(year + whole, month - 1, day - 1)) === leave ? whole : days / 365
}

/** Half a year and more counts as a year, less as half a month. */
function countMonths(years: number): number {
  const whole = Math.trunc(years)
  const rest = years - whole
  return whole + (rest >= 0.5 ? 1 : rest > 0 ? 0.5 : 0)
}
