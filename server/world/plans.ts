import type { WorkPlan } from '../../src/records/CaseOpenService'
import { at, day } from './pick'
import { table } from './tables'

export interface Plan extends WorkPlan {
  PersonID: number
  /** The phone's calendar has it already. */
  isInCalendar: boolean
}

const titles = ['恒屿重工案开庭', '提交证据材料', '客户季度会议', '案件讨论会']
export const plans = table<Plan[]>((firm) =>
  firm.people.slice(0, 12).flatMap(({ UserID }, i) =>
    [0, 1].map((j) => ({
      PlanID: i * 2 + j + 1,
      PlanTitle: at(titles, i + j),
      Remark: at(['请提前半小时到场', '', '材料已放在共享目录'], i + j),
      PlanBeginTime: day(i + j + 1, at(['09:30:00', '14:00:00'], j)),
      PersonID: UserID,
      isInCalendar: false,
    })),
  ),
)
