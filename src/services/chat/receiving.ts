import { CC } from '@/core/context'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ChatExtra, ChatMessage } from '@/records/chats'
import { isMentioned, isSilent, isUnread, readJson, toArrivedGroup, toArrivedRow } from '@/rules/chatEnvelope'
import { makeNotice } from '@/rules/chatNotice'
import { isWebAddress } from '@/rules/texts'
import { isCode, toNumber } from '@/rules/values'
import type { ChatCloud } from '@/shell/device/chatCloud'
import { attempt } from '@/shell/mistakes'
import { dateBelow, keyOf, nextId, noteLast, storeCopy, tellChange, whoChats } from './conversations'
import {
  DB_QueryData_MessageGroup,
  DB_SingleData_MessageGroup,
  DB_UpdateData_MessageGroup_UserNames,
} from './storedGroups'
import { DB_InsertData_Message, DB_SingleData_Message } from './storedMessages'

/** A message from the cloud is shown as it comes, until the server's copy takes its place. With `notifier`, the phone tells of it. */
export async function receive(message: ChatMessage, notifier?: ChatCloud) {
  const owner = whoChats()
  const extra = readJson<ChatExtra>(message.content?.extra)
  await showArrived(message)
  if (owner !== whoChats()) return
  if (notifier) tell(notifier, message, extra)
  await Promise.all([fetchCopy(message, extra), rename(extra)])
  tellChange()
}

/** Messages that arrive together are counted one after the other. */
let showing: Promise<unknown> = Promise.resolve()

/** Puts it into its chat by what its envelope says, unless it is there. */
export async function showArrived(message: ChatMessage) {
  const owner = whoChats()
  showing = showing.then(() => attempt(async () => owner === whoChats() && keep(message)))
  await showing
  tellChange()
}

/** What goes to the whole firm has no copy on its server. */
const isForFirm = ({ conversationType }: ChatMessage, { userid }: ChatExtra) =>
  conversationType === 'SYSTEM' && isCode(userid, 1)

async function keep(message: ChatMessage) {
  const extra = readJson<ChatExtra>(message.content?.extra)
  const group = await findGroup(message, extra)
  const told = toArrivedRow(message, extra)
  if (!group || (await DB_SingleData_Message(told.MessageID))) return
  const isFirms = isForFirm(message, extra)
  const key = keyOf(group.GroupId, message.targetId ?? '')
  const row = {
    ...told,
    ...(isFirms && { PersonID: 0 }), // its sender's id is no person's
    MessageID: told.MessageID || nextId(),
    AddDate: await dateBelow(key, message.sentTime || message.receivedTime || Date.now()),
    GroupIds: `${key}`,
  }
  await DB_InsertData_Message([row])
  if (!group.GroupId || (isSilent(extra) && !isFirms)) return
  await noteLast(group, row, {
    isUnread: isFirms || isUnread(extra, CC.UserID),
    isMentioned: isMentioned(extra, CC.UserID),
  })
}
async function findGroup(message: ChatMessage, extra: ChatExtra) {
  if (isForFirm(message, extra)) return DB_SingleData_MessageGroup()
  const told = toArrivedGroup(message, extra, CC.UserID)
  if (told.GroupId) return told
  const [stored] = await DB_QueryData_MessageGroup('', message.conversationType ?? 'PRIVATE', message.targetId)
  return stored ?? told
}

async function fetchCopy(message: ChatMessage, extra: ChatExtra) {
  if (isForFirm(message, extra) || !toNumber(extra.id)) return
  // the address that it first came with: a later message of the same id can't exchange a picture
  const { FileUrls = '' } = (await DB_SingleData_Message(toNumber(extra.id))) ?? {}
  await storeCopy(toNumber(extra.id), toNumber(extra.groupid), isWebAddress(FileUrls) ? { FileUrls } : {})
}

/** Anybody can send a message that says so: the new name is the server's. */
async function rename({ reltable, other }: ChatExtra) {
  const id = reltable === 'UpdatePersonName' && toNumber(readJson<{ PersonID: number }>(other).PersonID)
  if (!id) return
  const owner = whoChats()
  const url = GetActionUrl('GetPersonDetailModel', 'PersonService')
  const answer = await mySubmit({ url, data: { id }, showLoading: false, quiet: true })
  const name = answer.ok && answer.data?.PersonName
  if (name && owner === whoChats()) await DB_UpdateData_MessageGroup_UserNames(id, name)
}

let lastNotice = 0
/** A notice at most every five seconds. */
async function tell(cloud: ChatCloud, message: ChatMessage, extra: ChatExtra) {
  const notice = makeNotice(message, extra, CC)
  if (!notice) return
  const { conversationType, targetId } = message
  const status = await cloud.getConversationNotificationStatus({ conversationType, targetId }).catch(() => 'NOTIFY')
  if (status === 'DO_NOT_DISTURB' || Date.now() - lastNotice < 5000) return
  lastNotice = Date.now()
  const vibration = CC.IsVibrateAlert ? [300, 500] : []
  cloud.notify({ ...notice, sounds: CC.IsSoundAlert, vibration, extra: JSON.stringify(message) })
}
