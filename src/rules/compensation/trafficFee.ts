import type { TrafficStandard } from '@/records/CauseAnalysisService'
import { type FeeLine, type FeeResult, heading, keepTogether, line, parseFormatNum, sum } from '../fee'
import { toNumber } from '../values'

/** What is asked for after an accident. Ages, income and months are as typed. */
export interface Claim {
  /** 1 城市户口, 2 农村户口 */
  household: string
  /** 残疾赔偿金. The grade is its coefficient, as the steps write it. */
  disability?: false | { grade: string; age: string }
  /** 死亡赔偿金 */
  death?: false | { age: string }
  /** 丧葬费 */
  hasFuneral?: boolean
  /** 误工费 */
  lostWork?: false | { income: string; months: string }
}

export function trafficCalc(claim: Claim, standard: TrafficStandard): FeeResult {
  const { disability, death, hasFuneral, lostWork } = claim
  const yearly = toNumber(claim.household === '1' ? standard.CityDamage : standard.CountryDamage)
  const items: Item[] = []

  if (disability)
    items.push({
      name: '残疾赔偿金',
      title: '残疾赔偿金(年收入 × 伤残等级系数 × 年数)计算如下:',
      ...chargeYears(yearly, disability.age, disability.grade),
    })
  if (death) items.push({ name: '死亡赔偿金', title: '死亡赔偿金计算如下:', ...chargeYears(yearly, death.age) })
  if (hasFuneral) {
    const amount = toNumber(standard.FuneralFee)
    items.push({ name: '丧葬费', title: '丧葬费如下:', amount, step: sum(`${parseFormatNum(amount)}元`) })
  }
  if (lostWork) {
    const { income, months } = lostWork
    const amount = Number(income) * Number(months)
    const step = line(keepTogether(`${parseFormatNum(Number(income))} × ${months} = `), `${parseFormatNum(amount)}元`)
    items.push({ name: '误工费', title: '误工费(月收入 × 误工月数)计算如下:', amount, step })
  }

  const total = items.reduce((before, { amount }) => before + amount, 0)
  return {
    parts: items.map(({ name, amount }) => line(`${name}:`, `${parseFormatNum(amount)}元`)),
    fee: { text: '共计:', figures: [parseFormatNum(total)], unit: '元' },
    steps: items.flatMap(({ title, step }) => [heading(keepTogether(title)), step]),
  }
}

interface Item {
  name: string
  title: string
  amount: number
  step: FeeLine
}

/** Twenty years; from 60 on one less for each year of age, and from 75 on five. */
function chargeYears(yearly: number, age: string, grade?: string) {
  const isCounted = Number(age) > 60 && Number(age) <= 75
  const years = isCounted ? 20 - (Number(age) - 60) : Number(age) > 75 ? 5 : 20
  const amount = yearly * Number(grade ?? 1) * years
  const factors = [parseFormatNum(yearly), grade ?? [], isCounted ? `( 20 - ( ${age} - 60 ) )` : years].flat()
  const work = keepTogether(`${factors.join(' × ')} = `)
  return { amount, step: line(work, `${parseFormatNum(amount)}${isCounted ? '' : '元'}`) }
}
