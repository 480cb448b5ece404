import type { Serves } from '../service'

export default {
  GetMessageStatCount: () => ({
    scheduleCount: 2,
    afficheCount: 0,
    taskCount: 5,
    financialCount: 0,
    CaseChangeCount: 0,
    receiptCount: 3,
    SetCaseMessage: 4,
    ChapterMessage: 3,
    FinshCaseMessage: 0,
    ApplyMoneyMessage: 0,
    ReimburseApplyMessage: 2,
    LeaveMessage: 2,
    InvoiceMessage: 1,
    TongyongMessage: 0,
    FenanMessage: 0,
    FenPeiMessageCount: 0,
  }),
} satisfies Serves<'MessageService'>
