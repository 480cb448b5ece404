import { shallowRef } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { myConfirmSubmit, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { menu } from '@/layouts/menu'
import type { ChatGroupInfo, ChatTarget } from '@/records/chats'
import { tellChange } from '@/services/chat/conversations'
import { DB_DeleteData_MessageGroup } from '@/services/chat/storedGroups'
import { KivAlert } from '@/shell/dialogs'
import { type Choice, joinPicked, splitPicked } from '@/widgets/picked'
import { SwitchRow } from '@/widgets/switch'
import { GroupMembers } from './blocks/groupMembers'

declare global {
  interface Pages {
    'message/msg_chat_s_f': { given: ChatTarget & { groupId: number } }
  }
}

/** What can be done with a chat beside chatting; of a group, who is in it. */
export default initReady('message/msg_chat_s_f', {
  plusReady(page) {
    const { groupId, ...target } = page.given
    const group = shallowRef<ChatGroupInfo>()
    const membersOf = ({ UserIds, UserNames }: ChatGroupInfo) => splitPicked({ val: UserIds, text: UserNames })

    async function load() {
      const answer = await mySubmit({ url: GetActionUrl('GetGoupModel', 'MessageService'), data: { GroupId: groupId } })
      if (answer.ok && answer.data) group.value = answer.data
      else KivAlert('error:getGroupInfo')
    }
    load()

    async function save(of: ChatGroupInfo, members: readonly Choice[], failure: string) {
      const { val: userIds, text: userNames } = joinPicked(members)
      const data = { groupId: `${of.GroupId}`, groupName: of.GroupName, userIds, userNames }
      const url = GetActionUrl('AddMessageGroup2', 'MessageService')
      const answer = await mySubmit({ url, data, isPost: true })
      if (answer.ok && answer.data) group.value = { ...of, UserIds: userIds, UserNames: userNames }
      else KivAlert(failure)
    }
    async function add(of: ChatGroupInfo) {
      const { UserIds: selIds, UserNames: selNames } = of
      const all = await page.choose('public/psn_sel_w', { selType: 1, disable: 1, IsAll: 1, selIds, selNames })
      if (all) save(of, splitPicked(all), 'error:addpsnerror')
    }
    async function remove(of: ChatGroupInfo) {
      const gone = await page.choose('message/msg_member_del_w', { selType: 1, groupId })
      if (!gone?.val) return
      const ids = gone.val.split(',')
      const left = membersOf(of).filter(({ id }) => !ids.includes(id))
      save(of, left, 'error:delMembersError')
    }
    async function quieten(of: ChatGroupInfo, isQuiet: boolean) {
      const answer = await mySubmit({
        url: GetActionUrl('UpdateMessageGroupDisturb', 'MessageService'),
        data: { groupId, disturbFlag: isQuiet ? '0' : '1' },
        type: 'SettingData',
      })
      const isSaved = answer.ok && answer.data
      group.value = { ...of, DisturbFlag: isSaved ? Number(!isQuiet) : of.DisturbFlag }
      if (isSaved) window.chatCloud?.setConversationNotificationStatus(target, isQuiet)
    }
    async function leave() {
      const answer = await myConfirmSubmit({
        url: GetActionUrl('ExitMessageGroup', 'MessageService'),
        data: { id: groupId },
        content: '确定删除并退出群聊吗？',
        failInfo: '退出的时候出现了小问题！',
      })
      if (!answer?.ok) return
      await DB_DeleteData_MessageGroup(groupId)
      tellChange()
      page.CloseToWindowPage('index')
    }

    const isGroup = () => group.value?.GroupType === 1
    const entries = menu(page, {
      entries: [
        { label: '查找聊天内容', open: ['message/msg_search_w', { groupId }] },
        { label: '删除并退出群聊', run: leave, ends: true, shown: isGroup },
      ],
    })
    const talk = ({ id, name: targetName }: Choice) =>
      page.OpenWindowPage('message/msg_chat_w', {
        conversationType: 'PRIVATE',
        targetId: `${CC.CorpID}_${id}`,
        targetName,
      })

    return () => {
      const of = group.value
      return (
        <>
          {of && isGroup() && (
            <>
              <GroupMembers
                members={membersOf(of)}
                onOpen={talk}
                onAdd={() => add(of)}
                onRemove={of.AddPsnID === CC.UserID ? () => remove(of) : undefined}
              />
              <SwitchRow
                label="消息免打扰"
                hint=""
                value={of.DisturbFlag !== 1}
                onChange={(isQuiet) => quieten(of, isQuiet)}
              />
            </>
          )}
          {entries.draw()}
        </>
      )
    }
  },
})
