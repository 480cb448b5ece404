import { DateFormat } from './dates'

/** The first and the last allowed day. One alone binds nothing. */
export interface Bounds {
  beginDate?: string
  endDate?: string
}

/** Whole days, whatever time of day the bounds carry. A day outside gives way to today, or else to the nearest allowed one. */
export function keepWithin(day: string, bounds: Bounds, today: string) {
  const [begin, end] = [DateFormat.format(bounds.beginDate), DateFormat.format(bounds.endDate)]
  const isAllowed = (one: string) => !begin || !end || (begin <= one && one <= end)
  if (isAllowed(day)) return { day }
  return {
    day: isAllowed(today) ? today : day < begin ? begin : end,
    refused: `只能录入 ${begin} 至 ${end} 期间的工作！`,
  }
}

/** The weeks of a day's month, from Sunday or from Monday, with the neighbouring days that fill the first and the last. */
export function weeksOf(day: string, startsOnMonday = false): string[][] {
  const [year = 0, month = 0] = day.split('-').map(Number)
  const before = (new Date(year, month - 1, 1).getDay() + (startsOnMonday ? 6 : 0)) % 7
  const dayAt = (place: number) => DateFormat.format(new Date(year, month - 1, 1 - before + place))
  const weeks = Array.from({ length: 6 }, (_, week) => Array.from({ length: 7 }, (_, place) => dayAt(week * 7 + place)))
  return weeks.filter((week) => week.some((each) => isSameMonth(each, day)))
}
export const isSameMonth = (one: string, other: string) => one.slice(0, 7) === other.slice(0, 7)

/** The same day some months on; where that month is shorter, its last one. */
export function turnMonth(day: string, months: number): string {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number)
  const last = new Date(year, month + months, 0)
  return DateFormat.format(new Date(last.getFullYear(), last.getMonth(), Math.min(date, last.getDate())))
}

const MONTHS = '一月 二月 三月 四月 五月 六月 七月 八月 九月 十月 十一月 十二月'.split(' ')
const monthOf = (day: string) => MONTHS[Number(day.slice(5, 7)) - 1]
/** "2026年 十二月" */
export const nameMonth = (day: string) => `${day.slice(0, 4)}年 ${monthOf(day)}`
/** "2026年十二月26日,星期六" */
export const nameDay = (day: string) => DateFormat.format(day, `yyyy年${monthOf(day)}d日,W`)
/** "2026年十一月30日 — 十二月6日" */
export function nameWeek(day: string): string {
  const [first, , , , , , last] = weekOf(day)
  const end = DateFormat.format(last, `${isSameMonth(first, last) ? '' : monthOf(last)}d日`)
  return `${DateFormat.format(first, `yyyy年${monthOf(first)}d日`)} — ${end}`
}

/** From its Monday to its Sunday. */
export const weekOf = (day: string) =>
  weeksOf(day, true)
    .filter((week) => week.includes(day))
    .flat()

const DAY = 86_400_000
/** Calendar days from the first to the second, both counted; -1 when they are the wrong way round. */
export const DateDiff = (first: string, second: string): number =>
  first > second ? -1 : (Date.parse(second) - Date.parse(first)) / DAY + 1
export const turnDay = (day: string, days: number) => new Date(Date.parse(day) + days * DAY).toISOString().slice(0, 10)
export const dayBefore = (day: string) => turnDay(day, -1)
