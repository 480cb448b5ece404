/*
 * Describes how a cost claim is loaded and laid out: its general lines, one part for each cost
 * item, the total, and the approval flow. The result is only a description, which the reading page
 * hands to sheet and the deciding page to approvalPage. Most functions in it work on the loaded
 * claim; load and history use the CostID given at the start.
 */
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { type Part, repeat, type Sheet } from '@/layouts/sheet'
import type { CostItem, ReimbursementClaim } from '@/records/FinancialService'
import { toMinute } from '@/rules/dates'
import { withUnit } from '@/rules/values'
import { FileRow } from '@/widgets/fileRow'

/** A claim for costs with its items, the same for whoever reads it and whoever decides. */
export const claimSheet = (CostID: number): Sheet<ReimbursementClaim> => ({
  load: () => askRecord(GetActionUrl('GetCostModel', 'FinancialService'), { CostID }),
  flow: {
    first: '报销申请',
    last: '报销通过',
    // The default stands in for an undefined FlowType only; a null would be sent as it is.
    steps: ({ FlowType = '' }) =>
      mySubmit({ url: GetActionUrl('LoadFlowInfo', 'FinancialService'), data: { FlowType } }),
    task: (claim) => claim,
    by: ({ AddPsnID: id, AddPsnName: name, AddDate: at }) => ({ id, name, at }),
    history: () => mySubmit({ url: GetActionUrl('GetAuditRecord', 'FinancialService'), data: { CostID } }),
    word: 'bare',
  },
  parts: [
    {
      title: '报销信息',
      lines: [
        ['项目名称：', (claim) => claim.CaseName],
        ['申请人：', (claim) => claim.AddPsnName],
        ['领款人：', (claim) => claim.AddGetName],
        ['扣款人：', (claim) => claim.DeductPsnName],
        ['备注：', (claim) => claim.CostContent, { empty: '无' }],
      ],
    },
    { own: repeat(({ personList }) => personList, itemPart) },
    { lines: [['合计金额：', (claim) => withUnit(claim.AddMoney, '元'), { key: true }]] },
  ],
})

/**
 * The place counts from 0, so the first item is headed 费用信息1. Without files the last line yields
 * false rather than an empty array, which would be truthy and look like content.
 */
const itemPart = (_: CostItem, place: number): Part<CostItem> => ({
  title: `费用信息${place + 1}`,
  lines: [
    ['费用类型：', (item) => item.CostTypeName],
    ['费用金额：', (item) => withUnit(item.AddMoney, '元')],
    ['报销日期：', (item) => toMinute(item.CostDate)],
    [
      '附件：',
      ({ FileList = [] }) => FileList.length > 0 && FileList.map((file) => <FileRow key={file.FileID} file={file} />),
    ],
  ],
})
