/*
 * Offers the filter for payment lists: a keyword, a request number and two date ranges, all empty
 * at first. The values already bear the names of the conditions, so they go to the list
 * unconverted.
 */
import { initReady } from '@/core/page'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { PaymentConditions } from '@/records/ApplyMoneyService'

declare global {
  interface Pages {
    'payment/payment_search_f': { given: { framePage: ListFor<PaymentConditions> } }
  }
}

export default initReady('payment/payment_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({
        txtKeywords: '',
        txtApplyCode: '',
        txtApplyDate1: '',
        txtApplyDate2: '',
        txtUseDate1: '',
        txtUseDate2: '',
      }),
      fields: [
        { label: '关键字：', text: 'txtKeywords', hint: '请输入请款单号或申请人' },
        { label: '请款单号：', text: 'txtApplyCode', hint: '请输入请款单号' },
        { label: '申请时间：', date: 'txtApplyDate1', to: 'txtApplyDate2', hint: '请选择日期', toHint: '请选择日期' },
        { label: '使用时间：', date: 'txtUseDate1', to: 'txtUseDate2', hint: '请选择日期', toHint: '请选择日期' },
      ],
      // A shallow copy is enough, since the values are plain strings and no pick has to be spread
      // into keys.
      conditions: (chosen) => ({ ...chosen }),
    }),
})
