import { whileAway } from '../background'
import { KivAlert } from '../dialogs'
import { isApi } from '../mode'

/** Opens the phone's share sheet after the user's tap, and says how it ended. */
export async function share(what: ShareData, done = '分享成功！'): Promise<void> {
  if (!isApi) return
  if (!navigator.share) return KivAlert('当前浏览器不支持分享。')
  if (await openSheet(what, '分享失败！')) await KivAlert(done)
}

/** Whether something was shared. To put the sheet away is no failure. */
export async function openSheet(what: ShareData, failure: string): Promise<boolean> {
  try {
    await whileAway(navigator.share(what))
    return true
  } catch (error) {
    const isCancelled = error instanceof DOMException && error.name === 'AbortError'
    if (!isCancelled) await KivAlert(failure)
    return false
  }
}

export const Wx_ShareText = () => share({ text: '我分享的文本' }, '分享成功')
