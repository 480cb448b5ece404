/*
 * Asks for the chat groups once and gives the contact list a function that draws them and the
 * offers that act on a group. The answer fills one shared ref, from which both the lines and the
 * name of an opened chat are read. Tapping a line goes through the same goMsg that is offered to
 * other pages.
 */
import { shallowRef } from 'vue'
import { CC } from '@/core/context'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl, GetStoredFileUrl } from '@/core/transport'
import type { ChatGroup } from '@/records/chats'
import { KivAlert } from '@/shell/dialogs'
import type { Page } from '@/shell/pages'
import { ChoiceHead, ChoiceLine } from '@/widgets/choiceLine'
import { PersonSeal } from '@/widgets/person'
import { toChoice } from '@/widgets/picked'

export interface GroupOffers {
  goMsg(groupId: number): void
  EditGroupInfo(groupId: number): void
  DelGroupInfo(groupId: number): void
}

/** The person's chat groups. The address book keeps them out of sight, so their failure is nobody's concern. */
export function chatGroups(page: Page<'contact/contact_list_f'>) {
  // Tracks replacement of the whole array, not changes inside it, so an update has to assign a new
  // one.
  const groups = shallowRef<readonly ChatGroup[]>([])
  const url = GetActionUrl('GetMessageGroupList', 'MessageService')
  // Not awaited: drawing starts with an empty list and fills in when the answer arrives.
  mySubmit({ url, data: { groupType: 1 }, showLoading: false, quiet: true }).then((answer) => {
    groups.value = rowsOf(answer)
  })

  const offers: GroupOffers = {
    // The target id joins firm and group: CorpID 7 and group 12 give '7_12'. A group that is not
    // among the loaded ones is opened with an undefined name.
    goMsg: (groupId) =>
      page.OpenWindowPage('message/msg_chat_w', {
        conversationType: 'GROUP',
        targetId: `${CC.CorpID}_${groupId}`,
        targetName: groups.value.find(({ GroupId }) => GroupId === groupId)?.GroupName,
      }),
    EditGroupInfo: (groupId) => page.OpenWindowPage('message/msg_group_add_w', { groupId, from: 'contact', type: 1 }),
    // Success opens the list window with reload set and leaves groups itself untouched. A refusal
    // ('no') gets its own message, another failure the general one.
    async DelGroupInfo(id) {
      const url = GetActionUrl('DeleteMessageGroup', 'MessageService')
      const answer = await mySubmit({ url, data: { id }, isSave: true, showLoading: false })
      if (answer.ok) page.OpenWindowPage('contact/contact_list_w', { reload: true })
      else KivAlert(answer.why === 'no' ? '群组删除失败！' : 'error : delgroupinfo')
    },
  }
  const draw = () => (
    <section hidden>
      <ChoiceHead>聊天组</ChoiceHead>
      {groups.value.map(({ GroupId, GroupName, GroupPhoto }) => (
        <ChoiceLine
          key={GroupId}
          choice={toChoice(GroupId, GroupName)}
          seal={<PersonSeal name={GroupName} photo={GroupPhoto && GetStoredFileUrl(GroupPhoto)} />}
          onChoose={() => offers.goMsg(GroupId)}
        />
      ))}
    </section>
  )
  return { draw, offers }
}
