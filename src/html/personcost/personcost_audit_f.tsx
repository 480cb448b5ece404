/*
 * Puts a claim before its approver and sends the decision. The claim is shown by the same sheet as
 * on the reading page; may works out whether a next approver is to be chosen, and send turns the
 * decision into the request. At the last step a passing decision asks one more question before
 * anything is sent.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { enumStepApproveState } from '@/records/codes'
import type { ReimbursementClaim } from '@/records/FinancialService'
import { enumRightCode } from '@/records/rights'
import { mayDecide } from '@/rules/approvals'
import { isCode } from '@/rules/values'
import { KivChoose } from '@/shell/dialogs'
import type { OpenedClaim } from './blocks/list'
import { claimSheet } from './blocks/sheet'

declare global {
  interface Pages {
    'personcost/personcost_audit_f': { given: OpenedClaim }
  }
}

/** A claim for costs before its approver. Everybody finds the buttons; the server knows who may decide. */
export default initReady('personcost/personcost_audit_f', {
  plusReady: (page) =>
    approvalPage<ReimbursementClaim>(page, {
      sheet: claimSheet(page.given.CostID),
      // Without a true IsNext, or when mayDecide refuses this user, next is undefined and no
      // further approver is described.
      may: (claim) => ({
        next:
          isCode(claim.IsNext, true) && mayDecide(claim, CC.UserID, false)
            ? {
                stepId: claim.ModelStepID,
                flowType: 'ReimburseApplyFlow',
                menuRightCode: enumRightCode.MyPersonalCost_YiPiBaoXiao,
              }
            : undefined,
      }),
      opinion: { label: '审核意见：', hint: '在此输入审核意见', max: 300 },
      async send({ TaskID, CostID, NowStepID: nowStepId, IsNext }, { state, comments, approvers }) {
        // Only a pass with IsNext false ends the flow; any other decision, or a pass with a step
        // to follow, doesn't.
        const isLast = state === enumStepApproveState.Pass && isCode(IsNext, false)
        // Away from the last step && leaves false here, so nothing is asked and the request still
        // goes out, without addToPersonalCostOrNot.
        const becomesCost = isLast && (await KivChoose('审批通过后是否要根据报销自动生成相应非公共成本'))
        // Tells undefined apart from false: undefined stops before the request, while a no still
        // sends the approval, with addToPersonalCostOrNot as 0.
        if (becomesCost === undefined) return { ok: false, why: 'no' }
        return mySubmit({
          url: GetActionUrl('ApprovePersonalCost', 'FinancialService'),
          data: {
            TaskID,
            CostID,
            approveComments: comments,
            approveState: state,
            CheckPerson: approvers.val,
            nowStepId,
            ...(isLast && { addToPersonalCostOrNot: becomesCost ? 1 : 0 }),
          },
          type: 'SubmitData',
        })
      },
      list: 'personcost/personcost_audit_list_w',
    }),
})
