/*
 * Drives the attachment window, the recorder and the rich text field through real uploads and
 * downloads in a browser. Most tests start from a page of sample fields, pick files through the
 * browser's own chooser and then look at the form beneath. Timing is the main theme: `practice`
 * delays, refuses or fails a coming request, and it has to be set up before the tap that sends
 * that request. Likewise, waiting for a browser event begins before the action that causes it.
 */
import { mkdtemp, rm, stat, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { expect, test } from 'vitest'
import { later } from '@/shell/later'
import { openWindow } from './inside'
import { allSent, alter, enter, practice, see, signIn, tap, turnApp } from './phone'

/**
 * Without other bytes a file contains its own name, so a test can tell which file was opened by
 * looking for that name in the frame.
 */
const file = (name: string, buffer = Buffer.from(name)) => ({ name, buffer, mimeType: '' })
/**
 * It needs bytes of its own, because the text that `file` falls back on can't be read as a
 * picture.
 */
const photo = file(
  'image.jpg',
  Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGNgAAAAAgABSK+kcQAAAABJRU5ErkJggg==', 'base64'),
)

/** The page with a field of every kind. */
async function openFields() {
  const phone = await signIn()
  await phone.goto('?open=test2')
  return phone
}
/** The window that adds files to a record which isn't saved yet. */
async function openFiles() {
  const phone = await openFields()
  await tap(phone, '添加文件')
  // Seeing the empty list shows that the window is open and that later counts start from zero.
  await see(phone, '暂无数据')
  return phone
}
async function choose(
  phone: Page,
  source: '拍照' | '相册' | '文件',
  files: ReturnType<typeof file>[] | string | string[],
) {
  // The wait starts before the tap and is awaited after it; begun later, it could miss the chooser
  // and hang.
  const chooser = phone.waitForEvent('filechooser')
  await tap(phone, source)
  await (await chooser).setFiles(files)
}

test('several files go up, and reach the form in their order although their window was left', async () => {
  const phone = await openFiles()
  await practice('next', { action: 'UploadHandler.ashx', wait: 2000 })
  // These names hold a comma, `%`, `+` and `&`, which lists and addresses may split or decode. The
  // fourth path has no extension and is the one turned down.
  const names = ['合同,50%+甲&乙.docx', '说明.txt', '证据.zip']
  const folder = await mkdtemp(join(tmpdir(), 'files'))
  const paths = [...names, '没有结尾'].map((name) => join(folder, name))
  for (const [place, path] of paths.entries()) await writeFile(path, `${names[place]}`)
  await choose(phone, '文件', paths)
  await see(phone, '无效文件类型，请重新选择')
  await tap(phone, '确定')
  await phone.getByText('正在上传').last().waitFor()
  await rm(folder, { recursive: true }) // what was chosen is sent, whatever becomes of it
  await phone.goBack()
  await see(phone, '3个文件')
  // The delete buttons carry the file names, so their labels give the order in the form. One
  // upload was held for two seconds, so order of arrival wouldn't do.
  const listed = await phone.getByLabel(/^删除/).evaluateAll((all) => all.map((one) => one.ariaLabel))
  expect(listed).toEqual(names.map((name) => `删除${name}`))

  await tap(phone, '说明.txt')
  await phone.frameLocator('iframe').getByText('说明.txt').waitFor()
  await phone.goBack()

  // `encodeURI` below turns each `%` into `%25`, so the address arrives with `a%252Bb%253D` and
  // `100%25.pdf`. Decoded once, it is `a%2Bb%3D` and `100%.pdf`; the lone `%` then has to become
  // `%25` again while the signature stays as it is.
  const signed = '?sign=a%2Bb%3D&name=100%.pdf'
  alter('AttachFilesService/GetViewUrl', (found) => ({ ...found, url: found.url + encodeURI(signed) }))
  // Both waits are started here, before the tap, and awaited afterwards.
  const [request, download] = [phone.waitForRequest(/sign=/), phone.waitForEvent('download')]
  await tap(phone, '合同,50%+甲&乙.docx')
  expect((await download).suggestedFilename()).toBe('合同,50%+甲&乙.docx')
  expect((await request).url()).toContain('?sign=a%2Bb%3D&name=100%25.pdf')
  await phone.getByLabel('删除证据.zip').tap()
  await tap(phone, '确定')
  await see(phone, '2个文件')
})

test('photos hold up the form from the moment at which they are chosen', async () => {
  const phone = await signIn()
  // Both photos wait for the same promise, so one `go` event frees them together. The original
  // function is kept in `read`, or the replacement would call itself. A reload of the page would
  // undo this.
  await phone.evaluate(() => {
    const read = createImageBitmap
    const slow = new Promise((go) => addEventListener('go', go, { once: true }))
    window.createImageBitmap = (picture: ImageBitmapSource) => slow.then(() => read(picture))
  })
  await openWindow(phone, 'message/msg_add_w', {})
  await tap(phone, '添加文件')
  await choose(phone, '相册', [photo, photo])
  await tap(phone, '确定')
  await tap(phone, '发送')
  await see(phone, '附件正在上传，请稍候')
  await phone.evaluate(() => dispatchEvent(new Event('go')))
  await see(phone, '2个文件')
})

test('a refused file can be sent again, and each keeps its kind of document', async () => {
  const phone = await openFiles()
  await practice('next', { action: 'UploadHandler.ashx', as: 'refuse' })
  await choose(phone, '文件', [file('诉状.docx')])
  await tap(phone, '上传失败，点此重试')
  await tap(phone, '类型')
  await tap(phone, '起诉状')
  await tap(phone, '确定')
  await tap(phone, '1个文件')
  await see(phone, '起诉状')
  await choose(phone, '拍照', [photo])
  await see(phone, '类型')
  // Set before the window is left, so that it meets the request made when the window is opened
  // again.
  await practice('next', { action: 'AttachFilesService/GetDocTypeList', as: 'fail' })
  await tap(phone, '确定')
  await tap(phone, '2个文件')
  await tap(phone, '确定') // without the kinds nothing can be chosen, and nothing changes
  await tap(phone, '2个文件')
  await see(phone, '起诉状')
})

test('an upload that hangs can be given up, and a file opens once, and not over another page', async () => {
  const phone = await openFiles()
  await choose(phone, '文件', [file('说明.txt'), photo])
  // A second 类型 means that both files have arrived. Only then may the delay be set, or it could
  // catch one of them instead of 证据.zip.
  await phone.getByText('类型').nth(1).waitFor()
  await practice('next', { action: 'UploadHandler.ashx', wait: 20_000 })
  await choose(phone, '文件', [file('证据.zip')])
  await phone.goBack()
  // Removing a file that is still going up has to abort its request, which the browser reports as
  // failed.
  await Promise.all([phone.waitForEvent('requestfailed'), phone.getByLabel('删除证据.zip').tap()])

  await practice('next', { action: 'AttachFilesService/GetViewUrl', wait: 1000 })
  await tap(phone, '说明.txt')
  // The second tap falls within the delay, and must not ask for the address again.
  await tap(phone, '正在打开')
  await phone.frameLocator('iframe').getByText('说明.txt').waitFor()
  expect(await allSent('AttachFilesService/GetViewUrl')).toHaveLength(1)
  await phone.goBack()

  await tap(phone, '2个文件')
  await practice('next', { action: 'AttachFilesService/GetDownloadUrl', wait: 1000 })
  // Without waiting for this late answer, the checks below could pass before anything had a chance
  // to open.
  const answered = phone.waitForResponse(/GetDownloadUrl/)
  await tap(phone, '说明.txt')
  await phone.goBack()
  await answered
  await tap(phone, '2个文件') // nothing lies over the form
  await see(phone, '文件管理')
  expect(phone.context().pages()).toHaveLength(1)
})

test('a recording ends with its window, and is kept on a yes', async () => {
  const phone = await openFiles()
  // A generated tone takes the place of the microphone, so the recorder gets real sound without a
  // device or a permission.
  await phone.evaluate(() => {
    const room = new AudioContext()
    const microphone = room.createMediaStreamDestination()
    const tone = new OscillatorNode(room)
    tone.connect(microphone)
    tone.start()
    navigator.mediaDevices.getUserMedia = async () => microphone.stream
  })
  await tap(phone, '录音')
  await tap(phone, '开始录音')
  // The recording has to have run for a second before the window is left.
  await see(phone, '1秒')
  await phone.goBack()
  await phone.getByText(/^是否保存录音，时长:\ds$/).waitFor()
  await tap(phone, '确定')
  await phone
    .getByText(/^\d+\.mp3$/)
    .last()
    .waitFor()

  // With this set, hiding the app leads to the login form, here in the middle of a recording.
  await phone.evaluate(() => localStorage.setItem('SafeLogout', 'true'))
  await tap(phone, '录音')
  await tap(phone, '开始录音')
  await see(phone, '1秒')
  await turnApp(phone, 'hidden')
  await enter(phone) // no question covers the login form
  await see(phone, '收件箱')
})

test('50 MB go up and down while the page goes on answering, and leave the phone with its cache', async () => {
  const phone = await openFiles()
  const folder = await mkdtemp(join(tmpdir(), 'files'))
  const path = join(folder, '录像.bin')
  await writeFile(path, Buffer.alloc(50_000_000, 7))
  // A timer of 10 ms notes the longest gap between two ticks. Work that blocks the page delays the
  // ticks, so the gap shows how long it didn't answer; under 1000 ms is accepted below. The value
  // is kept on the body, where a later `evaluate` can read it.
  await phone.evaluate(() => {
    let last = performance.now()
    setInterval(() => {
      const now = performance.now()
      document.body.dataset.longest = `${Math.max(now - last, Number(document.body.dataset.longest ?? 0))}`
      last = now
    }, 10)
  })
  phone.setDefaultTimeout(90_000)
  await choose(phone, '文件', path)
  await see(phone, '类型')
  const download = phone.waitForEvent('download')
  await tap(phone, '录像.bin')
  await (await download).saveAs(path)
  expect((await stat(path)).size).toBe(50_000_000)
  expect(Number(await phone.evaluate(() => document.body.dataset.longest))).toBeLessThan(1000)
  await rm(folder, { recursive: true })

  await phone.goto('?open=more/settings_w')
  // 50,000,000 bytes divided by 1,048,576 are 47.68, shown as 47.7.
  await see(phone, '47.7 MB')
  await tap(phone, '清理缓存')
  await tap(phone, '确定')
  await see(phone, '0 B')
}, 200_000)

test('a text keeps what the editor made of it, and the way back changes nothing', async () => {
  const phone = await openFields()
  await tap(phone, '请输入内容')
  const paper = phone.getByRole('textbox')
  const arrival = later<void>()
  // The upload is held until `arrival` is resolved, so the tap on 确定 surely comes while the
  // picture is under way.
  await phone.route('**/UploadHandler.ashx*', (route) => arrival.promise.then(() => route.continue()))
  await paper.evaluate((target) => {
    const clipboardData = new DataTransfer()
    clipboardData.items.add(new File(['图'], '图.png', { type: 'image/png' }))
    target.dispatchEvent(new ClipboardEvent('paste', { clipboardData }))
  })
  // It looks like an escaped space but has to stay as typed; decoding it would leave '100 '.
  await paper.pressSequentially('100%20')
  await tap(phone, '确定')
  await see(phone, '图片正在上传，请稍候')
  await Promise.all([phone.waitForResponse(/UploadHandler/), arrival.resolve()])
  await phone.getByLabel('粗体').tap()
  await phone.keyboard.insertText('开庭')
  await phone.keyboard.press('ControlOrMeta+a')
  await phone.keyboard.press('ControlOrMeta+c')
  await tap(phone, '确定')
  await paper.waitFor({ state: 'detached' })
  await tap(phone, '开庭')
  await paper.press('ControlOrMeta+v') // into any other text, too
  // Two pictures: the one already in the text and its pasted copy, both with the server's address.
  await expect.poll(() => paper.locator('img[src^=http]').count()).toBe(2)
  await paper.pressSequentially('改了')
  // Leaving without 确定 drops the second paste and the typed words.
  await phone.goBack()
  expect(await phone.locator('[data-field=text] .mk-text').innerHTML()).toMatch(
    /^<div><img src="http[^"]+\.png">100%20<b>开庭<\/b>/,
  )
})

test('pictures within a pasted text are sent, too', async () => {
  const phone = await openFields()
  await tap(phone, '请输入内容')
  const paper = phone.getByRole('textbox')
  await paper.evaluate(async (target) => {
    const icon = await fetch('icon-180.png')
    const here = URL.createObjectURL(await icon.blob())
    const clipboardData = new DataTransfer()
    // The added 0 makes an address that no blob has, so the second picture can't be loaded.
    clipboardData.setData('text/html', `笔记<img src="${here}"><img src="${here}0">`)
    target.dispatchEvent(new ClipboardEvent('paste', { clipboardData }))
  })
  await see(phone, '图片上传失败') // the second has gone
  await tap(phone, '确定')
  await tap(phone, '确定')
  await paper.waitFor({ state: 'detached' })
  const text = await phone.locator('[data-field=text] .mk-text').innerHTML()
  // Anchored at both ends: one picture remains, stored as .jpg, and no trace of the other.
  expect(text).toMatch(/^<div>笔记<img src="http[^"]+\.jpg"><\/div>$/)
})
