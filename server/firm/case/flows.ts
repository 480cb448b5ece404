/*
 * Shows and decides the requests to open, close or void a case. Each handler first gets the case
 * and its task from `find`; verdicts then go to `decide`, and reworked requests to `restart` with
 * new approvers. What people write on a closing or voiding is kept apart from the task, in
 * `papers`, a pair of maps per firm keyed by the task object itself. The texts thus stay attached
 * as long as that object is kept, and the detail views lay them over default wording.
 */
import type { CaseFlows, GuiDangData } from '@/records/caseFlows'
import { toNumber } from '@/rules/values'
import { refuse, type Serves } from '../../service'
import { decide, describeTask, listSteps, restart, type Task } from '../../world/approvals'
import { describeCase } from '../../world/caseDetails'
import { describeFinance } from '../../world/caseMoney'
import { type Case, cases, requestIdOf } from '../../world/cases'
import { describe, files } from '../../world/files'
import type { Firm } from '../../world/firm'
import { namesOf } from '../../world/people'
import { at, day, toIds } from '../../world/pick'
import { table } from '../../world/tables'

/** What was written on a request, by its task. */
const papers = table(() => ({
  closings: new Map<Task, Partial<GuiDangData>>(),
  voidings: new Map<Task, string>(),
}))

export const caseFlows: Pick<Serves<'CaseService'>, keyof CaseFlows> = {
  LoadFlowInfo: ({ FlowType }) => listSteps(FlowType),

  SaveCaseApprove: (ask, { firm, me }) =>
    decide(firm, find(firm, 'opening', ask.TaskID).task, me, {
      state: ask.ApproveState,
      comments: ask.ApproveComments,
      next: ask.appPsnIds,
      NowStepID: ask.nowStepId,
    }),

  GetCaseGuiDetailInfo({ gId }, { firm }) {
    const { each, task } = find(firm, 'closing', gId)
    const { CaseData, ...info } = describeCase(firm, each)
    // The amount comes formatted for display, so "120,000.00" must lose its commas before it can
    // be multiplied.
    const ContractAmount = toNumber(info.fmtData?.ContractAmount?.replaceAll(',', ''))
    // The order of the spreads decides which value wins: fields of `info` replace those of the
    // finances, and what was saved in `papers` comes last to replace the defaults. The two fees
    // are parts of the contract amount: 120000 gives 60000 at day offset -90 and 36000 at -30.
    return {
      ...describeFinance(firm, each),
      ...info,
      CaseData: { ...CaseData, CaseDepartmentName: CaseData?.DepartmentName, ContractAmount },
      GuiDangData: {
        ...describeTask(firm, task),
        GuiDangID: requestIdOf(each),
        CaseCode: each.CaseCode,
        CaseName: each.CaseName,
        PersonID: task.PersonID,
        PersonName: namesOf(firm, [task.PersonID]),
        GuiDanReason: at(['案件完结', '和解结案', '合同终止'], each.CaseID),
        GuiDanStopDate: day(-3),
        Summary: '判决已生效，款项已全部执行到位，卷宗齐全。',
        noPayReason: '尾款按约定于归档后支付',
        CorpGuidangCode: '',
        MarrickGuidangCode: '',
        GuiDanCode: '',
        BoxNumber: '',
        ...papers(firm).closings.get(task),
      },
      CaseFeeList: [0.5, 0.3].map((part, i) => ({
        InFeeCode: '',
        InFeeTypeName: '银行转账',
        ClientName: each.client.ClientFullName,
        FeePayTypeName: '银行转账',
        InFeeMoney: ContractAmount * part,
        InFeeGetDate: day(-90 + i * 60),
      })),
      AppList: task.history,
    }
  },
  GetGuiDangFile: ({ caseId }, { firm }) =>
    files(firm)
      .filter(({ relTable, relID }) => relTable === 'CaseGuiDang' && relID === `${caseId}`)
      .map(describe),
  SaveCaseGuidangApprove(ask, { firm, me }) {
    const { task } = find(firm, 'closing', ask.GuidangID)
    decide(firm, task, me, {
      state: ask.PassState,
      comments: ask.Comment,
      next: ask.AppPsnIds,
      NowStepID: ask.nowStepId,
    })
    const { closings } = papers(firm)
    // Merging keeps the reason and summary from an earlier edit. It comes after `decide`, so a
    // verdict that throws leaves the paper unchanged.
    closings.set(task, { ...closings.get(task), GuiDanCode: ask.guidangCode, BoxNumber: ask.boxNumber })
    return true
  },
  SaveCaseGuidangedit({ GuiDangID, PersonID, GuidangCode, GuiReason, GuiSummary, appPsnIDs, noPayReason }, { firm }) {
    const { task } = find(firm, 'closing', GuiDangID)
    restart(task, toIds(appPsnIDs))
    const { closings } = papers(firm)
    // The person is changed on the paper alone; the task keeps its own `PersonID`, which the
    // detail view shows until an edit overrides it. A box number from an earlier verdict survives.
    closings.set(task, {
      ...closings.get(task),
      PersonID: Number(PersonID),
      PersonName: namesOf(firm, toIds(PersonID)),
      GuiDanCode: GuidangCode,
      GuiDanReason: GuiReason,
      Summary: GuiSummary,
      noPayReason,
    })
    return true
  },

  GetCaseInvalidInfo({ InvalidID }, { firm }) {
    const { each, task } = find(firm, 'voiding', InvalidID)
    const state = describeTask(firm, task)
    // The default text stands in just for a missing entry; an application saved with empty content
    // stays empty.
    return {
      InvalidData: {
        ...state,
        InvalidID: requestIdOf(each),
        CaseID: each.CaseID,
        CaseName: each.CaseName,
        ApplyPersonID: task.PersonID,
        ApplyPersonName: namesOf(firm, [task.PersonID]),
        ApplyDate: day(-2),
        ApplyContent: papers(firm).voidings.get(task) ?? '客户撤回委托，双方已签署解除协议。',
        hasNextStep: state.NowStepFlag,
      },
      AppList: task.history,
    }
  },
  ApplyCaseInvalid({ invalidID, applyContent, appPsnIds }, { firm }) {
    // The case must already hold a voiding task. None is created here, and `find` refuses
    // otherwise.
    const { task } = find(firm, 'voiding', invalidID)
    restart(task, toIds(appPsnIds))
    papers(firm).voidings.set(task, applyContent)
    return true
  },
  SaveCaseInvalidApprove: (ask, { firm, me }) =>
    decide(firm, find(firm, 'voiding', ask.InvalidID).task, me, {
      state: ask.ApproveState,
      comments: ask.Comment,
      next: ask.AppPsnIds,
      NowStepID: ask.NowStepID,
    }),
}

/** A request by its id, an opening by that of its task, and the case that it is about. */
function find(firm: Firm, flow: 'opening' | 'closing' | 'voiding', id?: number): { each: Case; task: Task } {
  for (const each of cases(firm)) {
    const task = each[flow]
    // A closing and a voiding of one case share the id that `requestIdOf` draws from the case, so
    // `flow` has to tell them apart. Cases without a task in that flow are passed over, and a
    // missing id becomes NaN, which equals nothing and ends in the refusal.
    if (task && Number(id) === (flow === 'opening' ? task.TaskID : requestIdOf(each))) return { each, task }
  }
  return refuse('该申请不存在或已被删除')
}
