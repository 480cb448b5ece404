import { whileAway } from '../background'
import { KivAlert, KivConfirm } from '../dialogs'
import { ImageBrowser } from './photoViewer'
import { openSheet } from './share'

/** What a browser shows by itself and without running it; all else is handed to the phone, which picks the app. */
const VIEWED: Record<string, string> = {
  txt: 'text/plain',
  pdf: 'application/pdf',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  bmp: 'image/bmp',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
}

export async function openFile(content: Blob, name: string) {
  const type = VIEWED[name.split('.').at(-1)!.toLowerCase()]
  const charset = type === 'text/plain' ? `;charset=${await findCharset(content)}` : ''
  const file = new File([content], name, { type: type ? type + charset : 'application/octet-stream' })
  if (type?.startsWith('image/')) ImageBrowser([URL.createObjectURL(file)])
  else if (type && opensTab(type) && window.open(URL.createObjectURL(file)))
    whileAway(untilSeen()) // refused once the tap is too long ago
  else await handOver(file)
}

/** Hands a file to the phone under its name; whether the user let it. */
export async function handOver(file: File): Promise<boolean> {
  if (isOnHomeScreen()) return offer(file)
  if (isInChat()) {
    await KivAlert('聊天软件中无法打开文件，请在手机浏览器中打开本页面。')
    return false
  }
  await new Promise((later) => setTimeout(later)) // Safari drops a step through the history in which a download begins
  const address = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href: address, download: file.name }).click()
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
  return true
}

/** Only iPhones say so. There a download covers the app, without a way back, and no tab opens for a file. */
const isOnHomeScreen = () => Reflect.get(navigator, 'standalone') === true

/** The browser inside a chat program. It opens no tab for a file and saves none, and the page isn't told. */
const isInChat = () => /Mobile.*(MicroMessenger|DingTalk)/.test(navigator.userAgent)

/** Android's browsers show no PDF: the tab would save it, but without its name. */
const opensTab = (type: string) =>
  !isOnHomeScreen() && !isInChat() && (type !== 'application/pdf' || navigator.pdfViewerEnabled)

/** The share sheet opens on a tap only. */
const offer = async (file: File) =>
  !!(await KivConfirm(`是否打开${file.name}？`)) && openSheet({ files: [file] }, '无法打开该文件。')

/** A text doesn't say it, and browsers then take a western one. A few damaged signs don't make it another. */
async function findCharset(text: Blob) {
  const read = new TextDecoder().decode(await text.arrayBuffer())
  const foreign = read.replace(/[ -~\s]+/g, '')
  const damaged = foreign.split('\ufffd').length - 1
  return damaged > foreign.length / 5 ? 'gb18030' : 'utf-8'
}

const untilSeen = () =>
  new Promise<void>((seen) => {
    const look = () => {
      if (document.visibilityState === 'hidden') return
      document.removeEventListener('visibilitychange', look)
      seen()
    }
    document.addEventListener('visibilitychange', look)
  })
