import { refreshMessageCount } from '@/core/counts'
import { initReady } from '@/core/page'
import { askRecord } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { DateFormat } from '@/rules/dates'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'message/msg_show_f': {
      given: {
        messageID: number
        /** The receipt of the one who reads it; none for what he has written himself. */
        recId?: number
        /** What the message is about, as in the inbox; 1 for what he has written himself. */
        type: string
        /** The states of the list that it was opened from. */
        states?: string
      }
    }
  }
}

/** A message. Who opens what he has received has read it. */
export default initReady('message/msg_show_f', {
  plusReady(page) {
    const { messageID, recId, type, states = '' } = page.given
    const isMail = type === '0'
    const isBulletin = type === '5'
    const isSent = type === '1' && (!states || states === '0')
    const answer = () => page.OpenWindowPage('message/msg_add_w', { recID: recId, messageID, state: 2 })

    return sheet({
      load: () =>
        askRecord(GetActionUrl('GetMessageInfo', 'MessageService'), { MessageID: messageID, State: 3, id: recId }),
      loaded() {
        page.outdateOthers()
        refreshMessageCount()
      },
      parts: [
        {
          lines: [
            ['标题：', ({ Title }) => Title && <Markup html={Title} />, { key: true }],
            ['发送人：', ({ SenderName }) => SenderName],
            ['发送时间：', ({ AddDate }) => DateFormat.format(AddDate, 'yyyy年MM月dd日 hh时mm分')],
            [
              '内容：',
              () => '查看详情',
              {
                shown: () => isBulletin,
                open: ({ RelationId: id = 0 }) => page.OpenWindowPage('bulletin/bulletin_info_w', { id }),
              },
            ],
          ],
        },
        {
          title: '内容：',
          shown: () => !isBulletin,
          own: ({ MessageContent }) => <Markup html={MessageContent} />,
        },
        { title: '附件', shown: () => isMail, files: () => ({ relTable: 'Message', relID: messageID }) },
      ],
      buttons: [
        { label: '转发', shown: () => isMail || isSent, run: answer },
        { label: '回复', shown: () => isMail, run: answer },
      ],
    })
  },
})
