/*
 * Keeps each firm's messages, with a receipt for each recipient that holds his own read and
 * deleted marks. New messages and samples both go through `deliver`, which appends to the array it
 * is given: `sendMessage` hands it the firm's table, and the table's maker hands it the array
 * still being built. The maker first sends notices and mails to everyone, then adds what the first
 * few people have written.
 */
import type { MessageStatCounts } from '@/records/MessageService'
import { bulletins } from './bulletins'
import type { Firm } from './firm'
import type { Person } from './people'
import { at, day } from './pick'
import { table } from './tables'

export interface Message {
  MessageID: number
  /** 0 mail, 2 schedule, 3 decided requests, 4 tasks, 5 bulletins, 6 finance, 7 changed cases. */
  category: number
  /** For a decided request, where it is counted. */
  notice?: keyof MessageStatCounts
  Title: string
  MessageContent: string
  AddDate: string
  SenderID: number
  SenderName: string
  /** 0 sent, 1 draft, 2 taken back. */
  MessageState: 0 | 1 | 2
  receipts: Receipt[]
  /** The record that a notice is about. */
  RelationId?: number
  /** The sender has deleted it; those who got it have it still. */
  isDropped?: true
}
/** What each of those who got a message has of it. */
export interface Receipt {
  ID: number
  PersonID: number
  isCopy: boolean
  isRead: boolean
  isDeleted: boolean
}

interface Sending {
  category: number
  notice?: keyof MessageStatCounts
  to: readonly number[]
  from: Person
  title: string
  content?: string
  date: string
  RelationId?: number
}
/**
 * Appends to the firm's live rows. The maker of `messages` can't use this: its rows are stored
 * only once it returns, so `messages(firm)` would start it again without end.
 */
export function sendMessage(firm: Firm, sending: Sending) {
  deliver(messages(firm), sending)
}
/**
 * Without `content` the title becomes the body. An empty text still counts as content, since `??`
 * replaces only null and undefined.
 */
function deliver(all: Message[], { category, notice, to, from, title, content, date, RelationId }: Sending) {
  // Ids follow the length of the array, so taking a row out would let an id be given twice.
  const MessageID = all.length + 1
  const receipts = to.map((PersonID, i) => makeReceipt(MessageID, i, PersonID))
  // The dates are compared as text, which works because `day` puts the year first and pads each
  // part. A message dated today therefore starts unread.
  for (const receipt of receipts) receipt.isRead = date < day(-10) // only the newest wait in the samples
  const message: Message = {
    MessageID,
    category,
    notice,
    Title: title,
    MessageContent: content ?? `<p>${title}</p>`,
    AddDate: date,
    SenderID: from.UserID,
    SenderName: from.UserName,
    MessageState: 0,
    receipts,
    RelationId,
  }
  all.push(message)
  return message
}
/**
 * The fourth recipient of message 12 gets receipt 120003. Ids stay unique as long as a message has
 * at most 10,000 places.
 */
export const makeReceipt = (MessageID: number, place: number, PersonID: number, isCopy = false): Receipt => ({
  ID: MessageID * 10_000 + place,
  PersonID,
  isCopy,
  isRead: false,
  isDeleted: false,
})

/** The first ones of each kind are unread. */
const samples = [
  {
    category: 2,
    unread: 2,
    titles: [
      '明日09:30开庭：恒屿重工诉澜洲海运',
      '周四14:00庭前会议：沐川文化诉光屿网络',
      '周一10:00客户会议：启禾生物',
      '举证期限还有三天：青禾农业诉禾沃化肥',
    ],
  },
  {
    category: 4,
    unread: 5,
    titles: [
      '林书砚完成了检查项“整理证据目录”',
      '顾云舟在任务“起草代理词”中提到了您',
      '任务“核对工程量清单”明天到期',
      '周砚秋把任务“查询关联企业”交给了您',
      '任务“预约阅卷”已逾期一天',
      '任务“准备庭审提纲”已完成',
    ],
  },
  {
    category: 5,
    unread: 0,
    titles: ['关于假期安排的通知', '新版委托代理合同范本已上线', '周五培训：电子证据的审查'],
  },
  { category: 6, unread: 0, titles: ['恒屿重工第二期律师费已到账', '启禾生物专项服务费已开票'] },
  { category: 7, unread: 0, titles: ['恒屿重工诉澜洲海运：标的额已修改', '沐川文化诉光屿网络：增加了协办律师'] },
  {
    category: 0,
    unread: 3,
    titles: [
      '下周三的会见材料请提前一天给我',
      '回复：管辖权异议的答辩思路',
      '客户想把会议改到下午三点',
      '请查收本月案件进展汇总',
      '档案室借阅的卷宗请尽快归还',
    ],
  },
]
const DETAILS =
  '<p>您好：</p><p>相关材料已经整理好，<b>请在周五之前看一下</b>，有需要补充的地方直接告诉我。</p><ol><li>案件时间线</li><li>证据目录</li><li>需要客户确认的问题</li></ol><p>谢谢。</p>'

/** What those who sign in have written themselves, by its state. */
const written = [
  { MessageState: 0, title: '庭前会议改到周四下午' },
  { MessageState: 0, title: '请补充证据原件的清单' },
  { MessageState: 1, title: '给客户的进展说明（未写完）' },
  { MessageState: 2, title: '周五团队会议通知' },
] as const

export const messages = table<Message[]>((firm) => {
  const all: Message[] = []
  const to = firm.people.map(({ UserID }) => UserID)
  for (const { category, unread, titles } of samples) {
    for (const [i, title] of titles.entries()) {
      const about = category === 5 ? bulletins(firm)[i]?.BulletinID : undefined
      const content = category === 0 ? `<p>${title}</p>${DETAILS}` : undefined
      // The index is the second digit of the hour, so a list may hold at most ten titles. The
      // third one is five days old, at 12:20.
      const date = day(-i * 2 - 1, `1${i}:20:00`)
      const message = deliver(all, {
        category,
        to,
        from: at(firm.people, i + 3),
        title,
        content,
        date,
        RelationId: about,
      })
      // Replaces the mark that `deliver` set by age, so it must come after that call: with
      // `unread` at 5, the first five titles wait and the sixth is read.
      for (const receipt of message.receipts) receipt.isRead = i >= unread
    }
  }
  for (const [i, from] of firm.people.slice(0, 4).entries()) {
    for (const [j, { title, MessageState }] of written.entries()) {
      const reader = at(firm.people, i + j + 5)
      const date = day(-j * 3 - 2, '16:40:00')
      const content = `<p>${title}</p>${DETAILS}`
      const message = deliver(all, { category: 0, to: [reader.UserID], from, title, content, date })
      // `deliver` makes each message as sent, so drafts and those taken back get their state
      // afterwards; they keep the receipt of their reader.
      message.MessageState = MessageState
    }
  }
  return all
})
