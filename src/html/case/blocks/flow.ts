import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { May } from '@/layouts/approval'
import type { FlowTask } from '@/records/approval'
import type { enumFlowType } from '@/records/codes'
import { isCode } from '@/rules/values'
import { toPicked } from '@/widgets/picked'

/** The steps of a case's flow. */
export const loadCaseSteps = (FlowType = '') =>
  mySubmit({ url: GetActionUrl('LoadFlowInfo', 'CaseService'), data: { FlowType } })

interface Asking {
  flowType: keyof typeof enumFlowType
  task: Pick<FlowTask, 'TaskID' | 'ModelStepID' | 'NowStepFlag'>
  hasEnded: boolean
  caseId?: number
  /** The record that the approvers are chosen for. */
  relationID?: number
  haveAdmin: boolean
}
/** The firm says who decides now, and who might be next. Of a request that has ended it may refuse to tell. */
export async function askNextStep(asking: Asking): Promise<May | false | undefined> {
  const { flowType, task, hasEnded, caseId = 0, relationID, haveAdmin } = asking
  const answer = await mySubmit({
    url: GetActionUrl('GetNextStepInfo', 'StepApproveService'),
    data: { taskId: task.TaskID ?? 0, relationId: caseId, haveAdmin },
    type: 'QueryData',
    showLoading: false,
  })
  if (!answer.ok) return hasEnded && answer.why !== 'unreachable' ? false : undefined
  const { haveApprove, isNextStep, checkPsnIds, checkPsnNames, appPersonTypeID, nextStepId } = answer.data ?? {}
  if (!isCode(haveApprove, true, 1)) return false
  if (!isCode(isNextStep, true, 1)) return {}
  return {
    next: { stepId: task.ModelStepID, flowType, appPersonTypeID, relationID },
    isNextOptional: !isCode(task.NowStepFlag, 1),
    preset: toPicked(checkPsnIds, checkPsnNames),
    nextStepId,
  }
}
