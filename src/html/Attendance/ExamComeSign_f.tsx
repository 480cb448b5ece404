/*
 * Asks why somebody came late and sends the reason with the sign-in; reasonForm runs the form and
 * calls sign when it is saved.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { nameGap } from '@/rules/attendance'
import { toMinute } from '@/rules/dates'
import { reasonForm, SIGNING } from './blocks/attendance'

declare global {
  interface Pages {
    /** When the working day began: "yyyy-MM-dd hh:mm". */
    'Attendance/ExamComeSign_f': { given: { ComeBeginTime: string } }
  }
}

/** Signs in late. */
export default initReady('Attendance/ExamComeSign_f', {
  // The gap runs from the start of work to now, and is fixed once the form is built.
  plusReady: (page) =>
    reasonForm(page, {
      fault: '迟到',
      gap: nameGap(page.given.ComeBeginTime, toMinute(new Date())),
      deed: '签到',
      sign: (ComeLateReason) =>
        mySubmit({
          url: GetActionUrl('ExamComeSign', 'AttendanceService'),
          data: { ComeLateReason },
          ...SIGNING,
        }),
    }),
})
