import { ref, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { AttendanceSign, ExamSignState } from '@/records/AttendanceService'
import { isAttendanceWifi, isEarly, isLate, onDayOf } from '@/rules/attendance'
import { confirmPer } from '@/shell/device/permissions'
import { canTellWifi, getConnectedWifi } from '@/shell/device/wifi'
import { KivTips } from '@/shell/dialogs'
import { AttendanceHead, AttendanceMark, isSigned, SignButton } from './blocks/attendance'

declare global {
  interface Pages {
    'Attendance/Attendance_f': object
  }
}

/** What the button says in each state, and whether it stands out. */
const BUTTON: Record<ExamSignState, readonly [label: string, isActive: boolean]> = {
  0: ['签到', false],
  1: ['签到', true],
  2: ['签到', true],
  3: ['签退', true],
  4: ['签退', true],
  5: ['签退', true],
  6: ['签退', false],
}
const ELSEWHERE = '您连接的WiFi不是考勤wifi'

/** Signs in and out, from one of the firm's networks and by the server's clock. */
export default initReady('Attendance/Attendance_f', {
  plusReady(page) {
    const day = shallowRef<AttendanceSign>()
    /** None until the phone is known to be in one of the firm's networks. */
    const state = ref<ExamSignState>()
    const label = ref('签到')
    const hindrance = ref('')
    const isSigning = ref(false)

    loadDay()
    let checking = startCheck()
    async function startCheck() {
      if (!canTellWifi() || (await confirmPer('location'))) await checkNetwork()
    }
    page.pullDown(
      async () => {
        loadDay()
        checking = checkNetwork()
        await new Promise((end) => setTimeout(end, 500))
      },
      { pull: '下拉刷新...', release: '松开刷新...', running: '加载中', time: true },
    )

    async function checkNetwork() {
      state.value = undefined
      hindrance.value = ''
      const url = GetActionUrl('GetWIFIInfo', 'AttendanceService')
      const failed = '获取考勤wifi信息失败'
      const firm = await mySubmit({ url, data: {}, failInfo: failed, errorInfo: failed })
      if (!firm.ok || !firm.data?.length) return
      const wifi = await getConnectedWifi()
      const hasFailed = wifi && wifi.status !== 1
      if (!hasFailed && isAttendanceWifi(firm.data, wifi)) return loadState()
      if (hasFailed) hindrance.value = '连接失败'
      else hindrance.value = wifi ? ELSEWHERE : '浏览器读不到手机所连的WiFi，无法在此打卡。'
      KivTips(hindrance.value)
    }
    async function loadState() {
      const answer = await mySubmit({ url: GetActionUrl('CheckIsNeedExam', 'AttendanceService'), data: {} })
      const next = (answer.ok && answer.data) || 0
      if (!(next in BUTTON)) return // a state that only later clients know
      state.value = next
      if (answer.ok) label.value = BUTTON[next][0]
    }
    async function loadDay() {
      const answer = await mySubmit({ url: GetActionUrl('getSignButton', 'AttendanceService'), data: {} })
      if (answer.ok && answer.data) day.value = answer.data
      return answer.ok
    }

    async function press() {
      isSigning.value = true
      await checking
      if (state.value === 2 || state.value === 5) await sign(state.value)
      else KivTips(state.value === 6 ? '您已经签退成功了！' : hindrance.value || ELSEWHERE)
      isSigning.value = false
    }
    /** The server's clock and the day's own boundaries decide who is late. */
    async function sign(kind: 2 | 5) {
      const errorInfo = QUERY_FAILED
      const now = await mySubmit({ url: GetActionUrl('getNowTime', 'AttendanceService'), data: {}, errorInfo })
      if (now.ok && now.data && (await loadDay())) await (kind === 2 ? come(now.data) : leave(now.data))
    }
    async function come(now: string) {
      const ComeBeginTime = onDayOf(now, day.value?.ComeBeginTime)
      if (day.value?.ComeTime) return loadState() // nobody comes twice a day
      if (isLate(now, ComeBeginTime)) return page.OpenWindowPage('Attendance/ExamComeSign_w', { ComeBeginTime })
      const url = GetActionUrl('ExamComeSign', 'AttendanceService')
      if (!isSigned(await mySubmit({ url, data: {}, type: 'SaveData' }))) return
      KivTips('成功签到')
      await loadDay()
    }
    async function leave(now: string) {
      const LeaveBeginTime = onDayOf(now, day.value?.LeaveBeginTime)
      if (isEarly(now, LeaveBeginTime)) return page.OpenWindowPage('Attendance/ExamLeaveSign_w', { LeaveBeginTime })
      const url = GetActionUrl('ExamLeaveSign', 'AttendanceService')
      const answer = await mySubmit({ url, data: {}, type: 'SaveData' })
      if (isSigned(answer)) {
        KivTips('成功签退')
        await loadDay()
      }
      if (answer.ok) await loadState()
    }

    return () => (
      <>
        <AttendanceHead>
          <button type="button" onClick={() => page.OpenWindowPage('Attendance/Attendance_calendar_w')}>
            签到统计
          </button>
        </AttendanceHead>
        <AttendanceMark name="上班" time={day.value?.ComeTime} none="09：00之前打卡为正常" />
        <AttendanceMark name="下班" time={day.value?.LeaveTime} none="18：00之后打卡为正常" />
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
