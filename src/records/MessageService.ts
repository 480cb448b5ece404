/** The internal mailbox. */
export interface MessageService {
  GetMessageStatCount(ask: object): MessageStatCounts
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

declare global {
  interface Services {
    MessageService: MessageService
  }
}
