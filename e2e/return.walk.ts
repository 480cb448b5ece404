/*
 * Checks what a page shows when one comes back to it, be it by the back button, by another tab or
 * after hours with the app in the background. A typical test opens a page, changes what the server
 * will answer through alter, replace or practice, returns by goBack, switchTo or leaveFor, and
 * compares. The change must be in place before the return, because the return is what makes the
 * page ask again. Hours pass at once, as leaveFor moves the browser's clock while the app is
 * hidden.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { shiftClock } from './clock'
import type { Action } from './firm'
import { openWindow } from './inside'
import {
  alter,
  enter,
  finance,
  front,
  lawyer,
  partner,
  practice,
  replace,
  see,
  sent,
  signIn,
  takePhone,
  tap,
  tapOn,
  turnApp,
} from './phone'

/**
 * Waits for the count instead of reading it, since the answer that brings it may come after the
 * page. With 收件箱 and 3 the button has to be called “收件箱 (3)”.
 */
const until = (phone: Page, entry: string, count: number) =>
  front(phone)
    .getByRole('button', { name: `${entry} (${count})` })
    .waitFor()
const switchTo = (phone: Page, tab: string) => front(phone).locator('.ft-tabs').getByText(tab).tap()
const dotOn = (phone: Page, tab: string) => front(phone).locator('.ft-tabs .dot', { hasText: tab })
async function deleteFirst(phone: Page) {
  await tapOn(front(phone).getByRole('button', { name: '删除' }).first())
  await tap(phone, '确定')
}

/** Leaves the app, and comes back after so many hours. No plans wait then: their question might cover the page. */
async function leaveFor(phone: Page, hours: number) {
  replace('CaseOpenService/GetWorkPlanList', { IsSuccess: true, Data: [] })
  await turnApp(phone, 'hidden')
  // The clock moves between hidden and visible, so the app learns of the lost time only on its
  // return. 24 hours are 86,400,000 milliseconds; 0 hours just hide the app and show it again.
  await phone.evaluate(shiftClock, hours * 3_600_000)
  await turnApp(phone, 'visible')
}

test('what was read, deleted or decided no longer counts where one comes back to', async () => {
  const phone = await signIn(partner)
  // The count goes from 3 to 2 by reading and from 2 to 1 by deleting, so the row deleted must be
  // one still unread. The entry on the first page has to arrive at the same 1.
  await until(phone, '收件箱', 3)
  await tap(phone, '收件箱')
  await see(phone, '(3)')
  await phone.locator('.ls-list > *').first().tap()
  await see(phone, '发送人：')
  await phone.goBack()
  await see(phone, '(2)')
  await deleteFirst(phone)
  await see(phone, '(1)')
  await phone.goBack()
  await until(phone, '收件箱', 1)

  // alter returns a function that takes the alteration back. This one keeps a single request
  // waiting, which puts the dot on the tab.
  const waits = alter('AuditService/GetAuditCount', () => ({ ChapterCount: 1 }))
  await switchTo(phone, '审批')
  await dotOn(phone, '审批').waitFor()
  await tap(phone, '用章流程')
  await tap(phone, '待我审批')
  await phone.locator('.ls-list > *').first().tap()
  await see(phone, '否决')
  // Lifted before the next alteration of the same action is set. From then on the answer names no
  // count at all, which has to read as 0 and remove the dot.
  waits()
  alter('AuditService/GetAuditCount', () => ({}))
  await tap(phone, '否决')
  await dotOn(phone, '审批').waitFor({ state: 'detached' })
  await switchTo(phone, '审批')
  await until(phone, '用章流程', 0)
})

test('lists, sheets and the calendar show what was saved elsewhere, and stay as they were left', async () => {
  const phone = await signIn(lawyer)
  await switchTo(phone, '工作台')
  await tap(phone, '客户')
  await tap(phone, '江苏恒屿重工有限公司')
  await phone.getByLabel('修改').last().tap()
  await phone.getByLabel('客户名称').fill('江苏恒屿船舶有限公司')
  await tap(phone, '保存')
  await see(phone, '保存成功！')
  await phone.goBack()
  await see(phone, '江苏恒屿船舶有限公司')

  await switchTo(phone, '审批')
  await tap(phone, '请款流程')
  await phone
    .getByText(/金额：12860元/)
    .first()
    .tap()
  await phone.getByLabel('修改').last().tap()
  await phone.getByLabel('金额').fill('99')
  await tap(phone, '保存')
  // Saving leads to the list, with the sheet still open behind it. Going back before the list is
  // there would leave from the wrong page.
  await front(phone)
    .getByText(/^请款列表/) // with or without its count
    .waitFor()
  // Set while the sheet is covered: it can show this file only if it asks again when it is
  // uncovered, and doesn't just take over the new amount.
  alter('AttachFilesService/GetFileList', () => [{ FileID: 77, FileName: '账单.txt', FileUrl: '' }])
  await phone.goBack()
  await see(phone, '99元')
  await see(phone, '账单.txt')
  await phone.goBack()
  await front(phone)
    .getByText(/金额：99元/)
    .waitFor()

  await switchTo(phone, '日程')
  const items = front(phone).locator('.sc-line')
  await items.first().waitFor()
  const count = await items.count()
  await phone.getByLabel('日程列表').tap()
  await see(phone, '未到期')
  await deleteFirst(phone)
  await phone.goBack()
  // The list and the calendar are two windows on the same plans. The calendar has to fetch its day
  // again after the return, hence the poll for one line fewer.
  await expect.poll(() => items.count()).toBe(count - 1)
})

test('on another day what is open speaks of that day, and only what nobody has touched begins anew', async () => {
  const phone = await signIn(lawyer)
  await switchTo(phone, '日程')
  await see(phone, '06月10日 星期三')
  await leaveFor(phone, 24)
  await see(phone, '06月11日 星期四')

  await tap(phone, '新增')
  await tap(phone, '工时')
  await tap(phone, '业务工作')
  await see(phone, '2026-06-11')
  // Nothing has been typed yet, so the date of the form follows the clock from the 11th to the
  // 12th. The text filled in next makes the form a touched one.
  await leaveFor(phone, 24)
  await see(phone, '2026-06-12')
  await phone.getByLabel('工作描述').fill('写到半夜')
  // It is the 13th now, and the form must still say the 12th. The request proves that the app did
  // notice the new day; without it, an unchanged date could also mean that nothing had happened.
  const asked = await sent('WorkService/GetWorkTimeRange', () => leaveFor(phone, 24))
  expect(asked).toBeDefined()
  await see(phone, '2026-06-12')
  expect(await phone.getByLabel('工作描述').inputValue()).toBe('写到半夜')
})

test('hours that were changed overnight are passed as they are now, and nobody decides what has been decided', async () => {
  const phone = await signIn(partner)
  await switchTo(phone, '审批')
  await tap(phone, '工时流程')
  await tap(phone, '起草代理词')
  const hour = phone.getByLabel('小时')
  await expect.poll(() => hour.inputValue()).toBe('01')
  await phone.getByLabel('审核意见').fill('同意')
  // 390 minutes are 6 hours and 30 minutes, so the hour goes from 01 to 06, while the opinion
  // already typed has to stay.
  alter('WorkService/GetWorkInfo', (log) => ({ ...log, AddMinute: 390 }))
  await leaveFor(phone, 24)
  await expect.poll(() => hour.inputValue()).toBe('06')
  expect(await phone.getByLabel('审核意见').inputValue()).toBe('同意')

  alter('WorkService/GetWorkInfo', (log) => ({ ...log, TaskState: 2 }))
  await leaveFor(phone, 24)
  await hour.waitFor({ state: 'detached' })
})

// Each row gives the words for the title, who signs in, how the page is opened, the action it asks
// again on return, and the place in that answer where a change is made. A new row needs a place
// whose value stays valid JSON with a 9 in front of it.
test.each<[string, string, (phone: Page) => Promise<unknown>, Action, RegExp]>([
  [
    'an invoice',
    finance,
    (phone) => openWindow(phone, 'invoice/invoice_audit_w', { id: 1 }),
    'InvoiceService/GetDetail',
    /(?<="NowStepID":)/,
  ],
  [
    'a general request',
    '13910010054',
    (phone) => openWindow(phone, 'public_add/pub_approve_info_w', { id: 1 }),
    'PublicAddService/ShowPubInfo',
    /(?<="DataField1":")/,
  ],
  [
    'a distribution, as a partner,',
    partner,
    (phone) => openWindow(phone, 'CaseDistribute/case_distribute_audit_w', { id: 1, audit: 1 }),
    'CaseDistributeService/getCaseDistributeDetailDate',
    /(?<="PersonMoney":)/,
  ],
  [
    'a distribution, for finance,',
    finance,
    (phone) => openWindow(phone, 'CaseDistribute/case_distribute_financialAudit_w', { id: 3, audit: 1 }),
    'CaseDistributeService/getCaseDistributeDetailDate',
    /(?<="PersonMoney":)/,
  ],
])('who confirms %s is told that it has changed, and only then', async (_, who, open, action, changed) => {
  const phone = await signIn(who)
  const warning = phone.getByText('该申请已被审批或修改，请核对后再审批')
  await open(phone)
  // This return meets the same answer as before and serves as the comparison; only the next one
  // meets a changed one.
  await sent(action, () => leaveFor(phone, 24))
  // The pattern is a lookbehind and matches no characters, so the 9 is put in front of the value
  // instead of replacing it: 12 becomes 912. It relies on JSON.stringify writing no space after
  // the colon. Where the value is a string, the pattern includes its opening quotation mark, so
  // that the 9 lands inside.
  alter(action, (request) => JSON.parse(JSON.stringify(request).replace(changed, '9')))
  await sent(action, () => leaveFor(phone, 24))
  await warning.waitFor()
  await tap(phone, '确定')
  await warning.waitFor({ state: 'detached' }) // the first return said nothing
})

test('a list that asks again by itself says nothing when that fails, tries once more, and holds up nobody', async () => {
  const phone = await signIn(partner)
  await tap(phone, '收件箱')
  const first = front(phone).locator('.ls-list > *').first()
  await first.tap()
  await see(phone, '发送人：')
  await practice('next', { action: 'MessageService/GetMessagePageList', as: 'fail' })
  await sent('MessageService/GetMessagePageList', () => phone.goBack())
  // Coming back after no time at all is enough for the list to be asked for again after the
  // failure.
  await sent('MessageService/GetMessagePageList', () => leaveFor(phone, 0))
  await see(phone, '(2)')
  expect(await phone.locator('.sh-ask').count()).toBe(0)

  await first.tap()
  await see(phone, '发送人：')
  let answer = () => {}
  // The promise runs its function at once, so answer is already the real resolver when alter is
  // called. Until answer is called, the altered reply stays open.
  const hangs = new Promise<void>((done) => (answer = done))
  const stop = alter('MessageService/GetMessagePageList', (rows) => hangs.then(() => rows))
  await sent('MessageService/GetMessagePageList', () => phone.goBack())
  // The request under way goes on hanging, but later ones for the same action are answered
  // normally. Thus the tap on 已读 must change the first row although the older reply is still out.
  stop()
  const unread = await first.innerText()
  await tap(phone, '已读')
  await expect.poll(() => first.innerText()).not.toBe(unread)
  // Lets the held reply go, so that no request is left hanging when the test ends.
  answer()
})

test('what is asked again in vain takes neither a warning nor half an opinion from an approver', async () => {
  const phone = await signIn(partner)
  alter('ChapterService/GetComeChapterInfo', (use) => ({ ...use, OppositeName: '恒屿重工' }))
  await switchTo(phone, '审批')
  await tap(phone, '用章流程')
  await tap(phone, '待我审批')
  await front(phone).locator('.ls-list > *').first().tap()
  await see(phone, '(有冲突)')
  await phone
    .getByText(/^关联案件展开/)
    .first()
    .tap()
  await phone.getByPlaceholder('请输入审核意见').fill('同意，但')
  await practice('next', { action: 'ChapterService/CheckRec', as: 'fail' })
  await practice('next', { action: 'ChapterService/GetApproveList', as: 'fail' })
  // The first return runs into the two failures prepared above, the second asks again. Waiting for
  // each request makes sure that the checks below don't look at the page before it has asked.
  for (const hours of [24, 0]) await sent('ChapterService/GetApproveList', () => leaveFor(phone, hours))
  await see(phone, '(有冲突)')
  await phone.getByText(/^关联案件收起/).waitFor()
  expect(await phone.getByPlaceholder('请输入审核意见').inputValue()).toBe('同意，但')

  // Now the request itself differs from the one on the screen, and its history fails to load once
  // more. In that state the page may offer a retry, but no button to decide.
  alter('ChapterService/GetComeChapterInfo', (use) => ({ ...use, NowStepID: 99 }))
  await practice('next', { action: 'ChapterService/GetApproveList', as: 'fail' })
  await leaveFor(phone, 24)
  await see(phone, '审批记录没有加载成功，点此重试') // nobody decides what has changed without its history
  expect(await phone.getByText('否决', { exact: true }).count()).toBe(0)
})

test.each([
  ['somebody else has decided', { as: 'refuse', reason: '该申请已被审批' }, '该申请已被审批'],
  ['one has decided oneself, though the answer was lost', { as: 'fail' }, /^提交失败/],
])('what %s no longer waits below the request', async (_, answer, said) => {
  const phone = await signIn(partner)
  await switchTo(phone, '审批')
  await tap(phone, '请款流程')
  await tap(phone, '待我审批')
  await front(phone).locator('.ls-list > *').first().tap()
  // The two rows differ only in this answer: one is refused with a reason, the other is lost.
  // Either way the approver can't know from the list on the screen whether the request still
  // waits.
  await practice('next', { action: 'ApplyMoneyService/ApplyMoneyApprove', ...answer })
  await tap(phone, '否决')
  await phone.getByText(said).waitFor()
  // From here on the server has nothing waiting. The old row would still be there if going back
  // merely uncovered the list without asking for it again.
  replace('ApplyMoneyService/GetPageList', { IsSuccess: true, Data: [] })
  await phone.goBack()
  await see(phone, '暂无数据')
})

test('links that were followed in an outside page cost no press of the back button later', async () => {
  const phone = await signIn(lawyer)
  // The outside page is made up here, so the test needs no network. Following its link adds an
  // entry to the history that the browser keeps for page and frame together.
  await phone.route('**/site*', (site) => site.fulfill({ contentType: 'text/html', body: '<a href="?on">on</a>' }))
  await openWindow(phone, 'public/business_view_w', { url: `${phone.url()}site`, name: '外部网站' })
  await phone.frameLocator('iframe').getByText('on').tap()
  // The link must have been followed before the window is closed; otherwise there would be no
  // additional entry to get rid of.
  await expect.poll(() => phone.frames().at(-1)!.url()).toMatch(/on$/)
  await front(phone).getByLabel('返回').tap()
  await tap(phone, '收件箱')
  const home = front(phone).getByText('发信箱')
  await home.waitFor({ state: 'hidden' })
  // One step back has to lead from the inbox to the first page. An entry left by the frame would
  // use up that step and leave the inbox open.
  await phone.goBack()
  await home.waitFor()
})

test('a window whose code the browser no longer asks for opens after a new start', async () => {
  const phone = await takePhone('firm/outside/x') // not the client yet: its code must be out of reach first
  const code = '**/assets/windows-*'
  await phone.route(code, (route) => route.abort())
  await phone.goto('?open=login')
  await enter(phone)
  await tap(phone, '收件箱')
  // A browser may remember that a module failed to load for as long as the page lives, so trying
  // again in place can fail without any request. That is why the page then offers a new start.
  await tap(phone, '页面没有打开，请检查网络后点此重试')
  await see(phone, '重新启动')
  // The code has to be within reach before the restart, or the new start would fail like the
  // first.
  await phone.unroute(code)
  await tap(phone, '重新启动')
  await see(phone, '发信箱')
  await tap(phone, '收件箱')
  await see(phone, '未读')
})

test('what a lost answer hides is there once the network is back', async () => {
  const phone = await signIn(partner)
  await practice('switches', { switches: { TesmarFlag: '1' } })
  await phone.route('**/*.svc/*', (route) => route.abort()) // the workbench's code may still be on its way
  await switchTo(phone, '工作台')
  await see(phone, '请假流程')
  await phone.unrouteAll()
  // Leaving the workbench and coming back is what makes it ask again. The two entries that were
  // missing for want of an answer must then appear without a reload.
  await switchTo(phone, '消息')
  await switchTo(phone, '工作台')
  await see(phone, '通用申请')
  await see(phone, '分配流程')

  await practice('next', { action: 'AccountService/GetSysSwitchs', as: 'fail' })
  await openWindow(phone, 'work/work_simple_add_w', { typeId: 2 })
  await tap(phone, '页面没有打开，请检查网络后点此重试')
  await see(phone, '工时审查人：') // only the switches tell whether one must be named
  await phone.goBack()

  await practice('next', { action: 'AuditService/GetAuditCount', as: 'fail' })
  await switchTo(phone, '审批')
  // A count that couldn't be fetched reads as 0. It is corrected to 2 when the tab is opened the
  // next time.
  await until(phone, '请款流程', 0)
  await switchTo(phone, '工作台')
  await switchTo(phone, '审批')
  await until(phone, '请款流程', 2)
})
