import { GetDateDiff, MinuteConvertHour2 } from './dates'

/** Hours and minutes as typed, and the whole minutes that they make: an empty text while they make none. */
export interface Duration {
  hour: string
  minute: string
  minutes: string
}
export const NO_TIME: Duration = { hour: '0', minute: '0', minutes: '' }

/** 125 minutes stand as "02" and "05". */
export function splitMinutes(minutes?: number | string): Duration {
  const [hour, minute] = MinuteConvertHour2(minutes).split(':')
  return hour && minute ? { hour, minute, minutes: countMinutes({ hour, minute }) } : NO_TIME
}

/** Whole ones: 1.5 hours are 90, and 1.33 are 79. */
export function countMinutes({ hour, minute }: Omit<Duration, 'minutes'>): string {
  const exact = (Number(hour) || 0) * 60 + (Number(minute) || 0)
  const total = Math.floor(Number(exact.toFixed(2))) // 2.05 * 60 is a hair less than 123
  return total > 0 ? `${total}` : ''
}

/** From one time of a day to a later one; nothing where there is no way from the first to the second. */
export function minutesBetween(start: string, end: string): number | undefined {
  const minutes = GetDateDiff(`2000-01-01 ${start}`, `2000-01-01 ${end}`, 'minute')
  return minutes > 0 ? minutes : undefined
}
