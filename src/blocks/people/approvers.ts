import type { ApproveRecord, FlowTask } from '@/records/approval'
import type { enumFlowType } from '@/records/codes'
import type { ApproverQuery } from '@/records/PersonService'
import { judge } from '@/rules/flow'
import { isCode } from '@/rules/values'
import { type Picked, toPicked } from '@/widgets/picked'

/**
 * Who decides first on a request that is handed in; asked with the request itself. A flow by its name starts at its
 * first step; a request that is handed in again says where it stands.
 */
export const firstApprovers = <R>(
  label: string,
  flow: keyof typeof enumFlowType | ((r: R) => ApproverQuery),
  hint?: string,
) =>
  ({
    label,
    pick: 'approvers',
    from: 'public/approver_sel_w',
    param: typeof flow === 'function' ? flow : { stepId: '', flowType: flow },
    many: true,
    chips: true,
    hint,
    required: true,
  }) as const

type Deciding = Pick<FlowTask, 'TaskState' | 'NowStepAppPsnIDs' | 'NowStepAppPsnNames'>
/**
 * Who decides first when a stored request is handed in again: whoever has passed its first step, not whom it has come
 * to since then. What was decided before a rejection belongs to an earlier round.
 */
export function readFirstApprovers(task: Deciding, history: readonly ApproveRecord[] = []): Picked {
  const round = isCode(task.TaskState, 3) ? history.slice(0, -1) : history
  const said = round.map(({ ApproveStateName, ApproveStateNameToColor = '' }) =>
    judge(ApproveStateName || ApproveStateNameToColor),
  )
  const first = round[said.indexOf('pass', said.lastIndexOf('stop') + 1)]
  return first?.PersonID
    ? toPicked(first.PersonID, first.PersonName)
    : toPicked(task.NowStepAppPsnIDs, task.NowStepAppPsnNames)
}
