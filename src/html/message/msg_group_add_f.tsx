/*
 * Builds the form that creates a chat group or changes one. Its values are one Group object, into
 * which the picture and the member selector write directly. Saving has an order to keep: save puts
 * the number from the server into the group, and saved then builds the address of the chat from
 * it. The least number of members is checked twice, when one is taken out and when the form is
 * submitted.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { isCode, toText } from '@/rules/values'
import { KivAlert, KivTips } from '@/shell/dialogs'
import { beginWork, isLeft } from '@/shell/work'
import { NOTHING, type Picked, splitPicked, toPicked } from '@/widgets/picked'
import { KivSelector } from '@/widgets/pickField'
import { GroupPicture } from './blocks/groupPicture'

declare global {
  interface Pages {
    'message/msg_group_add_f': {
      given: {
        /** The group to change; without one it is a new one. */
        groupId?: number
        /** 1 changes it. */
        type?: 1
        /** The address book is shown again afterwards; otherwise the group's chat opens. */
        from?: 'contact'
      }
    }
  }
}

/** A group of people who chat: its name, its picture and who is in it. */
export default initReady('message/msg_group_add_f', {
  plusReady(page) {
    // Only groupId decides whether a group is loaded; type changes no more than the button's
    // label.
    const { groupId, type, from } = page.given
    return form<Group>({
      values: () => ({ groupId: '', groupName: '', members: NOTHING, fileIds: '', groupPhoto: '' }),
      load: groupId ? () => loadGroup(groupId) : undefined,
      fields: [
        {
          label: '群头像',
          own: (group) => (
            <GroupPicture
              photo={group.groupPhoto}
              onStored={({ FileID }) => {
                // Only the number of the new file is kept. groupPhoto still holds the old path,
                // since the component shows an uploaded picture from its own state.
                group.fileIds = `${FileID}`
              }}
            />
          ),
        },
        { label: '群名称：', text: 'groupName', hint: '请输入群名称', required: true },
        { label: '群成员', own: drawMembers, fills: 'members', below: true },
      ],
      checks: [
        'required',
        ({ members }) => (splitPicked(members).length < LEAST ? { say: TOO_FEW, at: 'members' } : undefined),
      ],
      label: isCode(type, 1) ? '确认修改' : '提交创建',
      async save(group) {
        // Members are held as one value but submitted as two texts, so they are taken out and the
        // other values go along as they are.
        const { members, ...typed } = group
        const answer = await mySubmit({
          url: GetActionUrl('AddMessageGroup2', 'MessageService'),
          data: { ...typed, userIds: members.val, userNames: members.text },
          isPost: true,
          isSave: true,
          // An answer without a GroupId counts as failed, because there would be no number with
          // which to open the chat.
          isYes: ({ GroupId }) => !!GroupId,
        })
        // A new group gets its number only here, and it must be in the values before saved runs.
        if (answer.ok) group.groupId = toText(answer.data.GroupId)
        else KivAlert('error:createGroup')
        return answer
      },
      saved({ groupId, groupName: targetName }) {
        // The return keeps the second leaveFor from running as well. Otherwise the chat opens
        // under both numbers: CorpID 12 and group 34 give '12_34'.
        if (from === 'contact') return page.leaveFor('contact/contact_list_w', { reload: true })
        const targetId = `${CC.CorpID}_${groupId}`
        page.leaveFor('message/msg_chat_w', { conversationType: 'GROUP', targetId, targetName })
      },
    })
  },
})

interface Group {
  groupId: string
  groupName: string
  members: Picked
  fileIds: string
  groupPhoto: string
}

/**
 * Gives the group's values, or undefined when there are none. A failed request is reported unless
 * the page has been left meanwhile; an answer without a GroupId ends without a message.
 */
async function loadGroup(GroupId: number): Promise<Partial<Group> | undefined> {
  const work = beginWork()
  const answer = await mySubmit({ url: GetActionUrl('GetGoupModel', 'MessageService'), data: { GroupId } })
  if (!answer.ok && !isLeft(work)) KivAlert('error:getgroupmodel')
  if (!answer.ok || !answer.data?.GroupId) return
  const { GroupName: groupName, GroupPhoto: groupPhoto, UserIds, UserNames } = answer.data
  return { groupId: `${GroupId}`, groupName, groupPhoto, members: toPicked(UserIds, UserNames) }
}

/**
 * At exactly two members the form may be submitted, as 2 < 2 is false, but none can be taken out,
 * as 2 > 2 is false: to exchange one, the new member has to be added first.
 */
const LEAST = 2
const TOO_FEW = '群成员必须大于等于2人'

const drawMembers = (group: Group) => (
  <KivSelector
    from="public/psn_sel_w"
    many
    chips
    addLabel="添加成员"
    value={group.members}
    onChange={(members) => {
      group.members = members
    }}
    mayRemove={() => {
      // The count still includes the member who is to go: of three, 3 > 2 lets one go and two are
      // left.
      const isEnough = splitPicked(group.members).length > LEAST
      if (!isEnough) KivTips(TOO_FEW)
      return isEnough
    }}
  />
)
