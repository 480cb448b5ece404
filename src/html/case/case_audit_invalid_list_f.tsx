/*
 * Lists requests to make a case void through the shared caseFlowList, with one set of rights for
 * both the page and the list. Whether a row is waiting decides which window it opens.
 */
import { initReady } from '@/core/page'
import { enumRightCode as right } from '@/records/rights'
import { nameFlowState } from '@/rules/cases'
import { type CaseFlowPage, caseFlowList } from './blocks/list'

declare global {
  interface Pages {
    'case/case_audit_invalid_list_f': CaseFlowPage
  }
}

const rights = [right.WoDeZuoFei_Access, right.DaiPiZuoFei_Access, right.TaRenZuoFei_Access] as const

/** Cases that somebody has asked to make void. */
export default initReady('case/case_audit_invalid_list_f', {
  rightCodes: rights,
  plusReady: (page) =>
    caseFlowList(page, {
      codes: [10, 5, 11, 12],
      rights,
      ShowEarlyCase: 1,
      state: (row) => nameFlowState(row, '作废'),
      // The progress window also gets the row's state and the people who have decided, while the
      // approval window gets just the ID. A missing ID becomes 0 and missing deciders an empty
      // string.
      open(
        { InvalidID: invalidID = 0, InvalidTaskState: invalidTaskState, invalidTaskIDApprovePsnIds = '' },
        isWaiting,
      ) {
        const audit = true
        if (isWaiting) page.OpenWindowPage('case/case_invalid_audit_w', { invalidID, audit })
        else
          page.OpenWindowPage('case/case_audit_invalid_info_w', {
            invalidID,
            invalidTaskState,
            invalidTaskIDApprovePsnIds,
            audit,
          })
      },
    }),
})
