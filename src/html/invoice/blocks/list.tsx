/*
 * Builds the tabbed list of invoice requests that two pages share, each choosing which tab comes
 * `first`. The tabs ask the same action with a different `appStatus`, and three of them need the
 * invoice right. `InvoiceLine` draws a row and is exported for use elsewhere.
 */
import type { ClientPage } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { InvoiceConditions, InvoiceRow } from '@/records/InvoiceService'
import { enumRightCode as right } from '@/records/rights'
import { DateFormat } from '@/rules/dates'
import { isCode, toText, withUnit } from '@/rules/values'
import { facts, named, Row } from '@/widgets/row'

export interface InvoiceListPage {
  offers: { queryList(conditions?: InvoiceConditions): void }
}

/** Who manages invoices sees everybody's. */
export const invoiceRights = [right.KaiPiaoGuanLi_Access]
/**
 * `confirms` marks the tab whose rows open for confirmation; `open` below looks for that key.
 */
const tabs = [
  { label: '我的开票', query: { appStatus: 0 } },
  { label: '待确认开票', rights: invoiceRights, query: { appStatus: 1 }, confirms: true },
  { label: '已开票', rights: invoiceRights, query: { appStatus: 2 } },
  { label: '流程监控', rights: invoiceRights, query: { appStatus: 3 } },
] as const

/** Requests for invoices, as lawyers and as finance find them. */
export const invoiceList = (
  page: ClientPage<'invoice/invoice_list_f' | 'invoice/invoice_audit_list_f'>,
  first: number,
) =>
  tabbedList(page, {
    url: GetActionUrl('GetAuditList', 'InvoiceService'),
    tabs,
    barRights: invoiceRights,
    first,
    // State 1 reads 待确认 and 2 reads 已确认; a state without an entry in `STATES`, such as 0, falls
    // back to 无需审核.
    row: (row) => <InvoiceLine key={row.ItemID} invoice={row} state={STATES[toText(row.TaskState)] ?? '无需审核'} />,
    open({ InvoiceID: id, TaskState }, tab) {
      // This tests whether the key exists, not its value, so `confirms: false` on a tab would
      // still lead to the audit window. In the other tabs the state is passed on only when it is 1
      // or 2, and anything else becomes 0.
      if ('confirms' in tab) page.OpenWindowPage('invoice/invoice_audit_w', { id })
      else page.OpenWindowPage('invoice/invoice_info_w', { id, TaskState: isCode(TaskState, 1, 2) ? TaskState : 0 })
    },
  })

const STATES: Readonly<Record<string, string>> = { 1: '待确认', 2: '已确认' }

/**
 * Without names in `NowStepAppPsnNames` the empty value itself goes to `facts`, so the label 审核人
 * never stands there alone.
 */
export const InvoiceLine = ({ invoice, state }: { invoice: InvoiceRow; state?: string }) => {
  const approvers = invoice.NowStepAppPsnNames
  return (
    <Row
      title={invoice.CaseName}
      lines={[
        [facts(named('开票金额：', withUnit(invoice.ItemMoney, '元')), invoice.ClientName)],
        [facts(invoice.ClientLinkName, invoice.ClientLinkMobile)],
        [facts(DateFormat.format(invoice.InvoiceDate), approvers && `审核人:${approvers}`)],
      ]}
      state={state}
    />
  )
}
