/*
 * Runs one chat page, from finding the conversation to drawing its messages and input line. At the
 * start it checks for a store, finds the chat and marks it read; the event refreshUpdateGroupList
 * then leads to reload, which reads the newest messages and replaces rows. The count in wanted
 * grows when older messages are asked for or a distant one is looked for. The chat object is
 * shared by reading, sending and marking, and is filled in place once the conversation is known.
 */
import { nextTick, ref, shallowRef } from 'vue'
import { forward } from '@/blocks/chat/forward'
import { CC } from '@/core/context'
import { latest } from '@/core/latest'
import type { ChatTarget } from '@/records/chats'
import { GROUP, getTitle, isChannel, isRegistered, listFiles, nameChat, TITLES } from '@/rules/chat'
import type { Leads } from '@/rules/chatReminder'
import { startChats } from '@/services/chat/cloud'
import { findChat, findStored, keyOf, makeChat, markRead, PAGE } from '@/services/chat/conversations'
import { isOnItsWay, reSendMsg, sendMsg } from '@/services/chat/sending'
import { hasStore, type Message } from '@/services/chat/store'
import { DB_SingleData_MessageGroup } from '@/services/chat/storedGroups'
import { DB_QueryData_Message_Location, DB_QueryPageData_Message } from '@/services/chat/storedMessages'
import { CheckStatus } from '@/services/openers'
import { Retry } from '@/shell/mistakes'
import { Ghost } from '@/shell/page'
import type { Page } from '@/shell/pages'
import { IconUser, IconUsers } from '@/widgets/icons'
import type { Shown } from './chatBubble'
import { ChatInput, NoCloud } from './chatInput'
import { ChatList, pictureOf } from './chatList'
import { offer } from './hold'

declare global {
  interface Events {
    /** A message of a chat is looked for. */
    positionMsg: { groupId: number; messageId: number }
  }
}
export interface ChatGiven extends ChatTarget {
  /** Its title until it is found. */
  targetName?: string
}
type ChatPage = Page<'message/msg_chat_f' | 'message/msg_chat_f_0'>

/** A chat: with one person, in a group, or a channel. It is drawn from the phone's store, and again whenever that changes. */
export function chatPage(page: ChatPage, { isOlder = false } = {}) {
  const { conversationType, targetId, targetName = '' } = page.given
  const target = { conversationType, targetId }
  const chat = makeChat(target)
  const rows = shallowRef<readonly Shown[]>()
  const list = shallowRef<{ goTo(messageId: number): void }>()
  const isLost = ref(false) // without a store nothing that is said could be shown
  let wanted = PAGE
  let isFound = false

  // Also serves as the retry, both without a store and after a failure, so it sets isLost anew on
  // each run.
  async function start() {
    startChats()
    isLost.value = !(await hasStore())
    if (isLost.value) return
    await findChat(chat, targetName)
    // Must come before markRead, because the listener ignores changes until this is true and the
    // first drawing would be missed.
    isFound = true
    await markRead(chat) // tells of a change, and so draws it
  }
  const read = latest(async () => {
    if (!chat.group.GroupId) await findStored(chat) // the other one may have begun it meanwhile
    return DB_QueryPageData_Message(1, wanted, '', keyOf(chat.group.GroupId, targetId))
  })
  // Reads again from the first page with the present size, so new and older messages come in one
  // go. The rows are turned round since the list wants the oldest first. Without a result the old
  // rows stay.
  async function reload() {
    const found = await read()
    if (!found) return
    rows.value = found.reverse().map((row) => ({ ...row, isOnItsWay: isOnItsWay(row) }))
    const { GroupId, GroupType } = chat.group
    const tool = { icon: GroupType === GROUP ? IconUsers : IconUser, label: '聊天设置', run: openSettings }
    page.head({ title: nameChat(CC.UserID, chat.group) || targetName, tools: [tool] })
    const stored = GroupId ? await DB_SingleData_MessageGroup(GroupId) : undefined
    // The condition keeps this from going round in circles: markRead tells of a change, which
    // calls reload again, and that second pass should find nothing left to mark.
    if (stored?.UnRead || stored?.AlertFlag) markRead(chat) // it is before the person's eyes
  }
  page.head({ title: targetName })
  page.AddEventListener('refreshUpdateGroupList', () => isFound && reload())
  start()

  page.AddEventListener('positionMsg', async ({ groupId, messageId }) => {
    if (groupId !== chat.group.GroupId) return
    const { pageIndex } = await DB_QueryData_Message_Location(groupId, messageId, PAGE)
    // A message on page 3 needs at least three pages loaded; the maximum keeps a longer list from
    // shrinking.
    wanted = Math.max(wanted, pageIndex * PAGE)
    await reload()
    // The new rows have to be in the document before goTo can look for one.
    await nextTick()
    list.value?.goTo(messageId)
  })
  function loadOlder() {
    // Fewer rows than wanted means that the store has no more, or that a larger read is still
    // under way. Either way, further scrolling must not raise the number again.
    if (rows.value?.length !== wanted) return
    wanted += PAGE
    reload()
  }

  function openSettings() {
    const { GroupId: groupId, GroupType: groupType, GroupName: groupName } = chat.group
    page.OpenWindowPage('message/msg_chat_s_w', { ...target, groupId, groupType, groupName })
  }
  /** The server sends on only what it has. */
  function hold(row: Message) {
    const title = (row.Title === TITLES.file && listFiles(row)[0]?.filename) || getTitle(row)
    const run = () => forward(page, { title, picture: pictureOf(row), messageId: row.MessageID })
    if (isRegistered(row)) offer(page, [{ label: '转发', run }])
  }
  // Opens the record behind a reminder. A bulletin is opened only if CheckStatus agrees, and a
  // schedule goes to the list without an id.
  async function lead(leads: Leads, id: number) {
    if (leads === 'schedule') page.OpenWindowPage('holdcourt/opening_list_w')
    if (leads === 'case') page.OpenWindowPage('case/case_info_w', { id, tabIndex: 1 })
    if (leads === 'contract') page.OpenWindowPage('mine/contract_info_w', { id })
    if (leads === 'news') page.OpenWindowPage('more/update_log_detail_w', { id })
    if (leads === 'bulletin' && (await CheckStatus(id, 'BulletinInfo')))
      page.OpenWindowPage('bulletin/bulletin_info_w', { id })
  }
  const whom = () => page.choose('message/person_sel_w', { groupId: chat.group.GroupId })

  // A channel has no input line, and without chatCloud a notice stands in its place. Mentions are
  // offered in groups alone.
  function drawInput() {
    if (isChannel(chat.group)) return
    if (!window.chatCloud) return <NoCloud />
    return <ChatInput onSend={(draft) => sendMsg(chat, draft)} whom={conversationType === 'GROUP' ? whom : undefined} />
  }
  return () =>
    isLost.value ? (
      <Retry run={start} />
    ) : rows.value ? (
      <ChatList
        ref={list}
        rows={rows.value}
        group={chat.group}
        isOlder={isOlder}
        above={chat.hasFailed ? <Retry run={start} /> : undefined}
        onOlder={loadOlder}
        onRetry={(row) => reSendMsg(chat, row)}
        onHold={hold}
        onLead={lead}
      >
        {drawInput()}
      </ChatList>
    ) : (
      <Ghost />
    )
}
