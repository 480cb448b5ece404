/*
 * Shows a payment request to its approver with `paymentSheet` and takes the decision through
 * `approvalPage`. `may` works out from the loaded request whether a next approver is to be chosen,
 * and `send` turns the decision into the fields that the server expects. The right in `rightCodes`
 * is the one that `may` looks up.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import type { PaymentRequest } from '@/records/ApplyMoneyService'
import { enumRightCode } from '@/records/rights'
import type { Code } from '@/records/rows'
import { mayDecide } from '@/rules/approvals'
import { isCode } from '@/rules/values'
import { paymentSheet } from './blocks/sheet'

declare global {
  interface Pages {
    'payment/payment_audit_f': { given: { ApplyID: number; TaskState?: Code; NowStepFlag?: Code } }
  }
}

/** A request for money before its approver. Everybody finds the buttons; the server knows who may decide. */
export default initReady('payment/payment_audit_f', {
  rightCodes: [enumRightCode.DaiPiYongKuan_Admin],
  plusReady: (page) =>
    approvalPage<PaymentRequest>(page, {
      sheet: paymentSheet(page.given.ApplyID, true),
      // A next approver is asked for if the request has a further step and `mayDecide` agrees for
      // this user, with or without the admin right. In any other case `next` is `undefined`. The
      // step and the flow type tell whose names to offer.
      may: (payment) => ({
        next:
          isCode(payment.IsNext, true) && mayDecide(payment, CC.UserID, page.has(enumRightCode.DaiPiYongKuan_Admin))
            ? { stepId: payment.ModelStepID, flowType: 'ApplyMoneyApplyFlow' }
            : undefined,
      }),
      approvers: { label: '请选择下步审核人' },
      opinion: { label: '审核意见：', hint: '在此输入审核意见', max: 300 },
      // Task, request and step come from the loaded record and not from what the page was given,
      // so the decision names the step that was on the screen. `approvers.val` is the person
      // chosen for the next step.
      send({ TaskID, ApplyID, NowStepID: nowStepId }, { state, comments, approvers }) {
        return mySubmit({
          url: GetActionUrl('ApplyMoneyApprove', 'ApplyMoneyService'),
          data: {
            TaskID,
            ApplyID,
            approveComments: comments,
            approveState: state,
            CheckPerson: approvers.val,
            nowStepId,
          },
          type: 'SubmitData',
        })
      },
      list: 'payment/payment_audit_list_w',
    }),
})
