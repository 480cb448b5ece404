/*
 * Answers the chat actions of a firm and lets other code list a chat or mark it read. Private
 * chats (GroupType 0) and group chats (GroupType 1) share one list of groups, and messages share
 * another, where GroupIds names the chats a row belongs to. Sending goes through openChat, which
 * finds or adds the chat, and then post, which appends the row. Reading goes through rowsIn, and
 * describe counts as unread what lies above the mark that readChat left for that person and chat.
 */
import type { ChatExtra, ChatRow, Chats, ChatTarget } from '@/records/chats'
import { idOf, joinFiles, pairOf, TITLES, WRITTEN, writeSeconds } from '@/rules/chat'
import { OBJECTS } from '@/rules/chatEnvelope'
import { has } from '../../search'
import { refuse, type Serves, whole } from '../../service'
import { chatRows, readMarks } from '../../world/chatRows'
import { files, type StoredFile } from '../../world/files'
import type { Firm } from '../../world/firm'
import { addGroup, disturbFlags, type Group, groups } from '../../world/groups'
import type { Person } from '../../world/people'
import { nextId, now, toIds } from '../../world/pick'
import { byInitial } from '../PersonService'

export const chats: Pick<Serves<'MessageService'>, keyof Chats> = {
  GetMessageGroupList: (_, { firm, me }) =>
    whole(
      groups(firm)
        .filter(({ GroupType, UserIds }) => GroupType === 1 && toIds(UserIds).includes(me.UserID))
        .map((group) => showTo(firm, me, group)),
    ),
  // Whichever group stands first in the firm's list is taken, so the order of that list matters
  // here.
  GetCorvaneTeam: (_, { firm, me }) => describe(firm, me, groups(firm)[0]),
  GetUserByID({ uid, type }, { firm, me }) {
    // A pair without a chat gets GroupId 0, and no chat is made by asking. An unknown group id is
    // refused inside findChat instead.
    const group = findChat(firm, me, { targetId: uid, conversationType: type })
    return group ? describe(firm, me, group) : { GroupId: 0 }
  },
  GetGoupModel: ({ GroupId }, { firm, me }) => showTo(firm, me, find(firm, GroupId)),
  AddMessageGroup2({ groupId, groupName, userIds, userNames, fileIds = '', groupPhoto = '' }, { firm, me }) {
    // A groupId that is 0, empty or not a number makes a new group; any other must exist and is
    // changed in place.
    const group = Number(groupId) ? find(firm, groupId) : addGroup(firm, { GroupName: groupName, members: [me] })
    // The maker goes in front of both lists, so that ids and names keep the same positions: maker
    // 7 with "8,9" gives "7,8,9". ExitMessageGroup relies on this.
    const isMakerLeftOut = !Number(groupId) && !toIds(userIds).includes(me.UserID)
    // For the photo an uploaded file wins, then a non-empty groupPhoto, and otherwise the group
    // keeps what it has.
    Object.assign(group, {
      GroupName: groupName,
      UserIds: isMakerLeftOut ? `${me.UserID},${userIds}` : userIds,
      UserNames: isMakerLeftOut ? `${me.UserName},${userNames}` : userNames,
      GroupPhoto: findFile(firm, fileIds)?.FileUrl ?? (groupPhoto || group.GroupPhoto),
    })
    return showTo(firm, me, group)
  },
  GetGroupMemberList({ GroupId, keyword }, { firm }) {
    const members = toIds(find(firm, GroupId).UserIds)
    const found = firm.people.filter(({ UserID, UserName }) => members.includes(UserID) && has(keyword, UserName))
    return whole(byInitial(found))
  },
  UpdateMessageGroupDisturb({ groupId, disturbFlag }, { firm, me }) {
    // The key has to be written as in showTo, which reads the flag back. An unknown group is
    // refused before anything is stored.
    disturbFlags(firm).set(`${me.UserID} ${find(firm, groupId).GroupId}`, Number(disturbFlag))
    return true
  },
  ExitMessageGroup({ id }, { firm, me }) {
    const group = find(firm, id)
    const left = toIds(group.UserIds).indexOf(me.UserID)
    if (left < 0) return false
    // Ids and names are parallel lists, so the same position is cut from both: when 8 leaves
    // "7,8,9", position 1 goes and "7,9" stays.
    const without = (list: string) => list.split(',').toSpliced(left, 1).join()
    Object.assign(group, { UserIds: without(group.UserIds), UserNames: without(group.UserNames) })
    return true
  },
  DeleteMessageGroup({ id }, { firm, me }) {
    const group = find(firm, id)
    if (group.AddPsnID !== me.UserID) return false
    // The group itself stays, without members: it drops out of everybody's group list, but find
    // still knows its id.
    Object.assign(group, { UserIds: '', UserNames: '' })
    return true
  },
  // Gives true or ends in a refusal, never false.
  RefreshMessageGroup: ({ id }, { firm }) => !!find(firm, id),

  SendMessage2({ sendId, content, fileIds, objectName, extra, ...target }, { firm, me }) {
    // `extra` has to be JSON text: anything else throws here, before a chat is opened or a message
    // stored.
    const { duration }: ChatExtra = JSON.parse(extra)
    // A picture has its title as content too, a voice message its written length; every other kind
    // carries the text in both.
    const [Title, MessageContent] = {
      [OBJECTS.picture]: [TITLES.picture, TITLES.picture],
      [OBJECTS.voice]: [TITLES.voice, writeSeconds(Number(duration))],
    }[objectName] ?? [content, content]
    const group = openChat(firm, me, target)
    const MessageID = post(firm, me, [group], { Title, MessageContent, ...attach(findFile(firm, fileIds)) })
    return { SendId: sendId, MessageID, GroupId: group.GroupId, GroupName: group.GroupName, GroupType: group.GroupType }
  },
  GetMessageAndGroup: ({ messageId, groupId }, { firm, me }) => ({
    Message: findMessage(firm, messageId),
    Group: describe(firm, me, find(firm, groupId)),
  }),
  TransmitMessage({ messageId, fileId, psnIds, type }, { firm, me }) {
    const conversationType = Number(type) === 1 ? 'GROUP' : 'PRIVATE'
    const file = findFile(firm, fileId)
    // A file that is found is announced by title and size. Without one the earlier message is sent
    // on, and refused if there is none.
    const said = file
      ? { Title: TITLES.file, MessageContent: `大小：${file.bytes.length}bytes`, ...attach(file) }
      : findMessage(firm, messageId)
    // All chats are opened before the one post, so an unknown group stops the message for the
    // others too. The single row then belongs to every chat in `to`.
    const to = toIds(psnIds).map((id) => openChat(firm, me, { conversationType, targetId: `${id}` }))
    return to.length > 0 && !!post(firm, me, to, said)
  },
}

/** The newest first. */
export function listChat(firm: Firm, me: Person, target: ChatTarget) {
  const group = findChat(firm, me, target)
  return group ? rowsIn(firm, group).toReversed() : []
}
export function readChat(firm: Firm, me: Person, target: ChatTarget) {
  const group = findChat(firm, me, target)
  // The mark is the length of the firm's whole message list, not of this chat, and describe
  // compares ids with it. That holds as long as ids count up from 1 without gaps: after rows 1 to
  // 40 the mark is 40, and message 41 is unread.
  if (group) readMarks(firm).set(`${me.UserID} ${group.GroupId}`, chatRows(firm).length)
}

const rowsIn = (firm: Firm, { GroupId }: Group) =>
  chatRows(firm).filter(({ GroupIds = '' }) => toIds(GroupIds).includes(GroupId))

/** Whether its messages may disturb is for each member to say. */
const showTo = (firm: Firm, { UserID }: Person, group: Group): Group => ({
  ...group,
  DisturbFlag: disturbFlags(firm).get(`${UserID} ${group.GroupId}`) ?? group.DisturbFlag,
})
/** With its last message, and how many this person hasn't read. */
function describe(firm: Firm, me: Person, group: Group) {
  const { UserID } = me
  const rows = rowsIn(firm, group)
  const read = readMarks(firm).get(`${UserID} ${group.GroupId}`) ?? 0
  // One's own messages don't count, and without a mark all those of others do.
  const UnRead = rows.filter(({ MessageID, PersonID }) => MessageID > read && PersonID !== UserID).length
  // Rows are appended in order, so the last is the newest. An empty chat leaves these members
  // undefined.
  const { Title, MessageContent, PersonID, PersonName, AddDate } = rows.at(-1) ?? {}
  return { ...showTo(firm, me, group), Title, MessageContent, PersonID, PersonName, AddDate, UnRead }
}

function post(firm: Firm, me: Person, to: readonly Group[], said: Omit<ChatRow, 'MessageID'>): number {
  const all = chatRows(firm)
  const MessageID = nextId(all.map((row) => row.MessageID))
  const GroupIds = to.map(({ GroupId }) => GroupId).join()
  // The order of members matters: a forwarded row keeps its own MessageType, but its id, sender,
  // date and chats are replaced by those written after the spread.
  all.push({
    MessageType: WRITTEN,
    ...said,
    MessageID,
    PersonID: me.UserID,
    PersonName: me.UserName,
    AddDate: now(),
    GroupIds,
  })
  return MessageID
}
const attach = (file?: StoredFile) =>
  joinFiles(file ? [{ fileid: file.FileID, filename: file.FileName ?? '', fileurl: file.FileUrl ?? '' }] : [])

/**
 * Requests may carry ids as text, hence Number. Callers needn't check the result, since refuse
 * throws.
 */
const find = (firm: Firm, id: number | string) =>
  groups(firm).find(({ GroupId }) => GroupId === Number(id)) ?? refuse('该群聊不存在')
const findMessage = (firm: Firm, id: number) =>
  chatRows(firm).find(({ MessageID }) => MessageID === Number(id)) ?? refuse('该消息不存在')
const findFile = (firm: Firm, id?: number | string) => files(firm).find(({ FileID }) => FileID === Number(id))

function findChat(firm: Firm, me: Person, { conversationType, targetId }: ChatTarget) {
  if (conversationType === 'GROUP') return find(firm, idOf(targetId))
  // The whole text is compared, so a private chat is found only if its UserIds are written just as
  // pairOf writes them.
  const ids = pairOf(me.UserID, idOf(targetId))
  return groups(firm).find(({ GroupType, UserIds }) => GroupType === 0 && UserIds === ids)
}
/** Two people who have never talked get a chat with their first message. */
function openChat(firm: Firm, me: Person, target: ChatTarget) {
  // Going through the ids, not through the people, keeps the members in pairOf's order, which
  // findChat compares later.
  const members = toIds(pairOf(me.UserID, idOf(target.targetId))).flatMap((id) =>
    firm.people.filter(({ UserID }) => UserID === id),
  )
  // Only a private chat can be added here, because findChat refuses an unknown group.
  return findChat(firm, me, target) ?? addGroup(firm, { GroupType: 0, members })
}
