import { initReady } from '@/core/page'
import { type InvoiceListPage, invoiceList, invoiceRights } from './blocks/list'

declare global {
  interface Pages {
    'invoice/invoice_audit_list_f': InvoiceListPage
  }
}

/** The same list, opened where something waits for finance. */
export default initReady('invoice/invoice_audit_list_f', {
  rightCodes: invoiceRights,
  plusReady: (page) => invoiceList(page, invoiceRights.some(page.has) ? 1 : 0),
})
