/*
 * Keeps one sign record for each person and day, under `keyOf`. A day begins as an empty sign that
 * isn't stored; `store` writes it at the first sign and merges later ones into it. Coming must be
 * signed before leaving.
 */
import type { AttendanceSign, ExamSignResult } from '@/records/AttendanceService'
import { type Call, refuse, type Serves } from '../service'
import { emptySign, keyOf, networks, signs } from '../world/attendance'
import { now } from '../world/pick'

export default {
  GetWIFIInfo: (_, { firm }) => networks[firm.CorpID] ?? [],
  getSignButton({ ExamDate }, call) {
    // Pads the date, so `2024-3-4` finds the key of `2024-03-04`.
    const [year = '', month = '', date = ''] = (ExamDate ?? today()).split('-')
    const day = [year, month.padStart(2, '0'), date.padStart(2, '0')].join('-')
    // Today has at least an empty sign; another day without one gives undefined.
    return day === today() ? ownDay(call) : signs(call.firm).get(keyOf(call.me.UserID, day))
  },
  CheckIsNeedExam(_, call) {
    const { ComeFlag, LeaveFlag } = ownDay(call)
    // `LeaveFlag` is asked first, because whoever has left has also come.
    return LeaveFlag === '1' ? 6 : ComeFlag === '1' ? 5 : 2
  },
  getNowTime: () => now(),
  ExamComeSign({ ComeLateReason: reason }, call) {
    const day = ownDay(call)
    if (day.ComeFlag === '1') return refuse('您已经签到了')
    // Compares `HH:MM` as text, so the very minute of `ComeBeginTime` isn't late yet.
    if (timeOf(now()) > timeOf(day.ComeBeginTime) && !reason) return refuse('请填写迟到原因')
    return store(day, { ComeFlag: '1', ComeTime: now(), ComeLateReason: reason }, call)
  },
  ExamLeaveSign({ LeaveEarlyReason: reason }, call) {
    const day = ownDay(call)
    if (day.ComeFlag !== '1') return refuse('您还没有签到')
    if (timeOf(now()) < timeOf(day.LeaveBeginTime) && !reason) return refuse('请填写早退原因')
    return store(day, { LeaveFlag: '1', LeaveTime: now(), LeaveEalyReason: reason }, call)
  },
  // Counts this month's days by the start of their keys, which works only while `keyOf` puts the
  // day last.
  getAttendanceAount: (_, { firm, me }) =>
    [...signs(firm)].filter(
      ([key, { ComeFlag }]) => ComeFlag === '1' && key.startsWith(keyOf(me.UserID, today().slice(0, 7))),
    ).length,
} satisfies Serves<'AttendanceService'>

const timeOf = (date = '') => date.slice(11, 16)
const today = () => now().slice(0, 10)
const ownDay = ({ firm, me }: Call): AttendanceSign => signs(firm).get(keyOf(me.UserID, today())) ?? emptySign(today())

function store(day: AttendanceSign, sign: Partial<AttendanceSign>, { firm, me }: Call): ExamSignResult {
  signs(firm).set(keyOf(me.UserID, today()), { ...day, ...sign })
  return { res: '1', date: now().replace('T', ' ') }
}
