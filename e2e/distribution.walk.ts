/*
 * Follows money and cases through their approvals: a lawyer divides a receipt, a partner and then
 * finance confirm it, and an allotment passes from one approver to the next. The people act on
 * phones of their own but on the same records, so each part needs the step before it to be
 * finished. Between these, two tests look at one form more closely, at how amounts follow
 * percentages and how stored costs get their kinds.
 */
import { expect, test } from 'vitest'
import { openWindow } from './inside'
import { allSent, alter, finance, lawyer, partner, practice, replace, see, sent, signIn, tap } from './phone'

const name = '青禾农业发展诉于景行追索劳动报酬纠纷'

test('fees are handed out once partners and finance have confirmed it', async () => {
  const [asks, confirms, pays] = await Promise.all([signIn(lawyer), signIn(partner), signIn(finance)])
  await tap(asks, '新增')
  await tap(asks, '分配')
  await tap(asks, '自动生成')
  await see(asks, '请选择项目名称')
  await tap(asks, '请选择项目(必选)')
  await asks.getByText(name).tap()
  await tap(asks, '28,500.00')
  await see(asks, '该收款已经被分配')
  // The generated list is delayed, so a row is added by hand before it arrives. The page then has
  // to ask before it overwrites that row.
  await practice('next', { action: 'CaseDistributeService/getCaseAllocationList', wait: 1000 })
  await tap(asks, '自动生成')
  await tap(asks, '分配添加')
  await see(asks, '此操作会覆盖现有数据，是否确认操作?')
  await tap(asks, '确定')
  await tap(asks, '到账金额(元)')
  await see(asks, '19,167.17元')
  await tap(asks, '比例')
  for (const value of await asks.getByLabel('比例/固定值').all()) await value.fill('50')
  await tap(asks, '成本登记')
  const amounts = async () =>
    Promise.all((await asks.getByLabel('实际分配金额').all()).map((amount) => amount.inputValue()))
  // Half of 19,167.17 is 9,583.585. Two shares of 9,583.58 make 19,167.16 and stay within the
  // total, whereas two of 9,583.59 would make 19,167.18 and exceed it.
  await expect.poll(amounts).toEqual(['9583.58', '9583.58'])
  await tap(asks, '保存')
  await see(asks, '请选择支出人')
  await asks.getByLabel('移除').last().tap()
  await asks.getByLabel('合作方').tap()
  await tap(asks, '何嘉树')
  await asks.getByRole('button', { name: /^确定/ }).last().tap()
  await practice('next', { action: 'CaseDistributeService/saveCaseDistribute', as: 'refuse' })
  await tap(asks, '保存')
  await see(asks, '保存失败，请联系管理员 服务器拒绝了请求')
  // After the refusal the form is saved with two quick clicks, and the count that follows must
  // have risen by one record only.
  await asks.getByText('保存', { exact: true }).dblclick()
  await see(asks, '(9)')

  await tap(confirms, '审批')
  await tap(confirms, '分配流程')
  await tap(confirms, '19,167.17元')
  await see(confirms, '需分配金额合计 19,167.17元')
  await confirms.getByLabel('确认意见').fill('同意 <100%>')
  // Only this phone loses its network, so the approval fails on the way and has to be given again.
  await confirms.context().setOffline(true)
  await tap(confirms, '通过')
  await confirms.context().setOffline(false)
  // Only an enabled button matches, so the second tap waits until the failed attempt has released
  // it.
  await confirms.getByRole('button', { name: '通过' }).and(confirms.locator(':enabled')).tap()
  await see(confirms, '我申请的')

  await tap(pays, '工作台')
  await tap(pays, '分配流程')
  await tap(pays, '待财务确认')
  await tap(pays, '19,167.17元')
  await see(pays, '同意 <100%>')
  await tap(pays, '成本登记')
  // A cost row without a payer blocks a rejection as well, so the row is removed before the
  // decision.
  await tap(pays, '否决')
  await see(pays, '请选择支出人')
  await pays.getByLabel('移除').tap()
  await tap(pays, '通过')
  await tap(pays, '财务确认')
  await see(pays, '19,167.17元')
})

test('percentages follow the money of the project that is chosen last, and a typed amount stays', async () => {
  const phone = await signIn(lawyer)
  await openWindow(phone, 'CaseDistribute/case_distribute_add_w', { DistributeID: 1 })
  const amount = phone.getByLabel('实际分配金额')
  await tap(phone, '12,500.50')
  // The first share is 70 percent. With this receipt added to the 28,500.00, the total is
  // 41,000.50, and 70 percent of that is 28,700.35.
  await expect.poll(() => amount.first().inputValue()).toBe('28700.35')
  const choose = async (project: string) => {
    await phone.getByLabel('项目名称').tap()
    // Waiting for the receipts request of each choice keeps the choices in order, so the last one
    // decides the amounts.
    const row = phone.locator('.sh-window').last().getByText(project) // below, the field may say the same
    await sent('CaseDistributeService/getCaseReceiptList', () => row.tap())
  }
  await choose('恒屿重工诉辽汀机床买卖合同纠纷')
  await choose(name)
  // The receipts are now 28,500.00, of which 70 percent is 19,950.00.
  await expect.poll(() => amount.first().inputValue()).toBe('19950.00')
  await amount.first().fill('18000')
  await practice('next', { action: 'CaseDistributeService/getCaseReceiptList', as: 'fail' })
  await choose(name)
  await see(phone, '查询失败，请检查设备网络信号，或联系管理员！')
  // Neither the failed load before nor this repeated one may reset the 18000 that was typed.
  await choose(name) // it has the same money as before
  await see(phone, '28,500.00元')

  await tap(phone, '分配添加')
  await phone.getByLabel('姓名').last().tap()
  await tap(phone, '陈若谷')
  await amount.last().fill('5000')
  await phone.getByRole('radio', { name: '比例' }).last().tap()
  const { personMoneyList } = await sent('CaseDistributeService/saveCaseDistribute', () => tap(phone, '保存'))
  // The first row keeps 70.00 percent beside the typed 18000, although the percentage alone would
  // give 19,950.00. In the last row, switching to a percentage leaves it empty and the typed 5000
  // stands.
  expect(JSON.parse(`${personMoneyList}`)).toMatchObject([
    { OpTypePecent: '70.00', PersonMoney: '18000' },
    { OpTypeMoney: '3000.00', PersonMoney: '3000.00' },
    { OpTypePecent: '', PersonMoney: '5000' },
  ])
})

test('stored costs wait for their kinds, which a decision asks for again', async () => {
  const DECISION = 'CaseDistributeService/FinancialAuditCaseDistribute'
  const cost = { PayPsnID: 1, CostType: 7, AddMoney: 80 }
  alter('CaseDistributeService/getCaseDistributeDetailDate', (detail) => ({ ...detail, personalCostList: [cost] }))
  // A stored cost knows its type, 7, but not the larger kind that it belongs to, which comes from
  // this list. While the list fails, the decision must not be sent.
  const undo = replace('FinancialService/GetFeeTypeList', { IsSuccess: false })
  const phone = await signIn(finance)
  await openWindow(phone, 'CaseDistribute/case_distribute_financialAudit_w', { id: 3, audit: 1 })
  await sent('FinancialService/GetFeeTypeList', () => tap(phone, '通过'))
  await see(phone, '没有加载成功，点此重试')
  expect(allSent(DECISION)).toEqual([])

  undo()
  // The kind is the part of the key before the bar. Type 7 is found under '2|办案费', so the cost
  // goes out with CostBigType '2', and its 80 as '80.00'.
  alter('FinancialService/GetFeeTypeList', () => ({ '2|办案费': [{ CommonDataID: 7, CommonDataName: '鉴定费' }] }))
  const { personalCostList } = await sent(DECISION, () => tap(phone, '通过'))
  expect(JSON.parse(`${personalCostList}`)).toEqual([
    { CaseID: expect.any(String), PayPsnID: '1', CostBigType: '2', CostType: '7', AddMoney: '80.00' },
  ]) // it came without an id, and goes without one
})

test('an allotment goes from one approver to the next', async () => {
  const [first, second] = await Promise.all([signIn(partner), signIn(finance)])
  await tap(first, '审批')
  await tap(first, '分案流程')
  await tap(first, `[${name}]`)
  await first.getByLabel('移除罗以宁').tap()
  await tap(first, '通过')
  // With one person removed the form is incomplete and can't be passed; he is chosen again before
  // the second try.
  await see(first, '请完善信息')
  await first.getByLabel('选择', { exact: true }).tap()
  await tap(first, '罗以宁')
  await first.getByRole('button', { name: /^确定/ }).last().tap()
  await first.getByLabel('审核意见').fill('案源奖 <20%> 无误')
  await tap(first, '通过')
  // The allotment has to leave the first approver's list before the second one looks for it. His
  // opinion, angle brackets included, must then be readable there.
  await first.getByText(`[${name}]`).waitFor({ state: 'detached' })

  await tap(second, '审批')
  await tap(second, '分案流程')
  await tap(second, `[${name}]`)
  await see(second, '案源奖 <20%> 无误')
  await tap(second, '否决')
  await see(second, '分案列表')
  await second.getByText(`[${name}]`).waitFor({ state: 'detached' })
})
