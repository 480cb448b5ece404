/*
 * Walks letters, notices, bulletins and the address book. Most checks read the screen; where the
 * screen can't tell, `sent` shows what the client asked for, and `read` asks the practice firm
 * directly. The long first test sends a letter with a file from one phone to another, gets an
 * answer and forwards the original, each step using what the one before left behind. The others
 * stand alone, as the firm is reset before each test.
 */
import { readFile } from 'node:fs/promises'
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { read } from './firm'
import { lookInside, openWindow } from './inside'
import { addFile, alter, front, lawyer, partner, practice, see, sent, signIn, tap } from './phone'

/**
 * Full of characters that mean something in HTML and URLs. `tap` and `see` match whole visible
 * texts, so the title is found only if it comes back unchanged, with `<b>` as text and not as a
 * tag.
 */
const title = 'A&B公司 <NDA v2>：利润<5%且>3% “初稿”<b>'

/**
 * Waits at the end until the name shows on the phone, so that the next step doesn't start while
 * the choice is still being taken over.
 */
async function choosePeople(phone: Page, label: string, name: string) {
  await phone.getByLabel(label).tap()
  await tap(phone, name)
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
  await see(phone, name)
}

test('a message with a file is sent once, answered, and keeps its file', async () => {
  const [writes, reads] = await Promise.all([signIn(lawyer), signIn(partner)])
  await writes.getByLabel('写信').tap()
  await writes.getByLabel('标题').fill(title)
  await tap(writes, '请输入内容')
  await writes.getByLabel('粗体').tap()
  await writes.keyboard.insertText('请看附件')
  await tap(writes, '确定')
  // No receiver is chosen yet, so even a draft is turned down; the notice has to be put away
  // before the form can be used again.
  await tap(writes, '存草稿')
  await see(writes, '请选择您的接收人！')
  await tap(writes, '确定')
  await choosePeople(writes, '所内接收人', '何嘉树')
  await tap(writes, '添加文件')
  await addFile(writes, '提纲.txt')

  // Refuses one send. The letter must survive that, since the second try fills in nothing again.
  await practice('next', { action: 'MessageService/SaveShortMessage', as: 'refuse' })
  await tap(writes, '发送')
  await tap(writes, '确定')
  await see(writes, '服务器拒绝了请求')
  await writes.getByText('发送', { exact: true }).dblclick()
  await see(writes, '是否要发送该信息？')
  await tap(writes, '确定')
  await see(writes, '已发送')
  // The double click above must not send twice: a second letter would show the same title again in
  // the list and make this 2.
  expect(await writes.getByText(title).filter({ visible: true }).count()).toBe(1)

  await tap(reads, '收件箱')
  await tap(reads, title)
  await see(reads, '提纲.txt')
  await tap(reads, '回复')
  await reads.getByLabel('删除提纲.txt').tap() // the answer goes without it
  await see(reads, '添加文件')
  await tap(reads, '发送')
  await tap(reads, '确定')
  await see(reads, '已发送')

  // Loads the client anew, which closes all windows; the sign-in stays in the phone's storage.
  await writes.goto('')
  await tap(writes, '收件箱')
  await tap(writes, title)
  await see(writes, '暂无附件')
  await writes.goto('')
  await tap(writes, '发信箱')
  await tap(writes, title)
  await tap(writes, '转发')
  await see(writes, '提纲.txt')
  await tap(writes, '发送')
  const forwarded = await sent('MessageService/SaveShortMessage', () => tap(writes, '确定'))
  // Forwarding makes a new letter, hence '0', where a saved draft sends its own ID. The pattern
  // takes exactly one file: '12' passes, while an empty text or '12,13' does not.
  expect(forwarded).toMatchObject({ MessageID: '0', fileIDs: expect.stringMatching(/^\d+$/) })
}, 120_000)

test('an answer that a notice covers is found again, wherever the notice leads', async () => {
  const phone = await signIn(lawyer)
  await tap(phone, '收件箱')
  await phone.getByRole('article').first().tap()
  await tap(phone, '回复')
  await phone.getByLabel('标题').fill('写到一半')
  // A locator is looked up anew at each use, so this follows whichever window is in front.
  const onTop = front(phone)
  for (const status of [1, 0]) {
    const detail = { content: { extra: { status } } }
    // The function runs in the phone and can't see variables of the test, so `detail` is handed
    // over as an argument.
    await phone.evaluate((detail) => dispatchEvent(new CustomEvent('notice-clicked', { detail })), detail)
    await onTop.getByText(status ? '审批中心' : '发信箱', { exact: true }).waitFor()
    expect(await onTop.getByText('工作台').count()).toBe(0)
  }
  await onTop.getByText('收件箱').tap()
  await onTop.getByLabel('全部标为已读').waitFor()
  // Two steps back must be enough to reach the answer, although two notices and a tap came in
  // between. Each step is waited for before the next.
  await phone.goBack()
  await onTop.getByText('发信箱').waitFor()
  await phone.goBack()
  await see(phone, '发送')
  expect(await onTop.getByLabel('标题').inputValue()).toBe('写到一半')
})

test('a draft is sent with the files that it was saved with', async () => {
  // Set before the draft opens, so that ID 77 can reach the client only through this list and must
  // turn up again in `fileIDs`.
  alter('AttachFilesService/GetFileList', () => [{ FileID: 77, FileName: '提纲.txt', FileUrl: '' }])
  const phone = await signIn(lawyer)
  await openWindow(phone, 'message/msg_add_w', { recID: 0, messageID: 25, state: 0 })
  await see(phone, '提纲.txt')
  await tap(phone, '发送')
  const saved = await sent('MessageService/SaveShortMessage', () => tap(phone, '确定'))
  expect(saved).toMatchObject({ MessageID: '25', fileIDs: '77' })
})

test('what was read moves over, a filter stays while it does, and a deleted message is gone', async () => {
  const phone = await signIn(lawyer)
  await tap(phone, '收件箱')
  await phone.getByLabel('筛选').tap()
  await phone.getByLabel('关键字').fill('会')
  await tap(phone, '确定')
  await see(phone, '(2)')
  await phone.getByLabel('全部标为已读').tap()
  await see(phone, '暂无数据')
  await tap(phone, '已读')
  await see(phone, '(2)')
  // Clicked through the DOM, which skips the checks for visibility and position that a tap makes.
  // The text may sit in an element inside the button, hence `closest`.
  await phone
    .getByText('删除')
    .first()
    .evaluate((button) => button.closest('button')?.click())
  await tap(phone, '确定')
  await see(phone, '(1)')
})

test('a bulletin that was opened is read, and the address book finds a colleague, makes a group and dissolves one', async () => {
  const phone = await signIn(lawyer)
  await tap(phone, '工作台')
  await tap(phone, '公告')
  await tap(phone, '周五培训：电子证据的审查')
  await see(phone, '请带上手头案件中的一份电子证据。')
  await phone.goBack()
  await phone.getByLabel('筛选').tap()
  await tap(phone, '未读')
  await tap(phone, '确定')
  await see(phone, '(2)')

  await tap(phone, '工作台')
  await tap(phone, '通讯录')
  await phone.getByPlaceholder('在结果中搜索').fill('何嘉树')
  await see(phone, '(1)')
  await tap(phone, '何嘉树')
  await see(phone, partner)
  await phone.goBack()
  await phone.getByLabel('创建群聊').tap()
  const choosePicture = async (name: string, buffer: Buffer) => {
    // Listens before the tap and awaits after it: otherwise the chooser could open unheard, or the
    // wait would never end.
    const chooser = phone.waitForEvent('filechooser')
    await phone.getByLabel('选择群头像').tap()
    await (await chooser).setFiles({ name, mimeType: 'image/png', buffer })
  }
  // These bytes are no picture, whatever the type says, so the client has to fail at opening it,
  // before the refused upload below is tried.
  await choosePicture('合影.heic', Buffer.from('nothing to draw'))
  await see(phone, '无法打开该图片，请重新选择')
  await practice('next', { action: 'UploadHandler.ashx', as: 'refuse', reason: '图片过大' })
  await choosePicture('合影.png', await readFile('public/icon-192.png'))
  await see(phone, '图片过大')
  await tap(phone, '确定') // 上传失败
  await phone.getByLabel('群名称').fill('年会筹备')
  await tap(phone, '提交创建')
  await see(phone, '群成员必须大于等于2人')
  await tap(phone, '添加成员')
  await tap(phone, '何嘉树')
  await tap(phone, '罗以宁')
  await phone.getByRole('button', { name: /^确定/ }).last().tap()
  const group = await sent('MessageService/AddMessageGroup2', () => tap(phone, '提交创建'))
  // The IDs and the names are joined in the same order, so 3 belongs to 何嘉树 and 4 to 罗以宁.
  expect(group).toMatchObject({ groupId: '', groupName: '年会筹备', userIds: '3,4', userNames: '何嘉树,罗以宁' })
  await see(phone, '(60)')

  // Puts `inside` into the phone; `dissolve` runs there and needs it.
  await lookInside(phone)
  // No control does this: the address book offers it to other pages.
  const dissolve = () =>
    inside.root().FrameExecScript((book) => book.DelGroupInfo(3), 'contact/contact_list_f', 'contact/contact_list_w')
  await sent('MessageService/DeleteMessageGroup', () => phone.evaluate(dissolve))
  const LIST = 'MessageService/GetMessageGroupList'
  // Repeats the client's last list request straight at the firm. A request is recorded only after
  // the firm has answered it, so the deletion is done by now.
  const left = await read(LIST, await sent(LIST))
  expect(left.map(({ GroupName }) => GroupName)).toEqual(['恒屿重工船舶案', '年会筹备'])
})
