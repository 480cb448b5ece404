import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { May } from '@/layouts/approval'
import type { FlowTask } from '@/records/approval'
import type { enumFlowType } from '@/records/codes'

/** The steps of a case's flow. */
export const loadCaseSteps = (FlowType: string) =>
  mySubmit({ url: GetActionUrl('LoadFlowInfo', 'CaseService'), data: { FlowType } })

interface Asking {
  flowType: keyof typeof enumFlowType
  task: Pick<FlowTask, 'TaskID' | 'ModelStepID' | 'NowStepFlag'>
  caseId: number
  /** The record that the approvers are chosen for. */
  relationID: number
  haveAdmin: boolean
}
/** The firm says who decides now, and who might be next. */
export async function askNextStep({ flowType, task, caseId, relationID, haveAdmin }: Asking): Promise<May | false> {
  const answer = await mySubmit({
    url: GetActionUrl('GetNextStepInfo', 'StepApproveService'),
    data: { taskId: task.TaskID, relationId: caseId, haveAdmin },
    type: 'QueryData',
    showLoading: false,
  })
  if (!answer.ok || !answer.data?.haveApprove) return false
  const { isNextStep, checkPsnIds: val, checkPsnNames: text, appPersonTypeID, nextStepId } = answer.data
  if (!isNextStep) return {}
  return {
    next: { stepId: task.ModelStepID, flowType, appPersonTypeID, relationID },
    isNextOptional: task.NowStepFlag !== 1,
    preset: { val, text },
    nextStepId,
  }
}
