/*
 * Puts one new case in front of its approver and posts the decision. A single loadCase call
 * supplies the sheet, the history of the flow, the question whether approval is allowed and most
 * of the submitted body. The switches have to arrive first, since they set the conflict search,
 * the lines from caseParts and whether an opinion is required. From the sheet, control goes
 * through may to askNextStep, and then through send to the server.
 */
import { ConflictReport } from '@/blocks/conflict/report'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { enumRightCode as right } from '@/records/rights'
import { isCode, toText } from '@/rules/values'
import { KivTick } from '@/widgets/tick'
import { askNextStep, loadCaseSteps } from './blocks/flow'
import { type LoadedCase, loadCase } from './blocks/records'
import { caseParts, contractPart } from './blocks/sheet'

declare global {
  interface Pages {
    'case/case_audit_f': {
      given: {
        id: number
        /** Opened to approve it, not only to read. */
        audit?: boolean
      }
    }
  }
}

/** A new case before its approver, with the conflicts that its parties raise. */
export default initReady('case/case_audit_f', {
  rightCodes: [right.DaiPiLiXing_Admin, right.GongJuChongTuJianSuo_View],
  before: GetSysSwitchs,
  plusReady(page, switches) {
    const { id, audit } = page.given
    // The same value goes to loadCase and to the locked tick below, so the tick tells with which
    // setting the case was asked for. An unset switch becomes an empty string and leaves the box
    // unticked, as does anything but '1'.
    const clientAllSearch = switches.ConflictNoneDistinguish ?? ''
    return approvalPage<LoadedCase>(page, {
      sheet: {
        load: () => loadCase(id, clientAllSearch),
        flow: {
          first: '立项申请',
          last: '立项通过',
          steps: ({ CaseData }) => loadCaseSteps(CaseData.FlowType),
          // The flow reads TaskState, while the case keeps its state in CaseTaskState. The spread
          // comes first so that this value wins over any TaskState in the record.
          task: ({ CaseData }) => ({ ...CaseData, TaskState: CaseData.CaseTaskState }),
          by: ({ CaseData }) => ({ id: CaseData.AddPersonID, name: CaseData.AddPersonName, at: CaseData.CaseDate }),
          history: ({ AppList }) => AppList,
        },
        parts: [
          ...caseParts(switches),
          contractPart,
          { title: '电子版合同', files: () => ({ relTable: 'Case', relID: id, relationType: '0' }) },
          {
            title: '利冲结果',
            own: () => (
              <KivTick value={clientAllSearch === '1'} locked onChange={() => {}}>
                不区分代理方
              </KivTick>
            ),
          },
          {
            isWide: true,
            own: ({ KeyObj }) => <ConflictReport result={KeyObj} canOpen={page.has(right.GongJuChongTuJianSuo_View)} />,
          },
        ],
      },
      // Without audit this is false at once and askNextStep isn't called. The case is itself the
      // thing being approved, so its ID serves as both caseId and relationID.
      may: ({ CaseData }) =>
        !!audit &&
        askNextStep({
          flowType: 'CaseApplyFlow',
          task: CaseData,
          hasEnded: isCode(CaseData.CaseTaskState, 2, 3),
          caseId: CaseData.CaseID,
          relationID: CaseData.CaseID,
          haveAdmin: page.has(right.DaiPiLiXing_Admin),
        }),
      approvers: { label: '审批人：', hint: '请选择审批人(必选)', missing: '请选择审核人' },
      opinion: {
        label: '审核意见：',
        hint: '请填写',
        missing: '请填写审批意见',
        required: switches.CaseAuditOpinionRequired === '1',
      },
      // Picked approvers go along just when NowStepFlag is 1; with any other flag appPsnIds is an
      // empty string, whatever was picked. TaskID and NowStepID come from the loaded case, so they
      // name the step as it stood at loading.
      send: ({ CaseData }, { state, comments, approvers, nextStepId }) =>
        mySubmit({
          url: GetActionUrl('SaveCaseApprove', 'CaseService'),
          data: {
            CaseID: CaseData.CaseID,
            CaseCode: toText(CaseData.CaseCode),
            CaseName: toText(CaseData.CaseName),
            TaskID: CaseData.TaskID,
            PersonID: CC.UserID,
            PersonName: CC.UserName,
            DepartmentID: CC.DepartmentID,
            ApproveComments: comments,
            ApproveState: state,
            TackPsnID: toText(CaseData.TackPsnID),
            appPsnIds: isCode(CaseData.NowStepFlag, 1) ? approvers.val : '',
            nowStepId: CaseData.NowStepID,
            nextStepId,
          },
          type: 'SubmitData',
          isPost: true,
        }),
      list: 'case/case_audit_list_w',
    })
  },
})
