import type { FlowTask } from '@/records/approval'
import type { Code } from '@/records/rows'
import { isCode, toText } from './values'

/** How a request stands, in words: who decides it, or who has decided it. */
export function nameState({
  TaskState,
  NowStepAppPsnNames,
}: Pick<FlowTask, 'TaskState' | 'NowStepAppPsnNames'>): string {
  const [first = '', ...others] = (NowStepAppPsnNames ?? '').split(',')
  if (isCode(TaskState, 3)) return `${first}已否决`
  if (isCode(TaskState, 2)) return `${first}已通过`
  return `待${first}${others.length ? ',...' : ''}审批`
}

const STATES = ['无需审核', '待批', '通过', '否决']
/** The same in a word, where nobody is named. */
export const wordState = (state: Code | undefined) => STATES[Number(state)] ?? '无需审核'

/** The same for requests that are about money: they name everybody. */
export function nameMoneyState(state: Code | undefined, approvers = '', waiting = '批'): string {
  if (isCode(state, 3)) return `${approvers}已否决x`
  return isCode(state, 2) ? `${approvers}已通过` : `待${approvers}${waiting}`
}

/** The current approvers decide a pending request, and so does whoever manages the flow. */
export const mayDecide = (task: Pick<FlowTask, 'TaskState' | 'NowStepAppPsnIDs'>, userId: number, isAdmin: boolean) =>
  isCode(task.TaskState, 1) && (isAdmin || toText(task.NowStepAppPsnIDs).split(',').includes(`${userId}`))
