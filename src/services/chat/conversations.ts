import { CC } from '@/core/context'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ChatExtra, ChatGroupInfo, ChatRow, ChatTarget } from '@/records/chats'
import { listFiles, readSeconds, TITLES, WRITTEN } from '@/rules/chat'
import { DateFormat } from '@/rules/dates'
import { KivTips } from '@/shell/dialogs'
import { SendEvent } from '@/shell/events'
import { UploadFile } from '../uploads'
import {
  DB_InsertData_MessageGroup,
  DB_QueryData_MessageGroup,
  DB_UpdateData_MessageGroup_AlertFlag,
  DB_UpdateData_MessageGroup_UnRead,
} from './storedGroups'
import {
  DB_DeleteData_Message,
  DB_InsertData_Message,
  DB_QueryPageData_Message,
  DB_RecordCount_Message,
  DB_UpdateData_MessageState,
} from './storedMessages'

/** A chat, and whom it is with. */
export interface Chat {
  target: ChatTarget
  group: ChatGroupInfo
}

/** Every page that shows chats reads them again. */
export const tellChange = () => SendEvent('refreshUpdateGroupList')

/** Looks for it on this phone, then on the firm's server. */
export async function findChat(target: ChatTarget, uname = ''): Promise<Chat | undefined> {
  const [known] = await DB_QueryData_MessageGroup('', target.conversationType, target.targetId)
  if (known) return { target, group: known }
  const answer = await mySubmit({
    url: GetActionUrl('GetUserByID', 'MessageService'),
    data: { uid: target.targetId, uname, type: target.conversationType },
    type: 'QueryData',
    showLoading: false,
  })
  return answer.ok && answer.data ? { target, group: answer.data } : undefined
}

export async function markRead({ target, group }: Chat) {
  const url = GetActionUrl('UpdateReadFlag', 'MessageService')
  mySubmit({ url, data: { ...target, flag: 1 }, showLoading: false, quiet: true })
  window.chatCloud?.clearMessagesUnreadStatus(target)
  await DB_UpdateData_MessageGroup_UnRead(group.GroupId)
  await DB_UpdateData_MessageGroup_AlertFlag(group.GroupId)
  tellChange()
}

/** So many of the newest messages, the oldest first. The server is asked only while the phone has none. */
export async function loadMessages({ target, group: { GroupId } }: Chat, count: number): Promise<ChatRow[]> {
  if (!(await DB_RecordCount_Message('', GroupId))) {
    const url = GetActionUrl('GetSendMessagePageList', 'MessageService')
    const answer = await mySubmit({ url, data: { ...target, p: 1, s: 20 }, type: 'QueryData', showLoading: false })
    if (answer.ok) await DB_InsertData_Message((answer.data ?? []).map((row) => ({ ...row, GroupIds: `${GroupId}` })))
  }
  return (await DB_QueryPageData_Message(1, count, '', GroupId)).reverse()
}

export interface Draft {
  text?: string
  /** Whom the text mentions. */
  alertids?: string
  picture?: File
  voice?: { file: File; seconds: number }
}
/** Sends it, and says whether it stands in the chat now. One that doesn't arrive stays there and can be sent again. */
export async function sendChat(chat: Chat, { text = '', alertids = '', picture, voice }: Draft): Promise<boolean> {
  if (!window.chatCloud) {
    KivTips('当前设备不支持即时通信')
    return false
  }
  const file = picture ?? voice?.file
  const stored = file && (await UploadFile(file, { relTable: 'Message', fileFlag: '2' }))
  if (file && !stored) {
    KivTips('上传失败')
    return false
  }
  const Title = picture ? TITLES.picture : voice ? TITLES.voice : text
  const row: ChatRow = {
    MessageID: nextId(),
    Title,
    MessageContent: voice ? `时长：${voice.seconds}s` : Title,
    PersonID: CC.UserID,
    PersonName: CC.UserName,
    AddDate: DateFormat.format(new Date(), 'yyyy-MM-dd hh:mm:ss'),
    MessageType: WRITTEN,
    MessageState: 1,
    FileIds: stored ? `${stored.FileID}` : '',
    FileNames: stored?.FileName ?? '',
    FileUrls: stored?.FileUrl ?? '',
    RelationId: 0,
    RelationTable: '',
    GroupIds: `${chat.group.GroupId}`,
  }
  await DB_InsertData_Message([row])
  deliver(chat, row, alertids)
  return true
}

const running = new Set<number>()
export const isOnItsWay = ({ MessageID }: ChatRow) => running.has(MessageID)

/** The firm's server keeps the message, then the cloud takes it to the others. */
export async function deliver(chat: Chat, row: ChatRow, alertids = '') {
  if (running.has(row.MessageID)) return
  running.add(row.MessageID)
  tellChange()
  const kept = isRegistered(row) ? row : await register(chat, row, alertids)
  const extra = JSON.stringify(toExtra(chat, kept ?? row, row.MessageID, alertids))
  const content = { text: row.MessageContent, title: row.Title, extra }
  const hasArrived =
    kept && (await window.chatCloud?.send({ ...chat.target, objectName: nameKind(row), content }).catch(() => false))
  await DB_UpdateData_MessageState((kept ?? row).MessageID, hasArrived ? 0 : FAILED)
  running.delete(row.MessageID)
  tellChange()
}
const FAILED = 4

/** Hands the message to the server, whose own copy takes the place of the phone's. */
async function register(chat: Chat, row: ChatRow, alertids: string): Promise<ChatRow | undefined> {
  const sent = await mySubmit({
    url: GetActionUrl('SendMessage2', 'MessageService'),
    data: {
      ...chat.target,
      sendId: row.MessageID,
      objectName: nameKind(row),
      content: row.FileIds ? '' : row.MessageContent,
      fileIds: row.FileIds,
      extra: JSON.stringify(toExtra(chat, row, row.MessageID, alertids)),
    },
    isPost: true,
    showLoading: false,
  })
  if (!sent.ok || !sent.data?.MessageID) return
  const kept = { ...row, MessageID: sent.data.MessageID }
  await DB_InsertData_Message([kept])
  await DB_DeleteData_Message(row.MessageID)
  await storeCopy(sent.data.MessageID, sent.data.GroupId)
  return kept
}

/** Takes over what the server has of a message and its chat. */
export async function storeCopy(messageId: number, groupId: number): Promise<void> {
  const answer = await mySubmit({
    url: GetActionUrl('GetMessageAndGroup', 'MessageService'),
    data: { messageId, groupId },
    showLoading: false,
    quiet: true,
  })
  if (!answer.ok || !answer.data) return
  await DB_InsertData_Message([answer.data.Message])
  await DB_InsertData_MessageGroup([answer.data.Group])
}

let lastId = 0
/** The milliseconds of now, and never the same twice. */
function nextId() {
  lastId = Math.max(Date.now(), lastId + 1)
  return lastId
}
/** The server's ids are shorter than the phone's. */
const isRegistered = ({ MessageID }: ChatRow) => `${MessageID}`.length < 13

const KINDS: Record<string, string> = { [TITLES.picture]: 'RC:ImgMsg', [TITLES.voice]: 'RC:VcMsg' }
const nameKind = ({ Title }: ChatRow) => KINDS[Title] ?? 'RC:TxtMsg'

const toExtra = ({ group }: Chat, row: ChatRow, sendid: number, alertids: string): Partial<ChatExtra> => ({
  id: row.MessageID,
  sendid,
  type: row.MessageType,
  userid: row.PersonID,
  username: row.PersonName,
  userphoto: `/PersonPhoto/${row.PersonID}.jpg`,
  groupid: group.GroupId,
  groupname: group.GroupName,
  grouptype: group.GroupType,
  groupphoto: group.GroupPhoto,
  groupuserids: group.UserIds,
  alertids,
  title: row.FileIds ? row.Title : '',
  duration: readSeconds(row.MessageContent),
  files: listFiles(row).map(({ id, name, url }) => ({ fileid: id, filename: name, fileurl: url })),
})
