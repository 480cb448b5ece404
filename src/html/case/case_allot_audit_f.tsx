import type { VNodeChild } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { HistoryTable } from '@/layouts/flow'
import type { Line } from '@/layouts/sheet'
import type { CaseDivision, CaseDivisionInfo } from '@/records/caseDivision'
import { toMinute } from '@/rules/dates'
import { joinPeople } from '@/rules/texts'
import { Markup } from '@/widgets/markup'
import { toPicked } from '@/widgets/picked'
import { awardTables } from './blocks/allotment'

declare global {
  interface Pages {
    'case/case_allot_audit_f': { given: { id: number } }
  }
}

/** Who gets which part of a case's awards, before its approvers. */
export default initReady('case/case_allot_audit_f', {
  plusReady: (page) =>
    approvalPage<CaseDivisionInfo>(page, {
      sheet: {
        load: () =>
          mySubmit({ url: GetActionUrl('GetCaseDivisionInfo', 'CaseService'), data: { divId: page.given.id } }),
        parts: [
          { title: '项目信息', lines },
          { title: '分案详情', tables },
          {
            title: '审核记录',
            own: ({ CaseDivision }) => <HistoryTable records={CaseDivision.ApproveList ?? []} />,
            shown: ({ CaseDivision }) => !!CaseDivision.ApproveList?.length,
          },
        ],
      },
      may: ({ CaseDivision, HaveApprove, IsNextStep, StepId, AppPersonTypeID }) =>
        Number(HaveApprove) === 1 && {
          next:
            Number(IsNextStep) === 1
              ? {
                  stepId: StepId,
                  flowType: 'CaseDivisionApplyFlow',
                  appPersonTypeID: AppPersonTypeID,
                  relationID: CaseDivision.CaseId,
                }
              : undefined,
          preset: toPicked(CaseDivision.CheckPersonIds, CaseDivision.CheckPersonNames),
        },
      approvers: { label: '选择下一步审核人' },
      opinion: { label: '审核意见：' },
      send: ({ CaseDivision, IsNextStep, NowStepId, NextStepId }, { state, comments, approvers }) =>
        mySubmit({
          url: GetActionUrl('SaveCaseDivisionAudit', 'CaseService'),
          data: {
            divId: CaseDivision.DivId,
            taskId: CaseDivision.TaskId,
            nowStepId: NowStepId,
            nextStepId: NextStepId,
            approveComments: comments,
            approveState: state,
            appPsnIds: Number(IsNextStep) === 1 ? approvers.val : '',
            serialNumber: CaseDivision.SerialNumber,
            caseName: CaseDivision.CaseName,
          },
          type: 'SubmitData',
          isPost: true,
        }),
      list: 'case/case_allot_list_w',
    }),
})

const line = (label: string, read: (division: CaseDivision) => VNodeChild, named?: string): Line<CaseDivisionInfo> => [
  label,
  ({ CaseDivision }) => read(CaseDivision),
  { named },
]

const lines = [
  line('案件编号：', (d) => d.CaseCode),
  line('客户名称：', (d) => d.ClientName),
  line('委托事项：', (d) => d.CaseMatter),
  line('合同号：', (d) => d.ContractCode),
  line('承办部门：', (d) => d.DepartmentName),
  line('到账信息：', (d) => d.AccountInfo && <Markup html={d.AccountInfo} />),
  line('分配时间：', (d) => toMinute(d.LastTime ?? undefined)),
  line('主办律师：', (d) => joinPeople(d.TakeDoPsnID, d.TakeDoPsnName), 'ChengBanPsn'),
  line('协办律师：', (d) => joinPeople(d.CoTakeDoPsnID, d.CoTakeDoPsnName), 'XieBanPsn'),
  line('主办合伙人：', (d) => joinPeople(d.TackPsnID, d.TackPsnName), 'ChengJiePsn'),
  line('协办合伙人：', (d) => joinPeople(d.CoTakeDoPartnerPsnIDs, d.CoTakeDoPartnerPsnNames), 'XieBanPartner'),
  line('协接律师：', (d) => joinPeople(d.CoTakePsnID, d.CoTakePsnName), 'XieJiePsn'),
  line('业务主任：', (d) => joinPeople(d.DirectorPsnIDs, d.DirectorPsnNames), 'ProjectDirector'),
  line('填报人：', (d) => d.AddPersonName),
  line('填报时间：', (d) => toMinute(d.AddTime)),
  line('分配特别约定：', (d) => d.Agreement),
]

/** A subsidy may come as one entry without a person. */
const tables = awardTables('暂无数据').map((table) => ({
  ...table,
  rows: ({ CaseDivision }: CaseDivisionInfo) =>
    table.rows({
      ...CaseDivision,
      AssistanceList: CaseDivision.AssistanceList?.[0]?.PersonId ? CaseDivision.AssistanceList : [],
    }),
}))
