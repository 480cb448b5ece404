import { decide, listApprovers, proposeApprover, startTask, type Task } from './approvals'
import { leaveTypes } from './codes'
import type { Firm } from './firm'
import { at, day } from './pick'
import { table } from './tables'

export interface Leave {
  ID: number
  /** Who will be away. */
  PersonID: number
  LeaveType: number
  BeginTime: string
  EndTime: string
  Hour: number
  Reason: string
  /** When it was asked for. */
  DateTime: string
  /** The approvers that were chosen with the request. */
  approvers: number[]
  task: Task
}

/** Longer leave needs the second step too. */
export const stepsFor = (hours: number) => (hours > 40 ? 2 : 1)

const FLOW = 'LeaveApplyFlow'
const reasons = ['陪同家人异地就医', '回乡探亲', '参加子女家长会', '身体不适，需在家休息', '办理落户手续', '婚礼']
export const leaves = table<Leave[]>((firm) => Array.from({ length: 30 }, (_, i) => makeLeave(firm, i)))

function makeLeave(firm: Firm, i: number): Leave {
  const person = at(firm.people, i % 4 ? i : 0)
  const isDecided = i > 3
  // none waits for the partner who signs in: the first one that he finds is the one just asked for
  const partner = isDecided ? proposeApprover(firm, FLOW, person) : (listApprovers(firm, FLOW).at(-1) ?? person)
  const Hour = at([8.5, 33, 4, 8, 56], i)
  const offset = 5 - i // the first day away; asked for six days before
  const DateTime = day(offset - 6, '12:07:00')
  const task = startTask(firm, FLOW, person.UserID, [partner.UserID], stepsFor(Hour))
  while (isDecided && task.state === 1) {
    const isRejected = i % 7 === 5
    decide(firm, task, partner, {
      state: isRejected ? 1 : 0,
      comments: isRejected ? '当天有庭审，请改期' : '同意',
      next: `${partner.UserID}`,
      date: day(offset - 5, '09:15:00'),
    })
  }
  return {
    ID: i + 1,
    PersonID: person.UserID,
    LeaveType: at(leaveTypes, i).CommonDataID,
    BeginTime: day(offset, '09:00:00'),
    EndTime: day(offset + Math.floor(Hour / 24), at(['17:30:00', '18:00:00', '13:00:00', '17:00:00', '17:00:00'], i)),
    Hour,
    Reason: at(reasons, i),
    DateTime,
    approvers: [partner.UserID],
    task,
  }
}
