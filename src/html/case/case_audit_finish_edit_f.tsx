/*
 * Lets an applicant change a request to close a case and submit it again. loadClosing brings the
 * case, the request and the money tables in one answer, and readClosing flattens it into the
 * form's values while keeping the whole answer as info for the money parts. The attachment fields
 * work beside those values: their lists are gathered in an object that belongs to the opened page,
 * and save merges it into the body. A successful save closes the window.
 */
import { readFirstApprovers } from '@/blocks/people/approvers'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import { drawParts, type Part } from '@/layouts/sheet'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { CaseGuiDetailInfo } from '@/records/caseFlows'
import { enumFileRelTable as table } from '@/records/codes'
import { yuan } from '@/rules/cases'
import { DateFormat } from '@/rules/dates'
import { isCode, spell, toText, withUnit } from '@/rules/values'
import { NOTHING, toPicked } from '@/widgets/picked'
import { type LoadedClosing, loadClosing } from './blocks/records'

declare global {
  interface Pages {
    'case/case_audit_finish_edit_f': { given: { id: number } }
  }
}

/**
 * Each text is both the label and the value of its choice, so rewording an entry also changes what
 * is sent as GuiReason.
 */
const REASONS = ['案件完结', '办案终止', '合同终止', '诉讼结案', '其他原因', '和解结案', '调解结案']

/** Changes a request to close a case, below what the case has earned and cost, and sends it again. */
export default initReady('case/case_audit_finish_edit_f', {
  plusReady(page) {
    // Lives as long as the opened page and is shared by the three file fields and save. Its keys
    // are the names that the request body uses, because save spreads it there unchanged.
    const files: Partial<Record<'JieAnBaoGaoData' | 'HeTongData' | 'GuiDangData', string>> = {}
    // Makes the listener for one file field. Each call replaces that member with the full current
    // list as JSON text, cut down to the two properties that are sent. An empty list gives
    // undefined rather than '[]'.
    const keep = (member: keyof typeof files) => (all: readonly AttachmentFile[]) => {
      const listed = all.map(({ FileID, RelationIDType }) => ({ FileID, RelationIDType }))
      files[member] = listed.length ? JSON.stringify(listed) : undefined
    }

    return form({
      values: newClosing,
      async load() {
        // A failed answer and one that readClosing turns down both end as undefined, so the form
        // has one case to deal with for a request that can't be edited.
        const answer = await loadClosing(page.given.id)
        return answer.ok ? readClosing(answer.data) : undefined
      },
      fields: [
        { label: '立项信息', heading: true },
        { label: '案号', read: ({ CaseCode }) => CaseCode },
        { label: '项目名称', read: ({ CaseName }) => CaseName },
        { label: '结案编号', text: 'GuidangCode', hint: '请填写' },
        { label: '申请人', pick: 'applicant', from: 'public/psn_sel_w', required: true },
        { label: '结案原因', choice: 'GuiReason', of: REASONS.map((reason) => [reason, reason]), required: true },
        { label: '结案报告', text: 'GuiSummary', as: 'long', hint: '请填写', required: true },
        { label: '审批人', pick: 'approvers', from: 'public/psn_sel_w', many: true, required: true },
        { label: '', own: ({ info }) => drawParts(moneyParts, info), wide: true },
        { label: '备注', text: 'noPayReason', as: 'long', hint: '请填写', required: true },
        {
          label: '结案报告附件',
          files: 'reports',
          table: table.FINALREPORT,
          // Reports and other papers belong to the closing request, so they are found by
          // GuiDangID.
          id: ({ GuiDangID }) => GuiDangID,
          kept: true,
          listed: keep('JieAnBaoGaoData'),
        },
        {
          label: '合同原件',
          files: 'contracts',
          table: table.CASE,
          // The contract belongs to the case and not to the request, so this field alone goes by
          // CaseID. With GuiDangID it would look up another record's files.
          id: ({ CaseID }) => CaseID,
          kept: true,
          listed: keep('HeTongData'),
        },
        {
          label: '其他归档附件',
          files: 'others',
          table: table.CASEFINISH,
          id: ({ GuiDangID }) => GuiDangID,
          kept: true,
          listed: keep('GuiDangData'),
        },
      ],
      label: '保存并提交',
      // People are sent by the val of their pick, without names. The attachments come from files
      // and not from the values reports, contracts and others; a field whose listener hasn't run
      // yet adds no member.
      save: ({ applicant, approvers, CaseID, CaseName, GuiDangID, GuidangCode, GuiReason, GuiSummary, noPayReason }) =>
        mySubmit({
          url: GetActionUrl('SaveCaseGuidangedit', 'CaseService'),
          data: {
            CaseID,
            CaseName,
            GuiDangID,
            PersonID: applicant.val,
            GuiReason,
            GuiSummary,
            GuidangCode,
            appPsnIDs: approvers.val,
            noPayReason,
            ...files,
          },
          type: 'SubmitData',
          isEmptyYes: true,
        }),
      saved: () => page.CloseWindowPage(),
    }).draw
  },
})

/**
 * A function, so that each form starts from its own object. The empty info lets the money parts be
 * drawn before an answer is there.
 */
const newClosing = () => ({
  info: {} satisfies CaseGuiDetailInfo,
  CaseID: 0,
  CaseCode: '',
  CaseName: '',
  GuiDangID: 0,
  GuidangCode: '',
  applicant: NOTHING,
  GuiReason: '',
  GuiSummary: '',
  approvers: NOTHING,
  reports: '',
  contracts: '',
  others: '',
  noPayReason: '',
})
/**
 * Renames the request's fields to the form's, for instance GuiDanReason to GuiReason and Summary
 * to GuiSummary. CaseID is taken from the case, but code and name come from the request, which
 * holds its own.
 */
function readClosing(info: LoadedClosing) {
  const { CaseData, GuiDangData: closing } = info
  // A CaseID of 0 or none means that there is no case to close, and the result is undefined as
  // after a failed load.
  if (!CaseData.CaseID) return
  return {
    info,
    CaseID: CaseData.CaseID,
    CaseCode: toText(closing.CaseCode),
    CaseName: toText(closing.CaseName),
    GuiDangID: closing.GuiDangID,
    GuidangCode: toText(closing.GuiDanCode),
    applicant: toPicked(closing.PersonID, closing.PersonName),
    GuiReason: toText(closing.GuiDanReason),
    GuiSummary: toText(closing.Summary),
    approvers: readFirstApprovers(closing, info.AppList),
  }
}

/**
 * Turns '2024年3月5日' into '2024-3-5': 年 and 月 become dashes and 日 is dropped. Months and days
 * aren't padded, and an undefined date gives an empty string.
 */
const toDashes = (date = '') => date.replace(/[年月]/g, '-').replace('日', '')
const day = (date?: string) => DateFormat.format(date)
const none = '无'

/**
 * The parts must bear an empty info, hence the optional chaining and the lists that default to [].
 * The numbers in amounts count columns from zero: 2 is the third head, the one with the money.
 */
const moneyParts: readonly Part<CaseGuiDetailInfo>[] = [
  {
    title: '收费信息',
    lines: [
      ['合同号', ({ CaseData }) => CaseData?.ContractCode],
      ['补充编号', ({ CaseData }) => CaseData?.ContractSubCode],
      ['起始日期', ({ CaseData }) => toDashes(CaseData?.ContractBeginDateStr)],
      ['结束日期', ({ CaseData }) => toDashes(CaseData?.ContractEndDateStr)],
      ['付费方式', ({ CaseData }) => CaseData?.PayTypeName],
      ['合同金额', ({ fmtData }) => yuan(fmtData?.ContractAmount), { key: true }],
      ['风险金额', ({ fmtData }) => yuan(fmtData?.ContractPreContingentFee)],
      ['标的额', ({ fmtData }) => yuan(fmtData?.ContractDisputed)],
      ['差旅费', ({ fmtData }) => yuan(fmtData?.TravelFee)],
      ['付费方式明细', ({ CaseData }) => CaseData?.ContractChargeInfo],
    ],
    tables: [
      {
        caption: '分配比例',
        heads: ['人员', '类型', '固定收入/比例'],
        amounts: [2],
        // OpType 1 means a fixed sum, so Money is shown in 元; other types show a share. A Percent
        // of 30 reads '30%', while an empty one or the number 0 falls back to '0.00 %'.
        rows: ({ AllocationList = [] }) =>
          AllocationList.map(({ PersonName, OpTypeName, OpType, Money, Percent }) => [
            PersonName,
            OpTypeName,
            isCode(OpType, 1) ? withUnit(Money, '元') : `${Percent || '0.00 '}%`,
          ]),
        none,
      },
    ],
  },
  {
    // The total is taken from the answer and not added up from the rows below; the same holds for
    // the receipts and costs.
    title: ({ invoiceAmount }) => spell`开票(合计：${invoiceAmount}元)`,
    tables: [
      {
        heads: ['发票号', '类型', '日期', '金额(元)'],
        amounts: [3],
        rows: ({ invoiceDt = [] }) =>
          invoiceDt.map((invoice) => [
            invoice.InvoiceNum || none,
            invoice.InvoiceTypeName,
            day(invoice.InvoiceDate),
            withUnit(invoice.ItemMoney, '元'),
          ]),
        none,
      },
    ],
  },
  {
    title: ({ registerAmount }) => spell`收款(合计：${registerAmount}元)`,
    tables: [
      {
        heads: ['对应发票', '收款方式', '日期', '金额(元)'],
        amounts: [3],
        rows: ({ CaseFeeList = [] }) =>
          CaseFeeList.map((fee) => [
            fee.InFeeCode,
            fee.InFeeTypeName,
            day(fee.InFeeGetDate),
            withUnit(fee.InFeeMoney, '元'),
          ]),
        none,
      },
    ],
  },
  {
    title: ({ costAmount }) => spell`成本(合计：${costAmount}元)`,
    tables: [
      {
        heads: ['报销人', '日期', '金额(元)'],
        amounts: [2],
        rows: ({ costDt = [] }) =>
          costDt.map((cost) => [cost.PersonName, day(cost.AddDate), withUnit(cost.Amount, '元')]),
        none,
      },
    ],
  },
  {
    title: '分配',
    tables: [
      {
        heads: ['律师', '日期', '金额(元)'],
        amounts: [2],
        rows: ({ psnMoneyDt = [] }) =>
          psnMoneyDt.map((paid) => [paid.PersonName, day(paid.PayDate), withUnit(paid.PersonMoney, '元')]),
        none,
      },
    ],
  },
]
