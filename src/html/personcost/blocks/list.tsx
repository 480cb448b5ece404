/*
 * Builds the tabbed list of cost claims that the applicants' page and the approval page share.
 * Each tab sends its own queryType, and the tab marked with decides also leads to the audit window
 * when a row is opened. The isOwn flag separates the two uses: it lets the row actions appear and
 * sends the claim's states along on opening.
 */
import { deleteRequest } from '@/blocks/money/deletion'
import type { ClientPage } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { ClaimConditions, ClaimRow } from '@/records/FinancialService'
import { enumRightCode as right } from '@/records/rights'
import { nameMoneyState } from '@/rules/approvals'
import { DateFormat } from '@/rules/dates'
import { isCode, spell, withUnit } from '@/rules/values'
import { facts, named, Row } from '@/widgets/row'

export interface ClaimListPage {
  offers: { queryList(conditions?: ClaimConditions): void }
}

/** A claim as it is opened; with its states where it may be changed. */
export type OpenedClaim = Pick<ClaimRow, 'CostID' | 'CostState' | 'NowStepFlag'>

export const claimRights = [right.MyPersonalCost_YiPiBaoXiao, right.MyPersonalCost_AllFirm]
/**
 * A caller's first counts into this order from 0, so 1 means 待我审批; moving a tab changes where such
 * a list opens. Only the presence of decides is tested, not its value.
 */
const tabs = [
  { label: '我的申请', query: { queryType: 0 } },
  { label: '待我审批', rights: claimRights, query: { queryType: 1 }, decides: true },
  { label: '我已审批', rights: claimRights, query: { queryType: 2 } },
  { label: '流程监控', rights: [right.MyPersonalCost_AllFirm], query: { queryType: 3 } },
] as const

interface Place {
  first?: number
  /** Where claims can be changed; in the approval centre they are only read and decided. */
  isOwn?: boolean
}
/** Claims for costs, as their applicants and as their approvers find them. */
export const claimList = (
  page: ClientPage<'personcost/personcost_list_f' | 'personcost/personcost_audit_list_f'>,
  { first, isOwn = false }: Place,
) =>
  tabbedList(page, {
    url: GetActionUrl('GetPersonalCostList', 'FinancialService'),
    tabs,
    barRights: claimRights,
    first,
    row: (row) => <ClaimLine key={row.CostID} claim={row} />,
    open({ CostID, CostState, NowStepFlag }, tab) {
      // The edit tool in the windows table tests CostState and NowStepFlag, so they go along only
      // where editing is on offer; elsewhere the CostID is enough to load the claim.
      const given = isOwn ? { CostID, CostState, NowStepFlag } : { CostID }
      page.OpenWindowPage('decides' in tab ? 'personcost/personcost_audit_w' : 'personcost/personcost_info_w', given)
    },
    actions: [
      {
        label: '修改',
        // Three conditions meet here: on the own list a claim with CostState 0 can be changed
        // under 我的申请, but not under 待我审批, and with CostState 1 under no tab.
        shown: ({ CostState }, tab) => isOwn && !isCode(CostState, 1) && !('decides' in tab),
        run: ({ CostID }) => page.OpenWindowPage('personcost/personcost_add_w', { CostID }),
      },
      {
        label: '删除',
        shown: ({ CostState }) => isOwn && !isCode(CostState, 1),
        send: ({ CostID }) => deleteRequest(GetActionUrl('DelPersonCost', 'FinancialService'), { CostID }),
      },
    ],
  })

/**
 * The state is worded from TaskState and NowStepAppPsnNames, whereas the row's actions go by
 * CostState. An empty CostContent also falls back to 无备注, because || passes over the empty string.
 */
const ClaimLine = ({ claim }: { claim: ClaimRow }) => (
  <Row
    title={claim.CostContent || '无备注'}
    lines={[
      [facts(named('合计金额：', withUnit(claim.AddMoney, '元')), claim.CaseName)],
      [facts(spell`领款人:${claim.AddGetName}`, DateFormat.format(claim.AddDate, 'yyyy年MM月dd日'))],
    ]}
    state={nameMoneyState(claim.TaskState, claim.NowStepAppPsnNames)}
  />
)
