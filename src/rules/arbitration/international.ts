import { type FeeResult, heading, line, parseFormatNum, sum, total } from '../fee'
import { type Charge, inAll } from './charge'

export interface InternationalSchedule {
  /** 仲裁费 */
  arbitration: (amount: string) => Charge
  mostAmount?: number
  /** Up to this amount the arbitration fee is the least one, 10,000 yuan. */
  smallUpTo: number
  /** What the steps of a small case say first. */
  smallNote?: string
}

export function internationalFee(schedule: InternationalSchedule, amount: string): FeeResult {
  return Number(amount) <= schedule.smallUpTo ? chargeSmallCase(schedule) : chargeCase(schedule, amount)
}

/** 立案费 is the same for every case. */
const registrationFee = 10_000
const registrationSteps = [heading('立案费计算如下所示'), line('最小值:'), sum('10,000'), total('总计:', '10,000元')]

function chargeCase({ arbitration, mostAmount = Infinity }: InternationalSchedule, amount: string): FeeResult {
  const { fee: uncapped, steps } = arbitration(amount)
  const isCapped = uncapped > mostAmount
  const fee = Math.min(uncapped, mostAmount)
  const all = fee + registrationFee

  return {
    parts: [heading('仲裁费'), sum(`${parseFormatNum(fee)}元`), heading('立案费'), sum('10,000元')],
    fee: inAll(isCapped ? all.toFixed(2) : parseFormatNum(all)), // a capped total has no commas
    steps: [
      heading('仲裁费计算如下所示'),
      line('最小值为:'),
      ...steps,
      ...(isCapped ? [line(`仲裁费最高不超过${parseFormatNum(mostAmount)}`)] : []),
      total('总计:', `${parseFormatNum(fee)}元`),
      ...registrationSteps,
    ],
  }
}

function chargeSmallCase({ smallNote }: InternationalSchedule): FeeResult {
  return {
    parts: [heading('仲裁费'), sum('10,000.00元'), heading('立案费'), sum('10,000.00元')],
    fee: inAll('20,000.00'),
    steps: [
      heading('仲裁费计算如下所示'),
      ...(smallNote ? [line(smallNote)] : []),
      line('最小值为:'),
      sum('10,000'),
      total('总计:', '10,000元'),
      ...registrationSteps,
    ],
  }
}
