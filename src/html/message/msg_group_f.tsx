import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl, GetStoredFileUrl } from '@/core/transport'
import { nameOther, otherId, sumUp, targetOf } from '@/rules/chat'
import { DateFormat } from '@/rules/dates'
import { startChats } from '@/services/chat/cloud'
import { markRead } from '@/services/chat/conversations'
import type { MessageGroup } from '@/services/chat/store'
import {
  DB_DeleteData_MessageGroup,
  DB_InsertData_MessageGroup,
  DB_QueryPageData_MessageGroup,
  DB_RecordCount_MessageGroup,
} from '@/services/chat/storedGroups'
import { Row } from '@/widgets/row'
import { storeList } from './blocks/storeList'

declare global {
  interface Pages {
    'message/msg_group_f': object
  }
}

/** The chats on this phone, the newest first. */
export default initReady('message/msg_group_f', {
  plusReady(page) {
    const list = storeList(page, {
      read: (count, keyword) => DB_QueryPageData_MessageGroup(1, count, keyword),
      row: (group) => <ChatRow key={group.GroupId} group={group} />,
      open: (group) =>
        page.OpenWindowPage('message/msg_chat_w', {
          ...targetOf(CC.CorpID, CC.UserID, group),
          targetName: nameOf(group),
        }),
      actions: (group) => (group.GroupType === FIRM ? [] : [{ label: '删除该聊天', run: () => remove(group) }]),
    })
    page.AddEventListener('refreshUpdateGroupList', list.reload)
    page.pullDown(list.reload)

    async function remove(group: MessageGroup) {
      await DB_DeleteData_MessageGroup(group.GroupId)
      markRead({ target: targetOf(CC.CorpID, CC.UserID, group), group })
    }
    /** A phone without any chat begins with the firm's own. */
    async function start() {
      startChats()
      if (!(await DB_RecordCount_MessageGroup())) {
        const answer = await mySubmit({
          url: GetActionUrl('GetCorvaneTeam', 'MessageService'),
          data: {},
          type: 'QueryData',
        })
        if (answer.ok && answer.data) await DB_InsertData_MessageGroup([answer.data])
      }
      list.reload()
    }
    start()
    return list.draw
  },
})

const FIRM = 3
const nameOf = ({ GroupType, GroupName, UserIds, UserNames }: MessageGroup) =>
  GroupType === 0 ? nameOther(CC.UserID, UserIds, UserNames) : GroupName

const ChatRow = ({ group }: { group: MessageGroup }) => {
  const { GroupType, GroupPhoto, UserIds, UnRead, AlertFlag, AddDate, PersonName } = group
  const person = {
    id: GroupType === 0 ? Number(otherId(CC.UserID, UserIds)) : 0,
    name: nameOf(group) || '聊',
    photo: GroupPhoto ? GetStoredFileUrl(GroupPhoto) : undefined,
  }
  const line = sumUp(group, GroupType === 0 ? '' : PersonName)
  return (
    <Row
      person={person}
      title={nameOf(group)}
      state={UnRead ? `${UnRead > 99 ? '···' : UnRead}` : undefined}
      lines={[[AlertFlag ? <b>[有人@我] {line}</b> : line, DateFormat.format(AddDate, 'MM-dd hh:mm')]]}
    />
  )
}
