import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import type { CaseGuiDetailInfo } from '@/records/caseFlows'
import { enumRightCode } from '@/records/rights'
import { closingSheet } from './blocks/closingSheet'
import { askNextStep } from './blocks/flow'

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

interface Archived {
  applicant: string
  boxNumber: string
  guidangCode: string
  suitsFirm: boolean
  suitsClient: boolean
}

/** A request to close a case before its approver, who may correct where its papers are kept. */
export default initReady('case/case_finish_audit_f', {
  rightCodes: [enumRightCode.DaiPiJieAn_Admin],
  before: GetSysSwitchs,
  plusReady: (page, switches) =>
    approvalPage<CaseGuiDetailInfo, Archived>(page, {
      sheet: closingSheet(page.given.id, switches, { contract: '本次业务相关附件', archive: '归档文档' }),
      may: ({ GuiDangData, CaseData }) =>
        !!page.given.audit &&
        askNextStep({
          flowType: 'FiniCaseApplyflow',
          task: GuiDangData,
          caseId: CaseData.CaseID,
          relationID: GuiDangData.GuiDangID,
          haveAdmin: page.has(enumRightCode.DaiPiJieAn_Admin),
        }),
      approvers: { label: '选择审核人' },
      opinion: { label: '审核意见：' },
      inputs: {
        values: ({ GuiDangData }) => ({
          applicant: GuiDangData.PersonName,
          boxNumber: GuiDangData.BoxNumber ?? '',
          guidangCode: GuiDangData.GuiDanCode ?? '',
          suitsFirm: false,
          suitsClient: false,
        }),
        fields: [
          { label: '审核结案', heading: true },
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
            AppPsnIds: GuiDangData.NowStepFlag === 1 ? approvers.val : '',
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
