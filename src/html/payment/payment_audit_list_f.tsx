import { initReady } from '@/core/page'
import { approvesPayments, type PaymentListPage, paymentList, paymentRights } from './blocks/list'

declare global {
  interface Pages {
    'payment/payment_audit_list_f': PaymentListPage
  }
}

/** The same list, opened where something waits for the approver. */
export default initReady('payment/payment_audit_list_f', {
  rightCodes: paymentRights,
  plusReady: (page) => paymentList(page, { first: approvesPayments(page) ? 1 : 0, waiting: '批' }),
})
