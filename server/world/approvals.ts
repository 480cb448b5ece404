import type { AuditCounts } from '@/records/AuditService'
import type { ApproveRecord, Decision, FlowStep, FlowTask, SteppedTask, TaskState } from '@/records/approval'
import type { NextStepInfo } from '@/records/StepApproveService'
import { refuse } from '../service'
import type { Firm } from './firm'
import { type Flow, type FlowType, flowOf, flows, isFlowType } from './flowTypes'
import { sendMessage } from './messages'
import { namesOf, type Person } from './people'
import { nextId, now, toIds } from './pick'
import { holds } from './rights'
import { table } from './tables'

const stepsOf = (type: FlowType, count?: number) => flowOf(type).steps.slice(0, count)

/** One request on its way through a flow. */
export interface Task {
  TaskID: number
  FlowType: FlowType
  /** Who asks. */
  PersonID: number
  steps: readonly string[]
  /** The current step, from 0. */
  step: number
  state: TaskState
  /** Who decides the current step; after the last one, who decided it. */
  approvers: readonly number[]
  history: ApproveRecord[]
  /** How often it was changed: each time its steps get new ids, so that nobody decides on what he hasn't seen. */
  changes: number
}
export const tasks = table<Task[]>(() => [])
export const historyOf = (firm: Firm, id?: number | string) =>
  tasks(firm).find(({ TaskID }) => TaskID === Number(id))?.history ?? []

/** Sends a request on its way. Some end before the last step of their flow: `steps` says after how many. */
export function startTask(
  firm: Firm,
  FlowType: FlowType,
  PersonID: number,
  approvers: readonly number[],
  steps?: number,
): Task {
  if (!approvers.length) return refuse('请选择审核人')
  const all = tasks(firm)
  const task: Task = {
    TaskID: nextId(all.map(({ TaskID }) => TaskID)),
    FlowType,
    PersonID,
    steps: stepsOf(FlowType, steps),
    step: 0,
    state: 1,
    approvers,
    history: [],
    changes: 0,
  }
  all.push(task)
  return task
}

export interface Deciding {
  state: Decision
  comments?: string
  /** Whom the next step or the transfer goes to, as ids joined by commas. */
  next?: string
  /** The step that the approver has before his eyes. */
  NowStepID?: number
  date?: string
}
/** Passes, rejects or hands over the current step. */
export function decide(
  firm: Firm,
  task: Task,
  me: Person,
  { state, comments = '', next = '', NowStepID, date = now() }: Deciding,
): true {
  if (task.state !== 1 || (NowStepID && Number(NowStepID) !== stepId(task)))
    return refuse('该申请已被审批或修改，请刷新后查看')
  if (!mayDecide(task, me)) return refuse('您不是当前步骤的审核人')
  const isLast = task.step === task.steps.length - 1
  const goesOn = state === 2 || (state === 0 && !isLast)
  const chosen = toIds(next)
  if (goesOn && !chosen.length) return refuse('请选择下步审核人')

  const word = ['通过', flowOf(task.FlowType).rejection ?? '否决', '转交'][state]
  const color = ['#009688', '#ff503f', '#000000'][state]
  task.history.push({
    PersonID: me.UserID,
    PersonName: me.UserName,
    ApproveStateName: word,
    ApproveStateNameToColor: `<font color="${color}">${word}</font>`,
    ApproveDate: date,
    ApproveComments: comments,
  })
  if (goesOn) {
    task.approvers = chosen
    if (state === 0) task.step++
    return true
  }
  task.state = state === 0 ? 2 : 3
  task.approvers = [me.UserID]
  const { name, notice } = flowOf(task.FlowType)
  if (notice)
    sendMessage(firm, { category: 3, notice, to: [task.PersonID], from: me, title: `您的${name}申请已${word}`, date })
  return true
}

/** Sends a request again after it was changed: it starts over, its history stays. */
export function restart(task: Task, approvers: readonly number[], steps?: number) {
  if (task.state === 2) refuse('该申请已通过，不能修改')
  if (!approvers.length) refuse('请选择审核人')
  const changes = task.changes + 1
  Object.assign(task, { steps: stepsOf(task.FlowType, steps), step: 0, state: 1, approvers, changes })
}

/** The request was deleted: nobody waits for it any more. */
export function dropTask(firm: Firm, task: Task) {
  const all = tasks(firm)
  all.splice(all.indexOf(task), 1)
}

/** Whoever made a request may delete it. */
export function withdraw<Request extends { task: Task }>(
  firm: Firm,
  me: Person,
  all: Request[],
  request: Request,
): true {
  if (request.task.PersonID !== me.UserID) return refuse('只能删除自己的申请')
  all.splice(all.indexOf(request), 1)
  dropTask(firm, request.task)
  return true
}

const mayDecide = (task: Task, me: Person) => {
  const { admin } = flowOf(task.FlowType)
  return task.approvers.includes(me.UserID) || (admin !== undefined && holds(me, admin))
}

/** Which requests a list shows: one's own, those that wait for me, those that I decided, everybody's. */
export type Scope = 'own' | 'waiting' | 'decided' | 'all'
export function isInScope(task: Task | undefined, scope: Scope, me: Person): boolean {
  if (!task) return false
  const { UserID } = me
  if (scope === 'own') return task.PersonID === UserID
  if (scope === 'waiting') return task.state === 1 && task.approvers.includes(UserID)
  if (scope === 'all') return holds(me, flowOf(task.FlowType).monitor)
  return task.history.some(({ PersonID }) => PersonID === UserID)
}

export function countWaiting(firm: Firm, me: Person): AuditCounts {
  const counts = Object.fromEntries(Object.values<Flow>(flows).map(({ count }) => [count, 0]))
  for (const task of tasks(firm)) if (isInScope(task, 'waiting', me)) counts[flowOf(task.FlowType).count]++
  return { FenPeiCount: 0, ...counts } as AuditCounts // distributions have no flow: their service counts them
}

/** The members that every record with a flow carries. */
export function describeTask(firm: Firm, task: Task | undefined): FlowTask {
  return {
    TaskID: task?.TaskID ?? 0,
    TaskState: task?.state ?? 0,
    FlowType: task?.FlowType ?? '',
    ModelStepID: task ? task.step + 1 : 0,
    NowStepID: task ? stepId(task) : 0,
    NowStepName: task?.steps[task.step] ?? '',
    NowStepFlag: task?.state === 1 && task.step < task.steps.length - 1 ? 1 : 0,
    NowStepAppPsnIDs: task?.approvers.join() ?? '',
    NowStepAppPsnNames: task ? namesOf(firm, task.approvers) : '',
  }
}
export function describeSteppedTask(firm: Firm, task: Task): SteppedTask {
  const { NowStepName, ...flow } = describeTask(firm, task)
  return { ...flow, IsNext: flow.NowStepFlag ? 'true' : 'false' }
}
export const listSteps = (type: string): FlowStep[] =>
  isFlowType(type) ? flows[type].steps.map((StepName) => ({ StepName })) : []

/** What `GetNextStepInfo` answers. */
export function nextStep(firm: Firm, task: Task, me: Person, hasAdmin: boolean): NextStepInfo {
  const isNextStep = task.step < task.steps.length - 1
  const others = listApprovers(firm, task.FlowType).filter((person) => person !== me && person.UserID !== task.PersonID)
  const proposed = isNextStep ? others[0] : undefined
  return {
    haveApprove: task.state === 1 && (hasAdmin || mayDecide(task, me)),
    isNextStep,
    checkPsnIds: `${proposed?.UserID ?? ''}`,
    checkPsnNames: proposed?.UserName ?? '',
    appPersonTypeID: '',
    nextStepId: isNextStep ? stepId(task) + 1 : 0,
  }
}
export const listApprovers = (firm: Firm, type: FlowType) =>
  firm.people.filter((person) => holds(person, flowOf(type).approver))

/** The first colleague who may: nobody approves what is his own. */
export const proposeApprover = (firm: Firm, type: FlowType, me: Person) =>
  listApprovers(firm, type).find((person) => person !== me) ?? firm.people[0]

const stepId = ({ TaskID, changes, step }: Task) => TaskID * 1000 + changes * 10 + step + 1
