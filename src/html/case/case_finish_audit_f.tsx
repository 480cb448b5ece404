/*
 * Shows a request to close a case to its approver and posts the decision together with the archive
 * details. The loaded answer holds two records: the flow runs on GuiDangData, while CaseData
 * supplies the ID of the case. It fills the sheet, answers whether approval is allowed and gives
 * the extra inputs their first values. Those inputs then reach send as its third argument, apart
 * from the decision itself.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { enumRightCode } from '@/records/rights'
import { isCode, toText } from '@/rules/values'
import { closingSheet } from './blocks/closingSheet'
import { askNextStep } from './blocks/flow'
import type { LoadedClosing } from './blocks/records'

declare global {
  interface Pages {
    'case/case_finish_audit_f': {
      given: {
        id: number
        /** Opened to approve it, not only to read. */
        audit?: boolean
      }
    }
  }
}

/**
 * What the approver can fill in beside the decision. applicant is there to be read and isn't sent
 * back.
 */
interface Archived {
  applicant?: string
  boxNumber: string
  guidangCode: string
  /**
   * The two ticks are booleans in the form and become 1 or 0 in the request.
   */
  suitsFirm: boolean
  suitsClient: boolean
}

/** A request to close a case before its approver, who may correct where its papers are kept. */
export default initReady('case/case_finish_audit_f', {
  rightCodes: [enumRightCode.DaiPiJieAn_Admin],
  before: GetSysSwitchs,
  plusReady: (page, switches) =>
    approvalPage<LoadedClosing, Archived>(page, {
      sheet: closingSheet(page.given.id, switches, false),
      // False at once unless the page was opened with audit. Task and relationID come from the
      // closing request, not from the case, because the request is what passes through the steps;
      // states 2 and 3 count as ended.
      may: ({ GuiDangData, CaseData }) =>
        !!page.given.audit &&
        askNextStep({
          flowType: 'FiniCaseApplyflow',
          task: GuiDangData,
          hasEnded: isCode(GuiDangData.TaskState, 2, 3),
          caseId: CaseData.CaseID,
          relationID: GuiDangData.GuiDangID,
          haveAdmin: page.has(enumRightCode.DaiPiJieAn_Admin),
        }),
      title: '审核结案',
      approvers: { label: '选择审核人' },
      opinion: { label: '审核意见：' },
      inputs: {
        // Box number and archive code start from what the request holds, so untouched fields send
        // the stored text again. Both ticks start unset at each opening.
        values: ({ GuiDangData }) => ({
          applicant: GuiDangData.PersonName,
          boxNumber: toText(GuiDangData.BoxNumber),
          guidangCode: toText(GuiDangData.GuiDanCode),
          suitsFirm: false,
          suitsClient: false,
        }),
        fields: [
          { label: '结案申请人：', read: ({ applicant }) => applicant },
          { label: '档案盒号：', text: 'boxNumber' },
          { label: '归档编号：', text: 'guidangCode', hint: '--' },
          {
            label: '',
            ticks: [
              ['suitsFirm', '◆满足事务所要求'],
              ['suitsClient', '◆满足客户要求'],
            ],
          },
        ],
      },
      // With suitsFirm ticked and suitsClient not, the flags go out as 1 and 0. Picked approvers
      // are sent just when NowStepFlag is 1, otherwise as an empty string.
      send: ({ GuiDangData, CaseData }, { state, comments, approvers, nextStepId }, archived) =>
        mySubmit({
          url: GetActionUrl('SaveCaseGuidangApprove', 'CaseService'),
          data: {
            CaseID: CaseData.CaseID,
            TaskID: GuiDangData.TaskID,
            GuidangID: GuiDangData.GuiDangID,
            Comment: comments,
            LawFirmOKFlag: archived.suitsFirm ? 1 : 0,
            ClientOKFlag: archived.suitsClient ? 1 : 0,
            PassState: state,
            AppPsnIds: isCode(GuiDangData.NowStepFlag, 1) ? approvers.val : '',
            nowStepId: GuiDangData.NowStepID,
            nextStepId,
            guidangCode: archived.guidangCode,
            boxNumber: archived.boxNumber,
          },
          type: 'SubmitData',
        }),
      list: 'case/case_audit_finish_list_w',
    }),
})
