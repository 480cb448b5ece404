import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Line } from '@/layouts/sheet'
import type { LeaveInfo } from '@/records/LeaveService'
import { HourConvertDay, toMinute } from '@/rules/dates'

/** Only an approver's question names the account. */
export const loadLeave = (id: number, AccountID?: number) =>
  askRecord(GetActionUrl('ShowLeaveInfo', 'LeaveService'), { id, AccountID })
export const askLeaveTypes = () => mySubmit({ url: GetActionUrl('GetLeaveTypeList', 'LeaveService'), data: {} })

/** What the applicant wrote, the same for whoever reads and whoever decides. */
export const leaveLines: readonly Line<LeaveInfo>[] = [
  ['请假人员：', (leave) => leave.PersonName],
  ['请假类型：', (leave) => leave.LeaveTypeName, { empty: '无' }],
  ['开始时间：', (leave) => toMinute(leave.BeginTime)],
  ['结束时间：', (leave) => toMinute(leave.EndTime)],
  ['合计：', (leave) => HourConvertDay(leave.Hour), { key: true }],
]
export const reasonLine: Line<LeaveInfo> = ['请假原因：', (leave) => leave.Reason]
export const leaveApplicant = ({ PersonID: id, PersonName: name, DateTime: at }: LeaveInfo) => ({ id, name, at })
