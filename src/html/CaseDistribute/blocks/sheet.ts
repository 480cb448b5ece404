/*
 * Describes how a distribution of fees reads on screen, as data rather than markup.
 * `distributionSheet` loads one `DistributeDetail` and lays out the fixed parts of `partsBefore`,
 * then the table of shares, then a cost part that the caller may replace. The cells are functions
 * of that one record, so they must cope with missing fields. `nameShares` boils the same record
 * down to a string that the two approval pages hand over as `step`.
 */
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { type Part, repeat, type Sheet } from '@/layouts/sheet'
import type { DistributeDetail } from '@/records/CaseDistributeService'
import { DateFormat } from '@/rules/dates'
import { showMoney, sumOwn } from '@/rules/distribution'
import { isCode, toNumber } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import type { Page, PageName } from '@/shell/pages'

/** An application to hand out fees, the same for its partners and for finance. */
export const distributionSheet = (
  page: Pick<Page<PageName>, 'OpenWindowPage'>,
  id: number,
  costs: Part<DistributeDetail> = costPart,
): Sheet<DistributeDetail> => ({
  async load() {
    // Written as a negation so that an undefined or NaN id is caught too. It answers with an empty
    // record and sends no request, which is why the parts below use optional chaining and default
    // lists.
    if (!(id > 0)) return { ok: true, data: {} }
    return mySubmit({
      url: GetActionUrl('getCaseDistributeDetailDate', 'CaseDistributeService'),
      data: { CaseDistributeID: id },
    })
  },
  parts: [
    ...partsBefore,
    {
      title: '分配比例',
      link: {
        text: '查看立项表分配比例',
        run({ caseListEntity: about }) {
          if (about?.CaseID) page.OpenWindowPage('case/case_allocation_view_w', { id: about.CaseID })
          else KivTips('无此项目')
        },
      },
      tables: [
        {
          caption: '分配',
          heads: ['姓名', '类型', '比例/固定值', '实际分配金额(元)'],
          amounts: [2, 3],
          rows: ({ personMoneyList = [] }) =>
            personMoneyList.map((share) => {
              // Code 2 means the share was set as a percentage, any other code as a fixed sum.
              // With `OpType` 2 and `OpTypePecent` 30 the third cell shows the 30, while the
              // fourth shows `PersonMoney`, what the person really gets. A value of zero leaves
              // the third cell blank; the fourth is filled regardless.
              const value = isCode(share.OpType, 2) ? share.OpTypePecent : share.OpTypeMoney
              return [
                share.PersonName,
                share.OpTypeName,
                toNumber(value) ? showMoney(value) : '',
                showMoney(share.PersonMoney),
              ]
            }),
          none: '暂无分配',
        },
      ],
    },
    costs,
  ],
})

/** What is confirmed: the case's other figures, and who else has confirmed it, may change meanwhile. */
export const nameShares = ({ caseListEntity, feeRegisterList, personMoneyList, personalCostList }: DistributeDetail) =>
  JSON.stringify([caseListEntity?.CaseID, sumOwn(feeRegisterList), personMoneyList, personalCostList])

/**
 * Exported so that the finance page can spread it and add a `shown` of its own. `amounts` counts
 * columns from 0, so 2 is the third head, the money.
 */
export const costPart: Part<DistributeDetail> = {
  tables: [
    {
      caption: '成本',
      heads: ['支出人', '费用类型', '金额(元)'],
      amounts: [2],
      rows: ({ personalCostList = [] }) =>
        personalCostList.map(({ PayPsnName, CostTypeName, AddMoney }) => [
          PayPsnName,
          CostTypeName,
          showMoney(AddMoney),
        ]),
      none: '暂无成本',
    },
  ],
}

const toDay = (date?: string) => DateFormat.format(date, 'yyyy-M-d')

/**
 * Declared below `distributionSheet`, which reads it when called. A call while this module is
 * still being evaluated would fail.
 */
const partsBefore: readonly Part<DistributeDetail>[] = [
  {
    title: '项目信息',
    lines: [
      ['项目名称:', ({ caseListEntity }) => caseListEntity?.CaseName, { key: true }],
      ['客户名称:', ({ caseListEntity }) => caseListEntity?.ClientFullName],
      ['案号:', ({ caseListEntity }) => caseListEntity?.CaseCode],
      ['合同金额:', ({ caseListEntity: about }) => about && `${showMoney(about.ContractAmount)}元`],
      ['差旅费:', ({ caseListEntity: about }) => about && `${showMoney(about.TravelFee)}元`],
    ],
  },
  {
    title: '到账信息',
    tables: [
      {
        heads: ['到账金额(元)', '到账日期', '分配状态'],
        amounts: [0],
        // The total is a row of one cell after the payments, so the table has a row even without
        // any payment. It comes from `sumOwn`, as in `nameShares`: the sum read here is the sum
        // being confirmed.
        rows: ({ feeRegisterList = [] }) => [
          ...feeRegisterList.map((fee) => [showMoney(fee.InFeeMoney), toDay(fee.InFeeGetDate), fee.AllocateState]),
          [`需分配金额合计 ${showMoney(sumOwn(feeRegisterList))}元`],
        ],
      },
    ],
  },
  {
    title: '申请信息',
    lines: [
      ['申请人:', ({ caseDistributeEntity }) => caseDistributeEntity?.ApplyPsnName],
      ['申请时间:', ({ caseDistributeEntity }) => toDay(caseDistributeEntity?.DistributeAddDate)],
    ],
  },
  {
    own: repeat(
      ({ partnerAuditList }) => partnerAuditList,
      () => ({
        title: '合作方确认',
        lines: [
          ['合作方:', ({ PartnerName }) => PartnerName],
          ['确认时间:', ({ AuditDateTime }) => toDay(AuditDateTime)],
          ['确认建议:', ({ ConfirmSuggestion }) => ConfirmSuggestion],
        ],
      }),
    ),
    // A missing list and an empty one both hide the part.
    shown: ({ partnerAuditList }) => !!partnerAuditList?.length,
  },
]
