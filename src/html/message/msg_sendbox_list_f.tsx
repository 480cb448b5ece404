/*
 * Lists the messages a person has written, for the states given with the page, and offers on a row
 * what the message's state allows. Drafts and messages taken back open in the editor, sent ones
 * can be taken back by those who have the right, and deletion is offered without a condition.
 */
import { initReady } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { SentConditions, SentRow } from '@/records/MessageService'
import { enumRightCode } from '@/records/rights'
import { DateFormat } from '@/rules/dates'
import { fromMarkup } from '@/rules/markup'
import { isCode } from '@/rules/values'
import { facts, named, Row } from '@/widgets/row'

declare global {
  interface Pages {
    'message/msg_sendbox_list_f': {
      /** What has become of the messages: their states, joined by commas. */
      given: { states: string }
      offers: { queryList(conditions?: SentConditions): void }
    }
  }
}

const STATES = ['已发送', '草稿', '已撤回']
/**
 * The codes are also positions in STATES: MessageState 1 is DRAFT and reads 草稿. Both lists have to
 * keep the same order.
 */
const [SENT, DRAFT, TAKEN_BACK] = [0, 1, 2]

/** What a person has written: sent, still to be finished, or taken back. */
export default initReady('message/msg_sendbox_list_f', {
  rightCodes: [enumRightCode.Message_Back],
  plusReady(page) {
    const { states } = page.given
    // Serves both 编辑 and 重发. The messageID of the existing message goes along, whereas a new
    // message is opened with messageID 0.
    const edit = ({ MessageID: messageID }: SentRow) =>
      page.OpenWindowPage('message/msg_add_w', { recID: 0, messageID, state: 0 })

    return tabbedList(page, {
      url: GetActionUrl('GetSendMessagePageList', 'MessageService'),
      query: { states },
      keepsFilter: true,
      row: ({ MessageID, Title, PersonName, AddDate, MessageState }) => (
        <Row
          key={MessageID}
          title={fromMarkup(Title)}
          lines={[[facts(named('发件人:', PersonName), DateFormat.format(AddDate))]]}
          state={STATES[Number(MessageState)]}
        />
      ),
      // Type '1' marks a message of one's own. The states go along because the message page offers
      // 转发 for it only when they are empty or '0'; opened from a list of '0,2' it has no such
      // button.
      open: ({ MessageID: messageID }) => page.OpenWindowPage('message/msg_show_w', { messageID, type: '1', states }),
      actions: [
        { label: '编辑', shown: ({ MessageState }) => isCode(MessageState, DRAFT), run: edit },
        { label: '重发', shown: ({ MessageState }) => isCode(MessageState, TAKEN_BACK), run: edit },
        {
          label: '撤回',
          // Both must hold: the message is in the sent state, and the person has the right that
          // rightCodes names above.
          shown: ({ MessageState }) => isCode(MessageState, SENT) && page.has(enumRightCode.Message_Back),
          send: ({ MessageID }) =>
            myConfirmSubmit({
              url: GetActionUrl('CancelMsg', 'MessageService'),
              data: { MessageID },
              content: '确定要撤回该信息吗？',
              successInfo: '撤回成功！',
              failInfo: '撤回信息失败，数据库读取错误，请与管理员联系！',
              errorInfo: '撤回信息失败，提交过程发生错误，请与管理员联系！',
            }),
        },
        {
          label: '删除',
          // Only the type DelData is passed here, while 撤回 brings its own question and outcome
          // texts.
          send: ({ MessageID }) =>
            myConfirmSubmit({
              url: GetActionUrl('DelMessage', 'MessageService'),
              data: { MessageID },
              type: 'DelData',
            }),
        },
      ],
    })
  },
})
