/*
 * Uses the app at a desk, first with the mouse from the guide through sign-in to a list, then with
 * the keyboard in lists and a filter panel, and last with the picture viewer of a chat. Each part
 * starts from the page that the one before has left open or opens its own.
 */
import { expect, test } from 'vitest'
import { openWindow } from './inside'
import { lawyer, practice, see, sent, takePhone } from './phone'

/**
 * Without touch Playwright's tap() can't be used, so this test clicks instead.
 */
const DESK = { viewport: { width: 1280, height: 800 }, hasTouch: false, isMobile: false }

test('the first minute at a desk needs only a mouse, and a list can be worked by keys', async () => {
  const desk = await takePhone('', DESK)
  const click = (text: string) => desk.getByText(text, { exact: true }).filter({ visible: true }).last().click()
  const mobile = desk.getByPlaceholder('请输入手机号')
  await expect
    .poll(
      async () => {
        await desk.mouse.click(640, 300) // each picture of the guide leads to the next
        return mobile.isVisible()
      },
      { interval: 500, timeout: 30_000 },
    )
    .toBe(true)
  await mobile.fill(lawyer)
  await desk.getByPlaceholder('请输入密码').fill('practice1')
  await desk.getByRole('button', { name: /登\s录/ }).click()
  await see(desk, '收件箱')

  await click('工作台')
  await practice('next', { action: 'LeaveService/GetPageList', as: 'refuse' })
  await click('请假流程')
  // The refused list is reloaded by pulling it down with the mouse. The pointer has to be over the
  // text before the button goes down, and the steps give the page several moves to follow.
  await desk.getByText('数据错误，请下拉刷新重试！').hover()
  await desk.mouse.down()
  await desk.mouse.move(640, 700, { steps: 5 })
  await desk.mouse.up()

  await desk.getByRole('article').first().click({ button: 'right' })
  const asked = await sent('LeaveService/ShowLeaveInfo', () =>
    desk.getByRole('button', { name: '修改' }).first().click(),
  )
  expect(asked.id).toBeGreaterThan(0)

  await desk.goBack()
  await desk.getByText('保存', { exact: true }).waitFor({ state: 'detached' })
  const row = desk.locator('.tl-row').first()
  // Pressing a key on the row focuses it first, so Tab leads to the first button inside it. Enter
  // on the row itself opens the record.
  await row.press('Tab')
  expect(await desk.locator(':focus').innerText()).toBe('修改')
  await row.press('Enter')
  await see(desk, '请假信息')
  await openWindow(desk, 'case/case_list_w') // its rows have nothing behind them
  await desk.getByLabel('筛选').press('Enter')
  await desk.locator('.sh-over.shown').waitFor()
  await desk.keyboard.press('Tab')
  // The focus must land inside the panel, not in the list behind it.
  expect(await desk.locator('.sh-panel :focus').count()).toBe(1)
  await desk.keyboard.press('Escape')
  // A locator is looked up anew each time, so row now means the first row of the case list.
  await row.press('Enter')
  await see(desk, '项目信息')

  await openWindow(desk, 'message/msg_chat_w', { conversationType: 'GROUP', targetId: '1001_2' })
  const [picture, viewer] = [desk.getByAltText('图片'), desk.locator('.van-image-preview')]
  await picture.click()
  await viewer.waitFor()
  await desk.waitForFunction(() => !document.querySelector('.sh-guard')) // a second click at once would do nothing
  await viewer.click()
  await viewer.waitFor({ state: 'hidden' })
  await picture.click() // the chat is still there
  await viewer.waitFor()
})
