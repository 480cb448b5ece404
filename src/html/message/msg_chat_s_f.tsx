/*
 * Builds the settings of one chat: entries to search it and, for a group, to leave it, with the
 * group's members and a switch for its notifications above them. The group's record from the
 * server is the shared state, which the drawing reads and the changes patch. Adding and removing
 * people both run through one save, which fetches the record anew, applies the change to it and
 * submits the full list.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { myConfirmSubmit, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { loadable } from '@/layouts/loadable'
import { menu } from '@/layouts/menu'
import type { ChatGroupInfo, ChatTarget } from '@/records/chats'
import { GROUP } from '@/rules/chat'
import { isCode } from '@/rules/values'
import { tellChange } from '@/services/chat/conversations'
import { DB_DeleteData_MessageGroup } from '@/services/chat/storedGroups'
import { KivAlert } from '@/shell/dialogs'
import { Ghost } from '@/shell/page'
import type { Page } from '@/shell/pages'
import { beginWork, isLeft } from '@/shell/work'
import { type Choice, joinPicked, splitPicked, toPicked } from '@/widgets/picked'
import { SwitchRow } from '@/widgets/switch'
import { GroupMembers } from './blocks/groupMembers'

declare global {
  interface Pages {
    'message/msg_chat_s_f': { given: ChatTarget & { groupId: number; groupType: number; groupName: string } }
  }
}

/** What can be done with a chat beside chatting; of a group, who is in it. */
export default initReady('message/msg_chat_s_f', {
  plusReady(page) {
    const groupId = Number(page.given.groupId)
    const isGroup = isCode(page.given.groupType, GROUP)

    async function leave() {
      const url = GetActionUrl('ExitMessageGroup', 'MessageService')
      const answer = await myConfirmSubmit({ url, data: { id: groupId }, content: '确定删除并退出群聊吗？' })
      // An empty answer ends this without a word; only one that has failed is reported.
      if (!answer) return
      if (!answer.ok) return KivAlert(answer.why === 'no' ? '退出的时候出现了小问题！' : 'error:exitMessageGroup')
      // The phone's copy goes only after the server has agreed, so a failed exit leaves the chat
      // in place. The change is told after the deletion, so that a list read because of it no
      // longer finds the group.
      await DB_DeleteData_MessageGroup(groupId)
      tellChange()
      page.CloseToWindowPage('index')
    }
    // Called once in setup, because it creates the record and its loading; the render function
    // only calls the drawing that it gives back. For a chat that is no group, nothing is asked of
    // the server here.
    const drawMembers = isGroup ? groupSettings(page, groupId) : undefined
    const entries = menu(page, {
      entries: [
        { label: '查找聊天内容', open: ['message/msg_search_w', { groupId }] },
        { label: '删除并退出群聊', run: leave, ends: true, shown: () => isGroup },
      ],
    })
    return () => (
      <>
        {drawMembers?.()}
        {entries.draw()}
      </>
    )
  },
})

/** Who is in the group, and whether it may disturb. */
function groupSettings(page: Page<'message/msg_chat_s_f'>, groupId: number) {
  const { conversationType, targetId } = page.given
  const ask = () => mySubmit({ url: GetActionUrl('GetGoupModel', 'MessageService'), data: { GroupId: groupId } })
  const group = loadable(async () => {
    const work = beginWork()
    const answer = await ask()
    if (!answer.ok && !isLeft(work)) KivAlert('error:getGroupInfo')
    return answer
  })
  const change = (changes: Partial<ChatGroupInfo>) => {
    // The record is replaced by a patched copy, not altered in place, and stays empty when nothing
    // has been loaded.
    group.record.value &&= { ...group.record.value, ...changes }
  }
  // Worked out from the record at each call, so it gives whoever is in there at that moment; save
  // depends on this.
  const listMembers = () => splitPicked(toPicked(group.record.value?.UserIds, group.record.value?.UserNames))

  /** Others may have changed the group since it was shown, so the change is made to who is in it now. */
  async function save(changed: (members: readonly Choice[]) => readonly Choice[], failure: string) {
    const now = await ask()
    // Without UserIds there would be no present members to start from, and the submitted list
    // would lack them.
    if (!now.ok || !now.data?.UserIds) return KivAlert(failure)
    // Has to stand before the call of listMembers, which reads this record. If 3 and 5 were shown,
    // someone else has added 9, and 7 is added here, then 3, 5, 9 and 7 are submitted.
    group.record.value = now.data
    const { val: userIds, text: userNames } = joinPicked(changed(listMembers()))
    const groupName = group.record.value?.GroupName ?? page.given.groupName // the phone's copy may be out of date
    const data = { groupId: `${groupId}`, groupName, userIds, userNames }
    const url = GetActionUrl('AddMessageGroup2', 'MessageService')
    const answer = await mySubmit({ url, data, isPost: true, isSave: true })
    // The change is shown only once it is stored. After a failure the members just fetched stay on
    // view, without it.
    if (answer.ok) change({ UserIds: userIds, UserNames: userNames })
    else KivAlert(failure)
  }
  async function add() {
    const shown = listMembers()
    const { val: selIds, text: selNames } = joinPicked(shown)
    const all = await page.choose('public/psn_sel_w', { selType: 1, disable: 1, IsAll: 1, selIds, selNames })
    if (!all) return
    // Only those who weren't listed when the picker opened count as added: 3 and 5 shown, 3, 5 and
    // 7 chosen gives 7. The next line compares once more with the fresh members, so that nobody
    // whom another person added meanwhile is entered twice.
    const added = without(splitPicked(all), shown)
    save((members) => [...members, ...without(added, members)], 'error:addpsnerror')
  }
  async function remove() {
    const gone = await page.choose('message/msg_member_del_w', { selType: 1, groupId })
    // Someone who is no longer in the group is simply not found among the fresh members; the
    // others chosen are still removed.
    if (gone) save((members) => without(members, splitPicked(gone)), 'error:delMembersError')
  }
  async function quieten(isQuiet: boolean) {
    // The flag and the switch run opposite ways: quiet is '0', and '1' lets the chat disturb. The
    // drawing below turns it round again for the switch.
    const disturbFlag = isQuiet ? '0' : '1'
    const url = GetActionUrl('UpdateMessageGroupDisturb', 'MessageService')
    const answer = await mySubmit({ url, data: { groupId, disturbFlag }, type: 'SettingData' })
    if (!answer.ok) return
    change({ DisturbFlag: disturbFlag })
    const status = isQuiet ? 'DO_NOT_DISTURB' : 'NOTIFY'
    // Comes after the server's yes, so a refused change doesn't reach the cloud; without a
    // chatCloud this step is skipped.
    window.chatCloud?.setConversationNotificationStatus({ conversationType, targetId }, status)
  }
  const fnOpenMsgBox = ({ id, name: targetName }: Choice) =>
    page.OpenWindowPage('message/msg_chat_w', {
      conversationType: 'PRIVATE',
      targetId: `${CC.CorpID}_${id}`,
      targetName,
    })

  // Who made the group comes first: as the first of a pair that person gives 0 - 1 = -1. All other
  // pairs give 0, and a stable sort leaves them in their order.
  const draw = ({ AddPsnID, DisturbFlag }: ChatGroupInfo) => (
    <>
      <GroupMembers
        members={listMembers().sort(
          (one, other) => Number(isCode(AddPsnID, other.id)) - Number(isCode(AddPsnID, one.id)),
        )}
        onOpen={fnOpenMsgBox}
        onAdd={add}
        onRemove={isCode(AddPsnID, CC.UserID) ? remove : undefined}
      />
      <SwitchRow label="消息免打扰" hint="" value={!isCode(DisturbFlag, 1)} onChange={quieten} />
    </>
  )
  return () => group.draw(draw, <Ghost rows={2} />)
}

/**
 * Compares ids with ===, so both lists need ids of the same type; a name that differs doesn't
 * matter.
 */
const without = (people: readonly Choice[], gone: readonly Choice[]) =>
  people.filter(({ id }) => !gone.some((one) => one.id === id))
