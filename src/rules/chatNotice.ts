import type { ChatExtra, ChatMessage } from '@/records/chats'
import { FIRM, GROUP, PAIR, SHORT_TITLES } from './chat'
import { isMentioned, isSilent, toArrivedRow } from './chatEnvelope'
import { lrtrim } from './texts'
import { isCode, toNumber, toText } from './values'

interface Wishes {
  UserID: number
  UserName: string
  IsTaskMsgAlert: boolean
  IsApprMsgAlert: boolean
  IsCaseMsgAlert: boolean
  Device?: { platform?: string }
}

/** What the phone says of a message that has arrived; nothing where the person wants to hear nothing. */
export function makeNotice(message: ChatMessage, extra: ChatExtra, wishes: Wishes) {
  const { userid, type, alertids, groupname = '', grouptype, username } = extra
  const { UserID, UserName } = wishes
  const wanted: Record<number, boolean> = {
    3000: wishes.IsTaskMsgAlert,
    144: wishes.IsApprMsgAlert,
    3002: wishes.IsCaseMsgAlert,
  }
  const isMeant = !alertids || isMentioned(extra, UserID)
  if (isSilent(extra) || isCode(userid, UserID) || wanted[toNumber(type)] === false || !isMeant) return

  const isPair = isCode(grouptype, PAIR)
  const title = (isPair ? lrtrim(`,${groupname},`.replace(`,${UserName},`, ','), ',') : groupname) || '您有新消息'
  const said = SHORT_TITLES.get(toArrivedRow(message, extra).Title) ?? toText(message.content?.text)
  const text =
    isCode(grouptype, GROUP) && username ? `${username}:${said}` : (isCode(grouptype, FIRM) && extra.title) || said
  // only Android's notices have a title
  return wishes.Device?.platform === 'android'
    ? { title, text }
    : { title: '', text: title + (isPair ? '：' : ' ') + text }
}
