/*
 * Takes leave requests from application to decision, with the approval itself left to the
 * approvals functions. The total of hours is passed to stepsFor to get the approval steps, both
 * when a task starts and when an edit restarts it. A saved request is overwritten in place and
 * keeps its ID, its DateTime and its task. The list and the single view share describe for their
 * output.
 */
import type { LeaveInfo, LeaveQuery } from '@/records/LeaveService'
import { is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import {
  decide,
  describeTask,
  isInScope,
  listSteps,
  restart,
  type Scope,
  startTask,
  withdraw,
} from '../world/approvals'
import { leaveTypes } from '../world/codes'
import type { Firm } from '../world/firm'
import { type Leave, leaves, stepsFor } from '../world/leaves'
import { namesOf } from '../world/people'
import { nextId, now, toIds } from '../world/pick'

export default {
  GetPageList({ queryType, leaveType, startDate, endDate, State }, { firm, me }) {
    // Dates match by overlap: the end of the leave is held against startDate and its beginning
    // against endDate. A leave from the 3rd to the 8th is thus found by a range from the 5th to
    // the 6th, though neither of its ends lies in it. Type 3037 also takes leaves whose PersonID
    // is the asker, since the form may name someone other than the person who saves it.
    return leaves(firm)
      .filter(
        ({ task, LeaveType, BeginTime, EndTime, PersonID }) =>
          (isInScope(task, scopes[queryType], me) || (queryType === '3037' && PersonID === me.UserID)) &&
          is(leaveType, LeaveType) &&
          isWithin(EndTime, startDate) &&
          isWithin(BeginTime, '', endDate) &&
          is(State, task.state),
      )
      .sort((a, b) => b.DateTime.localeCompare(a.DateTime))
      .map((leave) => describe(firm, leave))
  },
  GetLeaveTypeList: () => leaveTypes,
  ShowLeaveInfo: ({ id }, { firm }) => describe(firm, find(firm, id)),

  SaveLeaveInfo(ask, { firm, me }) {
    const approvers = toIds(ask.chkPsnIDs)
    const Hour = Number(ask.hour)
    // Written as a negation so that it also catches NaN: the text 'abc' becomes NaN, and NaN > 0
    // is false. It stands before restart and startTask, so a bad total changes no task.
    if (!(Hour > 0)) refuse('请填写正确的合计')
    const all = leaves(firm)
    const saved = ask.LeaveID ? find(firm, ask.LeaveID) : undefined
    // An edit may change the hours, so the restarted task gets the steps for the new total and not
    // those it had before.
    if (saved) restart(saved.task, approvers, stepsFor(Hour))
    const task = saved?.task ?? startTask(firm, 'LeaveApplyFlow', me.UserID, approvers, stepsFor(Hour))
    const leave: Leave = {
      ID: saved?.ID ?? nextId(all.map(({ ID }) => ID)),
      PersonID: Number(ask.PsnID),
      LeaveType: Number(ask.leaveType),
      BeginTime: toDateTime(ask.txtBeginTime),
      EndTime: toDateTime(ask.txtEndTime),
      Hour,
      Reason: ask.reason,
      DateTime: saved?.DateTime ?? now(),
      approvers,
      task,
    }
    if (saved) Object.assign(saved, leave)
    else all.push(leave)
    return true
  },
  DelLeaveInfo: ({ LeaveID }, { firm, me }) => withdraw(firm, me, leaves(firm), find(firm, LeaveID)),

  LoadFlowInfo: ({ FlowType }) => listSteps(FlowType),
  LeaveApprove: (ask, { firm, me }) =>
    decide(firm, find(firm, ask.LeaveID).task, me, {
      state: ask.approveState,
      comments: ask.approveComments,
      next: ask.chkPsnIDs,
      NowStepID: ask.nowStepID,
    }),
} satisfies Serves<'LeaveService'>

const scopes: Record<LeaveQuery['queryType'], Scope> = { 3037: 'own', 3038: 'waiting', 30128: 'decided', 30131: 'all' }
/**
 * Expects a date and a time to the minute with a blank between them; the blank becomes T and the
 * seconds are set to 00.
 */
const toDateTime = (typed: string) => `${typed.replace(' ', 'T')}:00`
const find = (firm: Firm, id: number | string) =>
  leaves(firm).find(({ ID }) => ID === Number(id)) ?? refuse('该请假申请不存在或已被删除')

/**
 * The approver fields come from the list stored with the leave, as chosen on saving, and are
 * written after the task's fields so that they win over fields of the same name.
 */
const describe = (firm: Firm, { approvers, task, ...leave }: Leave): LeaveInfo => ({
  ...leave,
  ...describeTask(firm, task),
  PersonName: namesOf(firm, [leave.PersonID]),
  LeaveTypeName: leaveTypes.find(({ CommonDataID }) => CommonDataID === leave.LeaveType)?.CommonDataName ?? '',
  TaskAppPsnIDs: approvers.join(),
  TaskAppPsnNames: namesOf(firm, approvers),
  AppList: task.history,
})
