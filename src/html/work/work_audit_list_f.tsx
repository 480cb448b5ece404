/*
 * Lists the logs in four tabs by their place in the review, and opens the chosen one for a
 * decision.
 */
import { initReady } from '@/core/page'
import { enumRightCode as right } from '@/records/rights'
import { type WorkListPage, workList } from './blocks/list'

declare global {
  interface Pages {
    'work/work_audit_list_f': WorkListPage
  }
}

const tabs = [
  { label: '我的申请', rights: [right.WoDeGongZuo_Access], query: { QueryType: 0 } },
  { label: '待我审批', rights: [right.DaiPiGongZuo_Access], query: { QueryType: 3 } },
  { label: '我已审批', rights: [right.DaiPiGongZuo_Access], query: { QueryType: 4 } },
  { label: '流程监控', rights: [right.TaRenGongZuo_Access], query: { QueryType: 2 } },
] as const

/** The same logs by their place in the review, opened where something waits for the reviewer. */
export default initReady('work/work_audit_list_f', {
  rightCodes: tabs.flatMap(({ rights }) => rights),
  plusReady(page) {
    // The order is one of preference: what waits for approval, then the monitoring of all, then
    // one's own requests. Index 2 is left out because it asks for the same right as 1, so it could
    // never be the first one allowed.
    const first = [1, 3, 0].find((place) => page.has(tabs[place]?.rights[0]))
    return workList(page, {
      tabs,
      first,
      open: ({ WorkID: id }) => page.OpenWindowPage('work/work_audit_w', { id, audit: true }),
    })
  },
})
