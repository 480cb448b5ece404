/*
 * Makes the sample tasks of a firm, three for each of its first 48 cases, and offers the plans,
 * templates and log entries that tasks are built from. One running number decides everything about
 * a sample: its id, people, deadline, state and checks. Tasks point to the case object itself, so
 * they see its changes.
 */
import type { TaskAction, TaskCheckItem, TaskPlan } from '@/records/TaskService'
import { type Case, cases } from './cases'
import type { Firm } from './firm'
import { findPerson, type Person } from './people'
import { at, day, now } from './pick'
import { table } from './tables'

/** A piece of work in a case. */
export interface CaseTask {
  TaskId: number
  TaskName: string
  TaskDescription: string
  about: Case
  /** One of `plansOf` its case. */
  PlanId: number
  /** Who answers for it, the first one before all. */
  people: number[]
  Deadline?: string
  /** 2 is finished. */
  TaskStatus: 0 | 2
  /**
   * Set together with a `TaskStatus` of 2, and undefined while the task is open.
   */
  finished?: string
  AddPersonId: number
  readers: number[]
  checks: TaskCheckItem[]
  actions: TaskAction[]
}

const planNames = ['立案准备', '庭审准备', '结案归档']
/**
 * Ids are derived, not stored: case 7 has 71, 72 and 73. There is room for ten plans before the
 * ids of the next case begin.
 */
export const plansOf = ({ CaseID }: Case): TaskPlan[] =>
  planNames.map((PlanName, i) => ({ PlanId: CaseID * 10 + i + 1, PlanName }))

/** The tasks that a template creates, one after the other. */
export const templates = Object.entries({
  民事诉讼一审: ['起草起诉状', '整理证据目录', '网上立案', '庭前会议'],
  商事仲裁: ['起草仲裁申请书', '选定仲裁员', '准备开庭'],
  常年法律顾问: ['登记合同模板', '季度拜访'],
  尽职调查: ['发送资料清单', '管理层访谈', '起草报告'],
  财产保全: ['准备担保材料', '提交保全申请'],
  刑事辩护: ['会见', '阅卷', '提交辩护意见'],
}).map(([TempName, tasks], i) => ({ TempId: i + 1, TempName, tasks }))

/**
 * The default time is taken anew at each call. Samples pass a time of their own, and a comment is
 * made from the same entry by overriding `Type` with 1.
 */
export const act = ({ UserID, UserName }: Person, Content: string, AddTime = now()): TaskAction => ({
  Type: 0,
  PersonID: UserID,
  PersonName: UserName,
  AddTime,
  Content,
})

const names = [
  '起草答辩状',
  '整理证据目录并逐份核对原件',
  '与承办法官沟通开庭时间',
  '准备代理词',
  '查询对方财产线索',
  '归档案卷',
]
export const caseTasks = table<CaseTask[]>((firm) =>
  cases(firm)
    .slice(0, 48)
    .flatMap((about, i) => [0, 1, 2].map((j) => makeTask(firm, about, i * 3 + j))),
)

/**
 * The remainder of `i` by 3 sets several things at once: 0 gives two checks, no readers and a
 * reply a day after the creation; 1 leaves one check and 2 none, both with the creator as reader.
 */
function makeTask(firm: Firm, about: Case, i: number): CaseTask {
  // An id that is not found falls back to the first person, so the firm must have at least one.
  const personOf = (id: number) => findPerson(firm, id) ?? firm.people[0]!
  const [creator, worker, helper] = about.members.map(({ PersonID }) => personOf(PersonID)) as [Person, Person, Person]
  // Every fifth task, beginning with `i` = 4.
  const isFinished = i % 5 === 4
  const added = day(-i - 2, '10:20:00')
  const TaskName = at(names, i)
  return {
    TaskId: i + 1,
    TaskName,
    TaskDescription: i % 3 === 0 ? '以客户最新提供的材料为准，初稿先发承办律师审阅。' : '',
    about,
    PlanId: at(plansOf(about), i).PlanId,
    people: (i % 4 ? [creator] : [worker, helper]).map(({ UserID }) => UserID),
    Deadline: i % 7 === 6 ? undefined : day(at([0, 3, 9, -2, 20], i), '00:00:00'),
    TaskStatus: isFinished ? 2 : 0,
    finished: isFinished ? day(-1) : undefined,
    AddPersonId: (i % 2 ? worker : creator).UserID,
    readers: i % 3 ? [creator.UserID] : [],
    checks: ['核对当事人信息', '准备副本三份'].slice(i % 3).map((CheckContent, j) => ({
      ItemId: i * 10 + j + 1,
      CheckContent,
      FinishFlag: j === 0 ? 1 : 0,
    })),
    actions: [
      act(creator, `创建了任务“${TaskName}”`, added),
      ...(i % 3 ? [] : [{ ...act(worker, '材料已收到，周五前给出初稿。', day(-i - 1)), Type: 1, FileList: [] }]),
    ],
  }
}
