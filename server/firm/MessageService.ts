import type { MessageStatCounts } from '../../src/records/MessageService'
import { type Serves, whole } from '../service'
import { messages } from '../world/messages'
import type { Person } from '../world/people'
import type { Firm } from '../world/world'

export default {
  GetMessageStatCount: (_, { firm, me }) => countUnread(firm, me),
  GetUnreadMsgCount: (_, { firm, me }) => Object.values(countUnread(firm, me)).reduce((sum, count) => sum + count, 0),

  GetMessageGroupList: (_, { firm }) =>
    whole([
      { GroupId: 1, GroupName: firm.CorpName, GroupPhoto: '' },
      { GroupId: 2, GroupName: '恒屿重工船舶案', GroupPhoto: '..\\UploadFiles\\MessageGroup\\2.svg' },
      { GroupId: 3, GroupName: '青年律师读书会', GroupPhoto: '' },
    ]),
  TransmitMessage: ({ psnIds }) => psnIds !== '',
} satisfies Serves<'MessageService'>

const counted: Record<number, keyof MessageStatCounts> = {
  0: 'receiptCount',
  2: 'scheduleCount',
  4: 'taskCount',
  5: 'afficheCount',
  6: 'financialCount',
  7: 'CaseChangeCount',
}

function countUnread(firm: Firm, { UserID }: Person): MessageStatCounts {
  const counts: MessageStatCounts = {
    scheduleCount: 0,
    afficheCount: 0,
    taskCount: 0,
    financialCount: 0,
    CaseChangeCount: 0,
    receiptCount: 0,
    SetCaseMessage: 0,
    ChapterMessage: 0,
    FinshCaseMessage: 0,
    ApplyMoneyMessage: 0,
    ReimburseApplyMessage: 0,
    LeaveMessage: 0,
    InvoiceMessage: 0,
    TongyongMessage: 0,
    FenanMessage: 0,
    FenPeiMessageCount: 0,
  }
  for (const { category, notice, MessageState, receipts } of messages(firm)) {
    const kind = notice ?? counted[category]
    const mine = receipts.find(({ PersonID }) => PersonID === UserID)
    if (kind && MessageState === 0 && mine && !mine.isRead && !mine.isDeleted) counts[kind]++
  }
  return counts
}
