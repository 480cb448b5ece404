import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { lawyer, partner, practice, see, signIn, tap } from './phone'

const title = 'A&B公司：利润<5%且>3% “初稿”'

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
  await tap(writes, '存草稿')
  await see(writes, '请选择您的接收人！')
  await tap(writes, '确定')
  await choosePeople(writes, '所内接收人', '何嘉树')
  await tap(writes, '添加文件')
  const chooser = writes.waitForEvent('filechooser')
  await tap(writes, '文件')
  await (await chooser).setFiles({ name: '提纲.txt', mimeType: 'text/plain', buffer: Buffer.from('提纲') })
  await see(writes, '类型')
  await tap(writes, '确定')

  await practice('next', { action: 'MessageService/SaveShortMessage', as: 'refuse' })
  await tap(writes, '发送')
  await tap(writes, '确定')
  await see(writes, '服务器拒绝了请求')
  await writes.getByText('发送', { exact: true }).dblclick()
  await see(writes, '是否要发送该信息？')
  await tap(writes, '确定')
  await see(writes, '已发送')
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

  await writes.goto('')
  await tap(writes, '收件箱')
  await tap(writes, title)
  await see(writes, '暂无附件')
  await writes.goto('')
  await tap(writes, '发信箱')
  await tap(writes, title)
  await tap(writes, '转发')
  await see(writes, '提纲.txt')
}, 120_000)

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
  await phone
    .getByText('删除')
    .first()
    .evaluate((button) => button.closest('button')?.click())
  await tap(phone, '确定')
  await see(phone, '(1)')
})
