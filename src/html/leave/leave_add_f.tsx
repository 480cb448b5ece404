import { shallowRef } from 'vue'
import { firstApprovers } from '@/blocks/people/approvers'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { LeaveInfo } from '@/records/LeaveService'
import { hoursBetween, toMinute } from '@/rules/dates'
import { toText } from '@/rules/values'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { type Option, toOptions } from '@/widgets/select'
import { askLeaveTypes, loadLeave } from './blocks/sheet'

declare global {
  interface Pages {
    'leave/leave_add_f': {
      /** The request to change; without one it is a new one. */
      given: { id?: number }
    }
  }
}

/** Asks for leave, for oneself or for somebody else. */
export default initReady('leave/leave_add_f', {
  plusReady(page) {
    const id = Number(page.given.id ?? 0)
    const types = shallowRef<readonly Option[]>([])
    const countHours = ({ begin, end }: Leave) => (begin && end ? { hour: hoursBetween(begin, end) } : {})

    return form<Leave>({
      values: () => ({
        LeaveID: '',
        taskID: '',
        leaveType: '',
        person: toPicked(CC.UserID, CC.UserName),
        begin: toMinute(new Date()),
        end: '',
        hour: '',
        reason: '',
        approvers: NOTHING,
      }),
      load,
      fields: [
        { label: '请假类型：', choice: 'leaveType', of: () => types.value, required: true },
        { label: '请假人员：', pick: 'person', from: 'public/psn_sel_w', required: true, hint: '请输入请假人员' },
        { label: '开始时间：', date: 'begin', mode: 'datetime', required: true, changed: countHours },
        { label: '结束时间：', date: 'end', mode: 'datetime', required: true, changed: countHours },
        { label: '合计：', text: 'hour', unit: '小时', required: true },
        { label: '请假原因：', text: 'reason', as: 'long', max: 300, required: true },
        firstApprovers('请选择审核人', 'LeaveApplyFlow'),
      ],
      save: ({ person, begin, end, approvers, ...typed }) =>
        mySubmit({
          url: GetActionUrl('SaveLeaveInfo', 'LeaveService'),
          data: {
            ...typed,
            PsnID: person.val,
            PsnName: person.text,
            txtBeginTime: begin,
            txtEndTime: end,
            chkPsnIDs: approvers.val,
          },
          type: 'SubmitData',
        }),
      saved: () => page.leaveFor('leave/leave_list_w', { reload: true }),
    })

    /** Without the types nothing can be saved. */
    async function load(): Promise<Partial<Leave> | undefined> {
      const [found, stored] = await Promise.all([askLeaveTypes(), id ? loadLeave(id) : undefined])
      if (!found.ok) return
      types.value = toOptions(found.data)
      if (!stored) return {}
      return stored.ok ? toForm(stored.data) : undefined
    }
  },
})

interface Leave {
  LeaveID: string
  taskID: string
  leaveType: string
  person: Picked
  begin: string
  end: string
  hour: string
  reason: string
  approvers: Picked
}
const toForm = (leave: LeaveInfo): Leave => ({
  LeaveID: toText(leave.ID),
  taskID: toText(leave.TaskID || ''),
  leaveType: toText(leave.LeaveType),
  person: toPicked(leave.PersonID, leave.PersonName),
  begin: toMinute(leave.BeginTime),
  end: toMinute(leave.EndTime),
  hour: toText(leave.Hour),
  reason: toText(leave.Reason),
  approvers: toPicked(leave.TaskAppPsnIDs, leave.TaskAppPsnNames),
})
