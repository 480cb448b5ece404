import type { ClientPage } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { LeaveConditions, LeaveRow } from '@/records/LeaveService'
import { enumRightCode as right } from '@/records/rights'
import { nameState } from '@/rules/approvals'
import { HourConvertDay, toMinute } from '@/rules/dates'
import { Row } from '@/widgets/row'

export interface LeaveListPage {
  offers: { queryList(conditions?: LeaveConditions): void }
}
type Name = 'leave/leave_list_f' | 'leave/leave_approve_list_f'

const tabs = [
  { label: '我的申请', rights: [right.WoDeQingJia_Access], query: { queryType: '3037' }, isAlwaysShown: true },
  {
    label: '待我审批',
    rights: [right.DaiPiQingJia_Access],
    query: { queryType: '3038' },
    isAlwaysShown: true,
    decides: true,
  },
  { label: '我已审批', rights: [right.YiShenQingJia_Access], query: { queryType: '30128' }, isAlwaysShown: true },
  { label: '流程监控', rights: [right.TaRenQingJia_Access], query: { queryType: '30131' } },
] as const
const barRights = [right.DaiPiQingJia_Access, right.YiShenQingJia_Access]

export const leaveRights = [...tabs.flatMap(({ rights }) => rights), right.WoDeQingJia_Edit, right.WoDeQingJia_Del]
export const isApprover = (page: ClientPage<Name>) => barRights.some((code) => page.has(code))

/** Requests for leave, as their applicants and as their approvers find them. */
export const leaveList = (page: ClientPage<Name>, first: number) =>
  tabbedList(page, {
    url: GetActionUrl('GetPageList', 'LeaveService'),
    tabs,
    barRights,
    first,
    row: (row) => <LeaveLine key={row.ID} leave={row} />,
    open({ ID: id, TaskState: taskState }, tab) {
      if ('decides' in tab) page.OpenWindowPage('leave/leave_approve_info_w', { id, taskState })
      else page.OpenWindowPage('leave/leave_info_w', { id, taskState })
    },
    actions: [
      {
        label: '修改',
        shown: () => page.has(right.WoDeQingJia_Edit),
        run: ({ ID: id }) => page.OpenWindowPage('leave/leave_add_w', { id }),
      },
      {
        label: '删除',
        shown: () => page.has(right.WoDeQingJia_Del),
        send: ({ ID: LeaveID }) =>
          myConfirmSubmit({ url: GetActionUrl('DelLeaveInfo', 'LeaveService'), data: { LeaveID }, type: 'DelData' }),
      },
    ],
  })

const LeaveLine = ({ leave }: { leave: LeaveRow }) => (
  <Row
    person={{ id: leave.PersonID, name: leave.PersonName }}
    title={leave.PersonName}
    lines={[
      [`${leave.LeaveTypeName || '请假'}${HourConvertDay(leave.Hour)}`],
      [`${toMinute(leave.BeginTime)} 至 ${toMinute(leave.EndTime)}`],
    ]}
    state={nameState(leave)}
  />
)
