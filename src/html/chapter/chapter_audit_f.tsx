/*
 * Puts the shared sheet of a seal request into an approval page. `may` settles from the loaded
 * request whether the user can decide and whether a next approver has to be picked, and `send`
 * passes the decision on. Afterwards the page belongs to the approvers' list.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import type { Chapter } from '@/records/ChapterService'
import { enumRightCode as right } from '@/records/rights'
import { mayDecide } from '@/rules/approvals'
import { isCode } from '@/rules/values'
import { sealSheet } from './blocks/sheet'

declare global {
  interface Pages {
    'chapter/chapter_audit_f': { given: { id: number } }
  }
}

/** A request for a seal before its approver, with the conflicts of the party that the paper goes to. */
export default initReady('chapter/chapter_audit_f', {
  rightCodes: [right.DaiPiYongZhang_Admin, right.GongJuChongTuJianSuo_View],
  plusReady: (page) =>
    approvalPage<Chapter>(page, {
      sheet: sealSheet(page, {
        colon: ':',
        type: ({ SealBigTypeName }) => SealBigTypeName,
        noNumber: '用章审批通过后自动生成用章编号',
      }),
      // A refusal from `mayDecide` ends the expression, so no options are given at all. Otherwise
      // `next` is set only if `IsNext` holds; without it the decision needs no further step.
      may: (use) =>
        mayDecide(use, CC.UserID, page.has(right.DaiPiYongZhang_Admin)) && {
          next: isCode(use.IsNext, true) ? { stepId: use.ModelStepID, flowType: 'ChapterApplyFlow' } : undefined,
        },
      approvers: { label: '请选择下步审核人' },
      // `stepId` repeats the `ModelStepID` that `next` was built from, while `nowStepId` is the
      // step the request stands at. They are separate values and must not be swapped.
      send: (use, { state, comments, approvers }) =>
        mySubmit({
          url: GetActionUrl('SaveComeChapterApprove', 'ChapterService'),
          data: {
            chapterID: use.ChapterID,
            taskID: use.TaskID,
            stepId: use.ModelStepID,
            nowStepId: use.NowStepID,
            approveComments: comments,
            CheckPerson: approvers.val,
            approveState: state,
          },
          type: 'SubmitData',
        }),
      list: 'chapter/chapter_audit_list_w',
    }),
})
