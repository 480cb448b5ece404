/*
 * Looks a task up by its id, refuses an unknown one, and returns what nextStep works out for the
 * asking person.
 */
import { refuse, type Serves } from '../service'
import { nextStep, tasks } from '../world/approvals'

export default {
  GetNextStepInfo({ taskId, haveAdmin }, { firm, me }) {
    const task = tasks(firm).find(({ TaskID }) => TaskID === Number(taskId)) ?? refuse('找不到该申请')
    return nextStep(firm, task, me, haveAdmin)
  },
} satisfies Serves<'StepApproveService'>
