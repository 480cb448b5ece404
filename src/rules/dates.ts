/** A stored date is shown as the firm's clock had it, wherever the phone is. Today and now are the phone's. */
export const DateFormat = {
  /** Writes a date or a date text: every run of y, M, d, h, m, s, w or W is a field, all else is copied. */
  format(date?: Date | string, pattern = 'yyyy-MM-dd'): string {
    const read = typeof date === 'string' ? getDateTimeFormat(date) : date
    if (!read) return ''
    const fields = fieldsOf(read)
    return pattern.replace(/([yMdhms])\1*|w+|W+/g, (run) => {
      if (run.startsWith('W')) return WEEKDAYS[read.getDay()]
      if (run.startsWith('w')) return `${read.getDay() + 1}`
      return `${fields[run[0]]}`.padStart(run.length, '0')
    })
  },
  parse: getDateTimeFormat,
}

export const toMinute = (date: Date | string | undefined) => DateFormat.format(date, 'yyyy-MM-dd hh:mm')

/** Reads every form in which the server sends a date; nothing where there is none. */
export function getDateTimeFormat(text: string): Date | undefined {
  const [, instant, offset] = /^\/Date\((-?\d{1,15})([+-]\d{4})?\)\/$/i.exec(text) ?? []
  return StrToDate(instant ? readClock(Number(instant), offset) : text)
}

/** What the firm's clock showed at an instant, as a date text. Without an offset, that is China's. */
function readClock(instant: number, offset = instant < SUMMER_TIME_ENDED ? undefined : '+0800'): string {
  if (!offset) {
    const style = { timeZone: 'Asia/Shanghai', dateStyle: 'short', timeStyle: 'medium' } as const
    chinaFormat ??= new Intl.DateTimeFormat('sv-SE', style) // writes "1988-07-01 00:00:00"
    return chinaFormat.format(instant).padStart(19, '0') // the server's empty date is of the year 1
  }
  const [hours, minutes] = [Math.trunc(Number(offset) / 100), Number(offset) % 100]
  return new Date(instant + hours * UNITS.hour + minutes * UNITS.minute).toISOString()
}
const SUMMER_TIME_ENDED = Date.UTC(1991, 11)
let chinaFormat: Intl.DateTimeFormat | undefined // takes a phone up to 0.2 seconds to make, so only old dates ask for it

/** Reads a local date by its groups of digits, whatever their length and what stands between them. */
export function StrToDate(text: string): Date | undefined {
  const [year, month = 1, day = 1, hour = 0, minute = 0, second = 0, fraction = '0'] = text.match(/\d+/g) ?? []
  if (year?.length !== 4) return undefined
  const date = new Date(0)
  date.setFullYear(Number(year), Number(month) - 1, Number(day)) // `new Date` takes the year 0001 for 1901
  date.setHours(Number(hour), Number(minute), Number(second), Number(fraction.padEnd(3, '0').slice(0, 3)))
  return date
}

const UNITS = { second: 1000, minute: 60_000, hour: 3_600_000, day: 86_400_000 }

/** Whole units from start to end; not a number where one of them is no date. */
export function GetDateDiff(start: string, end: string, unit: keyof typeof UNITS): number {
  return Math.trunc((Number(getDateTimeFormat(end)) - Number(getDateTimeFormat(start))) / UNITS[unit])
}

const MONTHS_OF = { y: 12, q: 3, m: 1 }
const LENGTH_OF = { w: 7 * UNITS.day, d: UNITS.day, h: UNITS.hour, n: UNITS.minute, s: UNITS.second, ms: 1 }
/** `m` is months, `n` minutes. */
type Interval = keyof typeof MONTHS_OF | keyof typeof LENGTH_OF
const isOfMonths = (interval: Interval): interval is keyof typeof MONTHS_OF => interval in MONTHS_OF

/** How often a new interval begins on the way from one date to the other. Weeks, from Sunday, and days are those of UTC. */
export function dateDiff(from: Date, interval: Interval, to: Date): number {
  const count = (date: Date) =>
    isOfMonths(interval)
      ? (date.getFullYear() * 12 + date.getMonth()) / MONTHS_OF[interval]
      : (date.getTime() + 4 * UNITS.day) / LENGTH_OF[interval] // 1970 began on a Thursday
  return Math.floor(count(to)) - Math.floor(count(from))
}

/** Moves the date itself; a day that its month lacks runs over into the next. */
export function dateAdd(date: Date, interval: Interval, count: number): Date {
  if (isOfMonths(interval)) date.setMonth(date.getMonth() + count * MONTHS_OF[interval])
  else if (interval === 'w' || interval === 'd') date.setDate(date.getDate() + count * (interval === 'w' ? 7 : 1))
  else date.setTime(date.getTime() + count * LENGTH_OF[interval])
  return date
}

/** "2021年3月5日 星期五 14时7分". */
export const GetChineseDate = (now = new Date()) => DateFormat.format(now, 'yyyy年M月d日 W h时m分')

/** The hours from start to end as a form shows them: "8.50". */
export const hoursBetween = (start: string, end: string) =>
  ((Number(getDateTimeFormat(end)) - Number(getDateTimeFormat(start))) / UNITS.hour).toFixed(2)

/** The pattern of file names: replaces only the first run of each letter, and yy is the year's last two digits. */
export function Format(date: Date, pattern: string): string {
  const { y, S, ...fields } = fieldsOf(date)
  let text = pattern.replace(/y+/, (run) => `${y}`.padStart(4, '0').slice(-run.length))
  for (const [letter, value] of Object.entries(fields)) {
    text = text.replace(new RegExp(`${letter}+`), (run) => `${value}`.padStart(Math.min(run.length, 2), '0'))
  }
  return text.replace('S', `${S}`)
}

/** 135 is "2小时15分". */
export function MinuteConvertHour(value?: number | string): string {
  const minutes = Math.trunc(numberIn(value))
  if (Number.isNaN(minutes)) return ''
  if (minutes < 60) return `${minutes}分`
  const rest = minutes % 60
  return `${Math.floor(minutes / 60)}小时${rest ? `${rest}分` : ''}`
}

/** 135 is "02:15". */
export function MinuteConvertHour2(value?: number | string): string {
  const minutes = Math.trunc(numberIn(value))
  if (Number.isNaN(minutes)) return ''
  return [Math.floor(minutes / 60), minutes % 60].map((part) => `${part}`.padStart(2, '0')).join(':')
}

/** 30 is "1天6.0小时". */
export function HourConvertDay(value?: number | string): string {
  const hours = numberIn(value)
  if (Number.isNaN(hours)) return ''
  const rest = hours % 24
  const days = hours < 24 ? '' : `${Math.floor(hours / 24)}天`
  return `${days}${rest > 0 ? rest.toFixed(1) : 0}小时`
}

const WEEKDAYS = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六']

const fieldsOf = (date: Date): Record<string, number> => ({
  y: date.getFullYear(),
  M: date.getMonth() + 1,
  d: date.getDate(),
  h: date.getHours(),
  m: date.getMinutes(),
  s: date.getSeconds(),
  q: Math.floor(date.getMonth() / 3) + 1,
  S: date.getMilliseconds(),
})

const numberIn = (value?: number | string) => Number.parseFloat(`${value}`)
