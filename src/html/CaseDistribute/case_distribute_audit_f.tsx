/*
 * Shows a partner the sheet of one distribution and sends back a yes or a no with a comment.
 * `approvalPage` is handed the sheet to load, the test of who may decide, the request to send and
 * the list to go to.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { enumStepApproveState } from '@/records/codes'
import { enumRightCode } from '@/records/rights'
import { isCode } from '@/rules/values'
import { distributionSheet, nameShares } from './blocks/sheet'

declare global {
  interface Pages {
    'CaseDistribute/case_distribute_audit_f': {
      given: {
        id: number
        /** 0: only to read. */
        audit?: 0 | 1
      }
    }
  }
}

/** A distribution before the partners who have to confirm it, and whoever else may read it. */
export default initReady('CaseDistribute/case_distribute_audit_f', {
  rightCodes: [enumRightCode.WoDeFenPei_Access],
  plusReady: (page) =>
    approvalPage(page, {
      sheet: distributionSheet(page, page.given.id),
      // The window must have been opened to decide, the person must hold the right, and the loaded
      // record must grant the power. If one fails, the result is false; otherwise it is an empty
      // object, which counts as yes.
      may: ({ hasPartnerAduitPower }) =>
        isCode(page.given.audit, 1) &&
        page.has(enumRightCode.WoDeFenPei_Access) &&
        isCode(hasPartnerAduitPower, 1) &&
        {},
      title: '合作方确认',
      opinion: { label: '确认意见', hint: '请输入确认意见' },
      // Pass is sent as 1, any other state as 2.
      send: (_, { state, comments }) =>
        mySubmit({
          url: GetActionUrl('PartnerAuditCaseDistribute', 'CaseDistributeService'),
          data: {
            distributeID: page.given.id,
            isApproveOrNot: state === enumStepApproveState.Pass ? 1 : 2,
            confirmSuggestion: comments,
          },
          type: 'SubmitData',
        }),
      step: nameShares,
      // Tab 1 is the list of what waits for a partner.
      list: () => ['CaseDistribute/case_distribute_list_w', { tabState: 1 }],
    }),
})
