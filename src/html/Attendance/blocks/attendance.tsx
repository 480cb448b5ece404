import type { FunctionalComponent } from 'vue'
import './attendance.css'
import { CC } from '@/core/context'
import type { Saved } from '@/core/requests'
import { form } from '@/layouts/form'
import type { AttendanceSign, ExamSignResult } from '@/records/AttendanceService'
import type { Code } from '@/records/rows'
import { DateFormat } from '@/rules/dates'
import { isCode, spell } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import type { Page } from '@/shell/pages'
import { State } from '@/widgets/state'

/** Today at the firm; the slot stands at its right. */
export const AttendanceHead: FunctionalComponent = (_, { slots }) => (
  <header class="at-head">
    <h1>{CC.CorpName}</h1>
    <p>{DateFormat.format(new Date(), 'W yyyy-M-d')}</p>
    {slots.default?.()}
  </header>
)

interface MarkProps {
  name: '上班' | '下班'
  time?: string
  /** Stands in the place of a time that isn't there yet. */
  none: string
  /** Whether it was the right time. */
  state?: string
}
/** When somebody came or left. */
export const AttendanceMark: FunctionalComponent<MarkProps> = ({ name, time, none, state }) => (
  <p class={['at-mark', { done: time }]}>
    {name}
    <b>{time ? DateFormat.format(time, 'hh:mm') : none}</b>
    {time && state && <State word={state} />}
  </p>
)
AttendanceMark.props = ['name', 'time', 'none', 'state']

/** One day in one's attendance; without a sign nobody came. */
export const AttendanceDay: FunctionalComponent<{ sign?: AttendanceSign }> = ({ sign = {} }) => {
  const timeOf = (flag?: Code, time?: string) => (isCode(flag, 0) ? undefined : time)
  const [come, leave] = [sign.ComeLateReason ? '迟到' : '准时', sign.LeaveEalyReason ? '早退' : '准时']
  return (
    <>
      <AttendanceMark name="上班" time={timeOf(sign.ComeFlag, sign.ComeTime)} none="未签到" state={come} />
      <AttendanceMark name="下班" time={timeOf(sign.LeaveFlag, sign.LeaveTime)} none="未签退" state={leave} />
    </>
  )
}
AttendanceDay.props = ['sign']

/** Heavy while there is something to sign; the slot says why not. */
export const SignButton: FunctionalComponent<{ label: string; isActive: boolean; isBusy: boolean; run: () => void }> = (
  { label, isActive, isBusy, run },
  { slots },
) => (
  <section class="at-sign">
    <button type="button" class={{ on: isActive }} disabled={isBusy} onClick={run}>
      {label}
    </button>
    <p>{slots.default?.()}</p>
  </section>
)
SignButton.props = ['label', 'isActive', 'isBusy', 'run']

/** Only the server says whether somebody has signed in or out. */
export const SIGNING = {
  type: 'SaveData',
  isYes: (signed: ExamSignResult | boolean) => (typeof signed === 'object' ? isCode(signed.res, 1) : signed === true),
} as const

interface Reason {
  /** 迟到 or 早退, and by how much. */
  fault: string
  gap: string
  /** 签到 or 签退. */
  deed: string
  sign: (reason: string) => Promise<Saved<ExamSignResult | boolean>>
}
/** Asks why somebody came late or leaves early, and signs with that. */
export const reasonForm = (
  page: Page<'Attendance/ExamComeSign_f' | 'Attendance/ExamLeaveSign_f'>,
  { fault, gap, deed, sign }: Reason,
) =>
  form({
    values: () => ({ reason: '' }),
    fields: [
      { label: `${fault}时间：`, read: () => `${fault}${gap}` },
      { label: `${fault}原因：`, text: 'reason', as: 'long', max: 300, required: true },
    ],
    checks: [({ reason }) => (reason.trim() ? undefined : { say: `请填写${fault}原因`, at: 'reason' }), 'required'],
    async save({ reason }) {
      const answer = await sign(reason)
      if (answer.ok && typeof answer.data === 'object') KivTips(spell`成功${deed}，时间为:${answer.data.date}`)
      return answer
    },
    saved: () => page.leaveFor('Attendance/Attendance_w', { reload: true }),
  })
