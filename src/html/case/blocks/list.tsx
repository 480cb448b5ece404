import type { ClientPage } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { CaseConditions, CaseListRow } from '@/records/CaseService'
import { DateFormat } from '@/rules/dates'
import type { PageName } from '@/shell/pages'
import { facts, named, Row } from '@/widgets/row'

export const CaseRow = ({ case: row, state }: { case: CaseListRow; state?: string }) => (
  <Row
    title={row.CaseName}
    lines={[
      [facts(row.CaseCode, row.CaseBiggerTypeName)],
      [named('委托人：', row.ClientName)],
      [facts(DateFormat.format(row.CaseAddDate), row.TackPsnName && `${row.TackPsnName}承接`)],
    ]}
    state={state}
  />
)

export interface CaseFlowPage {
  offers: { queryList(conditions?: CaseConditions): void }
}
/** One of the three flows of a case, as its list knows it. */
interface CaseFlow {
  /** What each tab asks for. */
  codes: readonly [own: number, waiting: number, decided: number, all: number]
  rights: readonly [own: number, waiting: number, all: number]
  ShowEarlyCase?: 1
  /** How far a case has come. */
  state: (row: CaseListRow) => string
  open: (row: CaseListRow, isWaiting: boolean) => void
}

/** The cases that somebody has asked to open, to close or to make void. Approvers begin with what waits for them. */
export function caseFlowList(page: ClientPage<PageName>, { codes, rights, ShowEarlyCase, state, open }: CaseFlow) {
  const [own, waiting, all] = rights
  const tabs = [
    { label: '我的申请', rights: [own], query: { QueryType: codes[0] }, isAlwaysShown: true },
    { label: '待我审批', rights: [waiting], query: { QueryType: codes[1] }, isAlwaysShown: true },
    { label: '我已审批', rights: [waiting], query: { QueryType: codes[2] }, isAlwaysShown: true },
    { label: '流程监控', rights: [all], query: { QueryType: codes[3] } },
  ] as const
  return tabbedList(page, {
    url: GetActionUrl('GetPageList', 'CaseService'),
    tabs,
    barRights: [waiting],
    first: page.has(waiting) ? 1 : 0,
    query: ShowEarlyCase && { ShowEarlyCase },
    row: (row) => <CaseRow key={row.CaseID} case={row} state={state(row)} />,
    open: (row, tab) => open(row, tab === tabs[1]),
  })
}
