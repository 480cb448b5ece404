import type { Firm } from './firm'
import { at, day } from './pick'
import { table } from './tables'

/** A change of what the firm holds for a person. */
export interface BalanceEntry {
  DistributeID: number
  PersonID: number
  TypeName: '初始化' | '分配' | '成本' | '提款'
  Amount: number
  AddDate: string
  Remark: string
  AddPersonID: number
}

const later = [
  ['分配', 18_600, '恒屿重工诉澜洲海运：首期律师费分配'],
  ['成本', 1_286.5, '赴澜州调查取证差旅'],
  ['分配', 1_204_000, '启禾生物B轮融资专项服务费分配'],
  ['成本', 320, '卷宗复印及快递'],
  ['提款', 15_000, '月度提款'],
] as const

/** Those who sign in have one; the newest entries come first. */
export const balances = table<BalanceEntry[]>((firm) => firm.people.slice(0, 4).flatMap((_, i) => makeEntries(firm, i)))

function makeEntries({ people }: Firm, i: number): BalanceEntry[] {
  const count = 26
  return Array.from({ length: count }, (_, j) => {
    const [TypeName, Amount, Remark] = j === count - 1 ? (['初始化', 80_000, '期初余额'] as const) : at(later, i + j)
    return {
      DistributeID: i * count + j + 1,
      PersonID: people[i].UserID,
      TypeName,
      Amount,
      AddDate: day(-j * 12 - 1, '17:05:00'),
      Remark,
      AddPersonID: at(people, 3).UserID,
    }
  })
}

/** Whether an entry adds to the balance. */
export const isIncome = ({ TypeName }: BalanceEntry) => TypeName === '分配' || TypeName === '初始化'
