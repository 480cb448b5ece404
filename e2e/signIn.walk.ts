import type { Page } from 'playwright'
import { afterEach, expect, test } from 'vitest'
import { practice, takePhone } from './phone'

afterEach(() => practice('reset'))

const type = async (phone: Page, mobile: string, password: string) => {
  await phone.getByPlaceholder('请输入手机号').fill(mobile)
  await phone.getByPlaceholder('请输入密码').fill(password)
  await phone.getByRole('button', { name: /登\s录/ }).tap()
}
const see = (phone: Page, text: string) => phone.getByText(text, { exact: true }).first().waitFor()

test('a lawyer comes in past the guide, with the right number and password only', async () => {
  const phone = await takePhone()
  await phone.getByRole('button').last().tap() // the dot of the last picture
  await type(phone, '13999999999', 'practice1')
  await see(phone, '手机号未授权!')
  await type(phone, '13800000001', 'practice2')
  await see(phone, '手机号或密码错误')
  await type(phone, '13800000001', 'practice1')
  await see(phone, '澄砚律师事务所')
  await see(phone, '(3)') // letters in 收件箱

  await phone.reload()
  await see(phone, '收件箱') // still signed in
  await phone.getByRole('button', { name: '新增' }).tap()
  await see(phone, '请假')
  expect(await phone.getByText('通用', { exact: true }).count()).toBe(0)
})
