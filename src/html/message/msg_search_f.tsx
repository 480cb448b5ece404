/*
 * Searches the messages of one chat by keyword and lists them with sender, text and time. A tap
 * tells the chat which message was meant and goes back to it.
 */
import { initReady } from '@/core/page'
import { toMinute } from '@/rules/dates'
import { fromMarkup } from '@/rules/markup'
import { DB_QueryPageData_Message } from '@/services/chat/storedMessages'
import { Row } from '@/widgets/row'
import { storeList } from './blocks/storeList'

declare global {
  interface Pages {
    'message/msg_search_f': { given: { groupId: number } }
  }
}

/** Looks for a message of a chat among those that the phone has. */
export default initReady('message/msg_search_f', {
  plusReady(page) {
    // An id that came as text becomes a number here, so the query and the event carry the same
    // value.
    const groupId = Number(page.given.groupId)
    const list = storeList(page, {
      read: (count, keyword) => DB_QueryPageData_Message(1, count, keyword, groupId),
      row: ({ MessageID, PersonID: id, PersonName: name, MessageContent, AddDate }) => (
        <Row
          key={MessageID}
          person={{ id, name }}
          title={name}
          lines={[[fromMarkup(MessageContent), toMinute(AddDate)]]}
        />
      ),
      open({ MessageID: messageId }) {
        // Sent before the way back to the chat is taken; groupId goes along so that a listener can
        // tell which chat is meant.
        page.SendEvent('positionMsg', { groupId, messageId })
        page.CloseToWindowPage('message/msg_chat_w')
      },
      hasFocus: true,
    })
    page.pullDown(() => list.search())
    return list.draw
  },
})
