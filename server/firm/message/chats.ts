import type { ChatRow, Chats, ChatTarget } from '@/records/chats'
import { has } from '../../search'
import { refuse, type Serves, whole } from '../../service'
import { toIds } from '../../world/approvals'
import { files } from '../../world/files'
import type { Firm } from '../../world/firm'
import { addGroup, chatRows, groups } from '../../world/groups'
import type { Person } from '../../world/people'
import { nextId, now } from '../../world/pick'
import { byInitial } from '../PersonService'

export const chats: Pick<Serves<'MessageService'>, keyof Chats> = {
  GetChatToken: (_, { me }) => ({ token: `practice ${me.UserID}` }),
  GetMessageGroupList: (_, { firm, me }) =>
    whole(groups(firm).filter(({ GroupType, UserIds }) => GroupType === 1 && toIds(UserIds).includes(me.UserID))),
  GetCorvaneTeam: (_, { firm }) => groups(firm)[0],
  GetUserByID: ({ uid, type }, { firm, me }) => findChat(firm, me, { targetId: uid, conversationType: type }),
  GetGoupModel: ({ GroupId }, { firm }) => find(firm, GroupId),
  AddMessageGroup2({ groupId, groupName, userIds, userNames, fileIds = '', groupPhoto = '' }, { firm, me }) {
    const picture = files(firm).find(({ FileID }) => FileID === Number(fileIds))?.FileUrl
    const group = Number(groupId) ? find(firm, groupId) : addGroup(firm, { GroupName: groupName, members: [me] })
    return Object.assign(group, {
      GroupName: groupName,
      UserIds: userIds,
      UserNames: userNames,
      GroupPhoto: picture ?? (groupPhoto || group.GroupPhoto),
    })
  },
  GetGroupMemberList({ GroupId, keyword }, { firm }) {
    const members = toIds(find(firm, GroupId).UserIds)
    const found = firm.people.filter(({ UserID, UserName }) => members.includes(UserID) && has(keyword, UserName))
    return whole(byInitial(found))
  },
  UpdateMessageGroupDisturb({ groupId, disturbFlag }, { firm }) {
    find(firm, groupId).DisturbFlag = Number(disturbFlag)
    return true
  },
  ExitMessageGroup({ id }, { firm, me }) {
    const group = find(firm, id)
    const left = toIds(group.UserIds).indexOf(me.UserID)
    if (left < 0) return false
    const without = (list: string) => list.split(',').toSpliced(left, 1).join()
    Object.assign(group, { UserIds: without(group.UserIds), UserNames: without(group.UserNames) })
    return true
  },

  SendMessage2({ sendId, content, fileIds = '', objectName, ...target }, { firm, me }) {
    const group = findChat(firm, me, target)
    const file = files(firm).find(({ FileID }) => FileID === Number(fileIds))
    const { title, duration } = JSON.parse(target.extra)
    const MessageID = nextId(chatRows(firm).map((row) => row.MessageID))
    const row: ChatRow = {
      MessageID,
      Title: title || content,
      MessageContent: content || (duration ? `时长：${duration}s` : title),
      PersonID: me.UserID,
      PersonName: me.UserName,
      AddDate: now(),
      MessageType: 142,
      MessageState: 0,
      FileIds: fileIds,
      FileNames: file?.FileName ?? '',
      FileUrls: file?.FileUrl ?? '',
      RelationId: 0,
      RelationTable: '',
      GroupIds: `${group.GroupId}`,
    }
    chatRows(firm).push(row)
    const { Title, MessageContent, PersonID, PersonName, AddDate } = row
    Object.assign(group, { Title, MessageContent, PersonID, PersonName, AddDate })
    return { SendId: sendId, MessageID, GroupId: group.GroupId }
  },
  GetMessageAndGroup: ({ messageId, groupId }, { firm }) => ({
    Message: chatRows(firm).find(({ MessageID }) => MessageID === messageId) ?? refuse('该消息不存在'),
    Group: find(firm, groupId),
  }),
  TransmitMessage: ({ psnIds }) => psnIds !== '',
}

export const listChat = (firm: Firm, me: Person, target: ChatTarget) => {
  const { GroupId } = findChat(firm, me, target)
  return chatRows(firm)
    .filter(({ GroupIds }) => GroupIds === `${GroupId}`)
    .toReversed()
}

const find = (firm: Firm, id: number | string) =>
  groups(firm).find(({ GroupId }) => GroupId === Number(id)) ?? refuse('该群聊不存在')

/** Two people who have never talked get a chat of their own. */
function findChat(firm: Firm, me: Person, { conversationType, targetId }: ChatTarget) {
  const id = Number(targetId.split('_').at(-1))
  if (conversationType === 'GROUP') return find(firm, id)
  const members = firm.people.filter(({ UserID }) => UserID === me.UserID || UserID === id)
  const ids = members.map(({ UserID }) => UserID).join()
  const GroupName = members.map(({ UserName }) => UserName).join()
  const known = groups(firm).find(({ GroupType, UserIds }) => GroupType === 0 && UserIds === ids)
  return known ?? addGroup(firm, { GroupName, GroupType: 0, members })
}
