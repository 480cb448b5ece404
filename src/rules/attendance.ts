import type { AttendanceWifi } from '@/records/AttendanceService'
import { DateFormat, GetDateDiff } from './dates'

/** Name and access point must both be the firm's. */
export function isAttendanceWifi(list: readonly AttendanceWifi[], wifi = { SSID: '', BSSID: '' }): boolean {
  const normalize = (text: string | null) => (text ?? '').toLowerCase()
  return list.some(
    ({ WIFIName, WIFIMAC }) =>
      normalize(WIFIName) === normalize(wifi.SSID) && normalize(WIFIMAC).replaceAll('-', ':') === normalize(wifi.BSSID),
  )
}

/** A boundary of the working day, on the day of `now`, as "yyyy-MM-dd hh:mm". */
export const onDayOf = (now: string, boundary: string | null | undefined) =>
  boundary ? `${DateFormat.format(now)} ${DateFormat.format(boundary, 'hh:mm')}` : ''

/** The boundary's own minute is still on time; without a boundary everything is. */
export const isLate = (now: string, begin: string) => !!begin && DateFormat.format(now, 'yyyy-MM-dd hh:mm') > begin
export const isEarly = (now: string, end: string) => !!end && DateFormat.format(now, 'yyyy-MM-dd hh:mm') < end

/** "0小时 25 分钟" between two times; whole days don't count. */
export function nameGap(from: string, to: string): string {
  const minutes = Math.max(0, GetDateDiff(from, to, 'minute')) % (24 * 60)
  return `${Math.floor(minutes / 60)}小时 ${minutes % 60} 分钟`
}
