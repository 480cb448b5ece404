import { test } from 'vitest'
import { finance, partner, practice, see, signIn, tap } from './phone'

const name = '恒屿重工诉辽汀机床买卖合同纠纷'

test('a new case goes from one approver to the next, and nothing typed is lost on the way', async () => {
  await practice('switches', { switches: { CaseAuditOpinionRequired: '1' } })
  const [first, second] = await Promise.all([signIn(partner), signIn(finance)])
  await tap(first, '审批')
  await tap(first, '立项流程')
  await tap(first, name)
  await see(first, '【被告】沈阳辽汀机床有限公司')
  await first.getByLabel('移除罗以宁').tap()
  await tap(first, '通过')
  await see(first, '请选择审核人')
  await first.getByLabel('选择', { exact: true }).tap()
  await tap(first, '罗以宁')
  await first.getByRole('button', { name: /^确定/ }).last().tap()
  await tap(first, '通过')
  await see(first, '请填写审批意见')
  await first.getByLabel('审核意见').fill('无冲突 100%')
  await practice('next', { action: 'CaseService/SaveCaseApprove', as: 'refuse' })
  await tap(first, '通过')
  await see(first, '服务器拒绝了请求')
  await first.getByText('通过', { exact: true }).last().dblclick()
  await see(first, '待我审批')
  await first.getByRole('heading', { name }).waitFor({ state: 'detached' })

  await tap(second, '审批')
  await tap(second, '立项流程')
  await tap(second, name)
  await see(second, '审批意见: 无冲突 100%')
  await second.getByLabel('审核意见').fill('不予立项')
  await tap(second, '否决')
  await tap(second, '我已审批')
  await see(second, '立项否决')
})
