/*
 * Draws up the grid of things a person may add and opens the window of the one that is tapped. The
 * switches and rights are asked for together, and their answers decide which labels drop out of
 * the fixed list. What is left goes to the drawer, which hands back the whole entry, so its page
 * can be opened directly.
 */
import { askSysSwitchs, CheckRights, CheckTaskManager } from '@/core/rights'
import { enumRightCode } from '@/records/rights'
import type { Icon, Page, PageName } from '@/shell/pages'
import { HideMask, ShowMask } from '@/shell/work'
import {
  IconArrowsSplit2,
  IconBeach,
  IconCalendarEvent,
  IconCashBanknote,
  IconChecklist,
  IconClockHour4,
  IconFileInvoice,
  IconFolderPlus,
  IconForms,
  IconPresentation,
  IconReceiptYuan,
  IconRubberStamp,
} from '@/widgets/icons'
import { Cells } from './grid'

interface Entry {
  label: string
  icon: Icon
  page: PageName
}
/**
 * The grid keeps this order. A label is also the key by which an entry is hidden below and drawn
 * in the grid, so it must be unique and change in both places.
 */
const ENTRIES: readonly Entry[] = [
  { label: '立项', icon: IconFolderPlus, page: 'case/case_add_w' },
  { label: '用章', icon: IconRubberStamp, page: 'chapter/chapter_add_type_w' },
  { label: '工时', icon: IconClockHour4, page: 'work/work_type_list_w' },
  { label: '任务', icon: IconChecklist, page: 'task/task_add_w' },
  { label: '报销', icon: IconReceiptYuan, page: 'personcost/personcost_add_w' },
  { label: '请款', icon: IconCashBanknote, page: 'payment/payment_add_w' },
  { label: '请假', icon: IconBeach, page: 'leave/leave_add_w' },
  { label: '通用', icon: IconForms, page: 'public_add/pub_add_w' },
  { label: '日程', icon: IconCalendarEvent, page: 'holdcourt/opening_add_w' },
  { label: '会议', icon: IconPresentation, page: 'meeting/meetingRoom_book_w' },
  { label: '开票', icon: IconFileInvoice, page: 'invoice/invoice_add_w' },
  { label: '分配', icon: IconArrowsSplit2, page: 'CaseDistribute/case_distribute_add_w' },
]

/** What a person may add, from everywhere: asked anew at each press, so a new right shows at once. */
export async function addopen(page: Page<PageName>) {
  const work = ShowMask()
  const distributions = enumRightCode.WoDeFenPei_Access
  const [switches, rights, { isManager }] = await Promise.all([
    askSysSwitchs(),
    CheckRights([distributions]),
    CheckTaskManager(),
  ])
  // Lifted before the drawer, which waits for the person's choice.
  HideMask(work)
  const hasCommon = switches?.TesmarFlag === '1'
  // A condition that doesn't hold adds `false`, which matches no label. With TesmarFlag '1' 通用
  // stays and 请假 goes; with '0' it is the other way round.
  const hidden = new Set([
    !hasCommon && '通用',
    (!switches || hasCommon) && '请假', // asked for in vain, neither: the approver wouldn't find the wrong one
    !isManager && '任务',
    !rights[distributions] && '分配',
  ])

  const entries = ENTRIES.filter(({ label }) => !hidden.has(label))
  const chosen = await page.drawer<Entry>((choose) => <Cells cells={entries} choose={choose} as="lifted" />, '新增')
  if (chosen) page.OpenWindowPage(chosen.page)
}
