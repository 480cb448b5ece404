import type { ChatExtra } from '@/records/chats'
import { lrtrim } from './texts'

interface Arrived {
  objectName: string
  text: string
  extra: Partial<ChatExtra>
}
interface Wishes {
  UserID: number
  UserName: string
  IsTaskMsgAlert: boolean
  IsApprMsgAlert: boolean
  IsCaseMsgAlert: boolean
}

/** What the phone says of a message that has arrived; nothing where the person wants to hear nothing. */
export function makeNotice({ objectName, text, extra }: Arrived, wishes: Wishes) {
  const { userid, type, alertids = '', groupname = '', username, title } = extra
  const { UserID, UserName } = wishes
  const wanted: Record<number, boolean> = {
    3000: wishes.IsTaskMsgAlert,
    144: wishes.IsApprMsgAlert,
    3002: wishes.IsCaseMsgAlert,
  }
  const mentioned = alertids.split(',')
  const isMeant = !alertids || mentioned.includes('all') || mentioned.includes(`${UserID}`)
  if (Number(userid) === UserID || wanted[Number(type)] === false || !isMeant) return

  const kind = Number(extra.grouptype ?? 0)
  const other = lrtrim(`,${groupname},`.replace(`,${UserName},`, ','), ',')
  const said = SHORT[objectName] ?? (title === '[文件消息]' ? '[文件]' : text)
  const line = kind === 1 && username ? `${username}:${said}` : kind === 3 && title ? title : said
  return { title: (kind === 0 ? other : groupname) || '您有新消息', text: line }
}
const SHORT: Record<string, string> = { 'RC:ImgMsg': '[图片]', 'RC:VcMsg': '[语音]' }
