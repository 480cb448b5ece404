/*
 * Follows requests for money, expense claims and invoices from the lawyer who files them to the
 * people who decide on them. Each person has a phone of their own, signed in side by side, and
 * what one saves is then looked for on another's, so the steps can't be reordered. `sent` catches
 * the request that a tap sets off, for what the screen doesn't show. `practice` and `alter` bring
 * in refusals and odd answers.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { alter, finance, lawyer, partner, practice, see, sent, signIn, tap } from './phone'

/**
 * `exact` passes over buttons such as 请选择, which contain the same word. The confirmation is
 * matched by its beginning, and the last one is taken.
 */
async function chooseApprover(phone: Page, name: string) {
  await phone.getByRole('button', { name: '选择', exact: true }).tap()
  await tap(phone, name)
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
}
/**
 * Has to start where 审批 can be tapped; the request is found by its title or reason, which
 * therefore has to be distinct.
 */
async function openRequest(phone: Page, flow: string, title: string) {
  await tap(phone, '审批')
  await tap(phone, flow)
  await tap(phone, title)
}

test('money is asked for, and passes a partner and finance', async () => {
  const [asks, decides, pays] = await Promise.all([signIn(lawyer), signIn(partner), signIn(finance)])
  const reason = '鉴定费“预付”50%'
  await tap(asks, '新增')
  await tap(asks, '请款')
  await see(asks, '民商事诉讼组')
  await tap(asks, '保存')
  await see(asks, '请完善信息')
  // The third decimal is cut off, not rounded: the partner later sees 1200.45, where rounding
  // would give 1200.46.
  await asks.getByLabel('金额').fill('1200.456')
  await tap(asks, '其他')
  await tap(asks, '选择结束时段')
  await tap(asks, '确定')
  await asks.getByLabel('请款事由').fill(reason)
  await chooseApprover(asks, '何嘉树')
  await practice('next', { action: 'ApplyMoneyService/SaveLeaveInfo', as: 'refuse' })
  await tap(asks, '保存')
  await see(asks, '服务器拒绝了请求')
  // Two quick taps after the refusal: the form has to be usable again, yet store one request, as
  // the count below shows.
  await asks.getByText('保存', { exact: true }).dblclick()
  await see(asks, '待何嘉树审批')
  expect(await asks.getByText(reason).count()).toBe(1)

  await openRequest(decides, '请款流程', reason)
  await see(decides, '1200.45元')
  await see(decides, '其他')
  // The first try fails because the partner has to name who comes next; with 罗以宁 chosen, the same
  // button works.
  await tap(decides, '通过')
  await see(decides, '请完善信息')
  await chooseApprover(decides, '罗以宁')
  await tap(decides, '通过')
  await see(decides, '请款流程')

  await openRequest(pays, '请款流程', reason)
  await tap(pays, '通过')
  await see(pays, '请款流程')
  await asks.goto('?open=payment/payment_list_w')
  await see(asks, '罗以宁已通过')
  await practice('next', { action: 'ApplyMoneyService/DelLeaveInfo', as: 'refuse' })
  await asks.getByRole('button', { name: '删除' }).first().tap()
  await tap(asks, '确定')
  await see(asks, 'error:数据删除连接失败！')
})

test('a payment that finance has rejected passes the partner again', async () => {
  const [asks, pays] = await Promise.all([signIn(lawyer), signIn(finance)])
  await openRequest(pays, '请款流程', '赴澜州调查取证备用金')
  await tap(pays, '否决')
  await see(pays, '请款流程')

  await asks.goto('?open=payment/payment_list_w')
  await asks.locator('.tl-row', { hasText: '罗以宁已否决' }).getByRole('button', { name: '修改' }).click()
  // Although finance was the last to decide, the form has to propose the partner again, with id
  // and name together.
  const again = await sent('ApplyMoneyService/SaveLeaveInfo', () => tap(asks, '保存'))
  expect(again).toMatchObject({ hid_txtPayPsnID: '3', hxt_txtPayPsnID: '何嘉树' })
})

test('costs are claimed item by item, sent back, claimed again and paid', async () => {
  const [claims, decides, pays] = await Promise.all([signIn(lawyer), signIn(partner), signIn(finance)])
  await tap(claims, '新增')
  await tap(claims, '报销')
  await chooseApprover(claims, '何嘉树')
  await claims.getByLabel('扣款人').tap()
  await tap(claims, '陈若谷')
  await tap(claims, '----请选择费用类型----')
  await tap(claims, '交通费')
  // A new item is refused while the one before has no amount. The two then make 86.5 + 13.5 = 100,
  // which the partner sees.
  await tap(claims, '添加费用信息')
  await see(claims, '请完善信息')
  await claims.getByLabel('费用金额').fill('86.5')
  await tap(claims, '添加费用信息')
  await claims.getByLabel('费用金额').last().fill('13.5')
  await claims.getByLabel('备注').fill('赴法院“阅卷”')
  await tap(claims, '保存')
  await see(claims, '待何嘉树批')

  await openRequest(decides, '报销流程', '赴法院“阅卷”')
  await see(decides, '100元')
  await see(decides, '交通费')
  await chooseApprover(decides, '罗以宁')
  // The chosen approver goes along even with a rejection.
  const rejection = await sent('FinancialService/ApprovePersonalCost', () => tap(decides, '否决'))
  expect(rejection).toMatchObject({ approveState: 1, CheckPerson: '4' })
  await see(decides, '报销流程')

  await claims.goto('?open=personcost/personcost_list_w')
  await tap(claims, '赴法院“阅卷”')
  await see(claims, '退回')
  await claims.getByRole('button', { name: '修改' }).last().tap()
  await see(claims, '费用信息2')
  await see(claims, '交通费')
  // One such button has to be there, as Playwright refuses to tap when several match. What is left
  // is 86.5, so the second item went.
  await claims.getByRole('button', { name: '移除', exact: true }).tap()
  await tap(claims, '保存')
  await see(claims, '待何嘉树批')
  await see(claims, '86.5元')

  await openRequest(decides, '报销流程', '赴法院“阅卷”')
  await chooseApprover(decides, '罗以宁')
  await tap(decides, '通过')
  await openRequest(pays, '报销流程', '赴法院“阅卷”')
  await tap(pays, '通过')
  await see(pays, '审批通过后是否要根据报销自动生成相应非公共成本')
  await pays.locator('.sh-guard').waitFor({ state: 'detached' }) // a quick press would be the second of two
  await pays.goBack() // put away, the question decides nothing
  await tap(pays, '通过')
  // 取消 declines the generated costs, not the approval, which still goes through.
  await tap(pays, '取消')
  await see(pays, '报销流程')
  await tap(pays, '我已审批')
  await see(pays, '罗以宁已通过')
})

test('finance confirms an invoice, with a number that no other has', async () => {
  const [asks, confirms] = await Promise.all([signIn(lawyer), signIn(finance)])
  const project = '恒屿重工诉辽汀机床买卖合同纠纷'
  await tap(asks, '新增')
  await tap(asks, '开票')
  await asks.getByLabel('项目名称').tap()
  await asks.getByText(project).last().tap()
  await see(asks, '暂无开票信息')
  await asks.getByLabel('金额').fill('5000')
  await tap(asks, '请选择开票类型(必选)')
  await tap(asks, '专用发票')
  await chooseApprover(asks, '罗以宁')
  await tap(asks, '保存')
  await see(asks, project)

  // Amounts that are null stand in until `undo`; the form has to open with them and show the
  // number from `itemList`.
  const undo = alter('InvoiceService/GetDetail', (detail) => ({
    ...detail,
    Data: { ...detail?.Data, InvoiceMoney: null, itemList: [{ InvoiceNum: '24300007', ItemMoney: null }] },
  }))
  await openRequest(confirms, '开票流程', project)
  await see(confirms, '发票号:24300007')
  undo()
  await tap(confirms, '请选择(必选)')
  await tap(confirms, '确定')
  // The spaces around the number have to be trimmed, as the message quotes it without them.
  await confirms.getByLabel('发票号').fill(' 24301001 ')
  await tap(confirms, '确认')
  await see(confirms, '发票号[24301001]已存在，请重新输入！')
  await tap(confirms, '确定')
  await confirms.getByLabel('发票号').fill('24309999')
  // The null amount has to be sent as an empty text, not as 'null' or 0.
  expect(await sent('InvoiceService/AuditInvoice', () => tap(confirms, '确认'))).toMatchObject({ InvoiceMoney: '' })
  await see(confirms, '待确认开票')

  await asks.goto('?open=invoice/invoice_list_w')
  await tap(asks, project)
  await see(asks, '24309999')
})
