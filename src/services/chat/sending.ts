/*
 * Writes a new message into a chat on this phone, then carries it to the firm's server and on to
 * the chat cloud. sendMsg stores the row and starts deliver without waiting for it; deliver
 * uploads a file, registers the message and hands it over, storing the row anew after an upload
 * and after a registration. reSendMsg enters the same path, which skips what the row shows to be
 * done. Both rely on one set of ids on their way, and the path stops at several points once the
 * chat's owner has signed out.
 */
import { CC } from '@/core/context'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ChatExtra } from '@/records/chats'
import {
  DELIVERED,
  FAILED,
  idOf,
  isRegistered,
  joinFiles,
  ON_ITS_WAY,
  pairOf,
  readSeconds,
  TITLES,
  WRITTEN,
  writeSeconds,
} from '@/rules/chat'
import { kindOf, OBJECTS, writeExtra } from '@/rules/chatEnvelope'
import { findMentioned } from '@/rules/mentions'
import { isCode, toNumber } from '@/rules/values'
import { SendEvent } from '@/shell/events'
import { attempt } from '@/shell/mistakes'
import { GetOssObjectUri } from '../downloads'
import { UploadFile } from '../uploads'
import { startChats } from './cloud'
import {
  type Chat,
  dateBelow,
  isAbandoned,
  isOnPhone,
  keyOf,
  nextId,
  noteLast,
  storeCopy,
  takeGroup,
  tellChange,
  urlOf,
} from './conversations'
import { type Message, toRow } from './store'
import { advanceMessage, DB_InsertData_Message, DB_UpdateData_MessageState } from './storedMessages'

declare global {
  interface Events {
    /** How much of a picture the cloud has taken. */
    sendMsgProgress: number
  }
}

/**
 * Told apart by the key that is present, so a draft must not carry two of `text`, `picture` and
 * `voice`.
 */
export type Draft = { text: string; alertids: string } | { picture: File } | { voice: File; seconds: number }

/** Puts it into the chat, and sets it on its way. One that doesn't arrive stays there and can be sent again. */
export async function sendMsg(chat: Chat, draft: Draft) {
  // The properties are worked out in order, and describe may take a while. GroupIds comes after
  // it, so a chat that got its id meanwhile has the row stored under that id, not under its
  // target.
  const row = toRow('Message', {
    MessageID: nextId(),
    PersonID: CC.UserID,
    PersonName: CC.UserName,
    AddDate: await dateBelow(keyOf(chat.group.GroupId, chat.target.targetId), Date.now()),
    MessageType: WRITTEN,
    MessageState: ON_ITS_WAY,
    ...(await describe(draft)),
    GroupIds: keyOf(chat.group.GroupId, chat.target.targetId),
  })
  if (isAbandoned(chat)) return // while the picture was chosen or read
  // Before the row is stored, so that a page which reads it at once finds it on its way and
  // reSendMsg can't start a second delivery.
  running.add(row.MessageID)
  await DB_InsertData_Message([row])
  deliver(chat, row, 'text' in draft ? draft.alertids : undefined)
}

/** Goes on from where it has failed: what the server has already, it doesn't get twice. */
export function reSendMsg(chat: Chat, row: Message) {
  // The row doesn't keep who was mentioned, so that is found again from its text and the group's
  // members.
  const { UserIds, UserNames } = chat.group
  if (!isOnItsWay(row)) deliver(chat, row, findMentioned(row.MessageContent, UserIds, UserNames))
}

/**
 * Ids of the messages being delivered, in memory alone: after a restart it is empty, so a row
 * still stored as ON_ITS_WAY can be sent again.
 */
const running = new Set<number>()
export const isOnItsWay = ({ MessageID }: Message) => running.has(MessageID)

async function describe(draft: Draft) {
  if ('text' in draft) return { Title: draft.text, MessageContent: draft.text }
  if ('picture' in draft)
    return { Title: TITLES.picture, MessageContent: TITLES.picture, ...(await keep(draft.picture)) }
  // A recording's length is kept in the message's text, from which handOver reads it back for the
  // cloud.
  return { Title: TITLES.voice, MessageContent: writeSeconds(draft.seconds), ...(await keep(draft.voice)) }
}
async function keep(file: File) {
  const reader = new FileReader()
  // A file that can't be read rejects here, and sendMsg with it, before anything is stored.
  await new Promise((read, fail) => {
    reader.onload = read
    reader.onerror = () => fail(reader.error)
    reader.readAsDataURL(file)
  })
  return joinFiles([{ fileid: 0, filename: file.name, fileurl: `${reader.result}` }])
}

/** The firm's server gets the file and keeps the message, then the cloud takes it to the others. */
async function deliver(chat: Chat, written: Message, alertids?: string) {
  // The first id goes along in the envelope even after the server has given another; at the end
  // both leave `running`.
  const sendid = written.MessageID
  let row = written

  /** Whether it may go on. */
  async function advance(next: Message | undefined) {
    if (!next) return false
    // The new id is running before the stored row takes it, so the row doesn't look idle in
    // between. `row` must still hold the old id when advanceMessage is called.
    running.add(next.MessageID)
    await advanceMessage(row.MessageID, next)
    row = next
    return !isAbandoned(chat)
  }
  async function travel() {
    // The row itself shows what is done: a picture whose registration failed has no data address
    // any more, so sending it again starts with register. The upload comes first because register
    // sends the file's id.
    if (isOnPhone(row.FileUrls) && !(await advance(await upload(chat, row)))) return false
    if (!isRegistered(row) && !(await advance(await register(chat, row, alertids)))) return false
    // Read after register, which may have put another group into the chat.
    const { group } = chat
    if (group.GroupId) await noteLast(group, row)
    const [hasArrived] = await Promise.all([
      handOver(chat, row, { ...writeExtra(row, group, alertids), sendid }),
      storeCopy(row.MessageID, group.GroupId, row.FileUrls ? { FileUrls: row.FileUrls } : {}),
    ])
    return hasArrived
  }

  running.add(sendid)
  tellChange()
  const state = (await attempt(travel)) ? DELIVERED : FAILED
  // `row` is the latest one by now, so the state goes to the id it was last stored under. This
  // happens before the ids leave `running`, or the message could be sent again while its state is
  // still open.
  if (!isAbandoned(chat)) await DB_UpdateData_MessageState(row.MessageID, state)
  running.delete(sendid)
  running.delete(row.MessageID)
  tellChange()
}

async function upload(chat: Chat, row: Message): Promise<Message | undefined> {
  // fetch turns the data address back into bytes, with the type that is written in it.
  const bytes = await (await fetch(row.FileUrls)).blob()
  const file = new File([bytes], row.FileNames, { type: bytes.type })
  const stored = await UploadFile(file, { relTable: 'Message', fileFlag: '2' })
  if (!stored || isAbandoned(chat)) return
  const { FileID: fileid, FileName: filename = row.FileNames, FileUrl = '', FileFlag } = stored
  const fileurl = isCode(FileFlag, 2) ? await GetOssObjectUri(FileUrl) : FileUrl
  return { ...row, ...joinFiles([{ fileid, filename, fileurl }]) }
}

/** The server gives the message its id, and the chat too if this is its first. */
async function register(chat: Chat, row: Message, alertids?: string): Promise<Message | undefined> {
  const { target, group } = chat
  const sent = await mySubmit({
    url: GetActionUrl('SendMessage2', 'MessageService'),
    data: {
      sendId: row.MessageID,
      objectName: OBJECTS[kindOf(row)],
      ...target,
      ...(row.FileIds ? { content: '', fileIds: row.FileIds } : { content: row.MessageContent }),
      extra: JSON.stringify(writeExtra(row, group, alertids)),
    },
    isPost: true,
    isSave: true,
    showLoading: false,
  })
  if (!sent.ok || !toNumber(sent.data.MessageID)) return
  const { GroupId = group.GroupId, GroupName = group.GroupName, GroupType = group.GroupType } = sent.data
  // Matters for a chat without an id: a private one gets the pair of both people, a group without
  // known members at least the sender.
  const members =
    target.conversationType === 'PRIVATE'
      ? { UserIds: pairOf(CC.UserID, idOf(target.targetId)), UserNames: GroupName }
      : { UserIds: group.UserIds || `${CC.UserID}` }
  const told = { ...group, GroupId, GroupName, GroupType }
  // A chat with an id just gets the new details in memory. A new one goes through takeGroup, which
  // also moves what was stored under the target to the new id.
  if (group.GroupId) chat.group = toRow('MessageGroup', told)
  else if (!isAbandoned(chat)) await takeGroup(chat, { ...told, ...members })
  return { ...row, MessageID: toNumber(sent.data.MessageID) }
}

async function handOver(chat: Chat, row: Message, envelope: ChatExtra): Promise<boolean> {
  await startChats()
  const cloud = window.chatCloud
  if (!cloud || isAbandoned(chat)) return false
  const message = { ...chat.target, extra: JSON.stringify(envelope) }
  // Functions, so that nothing is sent until the row's kind has picked one of them.
  const send = {
    text: () => cloud.sendTextMessage({ ...message, text: row.MessageContent }),
    picture: () => cloud.sendImageMessage({ ...message, imagePath: urlOf(row.FileUrls) }, tellProgress),
    voice: () =>
      cloud.sendVoiceMessage({ ...message, voicePath: urlOf(row.FileUrls), duration: readSeconds(row.MessageContent) }),
  }[kindOf(row)]
  const hasArrived = await send().catch(() => false)
  // Nobody waits for this, and the message still counts as failed; the refresh can only help a
  // later attempt.
  if (!hasArrived && message.conversationType === 'GROUP' && !isAbandoned(chat)) refreshGroup(chat.group.GroupId)
  return hasArrived
}

const tellProgress = (progress: number) => SendEvent('sendMsgProgress', progress)

/** The cloud may have turned it down because it doesn't know who is in the group. */
function refreshGroup(id: number) {
  const url = GetActionUrl('RefreshMessageGroup', 'MessageService')
  mySubmit({ url, data: { id }, isSave: true, showLoading: false, quiet: true })
}
