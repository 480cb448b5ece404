/*
 * Lists cases behind three tabs that share one address and differ in their rights and QueryType. A
 * row opens the case's own window, and the page's givens settle which tab comes first and whether
 * the bar is offered.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { CaseConditions } from '@/records/CaseService'
import { enumRightCode as right } from '@/records/rights'
import { CaseRow } from './blocks/list'

declare global {
  interface Pages {
    'case/case_list_f': {
      given: {
        /** The tab to begin with. */
        to?: number
        /** Whoever says where he comes from gets that one tab, and no bar. */
        from?: string
      }
      offers: { queryList(conditions?: CaseConditions): void }
    }
  }
}

/**
 * The page takes its rightCodes from this table, so a right added to a tab is listed for the page
 * as well. A row's QueryType repeats its position here, 0 to 2.
 */
const tabs = [
  { label: '我的', rights: [right.WoDeLiXiang_Access], query: { QueryType: 0 }, isOwn: true },
  {
    label: '部门',
    rights: [right.BuMenLiXiang_Access, right.BuMenZaiBan_Access, right.BuMenJieAN_Access, right.BuMenZuoFei_Access],
    query: { QueryType: 1 },
  },
  { label: '全所', rights: [right.QuanSuoXiangMu_Access], query: { QueryType: 2 } },
] as const

/** The firm's cases: one's own, the department's and all. */
export default initReady('case/case_list_f', {
  rightCodes: tabs.flatMap(({ rights }) => rights),
  plusReady: (page) =>
    tabbedList(page, {
      url: GetActionUrl('GetPageList', 'CaseService'),
      tabs,
      barRights: page.given.from ? [] : undefined,
      first: Number(page.given.to ?? 0),
      query: { ShowEarlyCase: 1 },
      row: (row) => <CaseRow key={row.CaseID} case={row} state={row.CaseNowStatus} />,
      open: ({ CaseID }) => page.OpenWindowPage('case/case_info_w', { id: CaseID }),
    }),
})
