import { CC } from '@/core/context'
import type { ChatTarget } from '@/records/chats'
import { PAGE, whoChats } from './conversations'
import { showArrived } from './receiving'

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
