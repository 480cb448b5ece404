/*
 * Draws one stored chat as a list row: the name with its unread count as title, and below it the
 * last message, with a mark before it when the reader was mentioned, beside its date. The picture
 * is settled apart in a helper, whose result is spread into the same person object that carries
 * the name.
 */
import './conversationRow.css'
import { CC } from '@/core/context'
import { GetStoredFileUrl } from '@/core/transport'
import { FIRM, isChannel, nameChat, otherId, PAIR, setLastMsgText } from '@/rules/chat'
import { DateFormat } from '@/rules/dates'
import { writeUnread } from '@/rules/texts'
import type { MessageGroup } from '@/services/chat/store'
import { Row } from '@/widgets/row'
import { APP_ICON } from './chatBubble'

/** A chat in the list: whom it is with, what was said last, and how much is unread. */
export function ConversationRow({ group }: { group: MessageGroup }) {
  const { GroupType, UnRead, AlertFlag, AddDate, PersonName } = group
  const name = nameChat(CC.UserID, group)
  const title = (
    <span class={{ 'cr-firm': GroupType === FIRM }}>
      {name}
      {UnRead > 0 && <span class="cr-unread">{writeUnread(UnRead)}</span>}
    </span>
  )
  const line = (
    <>
      {AlertFlag === 1 && <span class="cr-mention">[有人@我]</span>}
      {setLastMsgText(group, GroupType === PAIR ? '' : PersonName)}
    </>
  )
  return (
    <Row
      person={{ name, ...pictureOf(group) }}
      title={title}
      lines={[[line, DateFormat.format(AddDate, 'MM-dd hh:mm')]]}
    />
  )
}
ConversationRow.props = ['group']

function pictureOf(group: MessageGroup) {
  // Only a chat of two has an id here. An id of 0 has to be caught by the next line, since the
  // truthiness test after it would take 0 for no id and go on to the group's photo.
  const id = group.GroupType === PAIR ? Number(otherId(CC.UserID, group.UserIds)) : undefined
  if (isChannel(group) || id === 0) return { photo: APP_ICON }
  return id ? { id } : { photo: group.GroupPhoto && GetStoredFileUrl(group.GroupPhoto) }
}
