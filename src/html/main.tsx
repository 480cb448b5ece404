import { initReady } from '@/core/page'
import { Cells } from '@/layouts/grid'
import { WindowFrame } from '@/layouts/window'
import type { Icon, PageName } from '@/shell/pages'
import {
  IconAddressBook,
  IconBeach,
  IconBriefcase2,
  IconCalendar,
  IconCalendarEvent,
  IconChecklist,
  IconClipboardCheck,
  IconClockHour4,
  IconFiles,
  IconGavel,
  IconPencil,
  IconPlus,
  IconRubberStamp,
  IconScale,
  IconSpeakerphone,
  IconUserCircle,
  IconUsers,
  IconZoomExclamation,
} from '@/widgets/icons'

declare global {
  interface Pages {
    main: object
  }
}

const CELLS: readonly { label: string; icon: Icon; page: PageName }[] = [
  { label: '审核中心', icon: IconClipboardCheck, page: 'audit/audit_page_w' },
  { label: '记录日志', icon: IconPencil, page: 'work/work_type_list_w' },
  { label: '我的日志', icon: IconClockHour4, page: 'work/work_list_w' },
  { label: '冲突检索', icon: IconZoomExclamation, page: 'clash_sel/calsh_sel_form_w' },
  { label: '分配任务', icon: IconPlus, page: 'task/task_add_w' },
  { label: '我的任务', icon: IconChecklist, page: 'task/task_list_w' },
  { label: '申请用章', icon: IconRubberStamp, page: 'chapter/chapter_add_type_w' },
  { label: '我的用章', icon: IconRubberStamp, page: 'chapter/chapter_list_w' },
  { label: '我的项目', icon: IconBriefcase2, page: 'case/case_list_w' },
  { label: '我的客户', icon: IconUsers, page: 'client/client_list_w' },
  { label: '文档', icon: IconFiles, page: 'document/pending_document_list_w' },
  { label: '公告', icon: IconSpeakerphone, page: 'bulletin/bulletin_w' },
  { label: '请假', icon: IconBeach, page: 'leave/leave_list_w' },
  { label: '计划', icon: IconCalendar, page: 'plan/plan_list_w' },
  { label: '日程', icon: IconCalendarEvent, page: 'holdcourt/opening_list_w' },
  { label: '通讯录', icon: IconAddressBook, page: 'contact/contact_list_w' },
  { label: '律师费', icon: IconScale, page: 'fee/fee_law_calc_w' },
  { label: '诉讼费', icon: IconGavel, page: 'fee/fee_su_calc_w' },
  { label: '活动', icon: IconUsers, page: 'more/ams_w' },
  { label: '个人中心', icon: IconUserCircle, page: 'mine/center_w' },
]

/** The older grid of features; the workbench has taken its place. */
export default initReady('main', {
  plusReady: (page) => () => (
    <WindowFrame page={page} title="功能">
      <div class="sh-frame" tabindex={0}>
        <Cells cells={CELLS} choose={(cell) => page.OpenWindowPage(cell.page)} />
      </div>
    </WindowFrame>
  ),
})
