import { initReady } from '@/core/page'
import { type InvoiceListPage, invoiceList, invoiceRights } from './blocks/list'

declare global {
  interface Pages {
    'invoice/invoice_list_f': InvoiceListPage
  }
}

export default initReady('invoice/invoice_list_f', {
  rightCodes: invoiceRights,
  plusReady: (page) => invoiceList(page, 0),
})
