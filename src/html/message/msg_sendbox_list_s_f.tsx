/*
 * Narrows the list of written messages by keyword, a span of send dates and recipients, of whom
 * several may be picked.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'message/msg_sendbox_list_s_f': { given: { framePage: 'message/msg_sendbox_list_f' } }
  }
}

export default initReady('message/msg_sendbox_list_s_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ keyword: '', startDate: '', endDate: '', recipients: NOTHING }),
      fields: [
        { label: '关键字', text: 'keyword', hint: '标题或收件人或内容' },
        { label: '开始时间', date: 'startDate', hint: '消息发送开始时间' },
        { label: '结束时间', date: 'endDate', hint: '消息发送结束时间' },
        { label: '接收人', pick: 'recipients', from: 'public/psn_sel_w', many: true, hint: '请输入接收人名称' },
      ],
      // Both val and text of the picked recipients are sent. Mind the spelling: psnIds here, but
      // psnIDs in the filter of the inbox.
      conditions: ({ recipients, ...typed }) => ({ ...typed, psnIds: recipients.val, psnNames: recipients.text }),
    }),
})
