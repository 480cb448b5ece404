/*
 * Follows general requests and documents through a real browser, from the form to the decision and
 * the history. The first test passes one request along three phones that are signed in at once:
 * the lawyer saves it, the partner hands it over, finance passes it, and the lawyer reads what was
 * said. These steps must keep their order, since each phone opens what the one before has saved,
 * and REASON is the text by which all three find it. The other two tests stand alone and prepare
 * their own rights or switches through practice.
 */
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { read } from './firm'
import { openWindow } from './inside'
import { finance, lawyer, partner, practice, see, sent, signIn, tap } from './phone'

/**
 * The request is looked up by this text again and again, so its quotation marks and percent sign
 * have to survive saving and listing unchanged.
 */
const REASON = '赴澜州开庭，带“证据”100%'

async function choose(phone: Page, name: string) {
  // The exact match matters: by default Playwright takes any name that contains the word, and 请选择
  // contains 选择.
  await phone.getByRole('button', { name: '选择', exact: true }).tap()
  await tap(phone, name)
}
/** What waits for the approver lies open in the approval centre. */
async function openRequest(phone: Page) {
  await tap(phone, '审批')
  await tap(phone, '通用流程')
  // The count is part of the name on purpose. The tap waits until one request is listed, and with
  // (0) or (2) it runs into its timeout.
  await phone.getByRole('button', { name: /^公务用车 ?\(1\)/ }).tap()
  await tap(phone, REASON)
}

test('a general request asks what its type asks, is handed over and passed', async () => {
  await practice('switches', { switches: { TesmarFlag: '1' } })
  const [asks, decides, passes] = await Promise.all([signIn(lawyer), signIn(partner), signIn(finance)])
  await practice('next', { action: 'PublicAddService/GetPsnModel', as: 'fail', wait: 1000 })
  await tap(asks, '新增')
  await tap(asks, '通用')
  await see(asks, '通用申请')
  await asks.goBack() // an alert about this page would lie over the next one
  await tap(asks, '新增')
  await tap(asks, '通用')
  await asks.getByLabel('事由/原因').fill(REASON) // the type says nothing of it
  // This spoils one call only: the same type, chosen a second time below, gets its fields.
  await practice('next', { action: 'PublicAddService/ShowPubInfo', as: 'fail' })
  await tap(asks, '请选择')
  await tap(asks, '公务用车')
  await see(asks, '查询失败，请检查设备网络信号，或联系管理员！')
  await tap(asks, '请选择') // a type whose fields didn't come isn't chosen
  await tap(asks, '公务用车')
  await see(asks, '行政事务/公务用车')
  await choose(asks, '何嘉树')
  await tap(asks, '确定(1)')
  await tap(asks, '保存')
  await see(asks, '请输入目的地')
  await asks.getByLabel('目的地').fill('澜州市中级人民法院')
  await tap(asks, '年-月-日')
  await tap(asks, '确定')
  await asks.getByRole('dialog', { name: '选择时间' }).getByText('确定').tap()
  await tap(asks, '案卷')
  await tap(asks, '印章')
  await practice('next', { action: 'PublicAddService/SavePubInfo', as: 'refuse' })
  await tap(asks, '保存')
  await see(asks, '服务器拒绝了请求')
  // Two quick taps must leave one request, which the count of REASON below confirms. It also shows
  // that the form still works after the refusal.
  await asks.getByText('保存', { exact: true }).dblclick()
  await see(asks, '待批')
  expect(await asks.getByText(REASON).count()).toBe(1)

  await openRequest(decides)
  const carried = decides.getByRole('checkbox', { checked: true })
  // allInnerTexts takes what is there at the moment and doesn't wait, so the first ticked box is
  // awaited before.
  await carried.first().waitFor()
  expect(await carried.allInnerTexts()).toEqual(['案卷', '印章'])
  await tap(decides, '转交')
  await tap(decides, '保存')
  await see(decides, '请完善信息')
  await choose(decides, '罗以宁')
  await decides.getByLabel('审核意见').fill('请核对“用车”时间')
  await tap(decides, '保存')
  await see(decides, '暂无数据')

  await openRequest(passes)
  await tap(passes, '通过')
  await see(passes, '暂无数据')

  await asks.goto('?open=public_add/pub_list_w')
  await tap(asks, '行政事务')
  await tap(asks, '公务用车')
  await tap(asks, REASON)
  await see(asks, '附件(无)')
  // Handing over must stand before passing. The s flag lets the dot run across line breaks between
  // the deed and the opinion.
  expect(
    await asks
      .getByRole('listitem')
      .filter({ hasText: /^何|^罗/ })
      .allInnerTexts(),
  ).toEqual([expect.stringMatching(/转交.*请核对“用车”时间/s), expect.stringContaining('通过')])
})

test('documents are found by their case, and one’s own also without a right', async () => {
  const phone = await signIn(lawyer)
  await tap(phone, '工作台')
  await tap(phone, '文档')
  await phone.getByLabel('筛选').tap()
  await phone.getByLabel('文档名称').fill('起诉状')
  await tap(phone, '确定')
  await see(phone, '起诉状.txt')
  await phone.getByText('委托代理合同.txt').first().waitFor({ state: 'hidden' })
  await phone.getByText('起诉状.txt').first().tap()
  await see(phone, '文件查看')
  await phone.goBack()
  await practice('next', { action: 'AttachFilesService/GetViewUrl', wait: 1500 })
  // The wait is set up before the tap, because it only notices answers that come after it. The
  // answer is held back so that it arrives when the letter is already open.
  const answered = phone.waitForResponse(/GetViewUrl/)
  await phone.getByText('起诉状.txt').first().tap()
  await tap(phone, '消息')
  await phone.getByLabel('写信').tap()
  await answered
  await tap(phone, '存草稿') // nothing lies over the letter
  await see(phone, '请完善信息')

  await practice('rights', { mobile: lawyer, codes: [] })
  await phone.goto('?open=document/pending_document_list_w')
  await see(phone, '员工手册（征求意见稿）.txt')
  expect(await phone.getByRole('tab').count()).toBe(0)
})

test('a document keeps what was decided and said of it, on either page', async () => {
  await practice('switches', { switches: { DocumentAuditFlag: '0' } }) // else the first page gives way to the approval centre
  const phone = await signIn(partner)
  const opinion = phone.getByLabel('审核意见')
  const decide = (word: string) => sent('DocumentService/SaveFileApprove', () => tap(phone, word))
  await openWindow(phone, 'document/files_redo_w', { attachID: 6, fileID: 3 })
  await opinion.fill('已补第3页')
  await tap(phone, '通过')
  await decide('确定')
  await openWindow(phone, 'document/files_approval_w', { attachID: 1 })
  await opinion.fill('缺第3页')
  const asked = await decide('否决')

  // The fields of a request the app has really sent are used again, with only attachID exchanged,
  // so that each document's history is read from the server and not from the page.
  const readHistory = async (attachID: number) =>
    (await read('DocumentService/GetFileInfo', { ...asked, attachID }))?.AppList
  expect(await readHistory(6)).toMatchObject([{ ApproveStateName: '通过', ApproveComments: '已补第3页' }])
  expect(await readHistory(1)).toMatchObject([{ ApproveStateName: '否决', ApproveComments: '缺第3页' }])
})
