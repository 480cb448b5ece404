/*
 * Drives the chat pages on phones and checks them from three sides: what the page shows, what it
 * asks of the server, and what reaches the cloud. Where a test needs a cloud, join lays its module
 * on the phone, signs in and waits for the connection, and phones joined to one makeCloud object
 * can write to each other. Failures are prepared just before the step that should meet them, with
 * practice or replace for the server, isDown for the cloud and an aborted route for uploads. The
 * order of the steps therefore matters: a failure prepared too early would hit another request.
 */
import type { Page, Route } from 'playwright'
import { expect, test } from 'vitest'
import { makeCloud } from './chatCloud'
import { read } from './firm'
import { openWindow } from './inside'
import { allSent, alter, enter, lawyer, partner, practice, replace, see, sent, signIn, takePhone, tap } from './phone'

const [SEND, FAILED] = ['MessageService/SendMessage2', '没有发送成功，点此重发'] as const
const PICTURE = 'public/icon-192.png'

/**
 * Person 2 and group 2 both become 1001_2, so only conversationType tells their chats apart.
 */
const openChat = (phone: Page, conversationType: 'GROUP' | 'PRIVATE', id: number) =>
  openWindow(phone, 'message/msg_chat_w', { conversationType, targetId: `1001_${id}` })

/** Signs in on a phone with the cloud's module, and opens the list of chats. */
async function join(cloud: ReturnType<typeof makeCloud>, mobile: string) {
  const phone = await takePhone('icon.svg')
  // The module is added by an init script, which runs only in documents loaded afterwards, so this
  // has to come before goto.
  await cloud.layOn(phone)
  await phone.goto('?open=login')
  await enter(phone, mobile)
  await see(phone, '收件箱')
  await openWindow(phone, 'message/msg_group_w')
  // The last digit of the mobile number serves as the person's id: a number that ends in 3 waits
  // for 1001_3. Until then the cloud refuses what this phone sends.
  await expect.poll(() => cloud.isConnected(`1001_${mobile.at(-1)}`), { timeout: 20_000 }).toBe(true)
  return phone
}
async function write(phone: Page, text: string) {
  // Typing key by key adds to the field, where fill would replace a mention that was chosen
  // before.
  await phone.getByRole('textbox', { name: '消息' }).last().pressSequentially(text)
  await tap(phone, '发送')
}
async function choosePicture(phone: Page) {
  // The wait begins before the tap, because the event could otherwise pass before anybody listens.
  // The chooser is handed back without a file, so the caller decides when the picture is chosen.
  const chooser = phone.waitForEvent('filechooser')
  await phone.getByLabel('图片', { exact: true }).tap()
  return chooser
}
async function hold(phone: Page, text: string) {
  // The button stays down for 700 ms, which makes this a long press. The click needs exactly one
  // match, so copies of the text in hidden windows are filtered out.
  await phone.getByText(text, { exact: true }).filter({ visible: true }).click({ delay: 700 })
}

test('a message is sent, fails and is sent again, arrives with its mention, and is found and sent on', async () => {
  const cloud = makeCloud()
  const [writes, reads] = await Promise.all([join(cloud, lawyer), join(cloud, partner)])
  await openChat(writes, 'GROUP', 2)
  await see(writes, '验船报告.txt')
  await see(reads, '澄砚律师事务所')

  replace('MessageService/GetMessageAndGroup', {}) // the envelope alone has to do
  await writes.getByRole('textbox', { name: '消息' }).pressSequentially('@')
  await see(writes, '所有人(5)')
  await writes.getByRole('button', { name: '何嘉树' }).tap() // the chat below has his name too
  await write(writes, '原件在我这里')
  await see(reads, '[有人@我]')
  // The extra field is JSON within the request. The partner who was mentioned has the id 3, and it
  // goes as a string.
  expect(JSON.parse(`${(await sent(SEND)).extra}`)).toMatchObject({ alertids: '3', groupid: 2, grouprelid: 0 })
  await expect.poll(() => cloud.notices).toEqual(['恒屿重工船舶案 沈知遥:@何嘉树\t原件在我这里'])
  await tap(reads, '恒屿重工船舶案1')

  await practice('next', { action: SEND, as: 'fail' })
  await writes.getByRole('textbox', { name: '消息' }).pressSequentially('@')
  await see(writes, '所有人(5)')
  await writes.getByRole('button', { name: '何嘉树' }).tap()
  // Put into the page as markup, <NDA v2> would be taken for a tag and vanish, so seeing it on the
  // other phone shows that it is handled as text.
  await write(writes, '3点开会 <NDA v2>')
  cloud.isDown = true
  // The cloud works again only after this attempt has made its request; put up sooner, it might
  // let the attempt succeed. The next tap needs the failure mark to be there once more.
  await sent('MessageService/RefreshMessageGroup', () => writes.getByLabel(FAILED).tap())
  cloud.isDown = false
  await writes.getByLabel(FAILED).tap()
  await see(reads, '@何嘉树 3点开会 <NDA v2>')
  const late = '@何嘉树\t3点开会 <NDA v2>'
  // The second message takes three attempts: one fails at the server, one at the cloud, and one
  // succeeds. Yet it appears only twice here, so one attempt did without a new request, and the
  // server isn't asked to store the message a third time.
  expect(allSent(SEND).map(({ content }) => content)).toEqual(['@何嘉树\t原件在我这里', late, late])
  expect(JSON.parse(`${cloud.sent.at(-1)?.content?.extra}`)).toMatchObject({ alertids: '3' })

  // Only the first upload is cut off; the one that follows the tap on the failure mark gets
  // through.
  await writes.route('**/UploadHandler.ashx*', (route) => route.abort(), { times: 1 })
  await (await choosePicture(writes)).setFiles(PICTURE)
  await writes.getByLabel(FAILED).waitFor()
  await writes.reload() // the picture outlasts a restart
  await see(writes, '收件箱')
  await openChat(writes, 'GROUP', 2)
  await writes.getByLabel(FAILED).tap()
  // The chat already holds one picture, so the new one has index 1. A picture that couldn't be
  // loaded has a natural width of 0, and 192 is the width of the chosen file.
  const arrived = reads.getByAltText('图片').nth(1)
  await expect.poll(() => arrived.evaluate((img: HTMLImageElement) => img.naturalWidth), { timeout: 20_000 }).toBe(192)
  expect(cloud.sent.at(-1)?.content?.imageUrl).toMatch(/^http.*\.jpg$/)

  await writes.getByLabel('聊天设置').tap()
  await tap(writes, '查找聊天内容')
  await writes.getByPlaceholder('搜索').fill('补交')
  await writes.getByRole('article').tap()
  // The search page has to be gone before the long press, which fails if the text is visible
  // twice.
  await expect.poll(() => writes.getByPlaceholder('搜索').count()).toBe(0)
  await hold(writes, '对方补交了一份验船报告，大家今天看一下。')
  await tap(writes, '转发')
  await tap(writes, '罗以宁')
  await see(writes, '发送给：')
  await tap(writes, '发送')
  await see(writes, '转发成功。')
  await openChat(writes, 'PRIVATE', 4)
  await see(writes, '对方补交了一份验船报告，大家今天看一下。')
}, 120_000)

test('a first message makes the chat and stays in it, and what waited in the cloud comes without a notice', async () => {
  const cloud = makeCloud()
  const writes = await join(cloud, partner)
  await openChat(writes, 'PRIVATE', 2)
  await practice('next', { action: SEND, as: 'fail' })
  await write(writes, '给闻笛的')
  await writes.getByLabel(FAILED).waitFor()

  await practice('next', { action: 'MessageService/GetUserByID', as: 'fail' })
  await openChat(writes, 'PRIVATE', 1)
  await see(writes, '没有加载成功，点此重试')
  // count() doesn't wait, so it stands after a text that shows the page is there. The unsent
  // message belongs to the chat with person 2 and must not turn up in this one.
  expect(await writes.getByText('给闻笛的').count()).toBe(0)
  await write(writes, '给知遥的')
  await see(writes, '好的，下午改完发您。')
  await see(writes, '沈知遥')
  // Until the message has arrived, the fallback '{}' simply doesn't match and the poll goes on.
  // The failed message to person 2 never reached the cloud, so this one is at index 0.
  await expect.poll(() => JSON.parse(cloud.sent[0]?.content?.extra ?? '{}')).toMatchObject({ groupid: 4, grouptype: 0 })

  const other = JSON.stringify({ PersonID: 1, PersonName: '冒名' })
  const extra = JSON.stringify({ userid: 2, alertflag: 0, reltable: 'UpdatePersonName', other })
  // Person 1 isn't connected yet, so this waits in the cloud beside the message written above, and
  // both come when he joins. It gives him another name, and the page is expected to ask the server
  // for his details.
  await cloud.bring('1001_1', { conversationType: 'PRIVATE', targetId: '1001_2', content: { extra } })
  const reads = await join(cloud, lawyer)
  await see(reads, '给知遥的')
  await sent('PersonService/GetPersonDetailModel')
  expect(cloud.notices).toEqual([])
  await hold(reads, '给知遥的')
  const marked = await sent('MessageService/UpdateReadFlag', () => tap(reads, '删除该聊天'))
  // The name is still the one known to the server, not the one that the waiting message carried.
  expect(marked).toMatchObject({ targetId: '1001_3', UserName: '沈知遥' })
  await expect.poll(() => reads.getByText('给知遥的').count()).toBe(0)
}, 120_000)

test('a member is added to a group as it is by then, and the group can be silenced', async () => {
  const phone = await signIn(lawyer)
  const [GET, SAVE] = ['MessageService/GetGoupModel', 'MessageService/AddMessageGroup2'] as const
  await openChat(phone, 'GROUP', 2)
  await phone.getByLabel('聊天设置').tap()
  // The settings have to show the old group before the answer changes. Otherwise the page would
  // know the new members from the start, and the test would prove nothing.
  await phone.getByRole('button', { name: '添加' }).waitFor()
  const undo = alter(GET, (group) => ({ ...group, UserIds: '1,40', UserNames: '沈知遥,林书砚' })) // meanwhile, by another
  await phone.getByRole('button', { name: '添加' }).tap()
  await tap(phone, '陈若谷')
  const more = await sent(SAVE, () => phone.getByRole('button', { name: /^确定/ }).last().tap())
  expect(more).toMatchObject({ userNames: '沈知遥,林书砚,陈若谷' })
  undo()
  await sent('MessageService/UpdateMessageGroupDisturb', () => tap(phone, '消息免打扰'))
  expect(await read(GET, await sent(GET))).toMatchObject({ GroupId: 2, DisturbFlag: 0 })
})

test('without the cloud a chat can only be read, and a group is left only when the server says so', async () => {
  const phone = await signIn(lawyer)
  await openChat(phone, 'GROUP', 3)
  await see(phone, '这台设备没有即时通信服务，只能查看聊天记录')
  await phone.getByLabel('聊天设置').tap()
  // After either kind of refusal the group must still be there, because the same button is tapped
  // again. The first 确定 agrees to leave, the second closes the message.
  for (const [as, text] of [
    ['fail', 'error:exitMessageGroup'],
    ['no', '退出的时候出现了小问题！'],
  ]) {
    await practice('next', { action: 'MessageService/ExitMessageGroup', as })
    await tap(phone, '删除并退出群聊')
    await tap(phone, '确定')
    await see(phone, text)
    await tap(phone, '确定')
  }
  await tap(phone, '删除并退出群聊')
  await tap(phone, '确定')
  await expect.poll(() => phone.getByText('第30章读完了。').count()).toBe(0)
  await practice('next', { action: 'MessageService/GetSendMessagePageList', as: 'fail' })
  await openChat(phone, 'GROUP', 3)
  await see(phone, '没有加载成功，点此重试') // the phone has kept nothing that was said
})

test('what comes before a chat is first opened does not hide what was said earlier', async () => {
  const cloud = makeCloud()
  const [writes, reads] = await Promise.all([join(cloud, lawyer), join(cloud, partner)])
  await openChat(writes, 'PRIVATE', 3)
  // This reaches the other phone before its chat was ever opened. If that single message were
  // taken for the whole talk, the older one expected below would be missing.
  await write(writes, '改好了')
  await tap(reads, '改好了')
  await see(reads, '代理词的初稿我看过了。')
})

test('nothing of one person is sent or kept as the next one’s', async () => {
  const cloud = makeCloud()
  const phone = await join(cloud, lawyer)
  await openChat(phone, 'GROUP', 2)
  // The promise resolves with the route itself, so the upload hangs until continue() is called,
  // which happens only after the next person has signed in.
  const uploading = new Promise<Route>((keep) => phone.route('**/UploadHandler.ashx*', keep, { times: 1 }))
  await (await choosePicture(phone)).setFiles(PICTURE)
  // The array is filled in order: the first upload is already held when the second chooser opens.
  // Both then belong to the person who signs out.
  const [upload, chooser] = [await uploading, await choosePicture(phone)]

  await openWindow(phone, 'more/settings_w')
  await tap(phone, '退出系统')
  await enter(phone, partner)
  await see(phone, '收件箱')
  await upload.continue()
  await chooser.setFiles(PICTURE)
  await openChat(phone, 'GROUP', 2)
  await write(phone, '换人了')
  // The text serves as a marker: once it is the cloud's latest message, the requests can be
  // compared. The list must have exactly one entry, so a request for either picture would fail it.
  await expect.poll(() => cloud.sent.at(-1)?.content?.text, { timeout: 20_000 }).toBe('换人了')
  expect(allSent(SEND)).toMatchObject([{ content: '换人了', UserID: 3 }])
  await see(phone, '验船报告.txt')
  expect(await phone.getByAltText('图片').count()).toBe(1) // the one that was always there
})
