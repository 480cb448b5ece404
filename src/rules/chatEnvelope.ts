import type { ChatExtra, ChatGroupInfo, ChatMessage, ChatRow } from '@/records/chats'
import { GROUP, idOf, joinFiles, listFiles, PAIR, pairOf, readSeconds, TITLES, WRITTEN, writeSeconds } from './chat'
import { isWebAddress } from './texts'
import { isCode, toNumber, toText } from './values'

/** What the cloud and the server call the kinds of messages. */
export const OBJECTS = { text: 'RC:TxtMsg', picture: 'RC:ImgMsg', voice: 'RC:VcMsg' } as const
export const kindOf = ({ Title, FileIds }: ChatRow): keyof typeof OBJECTS =>
  FileIds && Title === TITLES.picture ? 'picture' : FileIds && Title === TITLES.voice ? 'voice' : 'text'

/** The envelope of a message that leaves this phone. */
export function writeExtra(row: ChatRow, group: ChatGroupInfo, alertids?: string): ChatExtra {
  const kind = kindOf(row)
  return {
    userid: row.PersonID,
    username: row.PersonName,
    userphoto: `/PersonPhoto/${toText(row.PersonID)}.jpg`,
    ...(kind === 'voice' && { duration: readSeconds(toText(row.MessageContent)) }),
    id: row.MessageID,
    type: WRITTEN,
    groupid: group.GroupId,
    groupname: group.GroupName,
    grouptype: group.GroupType,
    groupphoto: group.GroupPhoto,
    grouprelid: group.RelationId,
    groupreltable: group.RelationTable,
    ...(row.FileIds ? { files: listFiles(row) } : { alertids }),
  }
}

/** The record in a JSON text, without its nulls; what can't be read is an empty one. */
export function readJson<T extends object>(text = ''): Partial<T> {
  try {
    return { ...JSON.parse(text, (_, value) => value ?? undefined) }
  } catch {
    return {}
  }
}

/** A message that has arrived, as far as it tells of itself. */
export function toArrivedRow({ objectName, content }: ChatMessage, extra: ChatExtra): ChatRow {
  const text = toText(extra.content || content?.text)
  const [Title, MessageContent, address = ''] =
    objectName === OBJECTS.picture
      ? [TITLES.picture, TITLES.picture, content?.imageUrl]
      : objectName === OBJECTS.voice
        ? [TITLES.voice, writeSeconds(toNumber(extra.duration)), content?.voicePath]
        : [content?.title || extra.title || text, text]
  const files = Array.isArray(extra.files) ? extra.files.filter(Boolean) : []
  return {
    MessageID: toNumber(extra.id),
    Title,
    MessageContent,
    PersonID: toNumber(extra.userid),
    PersonName: extra.username,
    MessageType: extra.type ?? WRITTEN,
    ...joinFiles(isWebAddress(address) ? [{ fileid: 0, filename: '', ...files[0], fileurl: address }] : files),
    RelationId: toNumber(extra.relid),
    RelationTable: extra.reltable,
    RelationStatus: extra.status,
  }
}

/** The chat of a message that has arrived, as far as the message tells of it. */
export function toArrivedGroup(
  { conversationType, targetId = '' }: ChatMessage,
  extra: ChatExtra,
  userId: number,
): ChatGroupInfo {
  const { groupname } = extra
  const grouptype = toNumber(extra.grouptype) || (conversationType === 'GROUP' ? GROUP : PAIR)
  const isPair = grouptype === PAIR
  return {
    GroupId: toNumber(extra.groupid),
    GroupName: groupname,
    GroupType: grouptype,
    GroupPhoto: extra.groupphoto,
    UserIds: extra.groupuserids || (isPair ? pairOf(userId, idOf(targetId)) : `${userId}`),
    UserNames: isPair ? groupname : '',
    RelationId: extra.grouprelid,
    RelationTable: extra.groupreltable,
  }
}

/** One's own messages are read, but for reminders that are about no bulletin. */
export const isUnread = ({ userid, type, reltable }: ChatExtra, userId: number) =>
  !isCode(userid, userId) || (isCode(type, 143) && reltable !== 'Bulletin')

export const isMentioned = ({ alertids }: ChatExtra, userId: number) =>
  toText(alertids)
    .split(',')
    .some((id) => isCode(id, 'all', userId))

export const isSilent = ({ alertflag = 1 }: ChatExtra) => !isCode(alertflag, 1)
