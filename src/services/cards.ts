import { settings } from '@/core/settings'
import { KivAlert } from '@/shell/dialogs'
import { loadFor } from '@/shell/work'

/** The fields of a business card, as the service names them; nothing when it read none, which has been said. */
export async function RecognitionBcard(picture: File): Promise<object | undefined> {
  const { reply, isLeft } = await loadFor(recognise(picture))
  if (isLeft) return
  if (!reply.error) return reply
  await KivAlert(reply.error, '识别结果')
}

/** The service takes a form with `file` and `lang`, and answers the fields as JSON, or `error` with a sentence. */
async function recognise(picture: File): Promise<{ error?: string }> {
  const { CardRecognitionUrl } = await settings()
  if (!CardRecognitionUrl) return { error: '没有配置名片识别服务，请与管理员联系！' }
  const body = new FormData()
  body.append('file', picture)
  body.append('lang', 'auto')
  try {
    const answer = await fetch(CardRecognitionUrl, { method: 'POST', body, signal: AbortSignal.timeout?.(60_000) })
    const read = await answer.json()
    return answer.ok || read.error ? { ...read } : UNREACHED
  } catch {
    return UNREACHED
  }
}
const UNREACHED = { error: '请求失败' }
