/*
 * Asks why somebody leaves early and sends the reason with the sign-out; reasonForm runs the form
 * and calls sign when it is saved.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { nameGap } from '@/rules/attendance'
import { toMinute } from '@/rules/dates'
import { reasonForm, SIGNING } from './blocks/attendance'

declare global {
  interface Pages {
    /** When the working day ends: "yyyy-MM-dd hh:mm". */
    'Attendance/ExamLeaveSign_f': { given: { LeaveBeginTime: string } }
  }
}

/** Signs out early. */
export default initReady('Attendance/ExamLeaveSign_f', {
  // Now comes first here, since the end of work is still ahead; the gap is fixed once the form is
  // built.
  plusReady: (page) =>
    reasonForm(page, {
      fault: '早退',
      gap: nameGap(toMinute(new Date()), page.given.LeaveBeginTime),
      deed: '签退',
      sign: (LeaveEarlyReason) =>
        mySubmit({
          url: GetActionUrl('ExamLeaveSign', 'AttendanceService'),
          data: { LeaveEarlyReason },
          ...SIGNING,
        }),
    }),
})
