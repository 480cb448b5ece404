/*
 * Shows the shared payment list with isOwn set, and gives the page that list's own right codes.
 */
import { initReady } from '@/core/page'
import { type PaymentListPage, paymentList, paymentRights } from './blocks/list'

declare global {
  interface Pages {
    'payment/payment_list_f': PaymentListPage
  }
}

export default initReady('payment/payment_list_f', {
  rightCodes: paymentRights,
  plusReady: (page) => paymentList(page, { waiting: '审批', isOwn: true }),
})
