/*
 * Makes sample sign-in records for the first eight people of a firm over 40 days, weekends left
 * out. A record begins as an empty sign with the office hours, and the sample times and flags are
 * laid over it. Readers must build their keys with the function that filled the map.
 */
import type { AttendanceSign, AttendanceWifi } from '@/records/AttendanceService'
import { at, day } from './pick'
import { table } from './tables'

const [BEGIN, END] = ['09:00:00', '18:00:00']

/** Who signed in and out, by person and day. */
export const signs = table<Map<string, AttendanceSign>>((firm) => {
  const days = Array.from({ length: 40 }, (_, i) => day(-i - 1).slice(0, 10)).filter((date) => !isWeekend(date))
  return new Map(
    firm.people.slice(0, 8).flatMap(({ UserID }) =>
      days.map((date, i) => {
        // Times and reasons follow the same remainders: an `i + UserID` of 2 picks 09:24:05, after
        // the 09:00 start, and so gets a reason.
        const sign: AttendanceSign = {
          ...emptySign(date),
          ComeFlag: '1',
          ComeTime: `${date}T${at(['08:52:11', '08:47:30', '09:24:05'], i + UserID)}`,
          ComeLateReason: (i + UserID) % 3 === 2 ? '地铁故障' : undefined,
          LeaveFlag: '1',
          LeaveTime: `${date}T${at(['18:20:40', '18:03:12', '17:10:00', '19:45:21'], i)}`,
          LeaveEalyReason: i % 4 === 2 ? '外出开庭' : undefined,
        }
        return [keyOf(UserID, date), sign] as const
      }),
    ),
  )
})
export const keyOf = (UserID: number, date: string) => `${UserID} ${date}`
export const emptySign = (date: string): AttendanceSign => ({
  ComeBeginTime: `${date}T${BEGIN}`,
  LeaveBeginTime: `${date}T${END}`,
  ComeFlag: '0',
  LeaveFlag: '0',
})
/**
 * A bare date is parsed as UTC, so its weekday must be read in UTC too; local time could give the
 * neighbouring day.
 */
const isWeekend = (date: string) => [0, 6].includes(new Date(date).getUTCDay())

/** The stand-in for a package around the client says that the phone is in this one. */
export const OFFICE = { WIFIName: 'Chengyan-Office', WIFIMAC: '3C-7C-3F-12-A0-01' }
export const networks: Record<string, readonly AttendanceWifi[]> = {
  1001: [OFFICE],
  1002: [{ WIFIName: 'Weidu-Office', WIFIMAC: '3C-7C-3F-12-B0-01' }],
}
