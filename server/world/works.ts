/*
 * Makes 70 sample work logs for each firm, two a day going back from today. `Property` decides the
 * shape of a log: 0 has a case and goes through `review`, 1 has a client and someone who ordered
 * the work, and 2 has neither. Only reviewed logs carry a task.
 */
import { decide, startTask, type Task } from './approvals'
import { type Case, cases } from './cases'
import type { Party } from './clients'
import type { Firm } from './firm'
import type { Person } from './people'
import { at, day } from './pick'
import { table } from './tables'

/** A work log, as the firm keeps it. */
export interface Work {
  WorkID: number
  /** One of `enumWorkType`. */
  Property: number
  about?: Case
  /** Who gave the work, and for whom, before there is a case. */
  ordererID: number
  client?: Party
  PersonID: number
  partners: readonly number[]
  WorkDate: string
  StartTime: string
  StopTime: string
  AddMinute: number
  AppMinute?: number
  TypeID: number
  /** 发文报批: to whom the paper goes for approval. */
  sendsTo: { taker: boolean; checker: boolean; orderer: boolean }
  copiers: readonly number[]
  WorkAddress: string
  WorkContent: string
  reviewerID: number
  task?: Task
}

/** The kinds of work, by category. */
export const workTypes = ['起草文书 出庭 会见 法律检索 谈判', '洽谈 投标 初步意见', '会议 培训 行政事务'].map(
  (names, category) => names.split(' ').map((TypeName, i) => ({ TypeID: category * 10 + i + 1, TypeName })),
)

/**
 * Indexed by `Property`, as `workTypes` is, so both need a list for each of 0, 1 and 2.
 */
const contents = [
  [
    '起草代理词',
    '整理证据目录',
    '与承办法官沟通开庭时间',
    '会见客户，确认诉讼请求',
    '查询对方财产线索，并与执行法官核对已冻结账户的余额和续冻期限',
    '参加庭前会议',
  ],
  ['准备投标文件', '与潜在客户洽谈服务范围', '出具初步法律意见'],
  ['参加所务会议', '整理培训课件', '接待实习生'],
]
export const works = table<Work[]>((firm) => Array.from({ length: 70 }, (_, i) => makeWork(firm, i)))

function makeWork(firm: Firm, i: number): Work {
  const Property = at([0, 0, 1, 0, 2], i)
  const person = at(firm.people, i % 3 ? i : 0)
  // For `Property` 1 the case is only a source for the client; the log itself doesn't name it.
  const about = Property === 2 ? undefined : at(cases(firm), i)
  // Runs in step with the list of stop times below, counted from 09:00: 45 minutes ends at 09:45
  // and 150 at 11:30. Change both together.
  const AddMinute = at([90, 45, 120, 30, 150], i)
  const date = (time: string) => day(-Math.floor(i / 2), time)
  const log: Work = {
    WorkID: i + 1,
    Property,
    about: Property === 0 ? about : undefined,
    ordererID: Property === 1 ? at(firm.people, 2).UserID : 0,
    client: Property === 1 ? about?.client : undefined,
    PersonID: person.UserID,
    partners: i % 4 ? [] : [at(firm.people, i + 5).UserID],
    WorkDate: date('00:00:00'),
    StartTime: date('09:00:00'),
    StopTime: date(`${at(['10:30', '09:45', '11:00', '09:30', '11:30'], i)}:00`),
    AddMinute,
    TypeID: at(workTypes[Property], i).TypeID,
    sendsTo: { taker: i % 2 === 0, checker: false, orderer: Property === 1 },
    copiers: [],
    WorkAddress: at(['本所', '客户单位', '法院'], i),
    WorkContent: at(contents[Property], i),
    reviewerID: 0,
  }
  return Property === 0 ? review(firm, log, person, i) : log
}

/** Work on a case is reviewed: a few logs still wait. */
function review(firm: Firm, log: Work, person: Person, i: number): Work {
  // A partner doesn't review his own log while there is another one; without any, it falls to the
  // firm's first person.
  const partner = firm.people.find((one) => one.Role === 'partner' && one !== person) ?? firm.people[0]
  const task = startTask(firm, 'WorkApplyFlow', person.UserID, [partner.UserID])
  const isRejected = i % 8 === 5
  // Rows 0, 1, 3 and 5 are the case logs that wait, so the first rejected one is row 13, not row
  // 5.
  if (i > 5)
    decide(firm, task, partner, {
      state: isRejected ? 1 : 0,
      comments: isRejected ? '请写明沟通的结果' : '同意',
      date: day(-Math.floor(i / 2) + 1, '18:20:00'),
    })
  // Comes after `decide`, since that call changes the task's state. Reviewers grant 0, 15 or 30
  // minutes less than was logged: row 10 gets 75 of 90, and row 8 gets 0 of 30, the lowest
  // possible here. Logs that wait or were rejected have no `AppMinute`.
  return {
    ...log,
    reviewerID: partner.UserID,
    AppMinute: task.state === 2 ? log.AddMinute - (i % 3) * 15 : undefined,
    task,
  }
}
