import type { ChatTarget } from '@/records/chats'

/**
 * The module of an instant-messaging cloud. A browser has none: a package around the client, or a test, lays it on the
 * window before the client starts, and raises the event "notice-clicked" when a notice was tapped.
 */
export interface ChatCloud {
  /** Whether the token lets the person in. */
  connect(token: string): Promise<boolean>
  logout(): void
  onMessage(hear: (message: CloudMessage) => void): void
  /** Whether it has arrived in the cloud. */
  send(message: CloudMessage): Promise<boolean>
  clearMessagesUnreadStatus(target: ChatTarget): void
  setConversationNotificationStatus(target: ChatTarget, isQuiet: boolean): void
  isQuiet(target: Pick<CloudMessage, 'conversationType' | 'targetId'>): Promise<boolean>
  /** In the phone's status bar. */
  notify(notice: { title: string; text: string; sounds: boolean; vibrates: boolean; extra: CloudMessage }): void
}

export interface CloudMessage {
  /** RC:TxtMsg, RC:ImgMsg, RC:VcMsg. */
  objectName: string
  conversationType: ChatTarget['conversationType'] | 'SYSTEM'
  targetId: string
  content: {
    text: string
    title?: string
    /** JSON text: what the firm itself says of the message. */
    extra: string
  }
}

declare global {
  interface Window {
    chatCloud?: ChatCloud
  }
}
