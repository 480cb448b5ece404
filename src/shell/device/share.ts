import { whileAway } from '../background'
import { KivAlert } from '../dialogs'
import { isApi } from '../mode'

/** Opens the phone's share sheet after the user's tap, and says how it ended. */
export async function share(what: { title?: string; text?: string; url?: string }, done = '分享成功！'): Promise<void> {
  if (!isApi) return
  if (!navigator.share) return KivAlert('当前浏览器不支持分享。')
  try {
    await whileAway(navigator.share(what))
    await KivAlert(done)
  } catch (error) {
    const isCancelled = error instanceof DOMException && error.name === 'AbortError'
    if (!isCancelled) await KivAlert('分享失败！')
  }
}

export const Wx_ShareText = () => share({ text: '我分享的文本' }, '分享成功')
