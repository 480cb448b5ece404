/*
 * Manages the tasks of a firm's cases: listing by scope and due date, then changing one field,
 * check item or comment at a time. Handlers fetch a task with find or findItem and change that
 * stored object in place, so no save step follows. New tasks, from the form or a template, go
 * through add. Edits, status changes and comments append an action, and the last action's time
 * decides the order of the page list. The two task lists share findTasks for filtering and toRow
 * for their rows.
 */
import { enumRightCode as right } from '@/records/rights'
import type { CaseTask as Answer, TaskListRow, TaskPeople, TaskQuery } from '@/records/TaskService'
import { has, is, isWithin } from '../search'
import { refuse, type Serves, whole } from '../service'
import { findCase } from '../world/cases'
import { act, type CaseTask, caseTasks, plansOf, templates } from '../world/caseTasks'
import { isBelow } from '../world/departments'
import { describe as describeFile, files } from '../world/files'
import type { Firm } from '../world/firm'
import { namesOf, type Person } from '../world/people'
import { day, nextId, toIds } from '../world/pick'
import { holds } from '../world/rights'

export default {
  // The latest action comes first; a task without actions counts as empty text and sinks to the
  // end.
  GetPageList: (ask, { firm, me }) =>
    findTasks(firm, me, ask)
      .map((task) => toRow(firm, task))
      .sort((a, b) => (b.maxActionTime ?? '').localeCompare(a.maxActionTime ?? '')),
  GetNoFinishList(ask, { firm, me }) {
    const open = findTasks(firm, me, ask).filter(({ TaskStatus }) => TaskStatus !== 2)
    // The order of the keys matters: each position is the number dueState returns, 0 for todayBox,
    // 1 for lastBox and 2 for expireBox. Moving one would put tasks under the wrong heading.
    const groups = { todayBox: '今天', lastBox: '以后', expireBox: '延误' } as const
    return whole(
      Object.entries(groups).map(([id, name], i) => {
        const list = open.filter((task) => dueState(task) === i).map((task) => toRow(firm, task))
        return { id: id as keyof typeof groups, name, count: list.length, list }
      }),
    )
  },
  updateTaskReadPsnIDs({ TaskId }, { firm, me }) {
    const { readers } = find(firm, TaskId)
    // A person is noted once, however often the task is opened.
    if (!readers.includes(me.UserID)) readers.push(me.UserID)
    return true
  },
  GetCaseTaskInfo({ TaskId }, { firm }): Answer {
    const task = find(firm, TaskId)
    return {
      TaskName: task.TaskName,
      TaskDescription: task.TaskDescription,
      CaseID: task.about.CaseID,
      CaseName: task.about.CaseName,
      PlanId: task.PlanId,
      PlanList: plansOf(task.about),
      ...describePeople(firm, task),
      Deadline: task.Deadline,
      TaskStatus: task.TaskStatus,
      AddPersonId: task.AddPersonId,
      CheckList: task.checks,
      ActionList: task.actions,
    }
  },

  AddCaseTask(ask, { firm, me }) {
    const task = add(firm, me, Number(ask.hid_txtCase), ask.txtTaskName)
    // The task is already in the firm's list, and these lines complete it there. A selPlan that is
    // blank or 0 keeps the plan that add chose.
    task.PlanId = Number(ask.selPlan) || task.PlanId
    task.TaskDescription = ask.txtDescription
    task.people = toIds(ask.hid_txtDoPsnID ?? '')
    // Only a day is asked for, so midnight is added. Without one the deadline is undefined, which
    // dueState counts as later.
    task.Deadline = ask.txtDealine ? `${ask.txtDealine}T00:00:00` : undefined
    takeFiles(firm, ask.fileIds, task.TaskId)
    return true
  },
  GetCasePlanList: ({ CaseID }, { firm }) => plansOf(caseOf(firm, CaseID)),
  GetTemplate: () => templates.map(({ TempId, TempName }) => ({ TempId, TempName })),
  ImportTemplate({ hid_txtCase, rdoTemp }, { firm, me }) {
    const template = templates.find(({ TempId }) => TempId === Number(rdoTemp)) ?? refuse('模板不存在')
    // Each add stores its task before the next one runs, so nextId takes the earlier ones into
    // account. The tasks land in the case's first plan.
    for (const name of template.tasks) add(firm, me, Number(hid_txtCase), name)
    return true
  },

  SaveCaseTask({ TaskId, FieldName, FieldValue }, { firm, me }) {
    const task = find(firm, TaskId)
    if (FieldName === 'TaskName') task.TaskName = FieldValue
    if (FieldName === 'Description') task.TaskDescription = FieldValue
    if (FieldName === 'Dealine') task.Deadline = `${FieldValue}T00:00:00`
    // Only the part before the first hyphen holds ids: '12-x' passes '12' to toIds. The first id
    // becomes the executor, as describePeople reads it.
    if (FieldName === 'PersonID') task.people = toIds(FieldValue.split('-')[0] ?? '')
    // Keys repeat the field names tested above; a further field needs an entry here too, or its
    // history line would read undefined.
    const names = { TaskName: '任务名称', Description: '任务描述', Dealine: '截止时间', PersonID: '负责人' }
    task.actions.push(act(me, `修改了${names[FieldName]}`))
    return true
  },
  UpdateTaskStatus({ TaskId, Status }, { firm, me }) {
    const task = find(firm, TaskId)
    task.TaskStatus = Status
    // Reopening clears the day, so a search by finishing day no longer compares an outdated one.
    task.finished = Status === 2 ? day(0) : undefined
    task.actions.push(act(me, Status === 2 ? '完成了任务' : '重新打开了任务'))
    return true
  },
  SaveCheckItem({ TaskId, CheckContent }, { firm }) {
    // The new id takes the check items of all the firm's tasks into account, because ticking and
    // deleting send just an ItemId and findItem must reach one task by it.
    const itemId = nextId(caseTasks(firm).flatMap(({ checks }) => checks.map(({ ItemId }) => ItemId)))
    find(firm, TaskId).checks.push({ ItemId: itemId, CheckContent, FinishFlag: 0 })
    return { result: true, itemId }
  },
  UpdateFinish({ ItemId, FinishFlag }, { firm }) {
    // findItem has already refused an unknown id, so the item is found here and the answer is
    // true.
    const item = findItem(firm, ItemId).checks.find((each) => each.ItemId === Number(ItemId))
    if (item) item.FinishFlag = FinishFlag
    return !!item
  },
  DelCheckItem({ ItemId }, { firm }) {
    const task = findItem(firm, ItemId)
    task.checks = task.checks.filter((each) => each.ItemId !== Number(ItemId))
    return true
  },
  PostComment({ taskId, comment, fileIds }, { firm, me }) {
    const FileList = takeFiles(firm, fileIds, taskId).map(describeFile)
    // Type and FileList stand after the spread, so they win over whatever act set for them.
    find(firm, taskId).actions.push({ ...act(me, comment), Type: 1, FileList })
    return true
  },

  // Tasks are matched by PlanId alone across the whole firm, so plan ids must differ between
  // cases; otherwise one case would show another's tasks.
  GetCasePlaninfo: ({ CaseID }, { firm }) =>
    plansOf(caseOf(firm, CaseID)).map((plan) => ({
      ...plan,
      TaskList: caseTasks(firm)
        .filter(({ PlanId }) => PlanId === plan.PlanId)
        .map((task) => ({
          TaskId: task.TaskId,
          TaskName: task.TaskName,
          TaskStatus: task.TaskStatus,
          Deadline: task.Deadline,
          ...describePeople(firm, task),
        })),
    })),
} satisfies Serves<'TaskService'>

const find = (firm: Firm, id: number) =>
  caseTasks(firm).find(({ TaskId }) => TaskId === Number(id)) ?? refuse('该任务不存在')
/**
 * Returns the task that owns the check item, not the item itself, so that callers can change its
 * list.
 */
const findItem = (firm: Firm, id: number) =>
  caseTasks(firm).find(({ checks }) => checks.some(({ ItemId }) => ItemId === Number(id))) ?? refuse('该检查项已被删除')
const caseOf = (firm: Firm, id: number) => findCase(firm, id) ?? refuse('该项目不存在')

/**
 * Scope 0 holds tasks the person carries out, 1 those they created, 2 those of cases in or below
 * their department, and 3 everybody's. Scopes 2 and 3 check a right per task, so a person without
 * it gets an empty list instead of a refusal.
 */
const scopes: Record<TaskQuery['QueryType'], (task: CaseTask, me: Person) => boolean> = {
  0: ({ people }, { UserID }) => people.includes(UserID),
  1: ({ AddPersonId }, { UserID }) => AddPersonId === UserID,
  2: ({ about }, me) => holds(me, right.BuMenGongZuo_Access) && isBelow(about.DepartmentID, me.DepartmentID),
  3: (_, me) => holds(me, right.TaRenGongZuo_Access),
}
function findTasks(firm: Firm, me: Person, { QueryType, ...asked }: TaskQuery): CaseTask[] {
  // A txtDate sent without a selTimeType is ignored. Otherwise the one day serves as both bounds,
  // compared with the finishing day for selTimeType '2' and with the deadline for other values.
  const date = asked.selTimeType ? asked.txtDate : ''
  // selStatus uses the numbers of dueState, not those of TaskStatus. As text '0' is truthy, so
  // choosing due today still filters.
  return caseTasks(firm).filter(
    (task) =>
      scopes[QueryType](task, me) &&
      has(asked.txtTaskName, task.TaskName) &&
      is(asked.hid_txtCase, task.about.CaseID) &&
      is(asked.hid_txtPersonId, task.AddPersonId) &&
      (!asked.hid_qryExecutor || task.people.includes(Number(asked.hid_qryExecutor))) &&
      (!asked.selStatus || dueState(task) === Number(asked.selStatus)) &&
      isWithin((asked.selTimeType === '2' ? task.finished : task.Deadline) ?? '', date, date),
  )
}
/** 0 due today, 1 later, 2 overdue, 3 finished. */
function dueState({ TaskStatus, Deadline }: CaseTask) {
  // Days are compared as text, year first. With today the 10th, a deadline on the 9th gives 2, on
  // the 10th 0 and on the 11th 1. Finished is tested before the deadline, so a task completed late
  // does not count as overdue.
  const today = day(0).slice(0, 10)
  if (TaskStatus === 2) return 3
  if (!Deadline || Deadline.slice(0, 10) > today) return 1
  return Deadline.slice(0, 10) === today ? 0 : 2
}

/**
 * An unknown case is refused before anything is stored. The task starts in the case's first plan,
 * or with PlanId 0 if there is none, and the returned object is the stored one, so callers may go
 * on filling it.
 */
function add(firm: Firm, me: Person, CaseID: number, TaskName: string): CaseTask {
  const about = caseOf(firm, CaseID)
  const all = caseTasks(firm)
  const task: CaseTask = {
    TaskId: nextId(all.map(({ TaskId }) => TaskId)),
    TaskName,
    TaskDescription: '',
    about,
    PlanId: plansOf(about)[0]?.PlanId ?? 0,
    people: [],
    TaskStatus: 0,
    AddPersonId: me.UserID,
    readers: [],
    checks: [],
    actions: [act(me, `创建了任务“${TaskName}”`)],
  }
  all.push(task)
  return task
}
/**
 * Ids without a file are passed over, and the result follows the order of the stored files, not
 * that of the ids. relID holds text, hence the conversion.
 */
function takeFiles(firm: Firm, ids: string, TaskId: number) {
  const taken = files(firm).filter(({ FileID }) => toIds(ids).includes(FileID))
  for (const file of taken) file.relID = `${TaskId}`
  return taken
}

function toRow(firm: Firm, task: CaseTask): TaskListRow {
  // maxActionTime reads the last action, so it is the latest one only as long as actions are
  // appended in order of time.
  return {
    TaskId: task.TaskId,
    TaskName: task.TaskName,
    CaseName: task.about.CaseName,
    PlanName: plansOf(task.about).find(({ PlanId }) => PlanId === task.PlanId)?.PlanName ?? '',
    ExecutorName: namesOf(firm, task.people),
    Deadline: task.Deadline,
    maxActionTime: task.actions.at(-1)?.AddTime,
    ReadPsnIDs: task.readers.join(),
  }
}
/**
 * The order of people carries meaning: 5, 8, 9 gives Executor 5 and Partner '8,9'. With nobody
 * assigned, the members are left out of the answer altogether.
 */
function describePeople(firm: Firm, { people: [first, ...others] }: CaseTask): TaskPeople {
  if (!first) return {}
  return {
    Executor: first,
    ExecutorName: namesOf(firm, [first]),
    Partner: others.join(),
    PartnerName: namesOf(firm, others),
  }
}
