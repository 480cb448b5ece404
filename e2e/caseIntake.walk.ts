import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { practice, see, signIn, tap } from './phone'

/** Opens what a field asks, chooses there, and comes back. */
async function choose(phone: Page, label: string, choice: string, ends?: 'ok') {
  await phone.getByLabel(label, { exact: true }).last().tap()
  await tap(phone, choice)
  if (ends) await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await phone.getByLabel(label, { exact: true }).last().getByText(choice).waitFor()
}
async function openForm(phone: Page) {
  await tap(phone, '新增')
  await tap(phone, '立项')
  await see(phone, '新增立项')
}

test('a case is registered once, after its conflicts were searched, and nothing typed gets lost on the way', async () => {
  const name = '恒屿重工诉“鹏砚”100%'
  const phone = await signIn()
  await openForm(phone)
  await tap(phone, '保存')
  await see(phone, '请选择项目类型')

  await choose(phone, '项目类型', '合同纠纷')
  await choose(phone, '代理审级', '一审', 'ok')
  await choose(phone, '案由', '船舶建造合同纠纷')
  await phone.getByRole('radio', { name: '原告' }).first().tap()
  await phone.getByRole('radio', { name: '被告' }).last().tap()
  await choose(phone, '我方客户', '江苏恒屿重工有限公司')
  await choose(phone, '对方', '深圳鹏砚通信有限公司')
  await tap(phone, '项目信息') // folds it away
  await tap(phone, '保存')
  await phone.getByLabel('项目名称').fill(name)
  await phone.getByLabel('合同金额').fill('50000')

  await tap(phone, '保存')
  await phone.getByText(/^客户库冲突/).waitFor()
  await tap(phone, '保存')
  await see(phone, '请选择审核人')
  await phone.getByLabel('选择', { exact: true }).tap()
  await tap(phone, '何嘉树')
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await practice('next', { action: 'CaseService/AddCase', as: 'refuse' })
  await tap(phone, '保存')
  await see(phone, '服务器拒绝了请求')

  await phone.goBack()
  await openForm(phone)
  expect(await phone.getByLabel('项目名称').inputValue()).toBe('')
  await tap(phone, '继续填写')
  await tap(phone, '保存')
  await phone.getByText(/^客户库冲突/).waitFor()
  await phone.getByText('保存', { exact: true }).dblclick()
  await see(phone, name)
  await phone.getByText('待批').first().waitFor()
  expect(await phone.getByText(name).filter({ visible: true }).count()).toBe(1)
})

test('a case without another side asks nothing about one', async () => {
  const name = '恒屿重工常年顾问'
  const phone = await signIn()
  await openForm(phone)
  await choose(phone, '项目类型', '常年法律顾问')
  await choose(phone, '我方客户', '江苏恒屿重工有限公司')
  await phone.getByLabel('项目名称').fill(name)
  await phone.getByLabel('合同金额').fill('50000')
  await phone.getByLabel('选择', { exact: true }).tap()
  await tap(phone, '何嘉树')
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await tap(phone, '保存')
  await phone.getByText(/^客户库冲突/).waitFor()
  await tap(phone, '保存')
  await see(phone, name)
})
