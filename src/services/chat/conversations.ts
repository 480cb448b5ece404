import { shallowReactive } from 'vue'
import { CC } from '@/core/context'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl, GetStoredFileUrl } from '@/core/transport'
import type { ChatGroupInfo, ChatRow, ChatTarget } from '@/records/chats'
import type { Code } from '@/records/rows'
import { DateFormat } from '@/rules/dates'
import { isWebAddress } from '@/rules/texts'
import { toNumber } from '@/rules/values'
import { SendEvent } from '@/shell/events'
import { type MessageGroup, toRow } from './store'
import {
  DB_InsertData_MessageGroup,
  DB_QueryData_MessageGroup,
  DB_SingleData_MessageGroup,
  DB_UpdateData_MessageGroup_AlertFlag,
  DB_UpdateData_MessageGroup_UnRead,
} from './storedGroups'
import {
  DB_InsertData_Message,
  DB_QueryData_Message,
  DB_QueryPageData_Message,
  DB_RecordCount_Message,
  moveMessages,
} from './storedMessages'

/** An open chat, and whom it is with. */
export interface Chat {
  readonly target: ChatTarget
  /** Who has opened it. */
  readonly owner: string
  /** Its id is 0 while neither the phone nor the server has told of it. */
  group: MessageGroup
  /** The server was asked for it, or for its messages, and didn't answer. */
  hasFailed: boolean
}
export const makeChat = (target: ChatTarget): Chat =>
  shallowReactive({ target, owner: whoChats(), group: toRow('MessageGroup', {}), hasFailed: false })

export const PAGE = 20

/** Every page that shows chats reads them again. */
export const tellChange = () => SendEvent('refreshUpdateGroupList')

/** Who is signed in, as the cloud knows him; empty while nobody is. */
export const whoChats = () => (CC.IsLogin ? `${CC.CorpID}_${CC.UserID}` : '')

/** Its owner has signed out: nothing more of it is stored or sent, since that would be in the next one's name. */
export const isAbandoned = ({ owner }: Chat) => owner !== whoChats()

/** What a chat's messages are stored under. Until it has an id they lie under its target, where no other chat finds them. */
export const keyOf = (groupId: number, targetId: string) => groupId || targetId

/** Looks for it on this phone, then on the firm's server. */
export async function findChat(chat: Chat, uname: string) {
  if (await findStored(chat)) return
  const { conversationType: type, targetId: uid } = chat.target
  const url = GetActionUrl('GetUserByID', 'MessageService')
  const answer = await mySubmit({ url, data: { uid, uname, type }, type: 'QueryData', showLoading: false })
  if (answer.ok) await takeGroup(chat, answer.data?.GroupId ? answer.data : chat.group)
  else chat.hasFailed = true
}
export async function findStored(chat: Chat): Promise<boolean> {
  const [stored] = await DB_QueryData_MessageGroup('', chat.target.conversationType, chat.target.targetId)
  if (stored) await takeGroup(chat, stored)
  return !!stored
}

/**
 * From now on it is this chat. The server is asked for its newest messages only while the phone has less than a page:
 * what has arrived or was sent before it was first opened says nothing of what came earlier.
 */
export async function takeGroup(chat: Chat, record: ChatGroupInfo) {
  const group = toRow('MessageGroup', record)
  const { GroupId } = group
  if (GroupId) {
    const count = await DB_RecordCount_Message('', GroupId)
    if (!count || chat.hasFailed) chat.hasFailed = !(await fetchHistory(chat, GroupId, { type: 'QueryData' }))
    else if (count < PAGE) fetchHistory(chat, GroupId, { quiet: true }).then(tellChange) // nobody waits for it
    await moveMessages(chat.target.targetId, GroupId)
  } else chat.hasFailed = false
  chat.group = group
}
async function fetchHistory(chat: Chat, groupId: number, how: { type: 'QueryData' } | { quiet: true }) {
  const url = GetActionUrl('GetSendMessagePageList', 'MessageService')
  const answer = await mySubmit({ url, data: { ...chat.target, p: 1, s: PAGE }, showLoading: false, ...how })
  // the phone knows better what has become of its own, such as that the cloud hasn't taken one
  const known = new Set((await DB_QueryData_Message('', groupId)).map(({ MessageID }) => MessageID))
  const lacking = rowsOf(answer).filter(({ MessageID }) => !known.has(toNumber(MessageID)))
  if (!isAbandoned(chat)) await DB_InsertData_Message(lacking.map(inGroup(groupId)))
  return answer.ok
}

/** A row that names no chat belongs to the one that was asked for. */
const inGroup = (groupId: number) => (row: ChatRow) => ({ ...row, GroupIds: row.GroupIds || `${groupId}` })

export async function markRead(chat: Chat) {
  if (isAbandoned(chat)) return
  const { target, group } = chat
  window.chatCloud?.clearMessagesUnreadStatus(target)
  updateReadFlag(target)
  await DB_UpdateData_MessageGroup_UnRead(group.GroupId)
  await DB_UpdateData_MessageGroup_AlertFlag(group.GroupId)
  tellChange()
}
export function updateReadFlag(target: ChatTarget) {
  const url = GetActionUrl('UpdateReadFlag', 'MessageService')
  mySubmit({ url, data: { ...target, flag: 1 }, isSave: true, showLoading: false, quiet: true })
}

/** The list of chats shows it as the last message of its chat, which it may not have known before. */
export async function noteLast(group: ChatGroupInfo, row: ChatRow, { isUnread = false, isMentioned = false } = {}) {
  const stored = (await DB_SingleData_MessageGroup(group.GroupId)) ?? { ...group, UnRead: 0, AlertFlag: 0 }
  const { Title, MessageContent, PersonID, PersonName, AddDate } = row
  const marks = { UnRead: stored.UnRead + Number(isUnread), AlertFlag: isMentioned ? 1 : stored.AlertFlag }
  await DB_InsertData_MessageGroup([{ ...stored, Title, MessageContent, PersonID, PersonName, AddDate, ...marks }])
}

/** When a new message was written, but always after the chat's newest, whatever clock or zone this phone has. */
export async function dateBelow(key: Code, written: number) {
  const [newest] = await DB_QueryPageData_Message(1, 1, '', key)
  const next = Number(DateFormat.parse(newest?.AddDate ?? '')) + 1000 || 0
  return DateFormat.format(new Date(Math.max(written, next)), 'yyyy-MM-dd hh:mm:ss')
}

/** Takes over what the server has of a message and its chat; `kept` is what the phone knows better. */
export async function storeCopy(messageId: number, groupId: number, kept: Pick<ChatRow, 'FileUrls'> = {}) {
  const owner = whoChats()
  const url = GetActionUrl('GetMessageAndGroup', 'MessageService')
  const answer = await mySubmit({ url, data: { messageId, groupId }, showLoading: false, quiet: true })
  if (!answer.ok || owner !== whoChats()) return
  const { Message, Group } = answer.data ?? {}
  if (Message) await DB_InsertData_Message([{ ...inGroup(groupId)(Message), ...kept }])
  if (!Group) return
  const { AlertFlag } = (await DB_SingleData_MessageGroup(Group.GroupId)) ?? {}
  await DB_InsertData_MessageGroup([{ ...Group, ...(AlertFlag && { AlertFlag }) }])
}

let lastId = 0
/** An id for a message that has none yet: the milliseconds of now, and never the same twice. */
export function nextId() {
  lastId = Math.max(Date.now(), lastId + 1)
  return lastId
}

/** Until it is uploaded, a picture or a recording stands in its message as a data address: so it outlasts a restart. */
export const isOnPhone = (path: string) => path.startsWith('data:')
/** Where a message's file is shown or played from. */
export const urlOf = (path: string) => (isWebAddress(path) || isOnPhone(path) ? path : GetStoredFileUrl(path))
