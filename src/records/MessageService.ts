import type { ChatQuery, ChatRow, Chats, ChatTarget } from './chats'
import type { Code } from './rows'

/** The internal mailbox, and the chats. */
export interface MessageService extends Chats {
  GetMessageStatCount(ask: object): MessageStatCounts
  GetUnreadMsgCount(ask: object): number

  GetMessagePageList(ask: InboxQuery): readonly InboxRow[]
  /** What somebody has written; or the messages of a chat, the newest first. */
  GetSendMessagePageList(ask: SentQuery | ChatQuery): readonly (SentRow & ChatRow)[]
  GetMessageInfo(ask: {
    MessageID: number
    /** 3 reads it, for the one whose receipt it is; 0 edits it; 2 answers it. */
    State: 0 | 2 | 3
    /** The receipt, where there is one. */
    id?: number
  }): ShortMessage
  SaveShortMessage(ask: SavedMessage): boolean
  /** All of one category, or of one chat. */
  UpdateReadFlag(ask: { searchListType: string } | (ChatTarget & { flag: 1 })): boolean
  /** `ids` are receipts, joined by commas. */
  DelInBoxMessage(ask: { ids: string }): boolean
  DelMessage(ask: { MessageID: number }): boolean
  /** Takes a sent message back from those who got it. */
  CancelMsg(ask: { MessageID: number }): boolean
}

/** Unread messages by kind. The last ten are notices of decided requests. */
export interface MessageStatCounts {
  scheduleCount?: number
  afficheCount?: number
  taskCount?: number
  financialCount?: number
  CaseChangeCount?: number
  receiptCount?: number
  SetCaseMessage?: number
  ChapterMessage?: number
  FinshCaseMessage?: number
  ApplyMoneyMessage?: number
  ReimburseApplyMessage?: number
  LeaveMessage?: number
  InvoiceMessage?: number
  TongyongMessage?: number
  FenanMessage?: number
  FenPeiMessageCount?: number
}

/** What a message is about: 0 mail, 2 schedule, 3 decided requests, 4 tasks, 5 bulletins, 6 finance, 7 changed cases. */
export interface InboxQuery extends InboxConditions {
  type: string
  readFlag: '0' | '1'
}
export interface InboxConditions {
  keyword?: string
  startDate?: string
  endDate?: string
  /** Senders. */
  psnIDs?: string
}
export interface SentQuery extends SentConditions {
  /** States, joined by commas. */
  states: string
}
export interface SentConditions {
  keyword?: string
  startDate?: string
  endDate?: string
  /** Those it was written to. */
  psnIds?: string
  psnNames?: string
}

interface MessageLine {
  MessageID: number
  /** May hold markup. */
  Title?: string
  AddDate?: string
  /** Who wrote it. */
  PersonName?: string
}
export interface InboxRow extends MessageLine {
  /** The receipt: what one person has of the message. */
  ID: number
}
export interface SentRow extends MessageLine {
  /** 0 sent, 1 draft, 2 taken back. */
  MessageState?: Code
}

export interface ShortMessage {
  MessageID: number
  Title?: string
  /** With markup. */
  MessageContent?: string
  AddDate?: string
  PersonID?: number
  PersonName?: string
  SenderName?: string
  /** The record that a notice is about. */
  RelationId?: number
  /** Ids and names, joined by commas. */
  ReciveIDs?: string
  ReciveName?: string
  CopiedIDs?: string
  CopiedName?: string
  /** What an answer says that it answers. */
  ReplyID?: number
}
export interface SavedMessage {
  ReplyID: string
  /** "0" for a new one. */
  MessageID: string
  /** 0 sends it, 1 keeps it as a draft. */
  IsCopied: 0 | 1
  fileIDs: string
  /** The JSON text of `Recipient`s. */
  ReciveList: string
  txtTitle: string
  kecontent: string
}
export interface Recipient {
  /** A person. */
  RelationID: string
  /** 0 gets it, 1 gets a copy. */
  MessageState: 0 | 1
}

declare global {
  interface Services {
    MessageService: MessageService
  }
}
