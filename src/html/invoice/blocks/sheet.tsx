/*
 * Holds what the invoice pages share: the choice of types, the loader, and the parts and tables of
 * their sheets. `loadInvoice` gives the record that `invoicedCasePart` reads, while `moneyTables`
 * needs only the lists and sums of a project, so it also fits a project summary. The files part
 * depends on the id alone.
 */
import { type Answer, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Part, Table } from '@/layouts/sheet'
import type { CaseMoney, InvoiceDetail, InvoiceRequest } from '@/records/InvoiceService'
import { DateFormat } from '@/rules/dates'
import { EmptyOrNullFull, joinPeople } from '@/rules/texts'
import { isCode, toNumber, toText } from '@/rules/values'

/**
 * The codes are texts, so a type from the server has to pass through `toText` before it can match
 * one.
 */
export const INVOICE_TYPES = [
  ['0', '普通发票'],
  ['1', '专用发票'],
  ['2', '其它发票'],
] as const

/**
 * The flag stands beside the record in the answer, not in it; `loadInvoice` puts the two together.
 */
export type Invoice = InvoiceRequest & Pick<InvoiceDetail, 'HaveKaiPiaoAdmin'>

export async function loadInvoice(InvoiceID: number): Promise<Answer<Invoice | undefined>> {
  // Written as a negation so that NaN is caught too, which `InvoiceID <= 0` would let through.
  // Such an id gives an empty record without a request.
  if (!(InvoiceID > 0)) return { ok: true, data: {} }
  const answer = await mySubmit({ url: GetActionUrl('GetDetail', 'InvoiceService'), data: { InvoiceID } })
  if (!answer.ok || !answer.data) return { ok: false, why: 'no' }
  const { Data, HaveKaiPiaoAdmin } = answer.data
  // An answer without `Data` still counts as ok, with undefined as its data, so callers must check
  // both.
  return { ok: true, data: Data && { ...Data, HaveKaiPiaoAdmin } }
}

/** The project that an invoice is for. */
export const invoicedCasePart: Part<InvoiceRequest> = {
  title: '项目信息',
  lines: [
    ['项目名称：', (invoice) => invoice.CaseName],
    ['案号：', (invoice) => invoice.CaseCode],
    ['客户名称：', (invoice) => invoice.ClientName],
    ['承接律师：', (invoice) => invoice.TackPsnName],
    ['承办律师：', (invoice) => joinPeople(invoice.TakeDoPsnID, invoice.TakeDoPsnName)],
    ['合同金额：', (invoice) => `${EmptyOrNullFull(invoice.ContractAmount, '0')}元`, { key: true }],
    ['客户联系人：', (invoice) => invoice.ClientLink],
    ['联系人电话：', (invoice) => invoice.ClientLinkMobile],
  ],
}

/** What was invoiced for a project, and what came in. */
export const moneyTables: readonly Table<CaseMoney>[] = [
  {
    caption: '已开票',
    heads: ['总额(元)', '开票金额(元)', '开票状态'],
    amounts: [0, 1],
    spans: [0],
    // The sum is repeated in each row, and `spans` names its column. A missing list counts as
    // empty. An amount whose text is empty shows nothing after 金额, instead of being turned into a
    // number; 12345 shows as 12,345 in a Chinese locale. State 1 reads 未确认, and every other state
    // 已确认.
    rows: ({ itemList = [], ItemMoneySum }) =>
      itemList.map(({ InvoiceDate, InvoiceNum, ItemMoney, TaskState }) => [
        ItemMoneySum,
        [
          <div>{DateFormat.format(InvoiceDate)}</div>,
          <div>
            发票号:
            <wbr />
            {InvoiceNum || '暂无发票号'}
          </div>,
          <div>金额:{toText(ItemMoney) && toNumber(ItemMoney).toLocaleString()}</div>,
        ],
        isCode(TaskState, 1) ? '未确认' : '已确认',
      ]),
    none: '暂无开票信息',
  },
  {
    caption: '已收款',
    heads: ['总额(元)', '到账金额(元)', '未到账(元)'],
    amounts: [0, 1, 2],
    spans: [0, 2],
    // Both the sum received and the sum outstanding belong to the project, not to one payment, so
    // each row repeats them.
    rows: ({ feeList = [], InFeeMoneySum, NotInFeeMoney }) =>
      feeList.map(({ InFeeGetDate, InFeeMoney }) => [
        InFeeMoneySum,
        [<div>{DateFormat.format(InFeeGetDate)}</div>, <div>金额:{InFeeMoney}</div>],
        NotInFeeMoney,
      ]),
    none: '暂无收款信息',
  },
]

/**
 * Typed for any object because it reads nothing from the record: the id comes from the caller,
 * which lets it stand in any sheet.
 */
export const invoiceFiles = (InvoiceID: number): Part<object> => ({
  title: '附件',
  files: () => ({ relTable: 'Invoice', relID: InvoiceID }),
})
