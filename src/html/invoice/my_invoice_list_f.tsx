import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import { InvoiceLine, type InvoiceListPage } from './blocks/list'

declare global {
  interface Pages {
    'invoice/my_invoice_list_f': InvoiceListPage
  }
}

const tabs = [
  { label: '待开发票', query: { queryType: 1 } },
  { label: '已开发票', query: { queryType: 2 } },
] as const

export default initReady('invoice/my_invoice_list_f', {
  plusReady: (page) =>
    tabbedList(page, {
      url: GetActionUrl('GetMyList', 'InvoiceService'),
      tabs,
      row: (row) => <InvoiceLine key={row.ItemID} invoice={row} />,
      open: ({ InvoiceID: id }) => page.OpenWindowPage('invoice/invoice_info_w', { id }),
    }),
})
