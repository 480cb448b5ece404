/** The internal mailbox. */
export interface MessageService {
  GetMessageStatCount(ask: object): MessageStatCounts
  GetUnreadMsgCount(ask: object): number

  GetMessagePageList(ask: InboxQuery): readonly InboxRow[]
  GetSendMessagePageList(ask: SentQuery): readonly SentRow[]
  GetMessageInfo(ask: {
    MessageID: number
    /** 3 reads it, for the one whose receipt it is; 0 edits it; 2 answers it. */
    State: 0 | 2 | 3
    /** The receipt, where there is one. */
    id?: number
  }): ShortMessage
  SaveShortMessage(ask: SavedMessage): boolean
  /** All of one category. */
  UpdateReadFlag(ask: { searchListType: string }): boolean
  /** `ids` are receipts, joined by commas. */
  DelInBoxMessage(ask: { ids: string }): boolean
  DelMessage(ask: { MessageID: number }): boolean
  /** Takes a sent message back from those who got it. */
  CancelMsg(ask: { MessageID: number }): boolean

  /** The person's chat groups, in one piece. */
  GetMessageGroupList(ask: { groupType: 1 }): readonly ChatGroup[]
  GetGoupModel(ask: { GroupId: number }): ChatGroupInfo
  /** Makes a group, or gives one another name, picture or members. The answer is the group. */
  AddMessageGroup2(ask: SavedGroup): ChatGroupInfo
  /** Forwards a chat message, or a file on its own. */
  TransmitMessage(ask: {
    /** 0 when a file goes alone. */
    messageId: number
    /** People, or one chat group when `type` is 1. */
    psnIds: string
    type: 0 | 1
    fileId: number
    leave: string
  }): boolean
}

/** Unread messages by kind. The last ten are notices of decided requests. */
export interface MessageStatCounts {
  scheduleCount: number
  afficheCount: number
  taskCount: number
  financialCount: number
  CaseChangeCount: number
  receiptCount: number
  SetCaseMessage: number
  ChapterMessage: number
  FinshCaseMessage: number
  ApplyMoneyMessage: number
  ReimburseApplyMessage: number
  LeaveMessage: number
  InvoiceMessage: number
  TongyongMessage: number
  FenanMessage: number
  FenPeiMessageCount: number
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
  Title: string
  AddDate: string
  /** Who wrote it. */
  PersonName: string
}
export interface InboxRow extends MessageLine {
  /** The receipt: what one person has of the message. */
  ID: number
}
export interface SentRow extends MessageLine {
  /** 0 sent, 1 draft, 2 taken back. */
  MessageState: number
}

export interface ShortMessage {
  MessageID: number
  Title: string
  /** With markup. */
  MessageContent: string
  AddDate: string
  PersonID: number
  PersonName: string
  SenderName: string
  /** The record that a notice is about. */
  RelationId: number
  /** Ids and names, joined by commas. */
  ReciveIDs: string
  ReciveName: string
  CopiedIDs: string
  CopiedName: string
  /** What an answer says that it answers. */
  ReplyID: number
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

export interface ChatGroup {
  GroupId: number
  GroupName: string
  /** A path on the firm server, which may begin with ".." and have backslashes; empty without a picture. */
  GroupPhoto: string
}

export interface ChatGroupInfo extends ChatGroup {
  /** Ids and names, joined by commas in the same order. */
  UserIds: string
  UserNames: string
  /** Who made it. */
  AddPsnID: number
  /** 1: its messages raise notices. */
  DisturbFlag: number
}
export interface SavedGroup {
  /** Empty for a new one. */
  groupId: string
  groupName: string
  userIds: string
  userNames: string
  /** A new picture. */
  fileIds?: string
  /** The picture that it has already. */
  groupPhoto?: string
}

declare global {
  interface Services {
    MessageService: MessageService
  }
}
