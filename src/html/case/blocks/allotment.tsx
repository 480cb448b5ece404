/*
 * Describes, as tables for a sheet, how the money of a case is divided. One export is a fixed part
 * whose two tables read their lists from the case record; the other builds one table for each
 * award list of a division. Nothing is fetched or calculated here: the rows pick members out of
 * the record that they are given.
 */
import type { Part, Table } from '@/layouts/sheet'
import type { CaseInfoModel, Division } from '@/records/caseInfo'
import { withUnit } from '@/rules/values'

/** How the fees of a case are shared, and which costs are taken off first. */
export const allotmentPart: Part<Pick<CaseInfoModel, 'AllocationList' | 'AllocationCostList'>> = {
  title: '分配信息',
  tables: [
    {
      heads: ['人员', '类型', '比例/固定值'],
      amounts: [2],
      rows: ({ AllocationList = [] }) =>
        AllocationList.map(({ PersonName, OpTypeName, Value }) => [PersonName, OpTypeName, Value]),
      none: '暂无数据',
    },
    {
      heads: ['支出人', '费用类型', '计算方式', '比例/固定值'],
      amounts: [3],
      rows: ({ AllocationCostList = [] }) =>
        AllocationCostList.map((cost) => [cost.PersonName, cost.CostTypeName, cost.OpTypeName, cost.Value]),
      none: '暂无数据',
    },
  ],
}

/**
 * The second entry names the member of Division to read. With as const it stays a literal type, so
 * the compiler checks division[list].
 */
const AWARDS = [
  ['案源奖', 'AwardList'],
  ['开拓量', 'ReclaimList'],
  ['业务量', 'BusinessList'],
  ['办案补助', 'AssistanceList'],
] as const

/** Who has which part in each award. */
export const awardTables = (none?: string): readonly Table<Division>[] =>
  AWARDS.map(([caption, list]) => ({
    caption,
    heads: ['律师', '比例(%)', '金额(元)'],
    amounts: [1, 2],
    // Both null and undefined count as an empty list here.
    rows: (division) =>
      (division[list] ?? []).map(({ PersonName, Proportion, Amount }) => [
        PersonName,
        withUnit(Proportion, '%'),
        Amount,
      ]),
    none,
  }))
