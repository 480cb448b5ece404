import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import type { Code } from '@/records/rows'
import { isCode } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { IconEdit } from '@/widgets/icons'
import { leaveApplicant, leaveLines, loadLeave, reasonLine } from './blocks/sheet'

declare global {
  interface Pages {
    'leave/leave_info_f': { given: { id: number; taskState?: Code } }
  }
}

/** A request for leave, and how far it has come. Until it is decided it can be changed. */
export default initReady('leave/leave_info_f', {
  plusReady(page) {
    const { id, taskState } = page.given
    const edit = { icon: IconEdit, label: '修改', run: () => page.OpenWindowPage('leave/leave_add_w', { id }) }
    const offerEdit = (state?: Code) => page.head({ tools: isCode(state, 2, 3) ? [] : [edit] })
    offerEdit(taskState)

    return sheet({
      load: () => loadLeave(id),
      loaded: (leave) => leave && offerEdit(leave.TaskState),
      flow: {
        first: '请假申请',
        last: '请假通过',
        steps: ({ FlowType = '' }) =>
          mySubmit({ url: GetActionUrl('LoadFlowInfo', 'LeaveService'), data: { FlowType } }),
        task: (leave) => leave,
        by: leaveApplicant,
        history: ({ TaskID: taskId = 0 }) =>
          taskId > 0 ? mySubmit({ url: GetActionUrl('GetApproveList', 'ChapterService'), data: { taskId } }) : [],
        failed: () => KivTips('请检查网络设置或重新操作'),
        word: 'both',
      },
      parts: [{ lines: [...leaveLines, ['审核人：', (leave) => leave.TaskAppPsnNames], reasonLine] }],
    })
  },
})
