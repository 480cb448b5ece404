/*
 * Lists requests to close a case through the shared caseFlowList, guarded by the same three rights
 * that the list receives. A waiting row leads to the approval window, any other to the progress
 * view.
 */
import { initReady } from '@/core/page'
import { enumRightCode as right } from '@/records/rights'
import { nameFlowState } from '@/rules/cases'
import { type CaseFlowPage, caseFlowList } from './blocks/list'

declare global {
  interface Pages {
    'case/case_audit_finish_list_f': CaseFlowPage
  }
}

const rights = [right.WoDeJieAn_Access, right.DaiPiJieAn_Access, right.TaRenJieAn_Access] as const

/** Cases that somebody has asked to close. */
export default initReady('case/case_audit_finish_list_f', {
  rightCodes: rights,
  plusReady: (page) =>
    caseFlowList(page, {
      codes: [7, 4, 8, 9],
      rights,
      state: (row) => nameFlowState(row, '结案'),
      // A row without GuiDangID is opened with 0.
      open({ GuiDangID: id = 0 }, isWaiting) {
        const window = isWaiting ? 'case/case_finish_audit_w' : 'case/case_audit_finish_info_w'
        page.OpenWindowPage(window, { id, audit: true })
      },
    }),
})
