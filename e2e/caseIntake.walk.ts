/*
 * Fills in the forms that register, change and close a case, and compares the requests they send
 * with what was typed. The helpers at the top work on stacked windows: a field opens a chooser
 * above the form, the form below becomes inert, and the choice has to show in the field
 * afterwards. alter and replace shape the answers of an action, practice only the next one, so
 * they stand before the step that asks. Many steps go wrong on purpose, and later ones work only
 * if the form has kept everything typed before.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { openWindow } from './inside'
import { addFile, allSent, alter, practice, replace, see, sent, signIn, tap } from './phone'

/** Opens what a field asks, chooses there, and comes back. */
async function choose(phone: Page, label: string, choice: string, ends?: 'ok') {
  // Pass ends for choosers that close with 确定 rather than on the tap itself. The last line waits
  // until the field shows the choice, so the next step doesn't start on a window that is still
  // closing.
  await pick(phone, label, choice)
  if (ends) await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await phone.getByLabel(label, { exact: true }).last().getByText(choice).waitFor()
}
async function chooseApprover(phone: Page) {
  // The label 选择 belongs to the button and not to a field that shows the name, so unlike choose
  // this doesn't wait for the result.
  await pick(phone, '选择', '何嘉树')
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
}
/** The form below may show the same name already. */
async function pick(phone: Page, label: string, choice: string) {
  await phone.getByLabel(label, { exact: true }).last().tap()
  // Waits until the form is inert, which means that the chooser lies above it. Without this the
  // tap below could hit the form.
  await phone.locator('[inert]').getByLabel(label, { exact: true }).last().waitFor({ state: 'attached' })
  // Leaves out everything inside an inert part. 何嘉树, for example, may already stand in the form as
  // the lawyer in charge when he is looked for as approver.
  await phone.getByText(choice, { exact: true }).and(phone.locator(':not([inert] *)')).last().tap()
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
  // Saving the empty form brings up the messages for what is missing.
  await tap(phone, '保存')
  await see(phone, '请选择项目类型')
  await see(phone, '请填写合同金额') // below its field, like all that is missing
  await see(phone, '请选择我方客户名称')

  await choose(phone, '项目类型', '一审辩护')
  await choose(phone, '代理审级', '一审', 'ok')
  // This judgment with its file is what the changes of type below must not lose.
  await tap(phone, '新增审判程序')
  await phone.getByLabel('裁决书').tap()
  await addFile(phone, '判决书.txt')
  await choose(phone, '承接律师', '何嘉树')
  await phone.getByLabel('合同号').fill('HT-7')
  await choose(phone, '项目类型', '常年法律顾问') // has no trials, but an end
  await choose(phone, '项目类型', '一审辩护')
  // Going to a type without trials and back has to restore the trial that was chosen.
  await phone.locator('[data-field=trials]').getByRole('radio', { name: '一审', checked: true }).waitFor()
  await choose(phone, '项目类型', '合同纠纷')
  await see(phone, '判决书.txt')
  await choose(phone, '代理审级', '一审', 'ok') // another one, by the same name
  await choose(phone, '案由', '船舶建造合同纠纷')
  await choose(phone, '我方客户', '江苏恒屿重工有限公司')
  await choose(phone, '对方', '深圳鹏砚通信有限公司')
  await tap(phone, '添加客户') // needs no role, and stays empty
  // The first tap added an empty row; a second one is refused until that row has a client.
  await tap(phone, '添加客户')
  await see(phone, '请选择客户')
  await phone.getByRole('radio', { name: '原告' }).first().tap()
  await phone.getByRole('radio', { name: '被告' }).last().tap()
  // Confirming the chooser without a change must leave the trial and its judgment alone.
  await phone.getByLabel('代理审级').tap() // only to look
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await tap(phone, '项目信息') // folds it away
  // The name is still missing and its section folded. fill needs a visible field, so the next step
  // works only if saving has unfolded the section.
  await tap(phone, '保存')
  await phone.getByLabel('项目名称').fill(name)
  await phone.getByLabel('合同金额').fill('50000')

  // The first save only searches for conflicts and shows them; another one is needed to go on.
  await tap(phone, '保存')
  await see(phone, '利冲结果')
  await practice('next', { action: 'CaseService/GetClientNameById', as: 'fail' })
  // A new opponent makes the earlier search worthless, so the next save must search again. His
  // full name and the short one both belong in the keyword, although a lookup of names fails.
  await choose(phone, '对方', '沈阳辽汀机床有限公司')
  const { keyword } = await sent('CaseService/ConflictSearch', () => tap(phone, '保存'))
  expect(keyword).toMatch(/"沈阳辽汀机床有限公司".*"辽汀机床"/)
  await see(phone, '利冲结果')
  await tap(phone, '保存')
  await see(phone, '请选择审核人')
  await chooseApprover(phone)
  await tap(phone, '新增执行信息')
  // The amounts must be whole: 12345.67 and 1200.50 stop the save, while 1200.00 passes and is
  // sent as 1200.
  for (const [amount, typed, whole] of [
    ['已回收金额', '12345.67', '12345'],
    ['差旅费', '1200.50', '1200.00'],
  ]) {
    await phone.getByLabel(amount).fill(typed)
    await tap(phone, '保存') // straight from the field
    await see(phone, `${amount}请填写整数`)
    await phone.getByLabel(amount).fill(whole)
  }
  await practice('next', { action: 'CaseService/AddCase', as: 'refuse' })
  await tap(phone, '保存')
  await see(phone, '服务器拒绝了请求')

  // The double tap must register one case only, which the count below confirms.
  await phone.getByText('保存', { exact: true }).dblclick()
  await see(phone, name)
  await phone.getByText('待批').first().waitFor()
  expect(await phone.getByText(name).filter({ visible: true }).count()).toBe(1)
  // The stage is taken from the request itself and looked for in the judgment: both must name the
  // trial of the final type, not the one of the same name chosen first.
  const { interventionInfos: stage, ...saved } = await sent('CaseService/AddCase')
  expect(saved).toMatchObject({
    Allcaijue: expect.stringContaining(`"CurrentStage":"${stage}"`),
    Allzhixing: expect.stringContaining('"PayBackMoney":"12345"'),
    caseMemberList: expect.stringContaining('"PersonNames":"何嘉树","MemberAct":"93"'),
    caseContract: expect.stringMatching(/"HT-7".*"ContractEndDate":"".*"TravelFee":"1200"/),
  })
})

test('a case without another side asks nothing about one, and its code may be all digits', async () => {
  // All digits, the code could turn into a number when parsed; the request at the end must carry
  // it as text.
  alter('CaseService/CreateCaseCode', () => '20260001')
  // Without names the search lacks some keywords. That brings a warning but doesn't block the
  // save.
  replace('CaseService/GetClientNameById', {})
  const name = '恒屿重工常年顾问'
  const phone = await signIn()
  await tap(phone, '新增')
  await see(phone, '立项')
  await practice('next', { action: 'AccountService/GetSysSwitchs', as: 'fail' })
  await tap(phone, '立项')
  await tap(phone, '页面没有打开，请检查网络后点此重试')
  await choose(phone, '项目类型', '合同纠纷') // has another side
  // Chosen under a type that has an opponent, then the type changes to one without; the request
  // must not carry him along.
  await choose(phone, '对方', '深圳鹏砚通信有限公司')
  await choose(phone, '项目类型', '常年法律顾问')
  await choose(phone, '我方客户', '江苏恒屿重工有限公司')
  await phone.getByLabel('项目名称').fill(name)
  await phone.getByLabel('合同金额').fill('50000')
  await chooseApprover(phone)
  // An answer marked as successful can still be unusable, and the save has to stop there. undo
  // lets the usual answer through again.
  const undo = replace('CaseService/ConflictSearch', { IsSuccess: true, Data: '' })
  await tap(phone, '保存')
  await see(phone, '查询失败，请检查设备网络信号，或联系管理员！')
  undo()
  await tap(phone, '保存')
  await see(phone, '部分利冲关键字没有取得，检索结果可能不全')
  await phone.getByText(/^客户库冲突/).waitFor()
  await tap(phone, '保存')
  await see(phone, name)
  expect(await sent('CaseService/AddCase')).toMatchObject({ caseCode: '20260001', OppositeId: '' })
})

test('a stored case is changed in place, and keeps its roles when those of a stage don’t come', async () => {
  // Gives the stored case an approver, so that saving needn't ask for one, and two stages to
  // switch between.
  alter('CaseService/GetCaseInfo', (info) => ({
    ...info,
    CaseData: { ...info?.CaseData, NowStepAppPsnIDs: '3', NowStepAppPsnNames: '何嘉树' },
    SuCaseInfo: { ...info?.SuCaseInfo, AgentStage: '一审,二审', AgentStageType: '801,802' },
  }))
  // Keeps only the first type. With 0 in this field the form is expected to offer 添加对方.
  alter('CaseService/GetBigType', ([type]) => [{ ...type, hasOppositeOrNot: 0 }])
  const phone = await signIn()
  await practice('next', { action: 'CaseService/GetCaseLevelList', as: 'fail' })
  await openWindow(phone, 'case/case_add_w', { CaseID: 7 })
  await tap(phone, '没有加载成功，点此重试')
  await see(phone, '添加对方')
  await see(phone, '51,234.50元')
  await phone.getByLabel('已回收金额').first().fill('100')
  await see(phone, '1334.5元')

  // The roles for the other stage can't be loaded now, so the ones already set have to stay and be
  // sent: the request must still hold 原告 and 被告.
  replace('CaseService/LoadInvolveList', { IsSuccess: false, ErrMsg: '稍后再试' })
  await phone.getByRole('radio', { name: '二审' }).first().tap()
  await see(phone, '稍后再试')
  await phone.getByLabel('项目名称').fill('改过的项目')
  const { involveList } = await sent('CaseService/AddCase', () => tap(phone, '保存'))
  expect(involveList).toMatch(/原告.*被告/)
  await see(phone, '改过的项目')
  // Opened afresh under the same id, to show that the change reached the stored case.
  await openWindow(phone, 'case/case_add_w', { CaseID: 7 })
  expect(await phone.getByLabel('项目名称').inputValue()).toBe('改过的项目')
})

test('a case is registered in five steps', async () => {
  // The two levels get different numbers, 2 and 3, so that the saved request shows which one was
  // used: it expects 3, from the small type.
  alter('CaseService/GetCaseBigType', (types) => types.map((type) => ({ ...type, CaseBigType: 2 })))
  alter('CaseService/GetCaseSmallType', (types) => types.map((type) => ({ ...type, CaseBigType: '3' })))
  alter('CaseService/ConflictSearch', (found) => ({ ...found, CaseList: { '被告|恒屿|0|1001|本所': [] } }))
  alter('CaseService/GetContractCode', () => '20260002')
  const phone = await signIn()
  // Closes the message as well, since it would otherwise cover the form for the next tap.
  async function stopsWith(text: string) {
    await tap(phone, '下一步')
    await see(phone, text)
    await tap(phone, '确定')
  }
  await openWindow(phone, 'case/case_add_w_beifen')
  await choose(phone, '客户：', '江苏恒屿重工有限公司')
  await tap(phone, '下一步')
  for (const word of ['点击选择业务类型', '民事诉讼', '请选择', '合同纠纷']) await tap(phone, word)
  await stopsWith('请选择代理阶段！')
  await tap(phone, '一审')
  await tap(phone, '下一步')

  await phone.getByLabel('当事人').nth(1).fill('恒屿')
  await tap(phone, '增加当事人')
  // With a third party added the button goes away, so three are the most.
  expect(await phone.getByText('增加当事人').count()).toBe(0)
  await stopsWith('请输入第三人处的当事人！')
  // tap fails when several elements match, so this also proves that only the third party can be
  // removed.
  await phone.getByLabel('移除').tap() // the first two stay
  await tap(phone, '开始检索')
  await see(phone, '(未检索到冲突)')
  await tap(phone, '下一步')

  // Zero counts as an amount that was filled in; the form must not take it for missing.
  await phone.getByLabel('合同金额：').fill('0')
  await phone.getByLabel('项目名称：').fill('五步立项')
  await phone.getByLabel('简介：', { exact: true }).fill('货款')
  await sent('CaseService/GetCaseCode', () => tap(phone, '刷新'))
  await choose(phone, '承接律师：', '何嘉树')
  await choose(phone, '承办律师：', '何嘉树', 'ok')
  await chooseApprover(phone)
  await phone.getByText('完整填写').first().tap()
  await tap(phone, '阶段性收费')
  // A stage without an amount stops the form. Going back to 一次性收费 has to drop it, which is why the
  // request must have no ContractPayList.
  await tap(phone, '设置阶段')
  await stopsWith('请输入收费金额！')
  await tap(phone, '一次性收费')
  for (const word of ['分配信息', '添加分配']) await tap(phone, word)
  await choose(phone, '分配人员：', '何嘉树')
  await stopsWith('请输入分配比例')
  await phone.getByLabel('分配比例：').fill('30')
  await tap(phone, '完整填写')
  await tap(phone, '添加文件')
  await addFile(phone, '委托书.txt')
  await tap(phone, '下一步')
  await see(phone, '第五步:信息确认')
  // One step back and forward again must lead to the confirmation without anything being typed
  // anew.
  await tap(phone, '上一步')
  for (const word of ['下一步', '提交申请', '确定']) await tap(phone, word)
  await phone.getByRole('heading', { level: 1, name: /^项目/ }).waitFor()
  const saved = await sent('CaseService/AddCase')
  // 801 is the stage 一审, and FileIDs of digits alone means exactly one file, as several would need
  // a separator.
  expect(saved).toMatchObject({
    CaseBiggerType: 3,
    Agency: '801',
    FileIDs: expect.stringMatching(/^\d+$/),
    CaseContractInfo: expect.stringContaining('"20260002"'),
  })
  expect(saved).not.toHaveProperty('ContractPayList')
})

test('a closing is sent again under its own name, and any success ends its form', async () => {
  // The name comes from the closing's details, and the request must send this very one back. The
  // costs are null here, yet the form still has to open with 报销人.
  alter('CaseService/GetCaseGuiDetailInfo', (info) => ({
    ...info,
    GuiDangData: { ...info?.GuiDangData, CaseName: '结案时的名称' },
    costDt: null,
  }))
  replace('CaseService/SaveCaseGuidangedit', { IsSuccess: true, Data: '' })
  const phone = await signIn()
  await openWindow(phone, 'case/case_audit_finish_edit_w', { id: 10_043 })
  await see(phone, '报销人')
  await phone.getByLabel('备注').fill('尾款下月支付')
  await tap(phone, '保存并提交')
  await phone.getByText('结案详情').waitFor({ state: 'hidden' })
  expect(await sent('CaseService/SaveCaseGuidangedit')).toMatchObject({ CaseName: '结案时的名称' })
  // Still one request for the details: after the save the form closes instead of loading itself
  // again.
  expect(allSent('CaseService/GetCaseGuiDetailInfo')).toHaveLength(1)
})
