/*
 * Shows a request to void a case and, where the reader may decide, offers the decision with it.
 * The sheet is built from the given invalidID; `may` judges the record that came and settles what
 * the approver is asked for, and `send` posts the choice with the ids of that same record.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { enumRightCode } from '@/records/rights'
import { mayDecide } from '@/rules/approvals'
import { isCode } from '@/rules/values'
import type { LoadedVoiding } from './blocks/records'
import { voidingSheet } from './blocks/voidingSheet'

declare global {
  interface Pages {
    'case/case_invalid_audit_f': {
      given: {
        invalidID: number
        /** Opened to approve it, not only to read. */
        audit?: boolean
      }
    }
  }
}

/** A request to make a case void, before its approver. */
export default initReady('case/case_invalid_audit_f', {
  rightCodes: [enumRightCode.DaiPiZuoFei_Admin],
  plusReady: (page) =>
    approvalPage<LoadedVoiding>(page, {
      sheet: voidingSheet(page.given.invalidID),
      // False for a page opened without `audit` or a user who mayn't decide. Otherwise hasNextStep
      // 1 names the step whose approvers are to be chosen, and NowStepFlag 1 makes that choice
      // compulsory.
      may: ({ InvalidData }) =>
        !!page.given.audit &&
        mayDecide(InvalidData, CC.UserID, page.has(enumRightCode.DaiPiZuoFei_Admin)) && {
          next: isCode(InvalidData.hasNextStep, 1)
            ? { stepId: InvalidData.ModelStepID, flowType: 'CaseInvalidApplyFlow' }
            : undefined,
          isNextOptional: !isCode(InvalidData.NowStepFlag, 1),
        },
      approvers: { label: '选择审核人' },
      opinion: { label: '审核意见：' },
      // NowStepID is the step being decided; ModelStepID above belongs to the next one.
      send: ({ InvalidData }, { state, comments, approvers }) =>
        mySubmit({
          url: GetActionUrl('SaveCaseInvalidApprove', 'CaseService'),
          data: {
            CaseID: InvalidData.CaseID,
            InvalidID: InvalidData.InvalidID,
            TaskID: InvalidData.TaskID,
            NowStepID: InvalidData.NowStepID,
            Comment: comments,
            ApproveState: state,
            AppPsnIds: approvers.val,
          },
          type: 'SubmitData',
        }),
      list: 'case/case_audit_invalid_list_w',
    }),
})
