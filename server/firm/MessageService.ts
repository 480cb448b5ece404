/*
 * Serves the inbox, the sent messages and the unread counts, and adds the chat methods from chats.
 * A message holds one receipt per recipient, and being read or deleted is recorded on the receipt,
 * so one person's action leaves the others' view alone. The sender's side has its own mark,
 * isDropped. Only messages in MessageState 0 reach an inbox or an unread count, which is how
 * drafts and withdrawn messages stay out of both.
 */
import type { MessageStatCounts, Recipient, ShortMessage } from '@/records/MessageService'
import { removeTags } from '@/rules/markup'
import { has, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { files } from '../world/files'
import type { Firm } from '../world/firm'
import { type Message, makeReceipt, messages } from '../world/messages'
import { namesOf, type Person } from '../world/people'
import { nextId, now, toIds } from '../world/pick'
import { chats, listChat, readChat } from './message/chats'

export default {
  GetMessageStatCount: (_, { firm, me }) => countUnread(firm, me),
  // Sums whatever counters countUnread returns, so a counter added there joins the total without a
  // change here.
  GetUnreadMsgCount: (_, { firm, me }) => Object.values(countUnread(firm, me)).reduce((sum, count) => sum + count, 0),

  // The ID sent out is that of the receipt, and it is what DelInBoxMessage and GetMessageInfo
  // expect back as ids and id; MessageID names the message. A readFlag of '1' lists read messages,
  // and other values list unread ones.
  GetMessagePageList: ({ type, readFlag, keyword, startDate, endDate, psnIDs = '' }, { firm, me }) =>
    inbox(firm, me, type)
      .filter(
        ({ message, receipt }) =>
          receipt.isRead === (readFlag === '1') &&
          has(keyword, removeTags(message.Title), removeTags(message.MessageContent)) &&
          isWithin(message.AddDate, startDate, endDate) &&
          (!psnIDs || toIds(psnIDs).includes(message.SenderID)),
      )
      .map(({ message, receipt }) => ({ ID: receipt.ID, ...toLine(message) })),
  UpdateReadFlag(ask, { firm, me }) {
    // The shape of the request decides: with searchListType the asker's whole inbox of that
    // category is marked read, otherwise the request is about a chat. inbox hands out the stored
    // receipts, so setting the flag here is enough.
    if ('searchListType' in ask) for (const { receipt } of inbox(firm, me, ask.searchListType)) receipt.isRead = true
    else readChat(firm, me, ask)
    return true
  },
  DelInBoxMessage({ ids }, { firm, me }) {
    const chosen = toIds(ids)
    // Narrows each message to the asker's own receipts, so ids of other people's receipts have no
    // effect. The groups matter in the next step: someone who got a message both directly and as a
    // copy has two receipts, and choosing one deletes both. Otherwise inbox would show the message
    // again through the second.
    const own = messages(firm).map(({ receipts }) => receipts.filter(({ PersonID }) => PersonID === me.UserID))
    const mine = own.filter((receipts) => receipts.some(({ ID }) => chosen.includes(ID))).flat() // with one's copy
    for (const receipt of mine) receipt.isDeleted = true
    return mine.length > 0
  },

  GetSendMessagePageList(ask, { firm, me }) {
    // A request with a targetId asks for a chat; the rest of the method lists what the asker has
    // sent. There the keyword is searched in the names of direct recipients only, while psnIds
    // also matches people who got a copy.
    if ('targetId' in ask) return listChat(firm, me, ask)
    const { states, keyword, startDate, endDate, psnIds = '' } = ask
    return newestFirst(messages(firm))
      .filter(
        (message) =>
          message.SenderID === me.UserID &&
          message.category === 0 &&
          !message.isDropped &&
          states.split(',').includes(`${message.MessageState}`) &&
          has(keyword, removeTags(message.Title), removeTags(message.MessageContent), namesOf(firm, idsOf(message))) &&
          isWithin(message.AddDate, startDate, endDate) &&
          (!psnIds || message.receipts.some(({ PersonID }) => toIds(psnIds).includes(PersonID))),
      )
      .map((message) => ({ ...toLine(message), MessageState: message.MessageState }))
  },
  GetMessageInfo({ MessageID, State, id }, { firm }) {
    const message = find(firm, MessageID)
    // The receipt must belong to this message. It is marked read only when State is 3, so opening
    // the message in another way leaves it unread.
    const receipt = message.receipts.find(({ ID }) => ID === Number(id))
    if (receipt && Number(State) === 3) receipt.isRead = true
    return describe(firm, message)
  },
  SaveShortMessage(ask, { firm, me }) {
    const recipients: Recipient[] = JSON.parse(ask.ReciveList)
    if (!recipients.length) refuse('请选择您的接收人！')
    const all = messages(firm)
    // A new message gets the length plus 1, so with 12 stored it becomes 13. This holds only while
    // no message leaves the array, and the deletions here accordingly set flags instead of
    // removing entries.
    const MessageID = Number(ask.MessageID) || all.length + 1
    const saved = findOwn(firm, me, MessageID)
    // Once in state 0 the message is already in the inboxes, so only messages in another state can
    // be rewritten.
    if (saved?.MessageState === 0) refuse('该信息已经发送，不能修改')
    // IsCopied is stored as the MessageState, so a 0 there makes the message appear in the inboxes
    // at once. The receipts are made anew from the recipients of the request, and on an edit they
    // replace the earlier ones.
    const message: Message = {
      MessageID,
      category: 0,
      Title: ask.txtTitle,
      MessageContent: ask.kecontent,
      AddDate: now(),
      SenderID: me.UserID,
      SenderName: me.UserName,
      MessageState: ask.IsCopied,
      receipts: recipients.map(({ RelationID, MessageState }, i) =>
        makeReceipt(MessageID, i, Number(RelationID), MessageState === 1),
      ),
    }
    if (saved) Object.assign(saved, message)
    else all.push(message)
    attach(firm, toIds(ask.fileIDs), MessageID)
    return true
  },
  DelMessage({ MessageID }, { firm, me }) {
    const message = findOwn(firm, me, MessageID)
    // Hides the message from the sender's list only; inbox doesn't look at isDropped, so the
    // recipients keep it.
    if (message) message.isDropped = true
    return !!message
  },
  CancelMsg({ MessageID }, { firm, me }) {
    const message = findOwn(firm, me, MessageID)
    if (message?.MessageState !== 0) return false
    // State 2 takes the message out of the inboxes and unread counts, which both require 0, and
    // lets the sender edit it again.
    message.MessageState = 2
    return true
  },

  ...chats,
} satisfies Serves<'MessageService'>

/**
 * Sorts a copy, because sort works in place and would otherwise reorder the stored messages.
 */
const newestFirst = (all: readonly Message[]) => [...all].sort((a, b) => b.AddDate.localeCompare(a.AddDate))
const toLine = ({ MessageID, Title, AddDate, SenderName }: Message) => ({
  MessageID,
  Title,
  AddDate,
  PersonName: SenderName,
})

/** What a person has got of one category, with the receipts. */
const inbox = (firm: Firm, { UserID }: Person, category: string) =>
  newestFirst(messages(firm)).flatMap((message) => {
    // Takes the first receipt of the person that isn't deleted, so a message appears once even for
    // someone with two receipts. The empty array in the next step makes flatMap leave the message
    // out.
    const receipt = message.receipts.find(({ PersonID, isDeleted }) => PersonID === UserID && !isDeleted)
    return receipt && message.MessageState === 0 && message.category === Number(category) ? [{ message, receipt }] : []
  })

const find = (firm: Firm, id: number) =>
  messages(firm).find(({ MessageID }) => MessageID === Number(id)) ?? refuse('该信息不存在或已被删除')
/**
 * Gives undefined for an unknown message or another sender's, where find would refuse; callers
 * have to handle that case.
 */
const findOwn = (firm: Firm, { UserID }: Person, id: number) =>
  messages(firm).find(({ MessageID, SenderID }) => MessageID === Number(id) && SenderID === UserID)

const idsOf = ({ receipts }: Message, isCopy = false) =>
  receipts.filter((receipt) => receipt.isCopy === isCopy).map(({ PersonID }) => PersonID)

function describe(firm: Firm, message: Message): ShortMessage {
  const [to, copied] = [idsOf(message), idsOf(message, true)]
  return {
    ...toLine(message),
    MessageContent: message.MessageContent,
    PersonID: message.SenderID,
    SenderName: message.SenderName,
    RelationId: message.RelationId ?? 0,
    ReciveIDs: to.join(),
    ReciveName: namesOf(firm, to),
    CopiedIDs: copied.join(),
    CopiedName: namesOf(firm, copied),
    ReplyID: message.MessageID,
  }
}

/** Files of the message that is answered stay with it: the answer gets copies. */
function attach(firm: Firm, ids: readonly number[], MessageID: number) {
  const all = files(firm)
  const owner = { relTable: 'Message', relID: `${MessageID}` }
  // filter makes a separate array, so the copies pushed in the loop are not visited themselves.
  // Each new FileID is worked out after the earlier copies were added, which keeps the ids apart.
  for (const file of all.filter(({ FileID }) => ids.includes(FileID))) {
    // An empty relID means the file isn't tied to anything yet. Such a file, or one already tied
    // to this id, is assigned directly; a file tied to message 4 and sent with message 9 stays
    // with 4, and 9 gets a copy.
    const isOthers = file.relID !== '' && file.relID !== owner.relID
    if (isOthers) all.push({ ...file, ...owner, FileID: nextId(all.map(({ FileID }) => FileID)) })
    else Object.assign(file, owner)
  }
}

/**
 * Categories without an entry, such as 0's neighbour 1, have no counter and are skipped unless the
 * message has a notice.
 */
const counted: Record<number, keyof MessageStatCounts> = {
  0: 'receiptCount',
  2: 'scheduleCount',
  4: 'taskCount',
  5: 'afficheCount',
  6: 'financialCount',
  7: 'CaseChangeCount',
}

function countUnread(firm: Firm, { UserID }: Person) {
  const counts: Required<MessageStatCounts> = {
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
    // A notice names its counter directly and takes precedence over the category. Since find
    // returns a single receipt, a message adds at most 1 for a person.
    const kind = notice ?? counted[category]
    const mine = receipts.find(({ PersonID }) => PersonID === UserID)
    if (kind && MessageState === 0 && mine && !mine.isRead && !mine.isDeleted) counts[kind]++
  }
  return counts
}
