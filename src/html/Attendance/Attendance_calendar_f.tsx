import { shallowRef } from 'vue'
import { dayGrid } from '@/blocks/calendar/dayGrid'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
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
    const { draw, held } = dayGrid({
      load: (ExamDate) =>
        mySubmit({ url: GetActionUrl('getSignButton', 'AttendanceService'), data: { ExamDate }, type: 'QueryData' }),
      aside: () => count.value !== undefined && <span>共签到{count.value}天</span>,
    })

    const now = new Date()
    const lastDay = new Date(now.getFullYear(), now.getMonth() + 1, 0).getDate()
    const url = GetActionUrl('getAttendanceAount', 'AttendanceService')
    mySubmit({ url, data: { lastDay }, type: 'QueryData' }).then((answer) => {
      if (answer.ok) count.value = answer.data ?? 0
    })

    return () => (
      <>
        {draw()}
        {held.value && <AttendanceDay day={held.value.day} sign={held.value.data} />}
      </>
    )
  },
})
