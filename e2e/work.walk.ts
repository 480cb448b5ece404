/*
 * Walks through working hours, attendance and meeting rooms as a user would, on phone pages that
 * are signed in to a practice server. The tests tap and read the page, and compare the requests it
 * sent with what was entered. Between taps they make the server refuse, lose or change an answer,
 * or shift the firm's clock, so the place of such a call among the taps decides which request it
 * meets.
 */
import type { Page } from 'playwright'
import { expect, onTestFinished, test } from 'vitest'
import { later } from '@/shell/later'
import { START, shiftClock } from './clock'
import { openWindow } from './inside'
import { allSent, alter, lawyer, partner, practice, replace, see, sent, signIn, tap } from './phone'

const CASE = '恒屿重工诉辽汀机床买卖合同纠纷'
const CONTENT = '核对“证据”，100%完成'
const ELSEWHERE = '您连接的WiFi不是考勤wifi'

/**
 * Gives source text, not an object, because it is evaluated inside the page. The given names are
 * laid over a status of 1.
 */
const answering = (wifi: object) => `{ getConnected: async () => (${JSON.stringify({ status: 1, ...wifi })}) }`
async function openForm(phone: Page) {
  await tap(phone, '新增')
  await tap(phone, '工时')
  await tap(phone, '业务工作')
}
/**
 * The reviewer's field is reached through the full form, so the short form has to be open when
 * this is called.
 */
async function chooseReviewer(phone: Page, name: string) {
  await tap(phone, '完整填写')
  await phone.getByLabel('工时审查人').tap()
  await tap(phone, name)
}

test('hours are logged once, changed in their review, and stand so in the list', async () => {
  const [works, reviews] = await Promise.all([signIn(lawyer), signIn(partner)])
  await openForm(works)
  await works.getByLabel('小时').fill('1')
  // More than 59 minutes are allowed: 1 hour and 75 minutes make 135 minutes, which the reviewer
  // later reads as 2小时15分.
  await works.getByLabel('分', { exact: true }).fill('75')
  await works.getByLabel('工作描述').fill(CONTENT)
  // The project is still missing, so this press must bring a complaint and leave the entries as
  // they are.
  await tap(works, '保存')
  await see(works, '请完善信息')
  await works.getByLabel('项目').tap()
  await works.getByText(CASE).tap()
  await tap(works, '请选择')
  await tap(works, '出庭')
  await chooseReviewer(works, '何嘉树')

  await practice('next', { action: 'WorkService/SaveWorkForm', as: 'refuse' })
  await tap(works, '保存')
  await see(works, '服务器拒绝了请求')
  // Two quick presses after a refusal must log the work once. A second log would show in the day's
  // total, since 90 and 135 minutes make 225, and in the count below.
  await works.getByRole('button', { name: '保存', exact: true }).dblclick()
  await see(works, '今日(3小时45分)') // 90 minutes were there already
  expect(await works.getByText(CONTENT).count()).toBe(1)

  await tap(reviews, '审批')
  await tap(reviews, '工时流程')
  await tap(reviews, CONTENT)
  await see(reviews, '2小时15分')
  await reviews.getByLabel('小时').fill('2')
  // Emptied minutes count as none, so 2 hours are sent as 120 minutes.
  await reviews.getByLabel('分', { exact: true }).fill('')
  await reviews.getByLabel('审核意见').fill('阅卷 <15分> 不计')
  // The approval is pressed without a network first. It must fail in such a way that the button
  // can be pressed again, which is why the next tap waits for an enabled one.
  await reviews.context().setOffline(true)
  await tap(reviews, '通过')
  await reviews.context().setOffline(false)
  await reviews.getByRole('button', { name: '通过' }).and(reviews.locator(':enabled')).tap()
  await see(reviews, '工时流程')
  expect(await sent('WorkService/SaveWorkApprove')).toMatchObject({ hidTaskState: '1', hidAppMinute: '120' })

  await works.goto('?open=work/work_list_w')
  const row = works.getByRole('article').filter({ hasText: CONTENT })
  // The list must show the reviewer's 2 hours and no longer the 135 minutes first entered.
  expect(await row.innerText()).toMatch(/\|2小时\|沈知遥\s*通过/)
  await tap(works, CONTENT)
  await see(works, '审批意见: 阅卷 <15分> 不计')
})

test('a lost answer takes no hours out of their review', async () => {
  await practice('switches', { switches: { CaseWorkApp: '2' } }) // they may have a reviewer, and need none
  const phone = await signIn(lawyer)
  const save = () => sent('WorkService/SaveWorkForm', () => tap(phone, '保存'))
  // `lost` runs just before the project is chosen, because that choice is what asks for the case;
  // a loss arranged earlier or later could meet another request.
  async function fillIn(lost: () => unknown) {
    await openWindow(phone, 'work/work_simple_add_w', { typeId: 0 })
    await phone.getByLabel('小时').fill('1')
    await phone.getByLabel('工作描述').fill(CONTENT)
    await tap(phone, '请选择')
    await tap(phone, '出庭')
    await lost()
    await phone.getByLabel('项目').tap()
    await sent('CaseService/GetCaseDetail', () => phone.getByText(CASE).last().tap())
  }
  const loseNext = () => practice('next', { action: 'CaseService/GetCaseDetail', as: 'fail' })
  await fillIn(loseNext)
  // The one request for the case failed, and still the log must not be saved without its reviewer.
  expect(await save()).toMatchObject({ txtTimeCheckPsn: '沈知遥' }) // who took the case on
  // The same loss with the full form open, where the reviewer has a field of its own.
  await fillIn(async () => {
    await tap(phone, '完整填写')
    await loseNext()
  })
  expect(await save()).toMatchObject({ txtTimeCheckPsn: '沈知遥' })

  // A reviewer chosen by hand must outlast the lost answer and not give way to the one of the
  // case.
  await fillIn(async () => {
    await chooseReviewer(phone, '何嘉树')
    await loseNext()
  })
  expect(await save()).toMatchObject({ txtTimeCheckPsn: '何嘉树' })

  // Here every request for the case is refused, not just the next one. The first press asks for a
  // reviewer and sends nothing to rely on; the second is let through with the field empty, as the
  // switch permits.
  await fillIn(() => replace('CaseService/GetCaseDetail', { IsSuccess: false }))
  await tap(phone, '保存')
  await see(phone, '没有取得工时审查人，请选择')
  await see(phone, '工时审查人：')
  expect(await save()).toMatchObject({ txtTimeCheckPsn: '' })
})

test('a task fills the light form, and its case names the reviewer', async () => {
  const phone = await signIn(lawyer)
  // Only the hours and the kind of work are entered here; case, people, date and description must
  // come from the task.
  await openWindow(phone, 'work/work_simple_add_f', { typeId: 0, taskId: 1 })
  await phone.getByLabel('小时').fill('1')
  await tap(phone, '请选择')
  await tap(phone, '出庭')
  expect(await sent('WorkService/SaveWorkForm', () => tap(phone, '保存'))).toMatchObject({
    txtCase: CASE,
    hid_txtWorkPsnID: expect.stringMatching(/^\d+,\d+$/),
    hid_txtTimeCheckPsn: expect.stringMatching(/^\d+$/),
    StartTime: '2026-06-10',
    txtWorkContent: '起草答辩状',
  })
})

test('who corrects a log changes neither its reviewer nor, with one time alone, its hours', async () => {
  const phone = await signIn(lawyer)
  const reviewer = { TimeCheckPsnID: 3, TimeCheckPsnName: '何嘉树' }
  // A log without start and end but with 60 minutes: its hours were typed in, so they can't be
  // worked out again from times.
  const stored = { Property: 1, WorkOrderPersonID: 0, ...reviewer, StartTime: null, StopTime: null, AddMinute: 60 }
  alter('WorkService/GetWorkInfo', (log) => ({ ...log, ...stored }))
  await openWindow(phone, 'work/work_add_w', { id: 1 })
  const hours = phone.getByLabel('小时')
  const chooseTime = async (end: 0 | 1, hour: string) => {
    // The field holds two buttons: 0 is the start and 1 the end.
    await phone.locator('[data-field=start] button').nth(end).tap()
    await phone.getByRole('button', { name: `${hour}时` }).tap()
    await phone.getByRole('button', { name: '00分' }).tap()
    await tap(phone, '确定')
  }
  const save = () => sent('WorkService/SaveWorkForm', () => tap(phone, '保存'))
  // Typing after a tap, unlike `fill`, shows whether the tap selects the old text. Were the 2
  // added to it, the hours would not come to 120 minutes.
  await hours.tap()
  await phone.keyboard.type('2') // in the place of 01
  await phone.getByLabel('交办人').first().tap()
  await tap(phone, '陈若谷')
  // A start without an end gives no length of time, so the typed 2 hours must stay.
  await chooseTime(0, '09')
  expect(await save()).toMatchObject({
    hidWorkMinute: '120',
    txtWorkOrderPersonID: '陈若谷',
    txtTimeCheckPsn: '何嘉树',
  })

  // Opened afresh, the log has its 60 minutes again, so the 02 read below can only stem from 10 to
  // 12 o'clock.
  await openWindow(phone, 'work/work_add_w', { id: 1 })
  await chooseTime(0, '10')
  await chooseTime(1, '12')
  // An end equal to the start is refused like an earlier one.
  await chooseTime(1, '10')
  await see(phone, '结束时间应该大于开始时间！')
  await tap(phone, '确定')
  expect(await hours.inputValue()).toBe('02')
  await tap(phone, '保存')
  await see(phone, '请填写自报时长')
})

/**
 * The clock is moved by a distance, not set to a moment: it goes on running from the time given.
 */
const setFirmClock = (time: string) => shiftClock(Date.parse(time) - Date.now())
const signButton = (phone: Page, name: string) => phone.getByRole('button', { name, exact: true })

// The clock stands still between the two signings as far as the test is concerned: the same hour
// is late for coming and early for leaving, so both ask for a reason.
test('whoever comes late or leaves early signs with a reason', async () => {
  const phone = await signIn(lawyer)
  await tap(phone, '工作台')
  await tap(phone, '打卡')
  await signButton(phone, '签到').tap()
  await tap(phone, '保存')
  await see(phone, '请填写迟到原因')
  await phone.getByLabel('迟到原因').fill('地铁“故障”')
  await tap(phone, '保存')
  expect(await sent('AttendanceService/ExamComeSign')).toMatchObject({ ComeLateReason: '地铁“故障”' })
  await signButton(phone, '签退').tap()
  await phone.getByLabel('早退原因').fill('外出开庭')
  await tap(phone, '保存')
  expect(await sent('AttendanceService/ExamLeaveSign')).toMatchObject({ LeaveEarlyReason: '外出开庭' })
  await tap(phone, '签到统计')
  await see(phone, '迟到')
})

test('on time, one press signs in and the next signs out', async () => {
  const phone = await signIn(lawyer)
  // Puts the clock back even when the test fails, or the tests after it would start at its last
  // hour.
  onTestFinished(() => setFirmClock(START))
  const none = '0001-01-01T00:00:00'
  // `day` is spread last, so a time the server did record wins and the year 1 fills in just where
  // the member is absent.
  alter('AttendanceService/getSignButton', (day) => ({ ComeTime: none, LeaveTime: none, ...day }))
  await tap(phone, '工作台')
  await tap(phone, '打卡')
  // Half a minute past nine still counts as on time, and so does leaving at six sharp: neither
  // press may ask for a reason.
  for (const [time, deed] of [
    ['09:00:30', '签到'],
    ['18:00:00', '签退'],
  ]) {
    setFirmClock(`2026-06-10T${time}+08:00`)
    await signButton(phone, deed).tap()
    await see(phone, `成功${deed}`)
    await see(phone, time.slice(0, 5))
  }
  await sent('AttendanceService/getSignButton', () => signButton(phone, '签退').tap()) // the time may have been lost
  await see(phone, '您已经签退成功了！')
})

test('a window that was left open overnight signs in for the new day', async () => {
  const phone = await signIn(lawyer)
  onTestFinished(() => setFirmClock(START))
  // Lays yesterday's signing over the answer until `endYesterday` is called, which is how the
  // window comes to show an old day.
  const endYesterday = alter('AttendanceService/getSignButton', (day) => ({
    ...day,
    ComeFlag: '1',
    ComeTime: '2026-06-09T08:52:00',
  }))
  await openWindow(phone, 'Attendance/Attendance_w')
  await see(phone, '08:52')
  endYesterday()
  replace('AttendanceService/getSignButton', { IsSuccess: true, Data: null }) // today has no record yet
  setFirmClock('2026-06-10T08:30:00+08:00')
  // The window has not been opened again, so the press itself must find out that 08:52 belongs to
  // yesterday.
  await signButton(phone, '签到').tap()
  await see(phone, '成功签到')
})

// Each row names what the phone's package does, the code that stands in for it, and the sentence
// shown. The third row matters together with the blank network added below: an empty name must not
// match an empty entry.
test.each([
  ['nothing', 'undefined', '浏览器读不到手机所连的WiFi，无法在此打卡。'],
  ['another access point', answering({ SSID: 'Chengyan-Office', BSSID: '3c:7c:3f:12:a0:99' }), ELSEWHERE],
  ['an empty network', answering({ SSID: '', BSSID: '' }), ELSEWHERE],
  ['an error', '{ getConnected: () => Promise.reject(new Error()) }', '连接失败'],
])('nobody signs in whose package tells %s', async (_, service, sentence) => {
  alter('AttendanceService/GetWIFIInfo', (networks) => [...networks, {}]) // one that nobody filled in
  const phone = await signIn(lawyer)
  // The page has to have its service before it is exchanged, or there would be nothing to keep in
  // `office` for the end of the test.
  await phone.waitForFunction(() => window.wifiService)
  await phone.evaluate(`office = window.wifiService, window.wifiService = ${service}`)
  await tap(phone, '工作台')
  await tap(phone, '打卡')
  await see(phone, sentence)
  await signButton(phone, '签到').tap()
  // An enabled button shows that the press has been dealt with. Checked any sooner, the absence of
  // a request would prove nothing.
  await signButton(phone, '签到').and(phone.locator(':enabled')).waitFor()
  expect(allSent('AttendanceService/getNowTime')).toEqual([])
  await phone.evaluate('window.wifiService = office') // the phone has joined the firm's network since
  // Without a reload, the next press must look at the network again and go on to ask for the time.
  await sent('AttendanceService/getNowTime', () => signButton(phone, '签到').tap())
})

test('a meeting room is booked for two hours at most, and by one at a time', async () => {
  const phone = await signIn(lawyer)
  // `shown` is the text the field bears at the moment: first its placeholder, and after a choice
  // the time itself, such as 17:00.
  const chooseTime = async (shown: string, hour: string) => {
    await tap(phone, shown)
    await phone.getByRole('button', { name: `${hour}时` }).tap()
    await phone.getByRole('button', { name: '00分' }).tap()
    await tap(phone, '确定')
  }
  const saveAndRead = async (alert: string) => {
    await tap(phone, '保存')
    await see(phone, alert)
    await tap(phone, '确定')
  }
  await tap(phone, '工作台')
  await tap(phone, '会议室')
  await see(phone, '云栖厅')
  await practice('next', { action: 'MeetingService/GetBookedBoardroomTime', as: 'fail' })
  await tap(phone, '12')
  await tap(phone, '没有加载成功，点此重试') // in the place of today's rooms
  await phone.getByText('预定会议室').first().tap()
  await phone.getByLabel('会议主题').fill('和解方案')
  await chooseTime('开始时段', '14')
  // From 14 to 17 is three hours and too long. Ending at 16 makes it two, which is allowed, and so
  // the check for other bookings is reached.
  await chooseTime('结束时段', '17')
  await saveAndRead('时间段不能超过两小时！')
  await chooseTime('17:00', '16')
  await saveAndRead('云栖厅已被预订，请重新选择会议室')
  await chooseTime('14:00', '12')
  await chooseTime('16:00', '14') // when the next meeting begins
  const endLoss = replace('MeetingService/SaveMeeting', {}) // the room is booked, and nobody hears of it
  await tap(phone, '保存')
  await see(phone, '提交失败，提交过程发生错误，请与管理员联系！')
  endLoss()
  // The booking from 12 to 14 exists on the server, unknown to the phone. Saving 13 to 14 must
  // therefore not fail on the user's own earlier attempt.
  await chooseTime('12:00', '13')
  await tap(phone, '保存')

  await tap(phone, '和解方案')
  await see(phone, '13:00~14:00')
  await phone.getByRole('button', { name: '修改' }).tap()
  const arrival = later<void>()
  // Holds the answer back until `arrival` is resolved, so that the form can be left while the
  // check is under way.
  alter('MeetingService/CheckBookedBoardroom', (count) => arrival.promise.then(() => count))
  await sent('MeetingService/CheckBookedBoardroom', () => tap(phone, '保存'))
  await phone.goBack()
  // The form must be gone before the answer arrives; otherwise the save would rightly go ahead.
  await phone.getByLabel('会议主题').waitFor({ state: 'detached' })
  arrival.resolve()
  await see(phone, '页面已关闭，内容没有提交')
  expect(allSent('MeetingService/SaveMeeting')).toHaveLength(2) // the lost one, and the one that took its place
  await phone.getByRole('button', { name: '删除' }).tap()
  await tap(phone, '确定')
  await expect.poll(() => phone.getByText('和解方案').count(), { timeout: 10_000 }).toBe(0)
  // After the deletion the list must still stand on the 12th, the day that was chosen, and not
  // jump back to today.
  await see(phone, '06月12日 星期五')
})
