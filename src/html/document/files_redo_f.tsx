/*
 * Shows a document's data with fields for approvers and remarks, and submits it as passed or
 * refused. The record from GetRedoFileInfo joins the two starting values in one form object, which
 * the fields, the checks and the saving all read. Both buttons get their save from the same
 * function and differ in the decision they send. Once saved, the window closes.
 */
import { firstApprovers } from '@/blocks/people/approvers'
import { initReady } from '@/core/page'
import { askRecord, myConfirmSubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { Decision } from '@/records/approval'
import type { DocumentApprovalInfo } from '@/records/DocumentService'
import { toMinute } from '@/rules/dates'
import { isCode } from '@/rules/values'
import { NOTHING, type Picked } from '@/widgets/picked'

declare global {
  interface Pages {
    'document/files_redo_f': { given: { attachID: number; fileID: number } }
  }
}

/** Sends a document to be approved once more. */
export default initReady('document/files_redo_f', {
  before: GetSysSwitchs,
  plusReady(page, { DocumentAuditFlag }) {
    const { attachID, fileID } = page.given
    if (DocumentAuditFlag === '1') page.leaveFor('audit/audit_page_w') // there it goes through the approval centre
    // Makes the save and saved pair for one button: 0 goes with the label '通过', 1 with '否决'. The
    // pair is spread into the form for the main button and into others for the second.
    const saving = (approveState: Decision) => ({
      // The document's id comes from the page's arguments, the task and flow from the loaded
      // record.
      save: ({ attachEntity, approvers, comments }: Resending) =>
        myConfirmSubmit({
          url: GetActionUrl('SaveFileApprove', 'DocumentService'),
          data: {
            attachId: attachID,
            taskID: attachEntity?.TaskID,
            approveComments: comments,
            appPsnIDs: approvers.val,
            approveState,
            flowType: attachEntity?.FlowType,
          },
          type: 'SubmitData',
        }),
      saved: () => page.CloseWindowPage(),
    })

    return form<Resending>({
      values: () => ({ approvers: NOTHING, comments: '' }),
      // Unwraps the answer, so the form gets either the record or undefined, not the answer
      // object.
      async load() {
        const answer = await askRecord(GetActionUrl('GetRedoFileInfo', 'DocumentService'), { attachID, fileID })
        return answer.ok ? answer.data : undefined
      },
      fields: [
        { label: '原文档信息', heading: true },
        {
          label: '文档类型:',
          read: (r) => r.fileEntity?.DocTypeName,
          // A CaseID of 3 shows the type; 0 or a missing attachEntity hides it.
          shown: (r) => Number(r.attachEntity?.CaseID) > 0,
        },
        { label: '文档名称:', read: (r) => r.fileEntity?.FileName },
        { label: '文档日期:', read: (r) => toMinute(r.fileEntity?.AddTime) },
        { label: '审核记录', heading: true },
        {
          ...firstApprovers<Resending>('请选择审核人', (r) => ({
            stepId: r.attachEntity?.NowStepID,
            flowType: r.attachEntity?.FlowType,
          })),
          // Hidden on the code for false but required only on the code for true, so a value that
          // is neither shows the picker as optional.
          shown: ({ isNext }) => !isCode(isNext, false),
          // The first check below repeats this condition to give a missing approver its own alert,
          // so the two must change together.
          required: ({ isNext }) => isCode(isNext, true),
        },
        { label: '审核意见:', text: 'comments', as: 'long', hint: '请输入审核意见' },
      ],
      checks: [
        ({ isNext, approvers }) =>
          isCode(isNext, true) && !approvers.val ? { say: '请选择审核人！', alert: true } : undefined,
        'required',
      ],
      others: [{ label: '否决', ...saving(1) }],
      label: '通过',
      ...saving(0),
    })
  },
})

/**
 * Loaded record and typed values share one type, so a field can read either from the same r. The
 * two names must match those that values starts with.
 */
interface Resending extends DocumentApprovalInfo {
  approvers: Picked
  comments: string
}
