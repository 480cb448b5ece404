import { ref, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED, rowsOf, type Saved } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { AttendanceSign } from '@/records/AttendanceService'
import { isAttendanceWifi, isEarly, isLate, onDayOf } from '@/rules/attendance'
import { isCode, toNumber } from '@/rules/values'
import { confirmPer } from '@/shell/device/permissions'
import { getConnectedWifi } from '@/shell/device/wifi'
import { KivTips } from '@/shell/dialogs'
import { startAnewEachDay } from '@/shell/outdated'
import { stack } from '@/shell/windows'
import { AttendanceHead, AttendanceMark, SIGNING, SignButton } from './blocks/attendance'

declare global {
  interface Pages {
    'Attendance/Attendance_f': object
  }
}

/** What the button says in each state, and whether it stands out. */
const BUTTON: Record<number, readonly [label: string, isActive: boolean]> = {
  0: ['签到', false],
  1: ['签到', true],
  2: ['签到', true],
  3: ['签退', true],
  4: ['签退', true],
  5: ['签退', true],
  6: ['签退', false],
}
const UNKNOWN = '获取考勤wifi信息失败'
const ELSEWHERE = '您连接的WiFi不是考勤wifi'

/** Signs in and out, from one of the firm's networks and by the server's clock. */
export default initReady('Attendance/Attendance_f', {
  plusReady(page) {
    const day = shallowRef<AttendanceSign>()
    /** None until the phone is known to be in one of the firm's networks. */
    const state = ref<number>()
    const label = ref('签到')
    const hindrance = ref('')
    const isSigning = ref(false)
    const hasCome = () => isCode(day.value?.ComeFlag, 1)
    const hasLeft = () => isCode(day.value?.LeaveFlag, 1)

    startAnewEachDay()
    loadDay()
    let checking: Promise<unknown> = startCheck()
    async function startCheck() {
      if (await confirmPer('location')) await checkNetwork()
    }
    page.pullDown(
      async () => {
        loadDay()
        checking = checkNetwork()
        await new Promise((end) => setTimeout(end, 500))
      },
      { pull: '下拉刷新...', release: '松开刷新...', running: '加载中', time: true },
    )

    /** False when all is well but for the last question, whose failure has been said. */
    async function checkNetwork(errorInfo?: string) {
      state.value = undefined
      hindrance.value = ''
      const url = GetActionUrl('GetWIFIInfo', 'AttendanceService')
      const firm = await mySubmit({ url, data: {}, troubleInfo: UNKNOWN })
      if (!firm.ok) hindrance.value = UNKNOWN
      const networks = rowsOf(firm)
      if (!networks.length) return
      const wifi = await getConnectedWifi()
      if (!wifi) hindrance.value = '浏览器读不到手机所连的WiFi，无法在此打卡。'
      else if (!isCode(wifi.status, 1)) hindrance.value = '连接失败'
      else if (!isAttendanceWifi(networks, wifi)) hindrance.value = ELSEWHERE
      else return loadState(errorInfo)
      KivTips(hindrance.value)
    }
    async function loadState(errorInfo?: string) {
      const answer = await mySubmit({ url: GetActionUrl('CheckIsNeedExam', 'AttendanceService'), data: {}, errorInfo })
      const next = answer.ok ? toNumber(answer.data) : 0
      if (!(next in BUTTON)) return // a state that only later clients know
      state.value = next
      if (answer.ok) label.value = BUTTON[next][0]
      return answer.ok || answer.why === 'no'
    }
    async function loadDay(errorInfo?: string) {
      const answer = await mySubmit({ url: GetActionUrl('getSignButton', 'AttendanceService'), data: {}, errorInfo })
      // a day without a record has the boundaries of the one before, and none of its signs
      if (answer.ok) day.value = answer.data ?? { ...day.value, ComeFlag: '0', LeaveFlag: '0' }
      return answer.ok || answer.why === 'no'
    }

    async function press() {
      const deed = label.value
      isSigning.value = true
      try {
        await checking
        const isKnown = await checkNetwork(QUERY_FAILED) // the phone may have come or gone since the page opened
        if (state.value === 2 || state.value === 5) {
          await (label.value === deed ? sign(state.value) : loadDay()) // it was done already: the day says when
        } else if (isKnown !== false) {
          KivTips(state.value === 6 ? '您已经签退成功了！' : hindrance.value || ELSEWHERE)
          if (state.value === 6) await loadDay() // the answer that told the time may have been lost
        }
      } finally {
        isSigning.value = false
      }
    }
    /** The server's clock and the day's own boundaries decide who is late. */
    async function sign(kind: 2 | 5) {
      const errorInfo = QUERY_FAILED
      const now = await mySubmit({ url: GetActionUrl('getNowTime', 'AttendanceService'), data: {}, errorInfo })
      if (now.ok && now.data && (await loadDay(errorInfo))) await (kind === 2 ? come(now.data) : leave(now.data))
    }
    async function come(now: string) {
      const ComeBeginTime = onDayOf(now, day.value?.ComeBeginTime)
      if (hasCome()) return loadState() // nobody comes twice a day
      if (isLate(now, ComeBeginTime))
        return askWhy(() => page.OpenWindowPage('Attendance/ExamComeSign_w', { ComeBeginTime }))
      const url = GetActionUrl('ExamComeSign', 'AttendanceService')
      await follow(await mySubmit({ url, data: {}, ...SIGNING }), '成功签到')
    }
    async function leave(now: string) {
      const LeaveBeginTime = onDayOf(now, day.value?.LeaveBeginTime)
      if (isEarly(now, LeaveBeginTime))
        return askWhy(() => page.OpenWindowPage('Attendance/ExamLeaveSign_w', { LeaveBeginTime }))
      const url = GetActionUrl('ExamLeaveSign', 'AttendanceService')
      await follow(await mySubmit({ url, data: {}, ...SIGNING }), '成功签退')
    }
    /** Nothing opens over another window: who is at work there by now must know that he hasn't signed. */
    function askWhy(open: () => void) {
      const front = stack.at(-1)
      open()
      if (stack.at(-1) === front) KivTips('打卡还没有完成，请返回打卡页面填写原因')
    }
    /** Also after a no the server knows best what can be signed next. */
    async function follow(signed: Saved, success: string) {
      if (signed.ok && typeof signed.data === 'object') KivTips(success) // a plain yes has been told already
      if (signed.ok || signed.why === 'no') await Promise.all([loadDay(), loadState()])
    }

    return () => (
      <>
        <AttendanceHead>
          <button type="button" onClick={() => page.OpenWindowPage('Attendance/Attendance_calendar_w')}>
            签到统计
          </button>
        </AttendanceHead>
        <AttendanceMark name="上班" time={hasCome() ? day.value?.ComeTime : undefined} none="09：00之前打卡为正常" />
        <AttendanceMark name="下班" time={hasLeft() ? day.value?.LeaveTime : undefined} none="18：00之后打卡为正常" />
        <SignButton
          label={label.value}
          isActive={state.value !== undefined && BUTTON[state.value][1]}
          isBusy={isSigning.value}
          run={press}
        >
          {hindrance.value}
        </SignButton>
      </>
    )
  },
})
