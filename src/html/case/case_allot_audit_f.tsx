/*
 * Sets up the approval of how a case's awards are divided. The loader merges the division and the
 * state of its approval into one flat record, and everything else reads from that: the sheet, the
 * test of whether the person may decide, and the request that sends the decision. The award tables
 * are borrowed from a shared block and wrapped to adjust one list before they draw. HaveApprove
 * being 1 opens the decision; otherwise the sheet shows a closing part in its place.
 */
import { initReady } from '@/core/page'
import { type Answer, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { HistoryTable } from '@/layouts/flow'
import type { Line } from '@/layouts/sheet'
import type { CaseDivision, CaseDivisionInfo } from '@/records/caseDivision'
import { toMinute } from '@/rules/dates'
import { joinPeople } from '@/rules/texts'
import { isCode, toNumber } from '@/rules/values'
import { Markup } from '@/widgets/markup'
import { toPicked } from '@/widgets/picked'
import { awardTables } from './blocks/allotment'

declare global {
  interface Pages {
    'case/case_allot_audit_f': { given: { id: number } }
  }
}

/**
 * The division's own fields lie beside those of the approval step, so the nested CaseDivision is
 * taken out of the type.
 */
type Allotment = CaseDivision & Omit<CaseDivisionInfo, 'CaseDivision'>

/** Who gets which part of a case's awards, before its approvers. */
export default initReady('case/case_allot_audit_f', {
  plusReady: (page) =>
    approvalPage<Allotment>(page, {
      sheet: {
        // The id given to the page is that of the division, not of the case.
        load: () => loadAllotment(page.given.id),
        parts: [
          { title: '分案详情' },
          { title: '项目信息', lines },
          { tables },
          {
            title: '审核记录',
            // Drawn only when there is at least one record; a missing list hides the whole part.
            own: ({ ApproveList }) => <HistoryTable records={ApproveList} />,
            shown: ({ ApproveList }) => !!ApproveList?.length,
          },
          { title: '审核信息', shown: ({ HaveApprove }) => !isCode(HaveApprove, 1) },
        ],
      },
      // Gives false unless HaveApprove is 1. Otherwise it tells whether a further step follows,
      // which is when next approvers are looked up by step and case, and which people are filled
      // in beforehand. With IsNextStep other than 1, next is undefined.
      may: ({ HaveApprove, IsNextStep, StepId, AppPersonTypeID, CaseId, CheckPersonIds, CheckPersonNames }) =>
        isCode(HaveApprove, 1) && {
          next: isCode(IsNextStep, 1)
            ? {
                stepId: StepId,
                flowType: 'CaseDivisionApplyFlow',
                appPersonTypeID: AppPersonTypeID,
                relationID: CaseId,
              }
            : undefined,
          preset: toPicked(CheckPersonIds, CheckPersonNames),
        },
      title: '审核信息',
      approvers: { label: '选择下一步审核人' },
      opinion: { label: '审核意见：' },
      // The ids of the task and of both steps go back as they were loaded, so the decision refers
      // to the step the person saw. The opinion, the state and the chosen approvers come from the
      // form.
      send: (allotment, { state, comments, approvers }) =>
        mySubmit({
          url: GetActionUrl('SaveCaseDivisionAudit', 'CaseService'),
          data: {
            divId: allotment.DivId,
            taskId: allotment.TaskId,
            nowStepId: allotment.NowStepId,
            nextStepId: allotment.NextStepId,
            approveComments: comments,
            approveState: state,
            appPsnIds: approvers.val,
            serialNumber: allotment.SerialNumber,
            caseName: allotment.CaseName,
          },
          type: 'SubmitData',
          isPost: true,
        }),
      // Tells the approval page which step the loaded division stands at.
      step: ({ NowStepId }) => NowStepId,
      list: 'case/case_allot_list_w',
    }),
})

/**
 * A failed answer is passed on unchanged. A successful one without a CaseDivision stays successful
 * but has undefined as its data, so no record is made from step fields alone. On a shared name the
 * step's value wins, being spread last.
 */
async function loadAllotment(divId: number): Promise<Answer<Allotment | undefined>> {
  const answer = await mySubmit({ url: GetActionUrl('GetCaseDivisionInfo', 'CaseService'), data: { divId } })
  if (!answer.ok) return answer
  const { CaseDivision, ...step } = answer.data ?? {}
  return { ok: true, data: CaseDivision && { ...CaseDivision, ...step } }
}

/**
 * Lines for people join ids and names that come as parallel texts. The named option ties a line to
 * a role name, which is separate from the label shown.
 */
const lines: readonly Line<Allotment>[] = [
  ['案件编号：', (d) => d.CaseCode],
  ['客户名称：', (d) => d.ClientName],
  ['委托事项：', (d) => d.CaseMatter],
  ['合同号：', (d) => d.ContractCode],
  ['承办部门：', (d) => d.DepartmentName],
  ['到账信息：', (d) => d.AccountInfo && <Markup html={d.AccountInfo} />],
  ['分配时间：', (d) => toMinute(d.LastTime)],
  ['主办律师：', (d) => joinPeople(d.TakeDoPsnID, d.TakeDoPsnName), { named: 'ChengBanPsn' }],
  ['协办律师：', (d) => joinPeople(d.CoTakeDoPsnID, d.CoTakeDoPsnName), { named: 'XieBanPsn' }],
  ['主办合伙人：', (d) => joinPeople(d.TackPsnID, d.TackPsnName), { named: 'ChengJiePsn' }],
  ['协办合伙人：', (d) => joinPeople(d.CoTakeDoPartnerPsnIDs, d.CoTakeDoPartnerPsnNames), { named: 'XieBanPartner' }],
  ['协接律师：', (d) => joinPeople(d.CoTakePsnID, d.CoTakePsnName), { named: 'XieJiePsn' }],
  ['业务主任：', (d) => joinPeople(d.DirectorPsnIDs, d.DirectorPsnNames), { named: 'ProjectDirector' }],
  ['填报人：', (d) => d.AddPersonName],
  ['填报时间：', (d) => toMinute(d.AddTime)],
  ['分配特别约定：', (d) => d.Agreement],
]

/** A subsidy may come as one entry without a person. */
const tables = awardTables('暂无数据').map((table) => ({
  ...table,
  // Only the first entry is looked at: if its PersonId is missing or 0, the whole list is replaced
  // by an empty one, so a single entry with PersonId 0 gives no row data. The other shares pass
  // through untouched, and a missing list counts as empty.
  rows: ({ AssistanceList = [], ...shares }: Allotment) =>
    table.rows({ ...shares, AssistanceList: toNumber(AssistanceList[0]?.PersonId) ? AssistanceList : [] }),
}))
