/** The internal mailbox. */
export interface MessageService {
  GetMessageStatCount(ask: object): MessageStatCounts
  GetUnreadMsgCount(ask: object): number

  /** The person's chat groups, in one piece. */
  GetMessageGroupList(ask: { groupType: 1 }): readonly ChatGroup[]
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

export interface ChatGroup {
  GroupId: number
  GroupName: string
  /** A path on the firm server, which may begin with ".." and have backslashes; empty without a picture. */
  GroupPhoto: string
}

declare global {
  interface Services {
    MessageService: MessageService
  }
}
