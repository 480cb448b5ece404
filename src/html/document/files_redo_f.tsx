import { firstApprovers } from '@/blocks/people/approvers'
import { initReady } from '@/core/page'
import { askRecord, myConfirmSubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { Decision } from '@/records/approval'
import type { DocumentApprovalInfo } from '@/records/DocumentService'
import { toMinute } from '@/rules/dates'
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
    if (DocumentAuditFlag === '1') {
      page.OpenWindowPage('audit/audit_page_w') // there it goes through the approval centre
      page.CloseWindowPage()
    }
    const saving = (approveState: Decision) => ({
      save: ({ info, approvers, comments }: Resending) =>
        myConfirmSubmit({
          url: GetActionUrl('SaveFileApprove', 'DocumentService'),
          data: {
            attachId: attachID,
            taskID: info!.attachEntity.TaskID,
            approveComments: comments,
            appPsnIDs: approvers.val,
            approveState,
            flowType: info!.attachEntity.FlowType,
          },
          type: 'SubmitData',
        }),
      saved() {
        page.OpenWindowPage('document/pending_document_list_w', { reload: true })
        page.CloseWindowPage()
      },
    })

    return form<Resending>({
      values: () => ({ info: undefined, approvers: NOTHING, comments: '' }),
      async load() {
        const answer = await askRecord(GetActionUrl('GetRedoFileInfo', 'DocumentService'), { attachID, fileID })
        return answer.ok ? { info: answer.data } : undefined
      },
      fields: [
        { label: '原文档信息', heading: true },
        {
          label: '文档类型:',
          read: ({ info }) => info?.fileEntity.DocTypeName,
          shown: ({ info }) => !!info?.attachEntity.CaseID,
        },
        { label: '文档名称:', read: ({ info }) => info?.fileEntity.FileName },
        { label: '文档日期:', read: ({ info }) => toMinute(info?.fileEntity.AddTime) },
        {
          ...firstApprovers('请选择审核人', ({ info }) => ({
            stepId: info?.attachEntity.NowStepID,
            flowType: info?.attachEntity.FlowType,
          })),
          shown: hasNext,
          required: hasNext,
          missing: '请选择审核人！',
        },
        { label: '审核意见:', text: 'comments', as: 'long' },
      ],
      others: [{ label: '否决', ...saving(1) }],
      label: '通过',
      ...saving(0),
    })
  },
})

interface Resending {
  info: DocumentApprovalInfo | undefined
  approvers: Picked
  comments: string
}
const hasNext = ({ info }: Resending) => info?.isNext !== 'false'
