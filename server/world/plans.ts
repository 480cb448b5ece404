import { nameIn, SCHEDULE_TYPES } from '@/rules/schedule'
import { type Case, cases } from './cases'
import type { Firm } from './firm'
import type { Person } from './people'
import { at, day, nextId, now } from './pick'
import { table } from './tables'

/** An item of the schedule, or a work plan: the firm keeps both alike. */
export interface Plan {
  PlanID: number
  /** Whose it is. */
  PersonID: number
  /** What the schedule calls it; one of `SCHEDULE_TYPES`. */
  type: number
  PlanTitle: string
  Remark: string
  PlanBeginTime: string
  PlanEndTime: string
  about?: Case
  /** Whom it concerns. */
  people: readonly number[]
  alert?: { AlertID: number; begin: string }
  PlanAddress: string
  PlanContent: string
  JudgeContent: string
  CourtCode: string
  /** 0 only its owner sees it, 1 its people too, 2 the firm. */
  ShareFlag: number
  /** Minutes. */
  AdvanceTime?: number
  WorkType: number
  /** The phone's calendar has it already. */
  isInCalendar: boolean
}

export const nameItem = (type: number, about: Case | undefined, note: string) =>
  [nameIn(SCHEDULE_TYPES, type), about?.CaseName || note].filter(Boolean).join('：')

const BLANK = {
  Remark: '',
  people: [],
  PlanAddress: '',
  PlanContent: '',
  JudgeContent: '',
  CourtCode: '',
  ShareFlag: 0,
  AdvanceTime: 60,
  WorkType: 0,
  isInCalendar: false,
}
/** A new plan among the others. */
export function addPlan(firm: Firm, plan: Pick<Plan, 'PersonID'> & Partial<Plan>): Plan {
  const all = plans(firm)
  const added = {
    ...BLANK,
    type: 12,
    PlanTitle: '',
    PlanBeginTime: now(),
    PlanEndTime: now(),
    ...plan,
    PlanID: nextId(all.map(({ PlanID }) => PlanID)),
  }
  all.push(added)
  return added
}

/** Days from today on which each of the first people has something. */
const DAYS = [-33, -26, -19, -12, -6, -3, -1, 0, 0, 1, 2, 4, 5, 9, 11, 13, 16, 20, 27, 34]
export const plans = table<Plan[]>((firm) =>
  firm.people.slice(0, 12).flatMap((person, i) => DAYS.map((offset, j) => makePlan(firm, person, i, j, offset))),
)

function makePlan(firm: Firm, { UserID }: Person, i: number, j: number, offset: number): Plan {
  const type = at([3, 14, 3, 15, 5, 3, 12, 3, 14, 13], i + j)
  const about = type === 15 ? undefined : at(cases(firm), i * 7 + j * 3)
  const Remark = at(['请提前半小时到场', '', '材料已放在共享目录'], i + j)
  const time = at(['09:30:00', '14:00:00', '10:15:00', '15:30:00'], j)
  const isHearing = type === 3
  const [date = ''] = day(offset - (offset > 2 ? 2 : 0)).split('T')
  return {
    ...BLANK,
    PlanID: i * DAYS.length + j + 1,
    PersonID: UserID,
    type,
    PlanTitle: nameItem(type, about, '客户季度会议'),
    Remark,
    PlanBeginTime: day(offset, time),
    PlanEndTime: day(offset, time),
    about,
    people: [UserID],
    alert: { AlertID: i * DAYS.length + j + 1, begin: `${date}T09:00:00` },
    PlanAddress: isHearing ? at(['杭州市中级人民法院', '上海市浦东新区人民法院', '杭州仲裁委员会'], j) : '',
    PlanContent: isHearing ? `第${j + 3}法庭` : '',
    JudgeContent: isHearing ? at(['钱敏 审判长', '孙浩然 法官'], j) : '',
    CourtCode: isHearing ? `（${date.slice(0, 4)}）浙01民初${1200 + j}号` : '',
    isInCalendar: offset !== 1 && offset !== 2,
  }
}
