import { folder } from '@/layouts/folder'
import { isCode } from '@/rules/values'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit, IconPlus } from '@/widgets/icons'

const windows = {
  'invoice/invoice_list_w': {
    title: '开票流程',
    content: 'invoice/invoice_list_f',
    count: true,
    footer: 'none marked',
    filter: 'invoice/invoice_search_f',
  },
  'invoice/invoice_audit_list_w': {
    title: '开票流程',
    content: 'invoice/invoice_audit_list_f',
    count: true,
    footer: 'none marked',
    filter: 'invoice/invoice_search_f',
  },
  'invoice/my_invoice_list_w': {
    title: '我的发票',
    content: 'invoice/my_invoice_list_f',
    count: true,
    footer: 'none marked',
    filter: 'invoice/invoice_search_f',
    tools: [{ icon: IconPlus, label: '新增', open: ['invoice/invoice_add_w'] }],
  },
  'invoice/invoice_add_w': { title: '开票申请', content: 'invoice/invoice_add_f' },
  'invoice/invoice_info_w': {
    title: '开票详情',
    content: 'invoice/invoice_info_f',
    tools: [
      {
        icon: IconEdit,
        label: '修改',
        open: ['invoice/invoice_add_w', ({ id: InvoiceID }) => ({ InvoiceID })],
        shown: ({ TaskState }) => isCode(TaskState, 0, 1),
      },
    ],
  },
  'invoice/invoice_audit_w': { title: '开票审核', content: 'invoice/invoice_audit_f' },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'invoice',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
