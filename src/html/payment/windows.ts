/*
 * Describes the payment windows as data and hands them to folder together with the pages found
 * beside this module. Both lists name the same filter page. The global PlainWindows type is drawn
 * from the same table, so it follows when a window is added or renamed.
 */
import { folder } from '@/layouts/folder'
import { isCode } from '@/rules/values'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit, IconPlus } from '@/widgets/icons'

const windows = {
  'payment/payment_list_w': {
    title: '请款列表',
    content: 'payment/payment_list_f',
    count: true,
    footer: '工作台',
    filter: 'payment/payment_search_f',
    tools: [{ icon: IconPlus, label: '新增', open: ['payment/payment_add_w'] }],
  },
  'payment/payment_audit_list_w': {
    title: '请款流程',
    content: 'payment/payment_audit_list_f',
    count: true,
    footer: '审批',
    filter: 'payment/payment_search_f',
  },
  'payment/payment_add_w': {
    // An ApplyID of 0 counts as none: 0 and undefined both give 请款申请, while 12 gives 请款修改.
    title: ({ ApplyID }) => (ApplyID ? '请款修改' : '请款申请'),
    content: 'payment/payment_add_f',
  },
  'payment/payment_info_w': { title: '请款信息', content: 'payment/payment_info_f' },
  'payment/payment_audit_w': {
    title: '请款审核',
    content: 'payment/payment_audit_f',
    tools: [
      {
        icon: IconEdit,
        label: '修改',
        open: ['payment/payment_add_w', ({ ApplyID }) => ({ ApplyID })],
        // Both codes have to match: TaskState 1 with NowStepFlag 0 shows the tool, TaskState 1
        // with NowStepFlag 1 hides it.
        shown: ({ TaskState, NowStepFlag }) => isCode(TaskState, 1) && isCode(NowStepFlag, 0),
      },
    ],
  },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'payment',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
