/*
 * Walks through signing in and out, a new password, the settings, links into the app and the way
 * back. Many tests change the person on one phone, or open a second tab that shares its storage,
 * and then look for anything left of the person before. Answers are delayed, replaced or failed
 * just before the step that needs them, so the order of those lines is part of each test. The
 * screen shows what a person sees, and the recorded requests show in whose name and for which firm
 * something was sent.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { later } from '@/shell/later'
import { meddle } from './firm'
import {
  allSent,
  alter,
  enter,
  lawyer,
  partner,
  practice,
  replace,
  see,
  sent,
  signIn,
  takePhone,
  tap,
  turnApp,
} from './phone'

/**
 * Needs a window in which 工作台 can be tapped. Callers flip a switch right afterwards, so it returns
 * only once one is enabled.
 */
async function openSettings(phone: Page) {
  await tap(phone, '工作台')
  await tap(phone, '我的设置')
  await tap(phone, '系统设置')
  await phone.getByLabel('安全退出').and(phone.locator(':enabled')).waitFor() // the stored settings are there
}
/**
 * Reading the value waits for the field, so this also proves that the login form has come up.
 */
const mobile = (phone: Page) => phone.getByPlaceholder('请输入手机号').inputValue()
/**
 * Signing in with this number opens 苇渡律师事务所, while the usual one opens 澄砚律师事务所, so the firm's name
 * tells who is in.
 */
const atOtherFirm = '13800000005'

/** A second tab of the same browser. */
async function openTab(phone: Page, path = '') {
  // A page of the same context shares stored data and sign-in with the phone, and a path is
  // resolved against the same base address.
  const tab = await phone.context().newPage()
  await tab.goto(path)
  return tab
}

test('a lawyer comes in past the guide, with the right number and password only', async () => {
  // The worker has to be allowed here, since the wait for navigator.serviceWorker.ready below
  // would otherwise never end.
  const phone = await takePhone('', { serviceWorkers: 'allow' })
  await phone.getByText('项目和日程，随身带着').click()
  await phone.getByRole('button', { name: '申请和审批，随手办完' }).and(phone.locator('[aria-current=true]')).waitFor()
  await phone.getByRole('button').last().tap() // the dot of the last picture
  await enter(phone, '13999999999')
  await see(phone, '手机号未授权!')
  await enter(phone, '13800000001', 'practice2')
  await see(phone, '手机号或密码错误')
  await phone.context().setOffline(true)
  await enter(phone)
  await see(phone, '请求失败')
  await phone.context().setOffline(false)
  await enter(phone)
  await see(phone, '澄砚律师事务所')
  await see(phone, '(3)') // letters in 收件箱
  await phone.reload()
  await see(phone, '收件箱') // still signed in

  await phone.evaluate(() => navigator.serviceWorker.ready)
  await phone.goto('firm/outside/法律数据库') // what shares the client's host stays itself
  await see(phone, '外部网站的页面')
})

test('a forgotten password is set anew, with the right code and for its number only', async () => {
  const phone = await takePhone('?open=login')
  // The login form stays below with a number field of the same hint, so the last match is the one
  // in the upper window.
  const fill = (hint: string, text: string) => phone.getByPlaceholder(hint).last().fill(text)
  const next = (action: string, as: string) => practice('next', { action: `AccountService/${action}`, as })
  await fill('请输入手机号', '13800000001')
  await tap(phone, '忘记密码？')
  await tap(phone, '获取验证码')
  await phone.getByText('秒后获取').waitFor()
  await fill('请输入验证码', '123456')
  await next('CheckValiCode', 'nothing')
  await tap(phone, '验证')
  await see(phone, '验证码输入错误，请重新输入')
  // The second of delay leaves time to change the number while the check is under way. The new
  // password must still go to the number that was checked.
  await practice('next', { action: 'AccountService/CheckValiCode', as: 'yes', wait: 1000 })
  await tap(phone, '验证')
  await fill('请输入手机号', partner) // while the check is under way
  await fill('请输入新密码', 'practice2')
  await fill('请再次输入密码', 'practice2')
  // After this failure the window has to keep both passwords, since only the button is tapped
  // again.
  await next('UpdatePwd', 'no')
  await tap(phone, '确 认')
  await see(phone, '修改密码失败')
  await next('UpdatePwd', 'yes')
  await tap(phone, '确 认')
  await phone.getByPlaceholder('请再次输入密码').waitFor({ state: 'detached' })
  // Asked without an action, sent gives a request that has already gone out. It must name the
  // lawyer's number, though the partner's was typed during the check.
  expect(await sent('AccountService/UpdatePwd')).toMatchObject({ mobile: lawyer, CorpID: '1001' })
  expect(await mobile(phone)).toBe('13800000001')
})

test("a number whose password was set anew is not offered with the last person's", async () => {
  const phone = await signIn()
  const fill = (hint: string, text: string) => phone.getByPlaceholder(hint).last().fill(text)
  await openSettings(phone)
  await tap(phone, '退出系统')
  // The remembered password may come into the form after the form itself, hence the polling.
  await expect.poll(() => phone.getByPlaceholder('请输入密码').inputValue(), { timeout: 20_000 }).toBe('practice1')
  // Both steps are answered with success, so the walk gets through although no code was ever asked
  // for.
  for (const action of ['CheckValiCode', 'UpdatePwd'] as const)
    replace(`AccountService/${action}`, { IsSuccess: true, Data: 'True' })
  await fill('请输入手机号', atOtherFirm)
  await tap(phone, '忘记密码？')
  await fill('请输入验证码', '123456')
  await tap(phone, '验证')
  await fill('请输入新密码', 'practice2')
  await fill('请再次输入密码', 'practice2')
  await tap(phone, '确 认')
  await phone.getByPlaceholder('请再次输入密码').waitFor({ state: 'detached' })
  await phone.getByRole('button', { name: /登\s录/ }).tap()
  // The alert proves that the last person's practice1 was not kept beside the new number.
  await phone.getByRole('alertdialog').getByText('请输入密码').waitFor()
  expect(await mobile(phone)).toBe(atOtherFirm)
})

test('新增 offers what the firm has switched on and the person may do', async () => {
  const phone = await signIn()
  const offered = async () => {
    await tap(phone, '新增')
    // allInnerTexts does not wait, so 立项 has to be visible before the entries are read.
    await see(phone, '立项')
    const entries = await phone.getByText(/^(请假|通用|分配)$/).allInnerTexts()
    await phone.goBack()
    return entries
  }
  expect(await offered()).toEqual(['请假', '分配'])
  await practice('switches', { switches: { TesmarFlag: '1' } })
  await practice('rights', { mobile: '13800000001', codes: [] })
  // Only one answer fails. The first look after it finds neither 请假 nor 通用, because the switch is
  // unknown, and 分配 is gone with the rights. The second look reads TesmarFlag as 1 and finds 通用.
  await practice('next', { action: 'AccountService/GetSysSwitchs', as: 'fail' })
  expect(await offered()).toEqual([]) // one of the two would find no approver
  expect(await offered()).toEqual(['通用'])
})

test('the next person finds nothing of the last one, who may even leave no number', async () => {
  const phone = await signIn()
  await openSettings(phone)
  await tap(phone, '退出系统')
  // A plain 退出系统 leaves the number in the form. With 安全退出 switched on, the same check further down
  // expects an empty field.
  expect(await mobile(phone)).toBe('13800000001')
  await enter(phone)

  await openSettings(phone)
  await tap(phone, '安全退出')
  await see(phone, '设置成功！')
  await phone.goBack()
  await see(phone, '修改密码')
  await phone.goBack()
  await tap(phone, '消息') // the workbench stays open below
  const MessageContent = '<a href="/UploadFiles/1.html">判决书</a>'
  alter('MessageService/GetMessageInfo', (mail) => ({ ...mail, MessageContent }))
  await tap(phone, '收件箱')
  await phone.locator('.ls-list > *').first().tap()
  // The wait for the popup starts together with the tap, or the new tab could open before anyone
  // listens.
  await Promise.all([phone.waitForEvent('popup'), tap(phone, '判决书')])
  await turnApp(phone, 'hidden') // by the link's tab
  await turnApp(phone, 'visible')
  // A sign-out set off by the hidden page would have happened by then, so 回复 shows that following
  // a link does not count as leaving.
  await phone.waitForTimeout(2000)
  await see(phone, '回复')
  // A download of the first person is planted here. The next person's storage must not contain its
  // name.
  await phone.evaluate(() => localStorage.setItem('Downloads', '{"/1":{"name":"起诉状.pdf","path":"1.pdf"}}'))
  await turnApp(phone, 'hidden')
  expect(await mobile(phone)).toBe('')
  expect(await phone.getByText('我的成就').count()).toBe(0)
  await enter(phone, atOtherFirm)
  await see(phone, '苇渡律师事务所')
  await tap(phone, '工作台')
  await see(phone, '温若棠')
  expect(await phone.evaluate(() => JSON.stringify(localStorage))).not.toContain('起诉状')

  await phone.reload() // ended without a pause, as below a chooser
  expect(await mobile(phone)).toBe('')
})

test('a number without its password opens no firm', async () => {
  const phone = await signIn()
  const tab = await openTab(phone, 'html/login')
  await enter(tab, atOtherFirm, 'guessed')
  await see(tab, '手机号或密码错误')
  await phone.reload()
  await see(phone, '澄砚律师事务所')
  await see(phone, '(3)')
  // The failed attempt in the other tab must not have moved this one to the other firm, so no
  // request may carry that firm's number.
  expect(allSent('MessageService/GetMessageStatCount').map(({ CorpID }) => CorpID)).not.toContain('1002')
})

test('every tab follows, so no open form is sent in the next name', async () => {
  const phone = await signIn()
  const tab = await openTab(phone, '?open=leave/leave_add_w')
  await tab.getByRole('textbox').last().fill('回乡探亲')
  await openSettings(phone)
  await tap(phone, '安全退出')
  await see(phone, '设置成功！')
  await tap(phone, '退出系统')
  // The first tab signed out, and this one has to show the login form by itself, with the
  // half-written request for leave gone.
  expect(await mobile(tab)).toBe('')
  expect(await tab.getByText('保存').count()).toBe(0)
  await enter(phone, atOtherFirm)
  await see(tab, '苇渡律师事务所')
  await tap(phone, '工作台')
  await see(phone, '温若棠') // the other tab's new start has not ended this sign-in
})

test('what waits behind a slow save is not sent once another person has come', async () => {
  const phone = await signIn()
  await openSettings(phone)
  const slow = later<void>()
  // Holds back the answer to a saved setting until slow is resolved, and lets all others through
  // at once.
  meddle(async (answer, action) => {
    if (action === 'PersonService/UpdateSettings') await slow.promise
    return answer
  })
  await sent('PersonService/UpdateSettings', () => tap(phone, '声音提醒'))
  // This second change has to wait behind the first, whose answer is still held. By the time it
  // could go, another person is signed in.
  await tap(phone, '安全退出')
  await tap(phone, '退出系统')
  await enter(phone, atOtherFirm)
  await see(phone, '苇渡律师事务所')
  // Listening starts before the answer is let go, so that its end cannot be missed.
  const answered = phone.waitForEvent('requestfinished', (request) => request.url().includes('UpdateSettings'))
  slow.resolve()
  await answered
  await openSettings(phone)
  // One entry means that the waiting change was dropped. Sent late, it would add a second one.
  expect(allSent('PersonService/UpdateSettings').map(({ CorpID }) => CorpID)).toEqual(['1001'])
})

test('a link opens a window, once, and brings no site and no text of its own', async () => {
  const phone = await signIn()
  const follow = async (query: string) => {
    // The address must work in a fresh tab with no other start window of this phone left open.
    // From the second round on, the page is closed already and this does nothing.
    await phone.close()
    return openTab(phone, `?open=${query}`)
  }
  // The login form, a frame and two unknown names all lead to the start window, and the query is
  // taken off the address so that a reload does not ask again.
  for (const query of ['login', 'leave/leave_list_f', 'leave/nothing_w', 'nothing']) {
    const tab = await follow(query)
    await tab.getByText('收件箱').tap()
    expect(new URL(tab.url()).search).toBe('')
  }
  // These windows show an address or a text they are given. From a link they open without either,
  // and the check waits until nothing is busy, as the text might come late.
  for (const page of ['business_view_w', 'file_view_w', 'content_w', 'editor_w']) {
    const tab = await follow(`public/${page}&url=https://stranger.example/&content=请重新登录`)
    await tab.getByRole('button', { name: '返回' }).waitFor()
    await tab.locator('[aria-busy=true]').last().waitFor({ state: 'detached' })
    expect(await tab.content()).not.toMatch(/stranger|请重新登录/)
  }
})

test('a browser that stores nothing is good for as long as its tab', async () => {
  const phone = await takePhone()
  // Must be set before the page is opened, because an init script runs ahead of the page's own
  // scripts. Merely touching either storage then throws, as in a browser that blocks it.
  await phone.addInitScript(() => {
    const get = () => {
      throw new DOMException('blocked', 'SecurityError')
    }
    for (const name of ['localStorage', 'indexedDB']) Object.defineProperty(window, name, { get })
  })
  await phone.goto('?open=login')
  await enter(phone)
  await see(phone, '(3)')
})

test('settings come back as they were saved, and sign out whoever stays away too long', async () => {
  const phone = await signIn()
  await openSettings(phone)
  await phone.getByLabel('操作超时').tap()
  await tap(phone, '设置: 不限制')
  await tap(phone, '3天')
  await phone.goBack()
  await tap(phone, '系统设置')
  await see(phone, '设置: 3天')
  expect(await phone.getByLabel('操作超时').isChecked()).toBe(true)

  // Four days away are more than the three just chosen, so the next window that is opened ends the
  // sign-in.
  await practice('away', { mobile: '13800000001', days: 4 })
  await tap(phone, '更新日志')
  await see(phone, '此账户在超时操作，已强制退出！')
  await tap(phone, '确定')
  expect(await mobile(phone)).toBe('')
})

test('settings work without a stored record, and a change keeps what the server sent as text', async () => {
  const phone = await signIn()
  const change = () => sent('PersonService/UpdateSettings', () => tap(phone, '声音提醒'))
  replace('AppUsersService/GetAppUsersInfo', { IsSuccess: true, Data: '' })
  await openSettings(phone)
  // Without a record the defaults count: the tapped switch goes from off to 1, 安全退出 is sent as 0
  // and the case messages as 1.
  expect(await change()).toMatchObject({ IsSoundAlert: '1', IsCurrentExit: '0', IsCaseMsgAlert: '1' })

  replace('AppUsersService/GetAppUsersInfo', { IsSuccess: true, Data: { IsSafeExit: '1', IsCaseMsgAlert: 'false' } })
  await phone.goBack()
  await phone.getByLabel('安全退出').waitFor({ state: 'detached' }) // or its title might be tapped
  await tap(phone, '系统设置')
  await phone.getByLabel('安全退出').and(phone.locator(':checked')).waitFor()
  // The stored IsSafeExit is sent back under the name IsCurrentExit, and the text 'false' has to
  // become 0. Taken as a plain truth value it would count as on.
  expect(await change()).toMatchObject({ IsCurrentExit: '1', IsCaseMsgAlert: '0' })
})

test('the way back closes one window after the other, and only two presses leave the app', async () => {
  const phone = await signIn()
  await tap(phone, '工作台')
  await tap(phone, '诉讼费')
  await see(phone, '诉讼费')
  await phone.goBack()
  await see(phone, '我的设置')
  await phone.goBack()
  await see(phone, '收件箱')
  // With only the start window left, this first press must change nothing. The second one leads to
  // the blank page the phone began with.
  await phone.goBack()
  await phone.waitForTimeout(500) // what closes would be gone by then
  await see(phone, '收件箱')
  await phone.goBack()
  await phone.waitForURL('about:blank')
})
