import type { Page } from 'playwright'
import { beforeEach, expect, test } from 'vitest'
import { practice, takePhone } from './phone'

beforeEach(() => practice('reset'))

const see = (phone: Page, text: string) =>
  phone.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor()
const tap = (phone: Page, text: string) => phone.getByText(text, { exact: true }).filter({ visible: true }).last().tap()
async function signIn(phone: Page, mobile = '13800000001', password = 'practice1') {
  await phone.getByPlaceholder('请输入手机号').fill(mobile)
  await phone.getByPlaceholder('请输入密码').fill(password)
  await phone.getByRole('button', { name: /登\s录/ }).tap()
}
async function passGuide() {
  const phone = await takePhone()
  await phone.getByRole('button').last().tap() // the dot of the last picture
  return phone
}

test('a lawyer comes in past the guide, with the right number and password only', async () => {
  const phone = await passGuide()
  await signIn(phone, '13999999999')
  await see(phone, '手机号未授权!')
  await signIn(phone, '13800000001', 'practice2')
  await see(phone, '手机号或密码错误')
  await signIn(phone)
  await see(phone, '澄砚律师事务所')
  await see(phone, '(3)') // letters in 收件箱
  await phone.reload()
  await see(phone, '收件箱') // still signed in
})

test('新增 offers what the firm has switched on and the person may do', async () => {
  const phone = await passGuide()
  await signIn(phone)
  await see(phone, '收件箱')
  const offered = async () => {
    await tap(phone, '新增')
    await see(phone, '立项')
    const entries = await phone.getByText(/^(请假|通用|分配)$/).allInnerTexts()
    await phone.goBack()
    return entries
  }
  expect(await offered()).toEqual(['请假', '分配'])
  await practice('switches', { switches: { TesmarFlag: '1' } })
  await practice('rights', { mobile: '13800000001', codes: [] })
  expect(await offered()).toEqual(['通用'])
})

test('safe exit empties the form at sign-out, and a lost network is told', async () => {
  const phone = await passGuide()
  await signIn(phone)
  await tap(phone, '工作台')
  await tap(phone, '我的设置')
  await tap(phone, '安全退出')
  await see(phone, '设置成功！')
  await tap(phone, '退出系统')
  expect(await phone.getByPlaceholder('请输入手机号').inputValue()).toBe('')
  await phone.context().setOffline(true)
  await signIn(phone)
  await see(phone, '请求失败')
})
