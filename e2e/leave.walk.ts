/*
 * Walks leave requests through the client, from the asker's form to the approvers' decision. The
 * first test passes one request between three phones, so its steps build on each other: what one
 * phone saves is what the next opens. The second works on stored leaves with one phone and checks
 * what is sent rather than what is drawn. Both lean on the practice firm being reset before each
 * test.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { openWindow } from './inside'
import { alter, finance, lawyer, partner, practice, see, sent, signIn, tap } from './phone'

async function askForLeave(phone: Page, reason: string) {
  await tap(phone, '新增')
  await tap(phone, '请假')
  await tap(phone, '请选择')
  await tap(phone, '年假')
  await tap(phone, '年-月-日')
  await tap(phone, '确定')
  // Scoped to the named dialog, because `tap` takes the last visible 确定 on the whole phone.
  await phone.getByRole('dialog', { name: '选择时间' }).getByText('确定').tap()
  await phone.getByLabel('合计').fill('8')
  await phone.getByLabel('请假原因').fill(reason)
  await chooseApprover(phone, '何嘉树')
}
async function chooseApprover(phone: Page, name: string) {
  // Role names match by substring unless `exact` is set, so 请选择 would match here too.
  await phone.getByRole('button', { name: '选择', exact: true }).tap()
  await tap(phone, name)
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
}
/** The approver's list, where the request with this reason waits first. */
async function openRequest(phone: Page) {
  await tap(phone, '审批')
  await tap(phone, '请假流程')
  await tap(phone, '沈知遥')
  await see(phone, '庭前会议“改期”100%')
}

test('leave is asked for, handed over and passed, and each sees how it stands', async () => {
  const [asks, decides, passes] = await Promise.all([signIn(lawyer), signIn(partner), signIn(finance)])
  await askForLeave(asks, '庭前会议“改期”100%')
  // Holds for one save only, so it is set right before the tap that shall be refused; the form
  // must then keep what was typed.
  await practice('next', { action: 'LeaveService/SaveLeaveInfo', as: 'refuse' })
  await tap(asks, '保存')
  await see(asks, '服务器拒绝了请求')
  expect(await asks.getByLabel('请假原因').inputValue()).toBe('庭前会议“改期”100%')
  await asks.getByText('保存', { exact: true }).dblclick()
  await see(asks, '待何嘉树审批')

  await openRequest(decides)
  await tap(decides, '转交')
  await tap(decides, '保存')
  await see(decides, '请完善信息')
  await decides.getByLabel('选择', { exact: true }).tap()
  await tap(decides, '罗以宁')
  await decides.getByRole('button', { name: /^确定/ }).last().tap()
  await decides.context().setOffline(true)
  await tap(decides, '保存')
  await decides.context().setOffline(false)
  // Matches once the button is enabled again, so the retry can't hit it while the failed save
  // still blocks it.
  await decides.getByRole('button', { name: '保存' }).and(decides.locator(':enabled')).tap()
  await see(decides, '请假审核')

  await openRequest(passes)
  await tap(passes, '通过')
  await see(passes, '请假审核')

  await asks.goto('')
  await tap(asks, '工作台')
  await tap(asks, '请假流程')
  await see(asks, '罗以宁已通过')
  await asks.getByLabel('筛选').tap()
  await tap(asks, '全部') // a state stays chosen
  // `sent` counts the list requests made before the tap, so the one from opening the list can't
  // pass for the filtered one.
  expect(await sent('LeaveService/GetPageList', () => tap(asks, '确定'))).toMatchObject({ State: '0' })
})

test('what a stored leave lacks can be filled in, and a rejection takes the chosen approvers along', async () => {
  const phone = await signIn(partner)
  const lacking = { Hour: null, Reason: null, TaskAppPsnIDs: null, TaskAppPsnNames: null }
  // Must come before the window opens, and holds for every ShowLeaveInfo answer until the test
  // ends.
  alter('LeaveService/ShowLeaveInfo', (leave) => ({ ...leave, ...lacking, NowStepFlag: 1, NowStepAppPsnIDs: '3' }))
  await openWindow(phone, 'leave/leave_add_w', { id: 1 })
  // Scroll events don't bubble, so each element gets its own listener, and the windows must be
  // open by now. The logged error fails the test in the `afterEach` of phone.ts.
  await phone.evaluate(() => {
    for (const one of document.querySelectorAll('.sh-stage, .sh-window'))
      one.addEventListener('scroll', () => console.error('The whole phone has jumped'))
  })
  await phone.getByLabel('请假类型').tap()
  await tap(phone, '年假')
  // A stored null has to show as an empty field, not as the word.
  expect(await phone.getByLabel('合计').inputValue()).toBe('')
  await phone.getByLabel('合计').fill('3')
  await phone.getByLabel('请假原因').fill('补填')
  await chooseApprover(phone, '罗以宁')
  const saved = await sent('LeaveService/SaveLeaveInfo', () => tap(phone, '保存'))
  expect(saved).toMatchObject({ LeaveID: '1', hour: '3', reason: '补填', chkPsnIDs: '4' })

  await openWindow(phone, 'leave/leave_approve_info_w', { id: 2 })
  await chooseApprover(phone, '罗以宁')
  // 罗以宁 is sent as '4', just as in the save above, though the request is turned down.
  const rejected = await sent('LeaveService/LeaveApprove', () => tap(phone, '否决'))
  expect(rejected).toMatchObject({ approveState: 1, chkPsnIDs: '4', chkPsnNames: '罗以宁' })
})
