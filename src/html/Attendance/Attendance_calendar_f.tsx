/*
 * Shows a grid of days, each with its signs, and the month's count of signed days beside it. The
 * two load apart: the count is asked for once when the page starts and lands in a shallowRef,
 * while dayGrid is handed loadSign for its days. Without a good answer the count stays undefined
 * and only the aside is missing.
 */
import { shallowRef } from 'vue'
import { dayGrid } from '@/blocks/calendar/dayGrid'
import { initReady } from '@/core/page'
import { type Answer, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { AttendanceSign } from '@/records/AttendanceService'
import { DateFormat } from '@/rules/dates'
import { toNumber } from '@/rules/values'
import { AttendanceDay } from './blocks/attendance'

declare global {
  interface Pages {
    'Attendance/Attendance_calendar_f': object
  }
}

/** When one came and left, day by day, and on how many days of this month. */
export default initReady('Attendance/Attendance_calendar_f', {
  plusReady() {
    const count = shallowRef<number>()
    const now = new Date()
    // Day 0 of the next month is the last day of this one: in February 2024 this gives 29. In
    // December month 12 rolls into the next year, and day 0 leads back to the 31st.
    const lastDay = new Date(now.getFullYear(), now.getMonth() + 1, 0).getDate()
    const url = GetActionUrl('getAttendanceAount', 'AttendanceService')
    mySubmit({ url, data: { lastDay }, type: 'QueryData' }).then((answer) => {
      if (answer.ok) count.value = toNumber(answer.data)
    })

    return dayGrid({
      load: loadSign,
      draw: (sign) => <AttendanceDay sign={sign} />,
      fact: (sign) => sign && `上班时间(${toTime(sign.ComeBeginTime)}-${toTime(sign.LeaveBeginTime)})`,
      // Compared with undefined, so that a count of 0 is still shown.
      aside: () => count.value !== undefined && <span>共签到{count.value}天</span>,
    })
  },
})

/** A plain no is a day without a record. */
async function loadSign(ExamDate: string): Promise<Answer<AttendanceSign | undefined>> {
  const url = GetActionUrl('getSignButton', 'AttendanceService')
  const answer = await mySubmit({ url, data: { ExamDate }, type: 'QueryData' })
  return !answer.ok && answer.why === 'no' ? { ok: true, data: undefined } : answer
}

const toTime = (date?: string) => DateFormat.format(date, 'hh:mm')
