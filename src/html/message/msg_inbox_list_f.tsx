/*
 * Shows the received messages of one kind in two tabs, unread and read, to be opened or deleted.
 * The kind comes with the page and goes on into the list's query, the window of a message and the
 * request that marks all as read. A deletion or marking that succeeds also refreshes the message
 * counts.
 */
import { refreshMessageCount } from '@/core/counts'
import { initReady } from '@/core/page'
import { myConfirmSubmit, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { InboxConditions } from '@/records/MessageService'
import { DateFormat } from '@/rules/dates'
import { fromMarkup } from '@/rules/markup'
import { named, Row } from '@/widgets/row'

declare global {
  interface Pages {
    'message/msg_inbox_list_f': {
      /** What the messages are about, by its code. */
      given: { type: string }
      offers: { queryList(conditions?: InboxConditions): void; readAll(): void }
    }
  }
}

const tabs = [
  { label: '未读', query: { readFlag: '0' } },
  { label: '已读', query: { readFlag: '1' } },
] as const

/** What a person has received of one kind: mail, reminders or notices. */
export default initReady('message/msg_inbox_list_f', {
  plusReady(page) {
    const { type } = page.given
    const list = tabbedList(page, {
      url: GetActionUrl('GetMessagePageList', 'MessageService'),
      tabs,
      query: { type },
      keepsFilter: true,
      row: ({ ID, Title, PersonName, AddDate }) => (
        <Row key={ID} title={fromMarkup(Title)} lines={[[named('发件人:', PersonName), DateFormat.format(AddDate)]]} />
      ),
      // Two numbers go along, that of the message and that of the row in this inbox; the deletion
      // below sends the latter.
      open: ({ MessageID: messageID, ID: recId }) =>
        page.OpenWindowPage('message/msg_show_w', { messageID, recId, type }),
      actions: [
        {
          label: '删除',
          async send({ ID }) {
            const url = GetActionUrl('DelInBoxMessage', 'MessageService')
            const answer = await myConfirmSubmit({ url, data: { ids: `${ID}` }, type: 'DelData' })
            // The answer may be empty, hence the ?. here; the counts then stay as they are and the
            // list gets the empty answer.
            if (answer?.ok) refreshMessageCount()
            return answer
          },
        },
      ],
    })

    async function readAll() {
      const url = GetActionUrl('UpdateReadFlag', 'MessageService')
      // Only the kind is sent, neither numbers nor the list's filter, so the request isn't limited
      // to the rows on view.
      const answer = await mySubmit({ url, data: { searchListType: type }, type: 'ReadUpdateData' })
      if (!answer.ok) return
      refreshMessageCount()
      // The rows were loaded under their old read flags, so they are asked for again, but only
      // after a success.
      list.queryList()
    }
    return { ...list, readAll }
  },
})
