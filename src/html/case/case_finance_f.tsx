/*
 * Shows the invoices, receipts, costs, labour costs and payouts of a case, followed by the way its
 * fees are shared. One GetCaseFinance answer feeds all the parts, which are fixed lists built by
 * section and by the allotment tables. Each part picks its own entries from that answer and brings
 * a text for when there are none. The sharing appears either as one ratio table or as a block for
 * each division, never both.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { drawParts, type Line, type Part, repeat, sheet } from '@/layouts/sheet'
import type { CaseFinanceModel } from '@/records/caseInfo'
import { yuan } from '@/rules/cases'
import { toMinute } from '@/rules/dates'
import { spell, toNumber, withUnit } from '@/rules/values'
import { awardTables } from './blocks/allotment'

declare global {
  interface Pages {
    'case/case_finance_f': { given: { id: number } }
  }
}

/** What a case has earned and cost, and how its fees are shared. */
export default initReady('case/case_finance_f', {
  plusReady(page) {
    const caseId = page.given.id
    const parts = [...moneyParts, ...allotmentParts]
    // An ID of 0 has nothing to load, so no request is made for it.
    if (caseId > 0)
      return sheet({
        load: () => mySubmit({ url: GetActionUrl('GetCaseFinance', 'CaseService'), data: { caseId } }),
        parts,
      })
    // Draws the same parts over an empty object, so the money sections show their texts for no
    // entries.
    return () => drawParts(parts, {})
  },
})

/** Entries under a heading that folds them away. */
const section = <Entry,>(
  title: string | ((money: CaseFinanceModel) => string),
  entries: (money: CaseFinanceModel) => readonly Entry[] | undefined,
  none: string,
  lines: readonly Line<Entry>[],
): Part<CaseFinanceModel> => ({ title, folds: 'open', own: repeat(entries, () => ({ lines }), none) })
/**
 * The amount comes from the answer and isn't summed from the entries, so heading and list agree
 * only as far as the server's figures do.
 */
const total = (name: string, amount?: string) => `${name}(合计金额：${yuan(amount)})`

/**
 * Each section takes its total and its entries from two separate members of the answer, which have
 * to be kept as a pair. 分配 has a plain title, without a total.
 */
const moneyParts = [
  section(
    ({ invoiceAmount }) => total('开票', invoiceAmount),
    ({ invoiceDt }) => invoiceDt,
    '暂无开票信息',
    [
      ['发票号：', ({ InvoiceNum, InvoiceTypeName }) => spell`${InvoiceNum || '无'} ${InvoiceTypeName}`],
      ['金额：', ({ ItemMoney }) => withUnit(ItemMoney, '元'), { key: true }],
      ['日期：', ({ InvoiceDate }) => toMinute(InvoiceDate)],
      ['备注：', ({ Remark }) => Remark, { empty: '- -' }],
    ],
  ),
  section(
    ({ registerAmount }) => total('收款', registerAmount),
    ({ registerDt }) => registerDt,
    '暂无收款信息',
    [
      ['对应发票：', ({ InFeeCode, InFeeTypeName }) => spell`${InFeeCode || '无'} ${InFeeTypeName}`],
      ['金额：', ({ InFeeMoney }) => withUnit(InFeeMoney, '元'), { key: true }],
      ['日期：', ({ InFeeGetDate }) => toMinute(InFeeGetDate)],
      ['备注：', ({ InFeeMemo }) => InFeeMemo, { empty: '- -' }],
    ],
  ),
  section(
    ({ costAmount }) => total('成本', costAmount),
    ({ costDt }) => costDt,
    '暂无成本信息',
    [
      ['对应发票：', ({ BillsNum }) => BillsNum, { empty: '无' }],
      ['报销人：', ({ PersonName }) => PersonName],
      ['金额：', ({ Amount }) => withUnit(Amount, '元'), { key: true }],
      ['日期：', ({ AddDate }) => toMinute(AddDate)],
      ['备注：', ({ Remark }) => Remark, { empty: '- -' }],
    ],
  ),
  section(
    ({ psnCostAmount }) => total('人工成本', psnCostAmount),
    ({ psnCostDt }) => psnCostDt,
    '暂无人工成本信息',
    [
      ['律师：', ({ PersonName }) => PersonName],
      ['人工支出：', ({ TotalPay }) => withUnit(TotalPay, '元'), { key: true }],
      ['单价：', ({ Price }) => withUnit(Price, '元/小时')],
      ['自报工时：', ({ AddHour }) => withUnit(AddHour, '小时')],
      ['已审工时：', ({ AppHour }) => withUnit(AppHour, '小时')],
    ],
  ),
  section('分配', ({ psnMoneyDt }) => psnMoneyDt, '暂无分配信息', [
    ['律师：', ({ PersonName }) => PersonName],
    ['金额：', ({ PersonMoney }) => withUnit(PersonMoney, '元'), { key: true }],
    ['日期：', ({ PayDate }) => toMinute(PayDate)],
    ['备注：', ({ AllotRemark }) => AllotRemark],
  ]),
]

/**
 * Any number but zero counts as divided. Both parts below rest on this one test, which keeps them
 * from appearing together.
 */
const isDivided = ({ haveProjectDivision }: CaseFinanceModel) => toNumber(haveProjectDivision) !== 0
const allotmentParts: readonly Part<CaseFinanceModel>[] = [
  {
    title: '分配比例',
    folds: 'open',
    // The negated test of the next part: a flag of 0 shows this table, a flag of 1 the divisions.
    // Those are titled by place + 1, so place 0 becomes 分案1.
    shown: (money) => !isDivided(money),
    tables: [
      {
        heads: ['人员', '类型', '固定收入 / 比例'],
        amounts: [2],
        // AllocationResult is shown as it arrives, so there is no choice between a sum and a
        // percentage here. A missing list counts as empty and leads to the none text.
        rows: ({ allotDt = [] }) =>
          allotDt.map(({ PersonName, OptypeName, AllocationResult }) => [PersonName, OptypeName, AllocationResult]),
        none: '暂无分配比例信息',
      },
    ],
  },
  {
    shown: isDivided,
    own: repeat(
      ({ divisionList }) => divisionList,
      (_, place) => ({ title: `分案${place + 1}`, folds: 'open', tables: awardTables() }),
    ),
  },
]
