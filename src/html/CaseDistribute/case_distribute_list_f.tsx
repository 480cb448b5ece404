/*
 * Lists distributions under tabs, one for each `tabState` sent as the query. The tab decides what
 * a row offers: one's own can be changed, sent again or deleted, and those waiting for a decision
 * open ready to decide. The search bar and the separate filter page both end in `narrow`, the
 * filter page by way of the offered `queryList`.
 */
import { initReady } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { type Tab, tabbedList } from '@/layouts/tabbedList'
import type { DistributeConditions, DistributeListRow, DistributeQuery } from '@/records/CaseDistributeService'
import { enumRightCode as right } from '@/records/rights'
import { DateFormat } from '@/rules/dates'
import { namePartners, showMoney } from '@/rules/distribution'
import { isCode } from '@/rules/values'
import { named, Row } from '@/widgets/row'
import { SearchBar } from '@/widgets/searchBar'
import { State } from '@/widgets/state'

declare global {
  interface Pages {
    'CaseDistribute/case_distribute_list_f': {
      /** The tab to begin with; one's own applications, unless said. */
      given: { tabState?: DistributeQuery['tabState'] }
      /**
       * The filter page calls this by name through `FrameExecScript`, so a new name or parameter
       * has to be matched there.
       */
      offers: { queryList(conditions: DistributeConditions): void }
    }
  }
}

/**
 * `decides` has two uses: its presence makes a tap open the row for decision, and its value picks
 * the window.
 */
interface Scope extends Tab<DistributeQuery> {
  /** Its rows wait for this person's decision. */
  decides?: 'partner' | 'finance'
}
const finance = [right.WoDeFenPei_FinancialApprove]
/**
 * Other pages name these tabs by `tabState`: the add form returns to 0, the partners' page to 1,
 * the finance page to 3, and the approval centre opens 0, 1 or 3. Change a number here and those
 * calls land elsewhere.
 */
const tabs: readonly Scope[] = [
  { label: '我申请的', query: { tabState: 0 }, isOwn: true },
  { label: '待我审批', query: { tabState: 1 }, decides: 'partner' },
  { label: '我已审批', query: { tabState: 2 } },
  { label: '待财务确认', query: { tabState: 3 }, rights: finance, decides: 'finance' },
  { label: '财务确认', query: { tabState: 4 }, rights: finance },
  { label: '流程监控', query: { tabState: 5 }, rights: [right.WoDeFenPei_ProcessMonitor] },
]

/** Distributions of fees, for those who ask, partners, finance, and who watches over them. */
export default initReady('CaseDistribute/case_distribute_list_f', {
  rightCodes: [...finance, right.WoDeFenPei_ProcessMonitor],
  plusReady(page) {
    // Tabs that do not decide for finance, the one of finance's past decisions included, use the
    // partners' window; it then opens with `audit` 0, to read.
    function open({ DistributeID: id }: DistributeListRow, audit: 0 | 1, { decides }: Scope) {
      if (decides === 'finance') page.OpenWindowPage('CaseDistribute/case_distribute_financialAudit_w', { id, audit })
      else page.OpenWindowPage('CaseDistribute/case_distribute_audit_w', { id, audit })
    }
    // Changing and sending again are the same step: the add form opens with the id and loads what
    // was saved.
    const edit = ({ DistributeID }: DistributeListRow) =>
      page.OpenWindowPage('CaseDistribute/case_distribute_add_w', { DistributeID })

    // The first tab is looked up by its `tabState`, not by position, so the tabs may be reordered.
    // A given '3' or 3 finds the tab waiting for finance, and nothing given counts as 0.
    const { draw, narrow } = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'CaseDistributeService'),
      tabs,
      first: tabs.findIndex(({ query }) => query.tabState === Number(page.given.tabState ?? 0)),
      keepsFilter: true,
      // The filter page gets the present conditions to begin with, and this page's name to send
      // its choice back to.
      above: (conditions) => (
        <SearchBar
          kinds={[['txtCaseName', '项目名称']]}
          words={conditions}
          onSearch={search}
          onFilter={() =>
            page.OpenFramePage('CaseDistribute/case_distribute_search_f', {
              framePage: 'CaseDistribute/case_distribute_list_f',
              conditions,
            })
          }
        />
      ),
      row: (row) => <DistributionLine key={row.DistributeID} distribution={row} />,
      // A tap on a row in tab 3 opens the finance window with `audit` 1; the action 查看 on the same
      // row opens it with 0.
      open: (row, tab) => open(row, tab.decides ? 1 : 0, tab),
      actions: [
        { label: '查看', shown: (_, { decides }) => !!decides, run: (row, tab) => open(row, 0, tab) },
        { label: '修改', shown: (row, { isOwn }) => !!isOwn && isCode(row.hasAduitFLowNum, 0), run: edit },
        { label: '重新提交', shown: (row, { isOwn }) => !!isOwn && isCode(row.DistributePassFlag, 3), run: edit },
        {
          label: '删除',
          // One's own row can be deleted in any state but 2.
          shown: (row, { isOwn }) => !!isOwn && !isCode(row.DistributePassFlag, 2),
          // Without a positive id nothing is asked or sent, and the result is undefined.
          async send({ DistributeID: distributeID }) {
            const url = GetActionUrl('deleteCaseDistribute', 'CaseDistributeService')
            if (distributeID > 0) return myConfirmSubmit({ url, data: { distributeID }, type: 'DelData' })
          },
        },
      ],
    })
    // A declaration, so that `above` can name it although `narrow` exists only after `tabbedList`
    // has returned. `narrow` is looked up when a search is made.
    function search(words: DistributeConditions) {
      narrow(words)
    }
    return { draw, queryList: narrow }
  },
})

/**
 * Amount and day are two cells of the first line; the state and the partners share a single cell
 * in the second.
 */
const DistributionLine = ({ distribution: row }: { distribution: DistributeListRow }) => (
  <Row
    title={row.CaseName}
    lines={[
      [
        named('分配金额:', `${showMoney(row.DistributeAmount)}元`),
        DateFormat.format(row.DistributeAddDate, 'yyyy-M-d'),
      ],
      [
        <>
          审核步骤:
          <State word={row.DistributePassFlagName} />
          {namePartners(row)}
        </>,
      ],
    ]}
  />
)
