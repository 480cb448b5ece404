import { CC } from '@/core/context'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ChatTarget } from '@/records/chats'
import { PAGE, whoChats } from './conversations'
import { showArrived } from './receiving'
import { DB_InsertData_MessageGroup } from './storedGroups'

// What the cloud itself keeps of the chats. Without a cloud each does nothing, and answers with nothing or a no.

/** Puts the newest messages that the cloud has into the chat. */
export async function getLatestMessages(target: ChatTarget) {
  const newestFirst = (await window.chatCloud?.getLatestMessages?.({ ...target, count: PAGE })) ?? []
  for (const message of [...newestFirst].reverse()) await showArrived({ ...target, ...message })
}

export const getHistoryMessages = async (target: ChatTarget, oldestMessageId: number) =>
  (await window.chatCloud?.getHistoryMessages?.({ ...target, oldestMessageId, count: PAGE })) ?? []

/** How many of its messages are unread. */
export const getConversation = async (target: ChatTarget) =>
  (await window.chatCloud?.getConversation?.(target))?.unreadMessageCount ?? 0

/** Stores the server's record of a chat, with as many unread messages as the cloud has counted. */
export async function getUserByID({ conversationType: type, targetId: uid }: ChatTarget, UnRead: number) {
  const url = GetActionUrl('GetUserByID', 'MessageService')
  const answer = await mySubmit({ url, data: { uid, type }, showLoading: false, quiet: true })
  if (!answer.ok || !answer.data) return
  const group = { ...answer.data, UnRead }
  await DB_InsertData_MessageGroup([group])
  return group
}

/** Whom the person chats with: the targets of groups, and of the other one where two talk alone. */
export const getConversationList = async () =>
  ((await window.chatCloud?.getConversationList?.()) ?? []).map(({ conversationType, targetId, senderUserId }) =>
    conversationType === 'PRIVATE' && senderUserId !== whoChats() ? senderUserId : targetId,
  )

export const removeConversation = async (target: ChatTarget) => !!(await window.chatCloud?.removeConversation?.(target))
export const clearConversations = () => window.chatCloud?.clearConversations?.(['PRIVATE', 'GROUP'])
export const clearMessages = (target: ChatTarget) => window.chatCloud?.clearMessages?.(target)

export const syncGroup = (groupId: number, groupName: string) =>
  window.chatCloud?.syncGroup?.([{ groupId: `${CC.CorpID}_${groupId}`, groupName, portraitUrl: '' }])
export const joinGroup = async (groupId: string, groupName: string) =>
  !!(await window.chatCloud?.joinGroup?.(groupId, groupName))
export const quitGroup = async (groupId: string) => !!(await window.chatCloud?.quitGroup?.(groupId))
