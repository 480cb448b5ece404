/*
 * Takes seal requests through their life on several signed-in phones: a lawyer asks, a partner and
 * in one test also finance decide, and the lawyer then has the paper stamped or sends it again.
 * What one phone sends is what the next must find, so the order of the phones matters. Refused,
 * lost and missing answers are put in between, and the forms have to keep their contents through
 * them. Where a window does not show what is sent, the tests read the request itself.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { alter, finance, lawyer, partner, practice, replace, see, sent, signIn, tap } from './phone'

/**
 * Typed as a remark and then searched for in the lists, so the curly quotes, the full-width comma
 * and the percent sign must all come back unchanged.
 */
const PAPER = '补充协议“第3条”，100%'
/**
 * The name is matched by its beginning, so a count after 确定 does no harm, and the last such button
 * wins when several are in the page.
 */
const ok = (phone: Page) => phone.getByRole('button', { name: /^确定/ }).last().tap()

/** A party that is called like one of the firm's clients. */
async function registerParty(phone: Page) {
  await tap(phone, '新增')
  await tap(phone, '自然人')
  await phone.getByLabel('相对方名称').fill('恒屿重工')
  await phone.getByLabel('身份证号').fill('320000198001011000')
  // The request form below has a 保存 of its own, so the last one belongs to the party.
  await phone.getByRole('button', { name: '保存' }).last().tap()
}
async function openPaper(phone: Page) {
  await tap(phone, '审批')
  await tap(phone, '用章流程')
  await tap(phone, PAPER)
}

test('a paper is stamped after two approvers have seen with whom its party collides', async () => {
  const [asks, decides, passes] = await Promise.all([signIn(lawyer), signIn(partner), signIn(finance)])
  await tap(asks, '新增')
  await tap(asks, '用章')
  await tap(asks, '业务用章')
  await tap(asks, '----请选择用章类型----')
  await tap(asks, '合同')
  await registerParty(asks)
  await tap(asks, '请选择相对方名称(必填)')
  await tap(asks, '恒屿重工')
  await see(asks, '(有冲突)')
  await see(asks, '冲突结果(共2项冲突)')
  await asks.getByLabel('备注').fill(PAPER)
  await asks.getByRole('button', { name: '选择', exact: true }).tap()
  await tap(asks, '何嘉树')
  await ok(asks)
  // Project, seal type and entity are still empty, so this first attempt has to end in a message.
  await tap(asks, '保存')
  await see(asks, '请完善信息')
  await asks.getByLabel('项目名称').tap()
  await asks.getByText('恒屿重工诉辽汀机床买卖合同纠纷').last().tap()
  for (const [field, choice] of [
    ['印章类型', '公章'],
    ['主体名称', '总所'],
  ] as const) {
    await asks.getByLabel(field).tap()
    await tap(asks, choice)
    await ok(asks)
  }
  // The refusal must leave the form filled, because the next 保存 sends it without a field being
  // typed again.
  await practice('next', { action: 'ChapterService/AddComeChapter', as: 'refuse' })
  await tap(asks, '保存')
  await see(asks, '服务器拒绝了请求')
  // Two quick taps may make one request only, which the count of 1 in the list proves.
  await asks.getByRole('button', { name: '保存' }).dblclick()
  await asks.getByText(/^用章列表/).waitFor() // with or without its count
  await see(asks, PAPER)
  expect(await asks.getByText(PAPER).count()).toBe(1)

  await openPaper(decides)
  await see(decides, '(有冲突)')
  await tap(decides, '通过')
  await see(decides, '请完善信息')
  await decides.getByLabel('选择', { exact: true }).tap()
  await tap(decides, '罗以宁')
  await ok(decides)
  await decides.context().setOffline(true)
  await tap(decides, '通过')
  await decides.context().setOffline(false)
  // The tap without a network fails. Waiting for an enabled button shows that the form can be used
  // again, with its next approver still chosen.
  await decides.getByRole('button', { name: '通过' }).and(decides.locator(':enabled')).tap()
  await see(decides, '用章流程')
  // The second approver names no further one, and the request then stands as passed but not yet
  // stamped.
  await openPaper(passes)
  await tap(passes, '通过')
  await see(passes, '用章流程')

  await asks.goto('?open=chapter/chapter_list_w')
  await see(asks, '罗以宁已通过(未用章)')
  await asks.getByRole('button', { name: '用章', exact: true }).first().tap()
  await asks.getByText(/^本次用章附件/).waitFor()
  await tap(asks, '用章')
  await see(asks, '是否确定使用公章')
  await tap(asks, '确定')
  await see(asks, '罗以宁已通过(已用章)')
})

test('a request without a case is rejected though its earlier files are missing, and is sent again', async () => {
  const [asks, decides] = await Promise.all([signIn(lawyer), signIn(partner)])
  await asks.goto('?open=chapter/chapter_simple_add_w&TypeId=0')
  await tap(asks, '银行资料')
  await asks.getByLabel('备注').fill(PAPER)
  await tap(asks, '完整填写') // here it needs neither seals nor entities
  await asks.getByPlaceholder('请输入函件标题').fill('预留印鉴卡')
  await asks.getByRole('button', { name: '选择', exact: true }).tap()
  await tap(asks, '何嘉树')
  await ok(asks)
  await tap(asks, '保存')
  await asks.getByText(/^用章列表/).waitFor()

  replace('ChapterService/GetHistoryFiles', { IsSuccess: false })
  // With IsNext set, a next approver is chosen even though the request is about to be rejected,
  // and the rejection must still carry that person's number.
  const undo = alter('ChapterService/GetComeChapterInfo', (use) => ({ ...use, IsNext: true }))
  await openPaper(decides)
  await see(decides, '本次用章附件(暂无)')
  await tap(decides, '历史用章附件')
  await see(decides, '附件没有加载成功，点此重试')
  await decides.getByLabel('选择', { exact: true }).tap()
  await tap(decides, '罗以宁')
  await ok(decides)
  await decides.getByLabel('审核意见').fill('请写明份数')
  const rejection = await sent('ChapterService/SaveComeChapterApprove', () => tap(decides, '否决'))
  expect(rejection).toMatchObject({ approveState: 1, CheckPerson: expect.stringMatching(/^\d+$/) })
  // The lawyer is about to open the same request, which has to come as the server has it.
  undo()

  await asks.goto('?open=chapter/chapter_list_w')
  await asks.getByRole('button', { name: '重新提交' }).first().tap()
  await see(asks, '请写明份数')
  await tap(asks, '保存')
  await see(asks, '请完善信息')
  await asks.getByPlaceholder('请输入用章份数').fill('3')
  await asks.getByLabel('用章人').tap()
  await tap(asks, '陈若谷')
  const again = await sent('ChapterService/AddComeChapter', () => tap(asks, '保存'))
  // The id of the rejected request goes along as text, the title is kept from the first attempt,
  // and the department follows the person chosen as 用章人.
  expect(again).toMatchObject({
    hidChatperId: `${rejection.chapterID}`,
    txtDocTitle: '预留印鉴卡',
    txtSealNumber: '3',
    hxt_txtDepartment: '刑事辩护组',
  })
  await decides.goto('?open=chapter/chapter_audit_list_w')
  await see(decides, PAPER)
})

test('nothing is sent that only another use of the seals asks for, and an applicant brings his department', async () => {
  const phone = await signIn(lawyer)
  await phone.goto('?open=chapter/chapter_simple_add_w&TypeId=0')
  await tap(phone, '银行资料')
  // This seal is chosen for 银行资料 only. After the change to 在职证明 it must not be in the request.
  await phone.getByLabel('印章类型').tap()
  await tap(phone, '公章')
  await ok(phone)
  await tap(phone, '在职证明')
  await see(phone, '民商事诉讼组')
  // Person 1 gets an empty record and everyone else the real one, yet both applicants below must
  // show their department.
  alter('ApplyMoneyService/GetPersonInfo', (info, { PersonID }) => (PersonID === 1 ? {} : info)) // as if it were lost
  for (const [name, department] of [
    ['何嘉树', '诉讼部'],
    ['陈若谷', '刑事辩护组'],
  ] as const) {
    await phone.getByLabel('申请人').tap()
    await tap(phone, name)
    await see(phone, department)
  }
  await phone.getByRole('button', { name: '选择', exact: true }).tap()
  await tap(phone, '何嘉树')
  await ok(phone)
  const request = await sent('ChapterService/AddComeChapter', () => tap(phone, '保存'))
  expect(request).toMatchObject({ hid_txtStamperType: '', hxt_txtUsePsnID: '陈若谷', hxt_txtDepartment: '刑事辩护组' })
})
