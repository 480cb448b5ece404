import type { ChatMessage, ChatTarget } from '@/records/chats'

/**
 * The module of an instant-messaging cloud. A browser has none: a package around the client, or a test, lays it on the
 * window before the client starts, and raises the event "notice-clicked" with its `extra` when a notice was tapped.
 */
export interface ChatCloud {
  /** Where the cloud hands out tokens, and what signs the request. They are no settings, since anybody can fetch those. */
  address: string
  appKey: string
  appSecret: string

  init(): void
  /** The client posts its own notices. */
  disableLocalNotification(): void
  setConnectionStatusListener(hear: (connectionStatus: string) => void): void
  setOnReceiveMessageListener(hear: (message: ChatMessage) => void): void
  /** Whether the token lets the person in. */
  connect(token: string): Promise<boolean>
  logout(): void

  /** Each says whether it has arrived in the cloud. Pictures and recordings are given by their web address. */
  sendTextMessage(message: Outgoing & { text: string }): Promise<boolean>
  sendImageMessage(message: Outgoing & { imagePath: string }, tell: (progress: number) => void): Promise<boolean>
  sendVoiceMessage(message: Outgoing & { voicePath: string; duration: number }): Promise<boolean>

  clearMessagesUnreadStatus(target: ChatTarget): void
  setConversationNotificationStatus(target: ChatTarget, status: NotificationStatus): void
  getConversationNotificationStatus(
    from: Pick<ChatMessage, 'conversationType' | 'targetId'>,
  ): Promise<NotificationStatus>
  /** Adds a notice to the phone's status bar. */
  notify(notice: Notice): void

  // No screen needs these.
  /** The newest first. */
  getLatestMessages?(ask: ChatTarget & { count: number }): Promise<readonly ChatMessage[]>
  getHistoryMessages?(ask: ChatTarget & { oldestMessageId: number; count: number }): Promise<readonly ChatMessage[]>
  getConversation?(target: ChatTarget): Promise<{ unreadMessageCount?: number } | undefined>
  getConversationList?(): Promise<readonly (ChatTarget & { senderUserId: string })[]>
  removeConversation?(target: ChatTarget): Promise<boolean>
  clearConversations?(conversationTypes: readonly ChatTarget['conversationType'][]): void
  clearMessages?(target: ChatTarget): void
  syncGroup?(groups: readonly { groupId: string; groupName: string; portraitUrl: string }[]): void
  joinGroup?(groupId: string, groupName: string): Promise<boolean>
  quitGroup?(groupId: string): Promise<boolean>
}

interface Outgoing extends ChatTarget {
  /** JSON text, which reaches the others as it is. */
  extra: string
}
type NotificationStatus = 'NOTIFY' | 'DO_NOT_DISTURB'
interface Notice {
  title: string
  text: string
  /** With the phone's usual sound, or with none. */
  sounds: boolean
  /** Milliseconds; empty for none. */
  vibration: readonly number[]
  /** JSON text. */
  extra: string
}

declare global {
  interface Window {
    chatCloud?: ChatCloud
  }
}
