/*
 * Lists the chats stored on this phone, to be searched, opened or deleted, and offers a sheet of
 * things to begin. At the start, and again when the page is pulled down, it first sees to the
 * firm's channel, then starts the chats and then reads the list. A refresh event only reads the
 * rows again. Opening and closing the sheet is offered to other pages through the returned
 * functions.
 */
import { ref } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { FIRM, nameChat, targetOf } from '@/rules/chat'
import { startChats } from '@/services/chat/cloud'
import { tellChange, updateReadFlag } from '@/services/chat/conversations'
import type { MessageGroup } from '@/services/chat/store'
import {
  DB_DeleteData_MessageGroup,
  DB_InsertData_MessageGroup,
  DB_QueryPageData_MessageGroup,
  DB_SingleData_MessageGroup,
} from '@/services/chat/storedGroups'
import { UpdateUnreadCountHtml } from '@/services/chat/unread'
import { Retry } from '@/shell/mistakes'
import { Ghost } from '@/shell/page'
import { NoCloud } from './blocks/chatInput'
import { ConversationRow } from './blocks/conversationRow'
import { offer } from './blocks/hold'
import { storeList } from './blocks/storeList'

declare global {
  interface Pages {
    'message/msg_group_f': { offers: { showAdd(): void; HidToolList(): void } }
  }
}

/** The chats on this phone, the newest first. */
export default initReady('message/msg_group_f', {
  plusReady(page) {
    // Decides only what stands below the rows: a placeholder, a retry or nothing. Stored chats are
    // drawn even when the start has failed.
    const state = ref<'loading' | 'open' | 'failed'>('loading')
    const aim = (group: MessageGroup) => targetOf(CC.CorpID, CC.UserID, group)
    const list = storeList(page, {
      read: (count, keyword) => DB_QueryPageData_MessageGroup(1, count, keyword),
      row: (group) => <ConversationRow key={group.GroupId} group={group} />,
      open: (group) =>
        page.OpenWindowPage('message/msg_chat_w', { ...aim(group), targetName: nameChat(CC.UserID, group) }),
      // The firm's channel can't be deleted here: with an empty list of actions its row gets no
      // listeners for being held.
      actions: (group) =>
        group.GroupType === FIRM ? [] : [{ label: '删除该聊天', ends: true, run: () => remove(group) }],
    })

    // The target can still be worked out after the deletion, because it comes from the group in
    // hand and not from the store. The change is told last, when the stored chat is gone.
    async function remove(group: MessageGroup) {
      await DB_DeleteData_MessageGroup(group.GroupId)
      updateReadFlag(aim(group))
      tellChange()
    }
    async function start() {
      // The server is asked only when no channel is stored. An answer without a channel also gives
      // true, so the retry appears only after a failed request.
      const hasChannel = (await DB_SingleData_MessageGroup()) || (await fetchFirmChannel())
      startChats() // only now has what waits for the whole firm a place
      // Unlike reload, this clears the word and goes back to the first page of rows, so pulling
      // down starts afresh. The refresh event below uses reload and thus keeps the search and the
      // rows already scrolled to.
      await list.search('')
      state.value = hasChannel ? 'open' : 'failed'
      UpdateUnreadCountHtml(page)
    }
    start()
    page.pullDown(start)
    page.AddEventListener('refreshUpdateGroupList', list.reload)

    const tools = [
      { label: '发起群聊', run: () => page.OpenWindowPage('message/msg_group_add_w') },
      { label: '发起消息', run: () => page.OpenWindowPage('contact/contact_list_w') },
      { label: '分配任务', run: () => page.OpenWindowPage('task/task_add_w', { reload: true }) },
      { label: '记录日志', run: () => page.OpenWindowPage('work/work_type_list_w', { reload: true }) },
    ]
    // Set while the sheet is open, and so also the sign that it is.
    let closeTools: (() => void) | undefined
    const HidToolList = () => closeTools?.()
    async function showAdd() {
      // A second call puts the sheet away instead of opening another. That holds because
      // closeTools is cleared only after offer has finished, whether something was chosen or not.
      if (closeTools) return closeTools()
      await offer(page, tools, (close) => (closeTools = close))
      closeTools = undefined
    }
    const draw = () => (
      <>
        {!window.chatCloud && <NoCloud />}
        {list.draw()}
        {state.value === 'loading' && <Ghost rows={1} />}
        {state.value === 'failed' && <Retry run={start} />}
      </>
    )
    return { draw, showAdd, HidToolList }
  },
})

/** Without it, what goes to the whole firm has nowhere to be kept. Says whether the server has answered. */
async function fetchFirmChannel(): Promise<boolean> {
  const answer = await mySubmit({ url: GetActionUrl('GetCorvaneTeam', 'MessageService'), data: {}, type: 'QueryData' })
  if (answer.ok && answer.data) await DB_InsertData_MessageGroup([answer.data])
  return answer.ok
}
