/*
 * Narrows the inbox by keyword, a span of send dates and a sender, with filterPanel doing the
 * drawing.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'message/msg_inbox_list_s_f': { given: { framePage: 'message/msg_inbox_list_f' } }
  }
}

export default initReady('message/msg_inbox_list_s_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ keyword: '', startDate: '', endDate: '', sender: NOTHING }),
      fields: [
        { label: '关键字', text: 'keyword', hint: '请输入关键字' },
        { label: '开始时间', date: 'startDate', hint: '消息发送开始时间' },
        { label: '结束时间', date: 'endDate', hint: '消息发送结束时间' },
        { label: '发件人', pick: 'sender', from: 'public/psn_sel_w', hint: '请输入发件人名称' },
      ],
      // The picked sender is taken out of the typed values and only its val goes on, as psnIDs;
      // keyword and dates pass unchanged.
      conditions: ({ sender, ...typed }) => ({ ...typed, psnIDs: sender.val }),
    }),
})
