import type { AttendanceWifi } from '@/records/AttendanceService'
import { DateFormat, GetDateDiff } from './dates'
import { toText, type Value } from './values'

/** Name and access point must both be the firm's; a network that lacks one of them is nobody's. */
export function isAttendanceWifi(list: readonly AttendanceWifi[], { SSID, BSSID }: { SSID?: string; BSSID?: string }) {
  const isSame = (one: Value, other: Value) => !!one && toText(one).toLowerCase() === toText(other).toLowerCase()
  return list.some(({ WIFIName, WIFIMAC }) => isSame(WIFIName, SSID) && isSame(toPairs(WIFIMAC), toPairs(BSSID)))
}

/** iPhones leave out the first zero of a pair. */
const toPairs = (address?: string) => address?.replaceAll('-', ':').replace(/\b\w\b/g, '0$&')

/** A boundary of the working day, on the day of `now`, as "yyyy-MM-dd hh:mm". */
export const onDayOf = (now: string, boundary?: string) =>
  boundary ? `${DateFormat.format(now)} ${DateFormat.format(boundary, 'hh:mm')}` : ''

/** The boundary's own minute is still on time; without a boundary everything is. */
export const isLate = (now: string, begin: string) => !!begin && DateFormat.format(now, 'yyyy-MM-dd hh:mm') > begin
export const isEarly = (now: string, end: string) => !!end && DateFormat.format(now, 'yyyy-MM-dd hh:mm') < end

/** "0小时 25 分钟" between two times; whole days don't count. */
export function nameGap(from: string, to: string): string {
  const minutes = Math.max(0, GetDateDiff(from, to, 'minute')) % (24 * 60)
  return `${Math.floor(minutes / 60)}小时 ${minutes % 60} 分钟`
}
