/*
 * Draws the grids of the workbench from constant lists in which a feature names the page it opens.
 * The switches and rights are fetched in before and handed to plusReady, which uses them once to
 * leave out some of the flows. A further request then decides whether the database joins the first
 * grid, so that grid is reactive while the other two stay as they were set up.
 */
import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { askRights, askSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { Cells } from '@/layouts/grid'
import { enumRightCode } from '@/records/rights'
import { autoLoginWkInfo } from '@/services/openers'
import { startAnewNextTime } from '@/shell/outdated'
import type { Icon, PageName } from '@/shell/pages'
import {
  IconAddressBook,
  IconArrowsDiff,
  IconArrowsSplit2,
  IconBeach,
  IconBooks,
  IconBriefcase2,
  IconBuildingBank,
  IconCalendarEvent,
  IconCar,
  IconCashBanknote,
  IconChartDots,
  IconChecklist,
  IconClockHour4,
  IconDoorExit,
  IconFileInvoice,
  IconFiles,
  IconFingerprint,
  IconFolderPlus,
  IconForms,
  IconGavel,
  IconHammer,
  IconMessage,
  IconPercentage,
  IconPresentation,
  IconReceiptYuan,
  IconRubberStamp,
  IconScale,
  IconShieldLock,
  IconSpeakerphone,
  IconUserCircle,
  IconUsers,
  IconZoomExclamation,
} from '@/widgets/icons'

declare global {
  interface Pages {
    'function/main': object
  }
}

interface Feature {
  label: string
  icon: Icon
  /**
   * A page name and, where needed, its given values, kept as a tuple so that choose can spread it
   * straight into OpenWindowPage.
   */
  open: readonly [page: PageName, given?: object]
}
const RECORDS: readonly Feature[] = [
  { label: '项目', icon: IconBriefcase2, open: ['case/case_list_w'] },
  { label: '客户', icon: IconUsers, open: ['client/client_list_w'] },
  { label: '相对方', icon: IconArrowsDiff, open: ['opposite/opposite_list_w'] },
  { label: '任务', icon: IconChecklist, open: ['task/task_list_w'] },
  { label: '日程', icon: IconCalendarEvent, open: ['holdcourt/opening_list_w'] },
  { label: '工时', icon: IconClockHour4, open: ['work/work_list_w'] },
  { label: '文档', icon: IconFiles, open: ['document/pending_document_list_w'] },
]
/** For firms that have bought it. */
const DATABASE = { label: '威科', icon: IconBooks, run: autoLoginWkInfo }
/**
 * The labels serve as keys too: plusReady hides flows by label, so renaming 请假流程, 通用申请 or 分配流程
 * here needs the same change there.
 */
const FLOWS: readonly Feature[] = [
  { label: '冲突检索', icon: IconZoomExclamation, open: ['clash_sel/calsh_sel_form_w'] },
  { label: '立项流程', icon: IconFolderPlus, open: ['case/case_audit_list_w'] },
  { label: '用章流程', icon: IconRubberStamp, open: ['chapter/chapter_list_w'] },
  { label: '报销流程', icon: IconReceiptYuan, open: ['personcost/personcost_list_w'] },
  { label: '请假流程', icon: IconBeach, open: ['leave/leave_list_w'] },
  { label: '请款流程', icon: IconCashBanknote, open: ['payment/payment_list_w'] },
  { label: '开票流程', icon: IconFileInvoice, open: ['invoice/invoice_list_w'] },
  { label: '分配流程', icon: IconArrowsSplit2, open: ['CaseDistribute/case_distribute_list_w', { reload: true }] },
  { label: '公告', icon: IconSpeakerphone, open: ['bulletin/bulletin_w'] },
  { label: '通用申请', icon: IconForms, open: ['public_add/pub_list_w'] },
  { label: '会议室', icon: IconPresentation, open: ['meeting/meetingRoom_view_w', { reload: true }] },
  { label: '打卡', icon: IconFingerprint, open: ['Attendance/Attendance_w', { reload: true }] },
]
const TOOLS: readonly Feature[] = [
  { label: '大数据', icon: IconChartDots, open: ['tool/tool_bigdata_w'] },
  { label: '诉讼费', icon: IconGavel, open: ['fee/fee_su_calc_w'] },
  { label: '律师费', icon: IconScale, open: ['fee/fee_law_calc_w'] },
  { label: '仲裁费', icon: IconBuildingBank, open: ['tool/tool_arbitration_fees_w'] },
  { label: '经济补偿金', icon: IconDoorExit, open: ['tool/tool_compensate_fees_w'] },
  { label: '交通事故赔偿', icon: IconCar, open: ['tool/tool_traffic_fees_w'] },
  { label: '利息计算', icon: IconPercentage, open: ['tool/tool_interest_fees_w', { psnid: 1 }] },
  { label: '通讯录', icon: IconAddressBook, open: ['contact/contact_list_w'] },
  { label: '短消息', icon: IconMessage, open: ['message/msg_menu_w'] },
  { label: '个人中心', icon: IconUserCircle, open: ['mine/center_w'] },
  { label: '保全费', icon: IconShieldLock, open: ['fee/fee_tosave_fees_w'] },
  { label: '执行费', icon: IconHammer, open: ['fee/fee_execution_fees_w'] },
]

/**
 * Used twice, to ask for the right and to look it up in the answer, so both must be the same code.
 */
const DISTRIBUTIONS = enumRightCode.WoDeFenPei_Access

/** Every feature behind its icon; what the firm or the person doesn't use takes no place. */
export default initReady('function/main', {
  // Both requests run side by side, and their order here is the order in which plusReady takes its
  // second argument apart.
  before: () => Promise.all([askSysSwitchs(), askRights([DISTRIBUTIONS])]),
  plusReady(page, [switches, rights]) {
    if (!switches || !rights) startAnewNextTime() // without a network the rest is there all the same
    // Leave requests and general applications are never shown together. With TesmarFlag at '1'
    // 请假流程 goes and 通用申请 stays; with another value, or without switches, it is the other way
    // round.
    const replaced = switches?.TesmarFlag === '1' ? '请假流程' : '通用申请'
    // A missing right and a missing answer about rights both hide 分配流程. With the right, the second
    // entry is false, which matches no label. Of the twelve flows, eleven are left then, otherwise
    // ten.
    const hidden = new Set([replaced, !rights?.[DISTRIBUTIONS] && '分配流程'])
    const flows = FLOWS.filter(({ label }) => !hidden.has(label))
    const choose = ({ open }: Feature) => page.OpenWindowPage(...open)

    // Starts with the seven fixed records, so the grid is complete even if the database is never
    // added.
    const records = shallowRef<readonly (Feature | typeof DATABASE)[]>(RECORDS)
    async function addDatabase() {
      const url = GetActionUrl('checkHasWkInfo', 'AccountService')
      const answer = await mySubmit({ url, data: {}, showLoading: false })
      // shallowRef notices only a new value, not a change inside the old one, so a new array is
      // put in place. A failed or empty answer leaves the grid alone.
      if (answer.ok && answer.data) records.value = [...RECORDS, DATABASE]
    }
    // Not awaited, so the page is drawn without waiting for this answer.
    addDatabase()

    // Only the database entry has a run of its own; the other cells carry a page to open and go
    // through choose.
    return () => [
      <Cells cells={records.value} choose={(one) => ('run' in one ? one.run() : choose(one))} as="first" />,
      <Cells cells={flows} choose={choose} />,
      <Cells cells={TOOLS} choose={choose} />,
    ]
  },
})
