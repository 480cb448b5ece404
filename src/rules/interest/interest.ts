import { DateDiff, dayBefore } from '../days'
import { type FeeResult, keepTogether, line, note, parseFormatNum } from '../fee'
import { type BenchmarkRates, demandRates, fixedRates, loanRates } from './benchmarkRates'

export interface Principal {
  /** In yuan. */
  amount: number
  /** The first and the last day; both bear interest. */
  from: string
  to: string
  /** 1 today's benchmark rate, 2 the benchmark rates of each time, 3 to 5 a rate agreed by the year, month or day. */
  mode: string
  /** How many times the benchmark rate is charged, or the agreed rate in percent. */
  rate: number
}
const DAYS_OF_RATE: Record<string, number> = { 3: 360, 4: 30, 5: 1 }

/** 贷款 */
export const interestCalcL = (loan: Principal) =>
  charge(loan, loanRates, ['贷款金额', '贷款时长', '支付利息', '还款总额'])

/** 存款: 1 活期, 2 定期 */
export const interestCalcR = (type: string, deposit: Principal) =>
  charge(deposit, type === '1' ? demandRates : fixedRates, ['存款金额', '存款时长', '所得利息', '本息总额'])

function charge(principal: Principal, rates: BenchmarkRates, names: readonly string[]): FeeResult {
  const { amount, from, to, mode } = principal
  const time = { from, to, days: DateDiff(from, to) }
  const parts =
    mode === '1'
      ? [chargeCurrent(principal, time, rates)]
      : mode === '2'
        ? chargeHistory(principal, time, rates)
        : [chargeAgreed(principal, time, DAYS_OF_RATE[mode])]

  const interest = parts.reduce((sum, part) => sum + part.interest, 0)
  const [amountName, timeName, interestName, totalName] = names
  return {
    parts: [
      line(`${amountName}:`, `${parseFormatNum(amount)}元`),
      line(`${timeName}:`, `${time.days}天`),
      line(`${interestName}:`, `${parseFormatNum(interest)}元`),
    ],
    fee: { text: `${totalName}:`, figures: [parseFormatNum(amount + interest)], unit: ' 元 ' },
    steps: parts.flatMap((part) => part.steps),
  }
}

interface Time {
  from: string
  to: string
  days: number
}

function chargeCurrent({ amount, rate }: Principal, time: Time, { current }: BenchmarkRates) {
  const now = current.find(({ upTo }) => time.days <= upTo)!
  const percent = `${(now.rate / 100).toFixed(2)}%`
  const interest = ((amount * now.rate) / 10000 / 360) * time.days * rate
  const work = `${parseFormatNum(amount)} × ${now.text ?? percent} ÷ 360 × ${time.days} × ${rate}`
  return describe(time, interest, work, `${now.term ? `按${now.term}计算,` : ''}年利率:${percent},倍率:${rate}`)
}

/** Each period of the rates charges its own part of the time. */
function chargeHistory({ amount, rate }: Principal, whole: Time, { history, terms, freeDays }: BenchmarkRates) {
  const column = terms.findIndex((upTo) => whole.days <= upTo)
  return history.flatMap(([first, ...rates], place) => {
    const next = history[place + 1]?.[0]
    const [, from] = [first, whole.from].sort()
    const [to] = [next ? dayBefore(next) : whole.to, whole.to].sort()
    if (from > to) return []

    const days = DateDiff(from, to) - (freeDays.includes(from) ? 1 : 0)
    const interest = ((amount * rates[column]) / 100 / 360) * days * rate
    const work = `${parseFormatNum(amount)} × ${rates[column]}% ÷ 360 × ${days} × ${rate}`
    return describe({ from, to, days }, interest, work, `年利率:${rates[column]}%,倍率:${rate}`)
  })
}

function chargeAgreed({ amount, rate }: Principal, time: Time, daysOfRate: number) {
  const interest = ((amount * rate) / 100 / daysOfRate) * time.days
  const work = `${parseFormatNum(amount)} × ${rate}%${daysOfRate > 1 ? ` ÷ ${daysOfRate}` : ''} × ${time.days}`
  return describe(time, interest, work, `约定利率:${rate}%`)
}

/** A part of the interest with its two steps: how it is worked out, and for which time at which rate. */
function describe({ from, to, days }: Time, interest: number, work: string, terms: string) {
  const money = parseFormatNum(interest)
  const sentence = `${from}至${to}共 ${days} 天,${terms},利息为:${money}元`
  return { interest, steps: [line(keepTogether(`${work} = `), `${money}元`), note(keepTogether(sentence))] }
}
