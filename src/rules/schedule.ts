import { DateFormat } from './dates'
import { isCode, type Value } from './values'

/** What the schedule holds, by the code that is sent. A hearing needs a case and a place. */
export const SCHEDULE_TYPES = [
  ['3', '开庭'],
  ['4', '顾问到期'],
  ['5', '保全到期'],
  ['6', '裁判到期'],
  ['7', '取保候审到期'],
  ['8', '拘留到期'],
  ['13', '传唤'],
  ['12', '其他'],
  ['14', '任务'],
  ['15', '会议'],
] as const
export const HEARING = '3'

/** The same record seen as a work plan has kinds of its own. */
export const PLAN_TYPES = [
  ['1', '非项目计划'],
  ['2', '项目计划'],
  ['3', '开庭计划'],
] as const
/** Who sees a plan. */
export const PLAN_SHARES = [
  ['0', '仅自己可见'],
  ['1', '指定协同'],
  ['2', '全所可见'],
] as const
export const nameIn = (table: readonly (readonly [code: string, name: string])[], code: Value) =>
  table.find(([each]) => isCode(code, each))?.[1]

/** How long before its item a reminder comes. */
const REMINDERS = [
  { code: '1', name: '当天', months: 0, days: 0 },
  { code: '2', name: '1天前', months: 0, days: 1 },
  { code: '3', name: '2天前', months: 0, days: 2 },
  { code: '4', name: '1周前', months: 0, days: 7 },
  { code: '5', name: '2周前', months: 0, days: 14 },
  { code: '6', name: '1个月前', months: 1, days: 0 },
  { code: '7', name: '2个月前', months: 2, days: 0 },
]
export const reminderOptions = REMINDERS.map(({ code, name }) => [code, name] as const)

/** The earliest reminder that still lies ahead, with months of thirty days. */
export function proposeReminder(date: string, today: string): string {
  const distance = Math.round((Number(DateFormat.parse(date.slice(0, 10))) - Number(DateFormat.parse(today))) / DAY)
  return REMINDERS.findLast(({ months, days }) => months * 30 + days <= distance)?.code ?? '1'
}

/** The day of a reminder. Where the earlier month is shorter, it runs over into the next: 31 March less a month is 3 March. */
export function remindOn(date: string, code: string): string {
  const { months = 0, days = 0 } = REMINDERS.find((reminder) => reminder.code === code) ?? {}
  const day = DateFormat.parse(date) ?? new Date()
  return DateFormat.format(new Date(day.getFullYear(), day.getMonth() - months, day.getDate() - days))
}

/** Which reminder was stored. One that no code stands for goes by the months between, or else counts as a week. */
export function findReminder(date: string, remindedAt: string): string {
  const countMonths = (day: string) => Number(DateFormat.format(day, 'yyyy')) * 12 + Number(DateFormat.format(day, 'M'))
  const between = countMonths(date) - countMonths(remindedAt)
  const exact = REMINDERS.find(({ code }) => remindOn(date, code) === DateFormat.format(remindedAt))
  return (exact ?? REMINDERS.find(({ months }) => months && months === between))?.code ?? '4'
}

const DAY = 24 * 60 * 60 * 1000
