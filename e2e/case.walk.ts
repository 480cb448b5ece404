/*
 * Follows requests through approval with several people signed in at once, and checks what each
 * sees and what is sent. Answers are bent in two ways: alter rewrites those of an action, while
 * practice makes the next one fail or be refused, so both stand before the step they are meant
 * for. sent gives back the fields of a request, and with a callback those of the request that the
 * callback sets off. Some checks expect nothing on the screen; they need a wait before them,
 * because count looks only once.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { alter, finance, lawyer, partner, practice, see, sent, signIn, tap } from './phone'

const name = '恒屿重工诉辽汀机床买卖合同纠纷'

test('a new case goes from one approver to the next, and nothing typed is lost on the way', async () => {
  // Makes the opinion compulsory, which the message 请填写审批意见 further down depends on.
  await practice('switches', { switches: { CaseAuditOpinionRequired: '1' } })
  const [first, second] = await Promise.all([signIn(partner), signIn(finance)])
  await tap(first, '审批')
  await tap(first, '立项流程')
  await practice('next', { action: 'AccountService/GetSysSwitchs', as: 'fail' })
  await tap(first, name)
  await tap(first, '页面没有打开，请检查网络后点此重试') // without the switches it would find too few conflicts
  await see(first, '【被告】沈阳辽汀机床有限公司')
  // Takes out the proposed approver, so that passing without one has to be stopped.
  await first.getByLabel('移除罗以宁').tap()
  await tap(first, '通过')
  await see(first, '请选择审核人')
  await first.getByLabel('选择', { exact: true }).tap()
  await tap(first, '罗以宁')
  await first.getByRole('button', { name: /^确定/ }).last().tap()
  await tap(first, '通过')
  await see(first, '请填写审批意见')
  await first.getByLabel('审核意见').fill('无冲突 100%')
  // After this refusal neither approver nor opinion is entered again: the next attempt works only
  // if the form kept both.
  await practice('next', { action: 'CaseService/SaveCaseApprove', as: 'refuse' })
  await tap(first, '通过')
  await see(first, '服务器拒绝了请求')
  // An impatient double tap; the request still has to end up with the next approver as usual.
  await first.getByText('通过', { exact: true }).last().dblclick()
  await see(first, '待我审批')
  await first.getByRole('heading', { name }).waitFor({ state: 'detached' })

  await tap(second, '审批')
  await tap(second, '立项流程')
  await tap(second, name)
  // The percent sign shows that the opinion survived the way to the server and back unchanged.
  await see(second, '审批意见: 无冲突 100%')
  await second.getByLabel('审核意见').fill('不予立项')
  // Unlike passing, a veto goes through here without a next approver being chosen.
  await tap(second, '否决')
  await tap(second, '我已审批')
  await see(second, '立项否决')
})

/** Opens the first request that a flow's list shows to this person. */
async function openFirst(mobile: string, flow: string) {
  const phone = await signIn(mobile)
  await tap(phone, '审批')
  await tap(phone, flow)
  // Lists that were opened earlier may still be in the page, hidden, hence the filter.
  await phone.getByRole('article').filter({ visible: true }).first().tap()
  return phone
}
/**
 * Doesn't wait: a zero means something only once the screen has settled.
 */
const count = (phone: Page, text: string) => phone.getByText(text, { exact: true }).filter({ visible: true }).count()

test('a closing is decided only with its history and next step at hand, also when nobody is proposed', async () => {
  alter('CaseService/GetCaseGuiDetailInfo', (closing) => ({
    ...closing,
    GuiDangData: { ...closing?.GuiDangData, NowStepFlag: '1' },
  }))
  // With nobody proposed, passing must ask for an approver, as 请完善信息 shows below.
  alter('StepApproveService/GetNextStepInfo', (next) => ({ ...next, checkPsnIds: null, checkPsnNames: null }))
  await practice('next', { action: 'CaseService/LoadFlowInfo', as: 'fail' })
  const phone = await openFirst(partner, '结案流程')
  await see(phone, '归档信息')
  await see(phone, '审批记录没有加载成功，点此重试')
  // With the next step asked for as well, the missing 通过 can be put down to the history that
  // failed.
  await sent('StepApproveService/GetNextStepInfo')
  expect(await count(phone, '通过')).toBe(0)
  await tap(phone, '审批记录没有加载成功，点此重试')
  await see(phone, '通过')
  await phone.goBack()

  await practice('next', { action: 'StepApproveService/GetNextStepInfo', as: 'fail' })
  await phone.getByRole('article').first().tap()
  await see(phone, '归档信息')
  // The first retry is refused after the first load failed, so the same link has to come back and
  // work a second time.
  await practice('next', { action: 'StepApproveService/GetNextStepInfo', as: 'refuse' })
  await tap(phone, '暂时无法审批，点此重试')
  await see(phone, '归档信息')
  await tap(phone, '暂时无法审批，点此重试')

  await tap(phone, '通过')
  await see(phone, '请完善信息')
  await phone.getByLabel('选择', { exact: true }).tap()
  await tap(phone, '罗以宁')
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await phone.getByLabel('档案盒号').fill('007')
  await tap(phone, '◆满足客户要求')
  await phone.getByLabel('审核意见').fill('卷宗“齐全”&已装订')
  // Only the client's box was ticked, so ClientOKFlag is 1 and LawFirmOKFlag 0. The box number has
  // to stay text, or 007 would lose its zeros.
  expect(await sent('CaseService/SaveCaseGuidangApprove', () => tap(phone, '通过'))).toMatchObject({
    PassState: 0,
    AppPsnIds: '4',
    boxNumber: '007',
    guidangCode: '',
    LawFirmOKFlag: 0,
    ClientOKFlag: 1,
  })
  await tap(phone, '我已审批')
  await tap(phone, '待主任审批')
  await see(phone, '审批意见: 卷宗“齐全”&已装订')
})

test('a voiding is changed by its applicant, then decided', async () => {
  alter('CaseService/GetPageList', (rows) => rows.map((row) => ({ ...row, invalidTaskIDApprovePsnIds: null })))
  const applicant = await openFirst(lawyer, '作废流程')
  await applicant.getByLabel('修改').tap()
  await applicant.getByLabel('申请内容').fill('重复立项')
  // Waits for the request, so that the partner doesn't open the voiding before the change is sent.
  await sent('CaseService/ApplyCaseInvalid', () => tap(applicant, '保存'))

  const phone = await openFirst(partner, '作废流程')
  await see(phone, '重复立项')
  // Put into markup as it is, the part from < to > could vanish; the applicant has to read it
  // whole at the end.
  await phone.getByLabel('审核意见').fill('已收费 <50%>，不予作废')
  const decision = await sent('CaseService/SaveCaseInvalidApprove', () => tap(phone, '否决'))
  expect(decision).toMatchObject({ ApproveState: 1, AppPsnIds: '' })
  await tap(phone, '我已审批')
  await see(phone, '作废否决')
  // The applicant's phone has stayed open since his change and must now show the decision.
  await applicant.getByRole('article').filter({ visible: true }).first().tap()
  await see(applicant, '审批意见: 已收费 <50%>，不予作废')
})

test('a case shows its six sides, and its money only to those who may see it', async () => {
  // The same partner twice: the first phone looks with his rights, the second opens the case after
  // they are taken away.
  const [phone, other] = await Promise.all([signIn(partner), signIn(partner)])
  await phone.goto('?open=case/case_info_w&id=1')
  await see(phone, name)
  for (const [tab, text] of [
    ['合同', '24,500.00元'],
    ['任务', '立案准备'],
    ['工时', '自报时长合计'],
    ['文档', '附件'],
    ['财务', '人工成本(合计金额'],
  ]) {
    await phone.getByRole('tab', { name: tab }).tap()
    // Panels of other tabs may hold the same text, so only a visible match counts.
    await phone.getByText(text).filter({ visible: true }).first().waitFor()
  }

  await practice('rights', { mobile: partner, codes: [] })
  await other.goto('?open=case/case_info_w&id=1')
  await see(other, name)
  await sent('CaseService/GetCaseInfo', () => tap(other, '合同'))
  // While the tab is loading the amount would be missing for everybody; only afterwards does its
  // absence prove anything.
  await other.locator('[aria-busy]').waitFor({ state: 'detached' })
  expect([await count(other, '财务'), await count(other, '合同金额')]).toEqual([0, 0])
})
