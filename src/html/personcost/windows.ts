/*
 * Describes the windows for cost claims and hands them to folder with the pages beside this
 * module. The information and audit windows share one edit tool, which opens the form with the
 * claim's CostID. Both lists use the same filter page.
 */
import { folder } from '@/layouts/folder'
import { isCode } from '@/rules/values'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit, IconPlus } from '@/widgets/icons'
import type { OpenedClaim } from './blocks/list'

/** For a claim that is back in its applicant's hands. */
const edit = {
  icon: IconEdit,
  label: '修改',
  open: ['personcost/personcost_add_w', ({ CostID }: OpenedClaim) => ({ CostID })],
  // Both codes have to be 0: CostState 0 with NowStepFlag 1 hides the tool. The parameter types
  // are written out because edit stands outside the table and has nothing to infer them from.
  shown: ({ CostState, NowStepFlag }: OpenedClaim) => isCode(CostState, 0) && isCode(NowStepFlag, 0),
} as const

const windows = {
  'personcost/personcost_list_w': {
    title: '报销',
    content: 'personcost/personcost_list_f',
    count: true,
    footer: '审批',
    filter: 'personcost/personcost_search_f',
    tools: [{ icon: IconPlus, label: '新增', open: ['personcost/personcost_add_w'] }],
  },
  'personcost/personcost_audit_list_w': {
    title: '报销流程',
    content: 'personcost/personcost_audit_list_f',
    count: true,
    footer: 'none marked',
    filter: 'personcost/personcost_search_f',
  },
  'personcost/personcost_add_w': { title: '报销申请', content: 'personcost/personcost_add_f' },
  'personcost/personcost_info_w': { title: '报销信息', content: 'personcost/personcost_info_f', tools: [edit] },
  'personcost/personcost_audit_w': { title: '报销审核', content: 'personcost/personcost_audit_f', tools: [edit] },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The pattern takes the pages of this folder but not those in blocks, and eager loads them along
 * with this module.
 */
export default folder(
  'personcost',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
