import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { enumStepApproveState } from '@/records/codes'
import type { LeaveInfo } from '@/records/LeaveService'
import { enumRightCode } from '@/records/rights'
import type { Code } from '@/records/rows'
import { mayDecide } from '@/rules/approvals'
import { toMinute } from '@/rules/dates'
import { isCode } from '@/rules/values'
import { showPicked } from '@/widgets/pickField'
import { leaveApplicant, leaveLines, loadLeave, reasonLine } from './blocks/sheet'

declare global {
  interface Pages {
    'leave/leave_approve_info_f': { given: { id: number; taskState?: Code } }
  }
}

const flowType = 'LeaveApplyFlow'

/** A request for leave before its approver, who passes it, rejects it or hands it over. */
export default initReady('leave/leave_approve_info_f', {
  rightCodes: [enumRightCode.DaiPiQingJia_Admin],
  plusReady: (page) =>
    approvalPage<LeaveInfo>(page, {
      sheet: {
        load: () => loadLeave(page.given.id, CC.AccountID),
        flow: {
          first: '请假申请',
          steps: ['请假审批'],
          last: '请假通过',
          task: (leave) => leave,
          by: leaveApplicant,
          history: ({ AppList }) => AppList,
          word: 'both',
        },
        parts: [
          {
            title: '申请信息',
            lines: [...leaveLines, ['申请时间：', (leave) => toMinute(leave.DateTime)], reasonLine],
          },
        ],
      },
      may: (leave) =>
        mayDecide(leave, CC.UserID, page.has(enumRightCode.DaiPiQingJia_Admin)) && {
          next: isCode(leave.NowStepFlag, 1) ? { stepId: leave.ModelStepID, flowType } : undefined,
        },
      transfer: { stepId: '', flowType },
      send: ({ ID: LeaveID, TaskID: taskID, NowStepID: nowStepID, NowStepFlag }, { state, comments, approvers }) =>
        mySubmit({
          url: GetActionUrl('LeaveApprove', 'LeaveService'),
          data: {
            LeaveID,
            taskID,
            nowStepID,
            approveComments: comments,
            approveState: state,
            ...(state === enumStepApproveState.Change || isCode(NowStepFlag, 1)
              ? { chkPsnIDs: approvers.val, chkPsnNames: showPicked(approvers, 'public/approver_sel_w') }
              : { chkPsnIDs: '' }),
          },
          type: 'SubmitData',
        }),
      list: 'leave/leave_approve_list_w',
    }),
})
