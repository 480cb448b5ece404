/*
 * Walks what people find about themselves: their data and photo, password, yearly figures and
 * account, the count of approvals, and a business card reader. A common pattern is to let the firm
 * refuse once, check that nothing typed or chosen is lost, and repeat the same step with success.
 * Refusals are set with `practice` right before the step they are meant for, because they are used
 * up by the next matching request. All tests sign in as the default person, whose number is
 * 13800000001.
 */
import { readFile } from 'node:fs/promises'
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { CARD_READER } from '../server/outside'
import { openCardClip } from './card'
import { alter, enter, practice, see, signIn, tap } from './phone'

async function openCentre(phone: Page) {
  await tap(phone, '工作台')
  await tap(phone, '个人中心')
}

test('people keep their own data and their photo, and lose nothing to a refusal', async () => {
  const phone = await signIn()
  await openCentre(phone)
  await see(phone, '13800000001')
  // Only a description of the field: it is looked up at each use, so it can be made before the
  // dialog exists and serves both times it opens.
  const number = phone.getByRole('alertdialog', { name: '修改电话' }).getByRole('textbox')
  await tap(phone, '电话')
  await number.fill('13700000001')
  await practice('next', { action: 'PersonService/SavePersonInfo', as: 'refuse', reason: '该号码已被使用' })
  await tap(phone, '确定')
  await see(phone, '该号码已被使用')
  // The page still shows the stored number, while the dialog, opened again, offers the one that
  // was typed.
  await see(phone, '13800000001')
  await tap(phone, '电话')
  expect(await number.inputValue()).toBe('13700000001')
  await tap(phone, '确定')
  await see(phone, '13700000001')

  const chooser = phone.waitForEvent('filechooser')
  await phone.getByLabel('更换头像').tap()
  await tap(phone, '相册')
  await (await chooser).setFiles({
    name: '证件照.png',
    mimeType: 'image/png',
    buffer: await readFile('public/icon-192.png'),
  })
  // The picture has to be drawn before it can be used.
  await phone.locator('canvas').waitFor()
  await practice('next', { action: 'PictureHandler.ashx', as: 'refuse', reason: '图片过大' })
  await tap(phone, '使用')
  await see(phone, '图片过大')
  // Works without choosing the picture again: the refused upload must leave it in place.
  await tap(phone, '使用')
  await see(phone, '个人中心')
  await phone.getByLabel('更换头像').locator('img').waitFor()
})

test('a password changes for whoever knows the old one', async () => {
  const phone = await signIn()
  await openCentre(phone)
  await tap(phone, '修改密码')
  // Fills all three fields every time, so no case depends on what the one before left in them.
  const save = async (old: string, wanted: string, again: string, told: string) => {
    await phone.getByLabel('旧密码：').fill(old)
    await phone.getByLabel('新密码：', { exact: true }).fill(wanted)
    await phone.getByLabel('确认新密码：').fill(again)
    await tap(phone, '确定')
    await see(phone, told)
  }
  await save('', '', '', '您还未输入旧密码')
  // Breaks two rules at once, as the repetition differs too; the sameness is what gets reported.
  await save('practice1', 'practice1', 'other', '旧密码和新密码不能相同')
  // The two differ only in the case of the first letter, which must count.
  await save('practice1', 'Practice1', 'practice1', '新密码前后输入不一致')
  await save('practice', 'Practice1', 'Practice1', '旧密码输入错误')
  await practice('next', { action: 'AccountService/UpdatePassword', as: 'no' })
  await save('practice1', 'Practice1', 'Practice1', '更新失败，数据库读取错误，请与管理员联系！')
  // The same input as just before: only the firm's one-time answer made that one fail.
  await save('practice1', 'Practice1', 'Practice1', '修改密码成功')
  await see(phone, '个人中心')
  await phone.getByRole('button', { name: '返回' }).last().tap()
  await tap(phone, '我的设置')
  await tap(phone, '系统设置')
  await tap(phone, '退出系统')
  await phone.getByRole('button', { name: /登\s录/ }).tap()
  await see(phone, '请输入密码') // the old one is no longer filled in
  await tap(phone, '确定')
  await enter(phone, '13800000001', 'Practice1')
  await see(phone, '收件箱')
})

test('a year shows its own figures only, and the account why it stands where it does', async () => {
  const phone = await signIn()
  await tap(phone, '工作台')
  await tap(phone, '我的成就')
  // Matches amounts by their two decimals at the end of a text, such as 12.50.
  const money = phone.getByText(/\d\.\d\d$/)
  await money.first().waitFor()
  await practice('next', { action: 'PersonService/GetPersonalAchievementData', as: 'refuse', wait: 1000 })
  await phone.getByLabel('前一年').tap()
  await see(phone, '2025年')
  // `count` doesn't wait, so it looks as soon as the year has changed: amounts of the year shown
  // before must be gone by then.
  expect(await money.count()).toBe(0)
  await see(phone, '获取数据失败，请联系管理员')
  await see(phone, '服务器拒绝了请求')
  await tap(phone, '查看详情')

  const rows = phone.getByRole('article')
  await tap(phone, '搜索')
  await phone.getByPlaceholder('输入关键字搜索').fill('启禾')
  await phone.keyboard.press('Enter')
  // Waits until the old rows are gone, or the next line could read the first row of the unfiltered
  // list.
  await rows.filter({ hasText: '月度提款' }).first().waitFor({ state: 'detached' })
  expect(await rows.first().innerText()).toMatch(/增减:增[\s\S]*金额:1,204,000.00元/)

  const choose = async (from: string, to: string) => {
    await tap(phone, '筛选')
    await tap(phone, from)
    await phone.getByRole('option', { name: to }).tap()
  }
  await choose('全部', '成本')
  await phone.getByRole('button', { name: '返回' }).last().tap()
  // Finds 全部 only if 成本 was dropped on the way back, so the tap itself is part of the check.
  await choose('全部', '提款') // what wasn't confirmed is gone
  await tap(phone, '确定')
  await see(phone, '暂无数据') // the word still holds
  await tap(phone, '筛选')
  await tap(phone, '重置')
  // This row was hidden by the search word, so its return shows that the reset clears the word as
  // well as the kind.
  await rows.filter({ hasText: '月度提款' }).first().waitFor()
})

test('我的审批 counts anew, also when the centre is open already', async () => {
  const phone = await signIn()
  await tap(phone, '审批')
  await see(phone, '立项流程')
  await tap(phone, '工作台')
  // Changed only after the centre has been opened, so 77 can't come from the first count.
  alter('AuditService/GetAuditCount', () => ({ CaseCount: 77 }))
  await tap(phone, '我的审批')
  await see(phone, '(77)')
})

test('a business card is read by the service in the settings, and by nobody without one', async () => {
  const phone = await signIn()
  await openCardClip(phone)
  await tap(phone, '使用')
  await see(phone, '没有配置名片识别服务，请与管理员联系！')

  const json = { MasterSrvUrl: '/master', CardRecognitionUrl: CARD_READER }
  // Must be in place before the reload, with which the client starts over and gets these settings.
  // Page routes don't see what a service worker fetches, but `takePhone` blocks those.
  await phone.route('**/settings.json', (route) => route.fulfill({ json }))
  await phone.reload()
  await see(phone, '收件箱')
  await openCardClip(phone)
  await tap(phone, '使用')
  await phone.getByRole('alertdialog').getByText('"name":"沈清和"').waitFor()
})
