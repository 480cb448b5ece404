import type { Line } from '@/layouts/sheet'
import type { BusinessFigures } from '@/records/ownPerson'
import { MinuteConvertHour } from '@/rules/dates'

/** What a person has done for the firm, and owes it. */
export const figureLines: readonly Line<BusinessFigures>[] = [
  ['承接业务：', ({ TakeInfo }) => TakeInfo],
  ['协接业务：', ({ CoTakeInfo }) => CoTakeInfo],
  ['承办业务：', ({ TakeDoInfo }) => TakeDoInfo],
  ['协办业务：', ({ CoTakeDoInfo }) => CoTakeDoInfo],
  ['完成任务：', ({ TaskInfo }) => TaskInfo],
  ['本月工时：', ({ MonthWorkHour }) => MinuteConvertHour(MonthWorkHour)],
  ['本年工时：', ({ YearWorkHour }) => MinuteConvertHour(YearWorkHour)],
  ['借款总额：', ({ BorrowingMoney }) => BorrowingMoney],
  ['还需还款：', ({ Arrears }) => Arrears],
  ['已还金额：', ({ RepaymentMoney }) => RepaymentMoney],
]
