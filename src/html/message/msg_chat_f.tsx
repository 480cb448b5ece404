import { nextTick, shallowRef } from 'vue'
import { forward } from '@/blocks/chat/forward'
import { CC } from '@/core/context'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import type { ChatRow, ChatTarget } from '@/records/chats'
import { type Leads, nameOther } from '@/rules/chat'
import { startChats } from '@/services/chat/cloud'
import { type Chat, deliver, findChat, loadMessages, markRead, sendChat } from '@/services/chat/conversations'
import { DB_SingleData_MessageGroup } from '@/services/chat/storedGroups'
import { DB_QueryData_Message_Location } from '@/services/chat/storedMessages'
import { CheckStatus } from '@/services/openers'
import { IconUsers } from '@/widgets/icons'
import { OptionList } from '@/widgets/select'
import { ChatInput } from './blocks/chatInput'
import { ChatList } from './blocks/chatList'

declare global {
  interface Pages {
    'message/msg_chat_f': { given: ChatTarget & { targetName?: string } }
  }
  interface Events {
    /** A message of a chat is looked for. */
    positionMsg: { groupId: number; messageId: number }
  }
}

const PAGE = 20

/** A chat: with one person, in a group, or what the firm tells everybody. */
export default initReady('message/msg_chat_f', {
  plusReady(page) {
    const { conversationType, targetId, targetName = '' } = page.given
    const target = { conversationType, targetId }
    const chat = shallowRef<Chat>()
    const rows = shallowRef<readonly ChatRow[]>([])
    const list = shallowRef<{ goTo(messageId: number): void }>()
    let wanted = PAGE

    const read = latest((of: Chat) => loadMessages(of, wanted))
    async function reload() {
      if (!chat.value) return
      const found = await read(chat.value)
      if (found) rows.value = found
      const group = await DB_SingleData_MessageGroup(chat.value.group.GroupId)
      if (group?.UnRead) markRead(chat.value) // it is before the person's eyes
    }
    async function start() {
      page.head({ title: targetName })
      startChats()
      const found = await findChat(target, targetName)
      if (!found) return
      chat.value = found
      const { GroupId: groupId, GroupName, GroupType, UserIds, UserNames } = found.group
      const title = GroupType === 0 ? nameOther(CC.UserID, UserIds, UserNames) : GroupName
      const run = () => page.OpenWindowPage('message/msg_chat_s_w', { ...target, groupId })
      page.head({ title, tools: [{ icon: IconUsers, label: '聊天设置', run }] })
      await markRead(found)
    }
    page.AddEventListener('refreshUpdateGroupList', reload)
    start()

    page.AddEventListener('positionMsg', async ({ groupId, messageId }) => {
      if (groupId !== chat.value?.group.GroupId) return
      const { pageIndex } = await DB_QueryData_Message_Location(groupId, messageId, PAGE)
      wanted = Math.max(wanted, pageIndex * PAGE)
      await reload()
      await nextTick()
      list.value?.goTo(messageId)
    })
    function loadOlder() {
      if (rows.value.length < wanted) return
      wanted += PAGE
      reload()
    }

    async function hold({ MessageID: messageId, Title, FileNames, MessageContent }: ChatRow) {
      const choice = await page.drawer<string>((take) => (
        <OptionList value="" of={[['forward', '转发']]} onTake={take} />
      ))
      if (choice) forward(page, { title: FileNames || Title || MessageContent, messageId, fileId: 0 })
    }
    async function lead(leads: Leads, id: number) {
      if (leads === 'schedule') page.OpenWindowPage('holdcourt/opening_list_w')
      if (leads === 'case') page.OpenWindowPage('case/case_info_w', { id, tabIndex: 1 })
      if (leads === 'contract') page.OpenWindowPage('mine/contract_info_w', { id })
      if (leads === 'news') page.OpenWindowPage('more/update_log_detail_w', { id })
      if (leads === 'bulletin' && (await CheckStatus(id, 'BulletinInfo')))
        page.OpenWindowPage('bulletin/bulletin_info_w', { id })
    }
    const whom = () => page.choose('message/person_sel_w', { groupId: chat.value!.group.GroupId })

    return () => (
      <ChatList
        ref={list}
        rows={rows.value}
        hasNames={chat.value?.group.GroupType === 1}
        onOlder={loadOlder}
        onRetry={(row) => chat.value && deliver(chat.value, row)}
        onHold={hold}
        onLead={lead}
      >
        {chat.value && chat.value.group.GroupType < 3 && (
          <ChatInput
            onSend={(draft) => sendChat(chat.value!, draft)}
            whom={conversationType === 'GROUP' ? whom : undefined}
          />
        )}
      </ChatList>
    )
  },
})
