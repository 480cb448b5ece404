/*
 * Lists new cases in approval through the shared caseFlowList, guarded by the rights that the list
 * receives too. Unlike the lists for closing and voiding, it opens the same window whether or not
 * the row is waiting.
 */
import { initReady } from '@/core/page'
import { enumRightCode as right } from '@/records/rights'
import { nameFlowState } from '@/rules/cases'
import { type CaseFlowPage, caseFlowList } from './blocks/list'

declare global {
  interface Pages {
    'case/case_audit_list_f': CaseFlowPage
  }
}

const rights = [right.WoDeLiXiang_Access, right.DaiPiLiXiang_Access, right.QuanSuoXiangMu_Access] as const

/** New cases on their way through approval. */
export default initReady('case/case_audit_list_f', {
  rightCodes: rights,
  plusReady: (page) =>
    caseFlowList(page, {
      codes: [0, 3, 6, 13],
      rights,
      state: (row) => nameFlowState(row, '立项'),
      open: ({ CaseID: id }) => page.OpenWindowPage('case/case_audit_w', { id, audit: true }),
    }),
})
