/*
 * Describes the invoices, payments, costs and shares of a case. Amounts are the same for every
 * case whose opening has passed; the invoice number, the names and the way of sharing depend on
 * the case. The totals are written out rather than added up, so a changed line needs its total
 * changed by hand: 40,000 and 20,000 are the 60,000 invoiced.
 */
import type { CaseFinanceModel } from '@/records/caseInfo'
import type { Case } from './cases'
import type { Firm } from './firm'
import { namesOf } from './people'
import { day } from './pick'

/**
 * One object serves all cases that have no finances yet, so callers must not change it or its
 * lists.
 */
const nothing: CaseFinanceModel = {
  invoiceAmount: '0.00',
  invoiceDt: [],
  registerAmount: '0.00',
  registerDt: [],
  costAmount: '0.00',
  costDt: [],
  psnCostAmount: '0.00',
  psnCostDt: [],
  psnMoneyDt: [],
  haveProjectDivision: 0,
  allotDt: [],
  divisionList: [],
}

/** What a case has earned and cost. Every second one is shared by divisions, the others by ratios. */
export function describeFinance(firm: Firm, { CaseID, members, opening }: Case): CaseFinanceModel {
  // A case without an opening ends here too, as undefined is not 2.
  if (opening?.state !== 2) return nothing
  const [lead, second] = members.map(({ PersonID }) => namesOf(firm, [PersonID]))
  // Case 7 gets 24300007. The payment repeats this number as its code, which ties it to the first
  // invoice.
  const invoice = `2430${String(CaseID).padStart(4, '0')}`
  // The proportions below, 20, 40, 30 and 10, add up to 100, so at 400 a point the shares make
  // exactly the 40,000 received.
  const share = (PersonName: string, Proportion: number) => ({ PersonName, Proportion, Amount: Proportion * 400 })
  return {
    invoiceAmount: '60,000.00',
    invoiceDt: [
      {
        InvoiceNum: invoice,
        InvoiceTypeName: '增值税专用发票',
        ItemMoney: '40,000.00',
        InvoiceDate: day(-40, '10:20:00'),
        Remark: '首期律师费',
      },
      {
        InvoiceNum: '',
        InvoiceTypeName: '增值税普通发票',
        ItemMoney: '20,000.00',
        InvoiceDate: day(-4, '15:05:00'),
        Remark: '',
      },
    ],
    registerAmount: '40,000.00',
    registerDt: [
      {
        InFeeCode: invoice,
        InFeeTypeName: '银行转账',
        InFeeMoney: '40,000.00',
        InFeeGetDate: day(-32),
        InFeeMemo: '',
      },
    ],
    costAmount: '1,286.00',
    costDt: [
      { BillsNum: '', PersonName: second, Amount: '1,286.00', AddDate: day(-20, '11:30:00'), Remark: '调查取证差旅' },
    ],
    psnCostAmount: '13,500.00',
    psnCostDt: [
      { PersonName: lead, TotalPay: '12,000.00', Price: '1,500.00', AddHour: '9.5', AppHour: '8' },
      { PersonName: second, TotalPay: '1,500.00', Price: '600.00', AddHour: '2.5', AppHour: '2.5' },
    ],
    psnMoneyDt: [
      { PersonName: lead, PersonMoney: '18,000.00', PayDate: day(-10, '17:00:00'), AllotRemark: '首期分配' },
    ],
    haveProjectDivision: CaseID % 2,
    allotDt: [
      { PersonName: lead, OptypeName: '比例', AllocationResult: '70.00%' },
      { PersonName: second, OptypeName: '固定收入', AllocationResult: '3,000.00元' },
    ],
    divisionList: [
      {
        AwardList: [share(lead, 20)],
        ReclaimList: [],
        BusinessList: [share(lead, 40), share(second, 30)],
        AssistanceList: [share(second, 10)],
      },
    ],
  }
}
