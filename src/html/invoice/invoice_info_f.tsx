import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import type { Code } from '@/records/rows'
import { DateFormat } from '@/rules/dates'
import { isCode } from '@/rules/values'
import { INVOICE_TYPES, invoicedCasePart, invoiceFiles, loadInvoice, moneyTables } from './blocks/sheet'

declare global {
  interface Pages {
    'invoice/invoice_info_f': {
      given: {
        id: number
        /** Not told where the request may not be changed. */
        TaskState?: Code
      }
    }
  }
}

/** A request for an invoice, and the invoice once it is written. */
export default initReady('invoice/invoice_info_f', {
  plusReady: (page) =>
    sheet({
      load: () => loadInvoice(page.given.id),
      parts: [
        invoicedCasePart,
        {
          title: '开票信息',
          lines: [
            ['开票金额：', (invoice) => invoice.InvoiceMoney, { key: true }],
            ['开票人：', (invoice) => invoice.InvoicePsnName],
            ['开票日期：', (invoice) => DateFormat.format(invoice.InvoiceDate)],
            ['发票号：', (invoice) => invoice.InvoiceNum],
            ['领取人：', (invoice) => invoice.InvoiceGetPsnName],
            ['部门：', (invoice) => invoice.DepartmentName],
            [
              '开票类型：',
              ({ InvoiceType }) => INVOICE_TYPES.find(([type]) => isCode(InvoiceType, type))?.[1],
              { empty: '未选择' },
            ],
            ['备注：', (invoice) => invoice.Remark],
          ],
        },
        { tables: moneyTables },
        invoiceFiles(page.given.id),
      ],
    }),
})
