/*
 * Draws the menu of approval flows, each with the number of items waiting in it. One request
 * brings the counts, and every entry picks its own from the answer. Switches asked for before the
 * page is ready, along with the person's rights, settle which entries are shown. Most entries open
 * a fixed list; the one for distributions chooses its tab from the count.
 */
import { refreshAuditCount } from '@/core/counts'
import { initReady } from '@/core/page'
import { askSysSwitchs } from '@/core/rights'
import { menu } from '@/layouts/menu'
import type { AuditCounts } from '@/records/AuditService'
import { enumRightCode } from '@/records/rights'
import { toNumber } from '@/rules/values'
import { startAnewNextTime } from '@/shell/outdated'
import {
  IconArrowsSplit2,
  IconBeach,
  IconCashBanknote,
  IconClockHour4,
  IconFileInvoice,
  IconFolderCheck,
  IconFolderPlus,
  IconFolderX,
  IconForms,
  IconGitFork,
  IconReceiptYuan,
  IconRubberStamp,
} from '@/widgets/icons'

declare global {
  interface Pages {
    'audit/audit_page_f': { offers: { getAudit(): void } }
  }
}

/**
 * Shared by the entries whose list is to be opened with `reload`.
 */
const anew = { reload: true }

/** The approval centre: what waits for the person in each of the firm's flows. */
export default initReady('audit/audit_page_f', {
  rightCodes: [enumRightCode.WoDeFenPei_Access, enumRightCode.WoDeFenPei_FinancialApprove],
  before: askSysSwitchs,
  plusReady(page, switches) {
    // The page is still drawn without the switches. Both flags are then undefined, so allotments
    // and general requests are hidden and leave is shown.
    if (!switches) startAnewNextTime()
    const { ProjectDivisionManage, TesmarFlag } = switches ?? {}
    // Only the text '1' turns it on; a number 1 would not.
    const hasAllotments = () => ProjectDivisionManage === '1'
    const hasCommon = () => TesmarFlag === '1' // general requests take the place of leave
    const decidesForFinance = page.has(enumRightCode.WoDeFenPei_FinancialApprove)
    const hasDistributions = () => page.has(enumRightCode.WoDeFenPei_Access)

    /** What waits for a decision; where nothing does, one's own. */
    const firstTab = (waiting?: AuditCounts) =>
      waiting && !toNumber(waiting.FenPeiCount) ? 0 : decidesForFinance ? 3 : 1

    // The pull texts and the counts belong together: `refresh`, returned here beside `draw`, is
    // also what the page offers to others.
    const { draw, refresh } = menu<AuditCounts>(page, {
      counts: refreshAuditCount,
      pull: { pull: '下拉刷新...', release: '松开刷新...', running: '加载中', time: true },
      entries: [
        { label: '立项流程', icon: IconFolderPlus, open: ['case/case_audit_list_w', anew], count: (c) => c.CaseCount },
        {
          label: '分案流程',
          icon: IconGitFork,
          open: ['case/case_allot_list_w'],
          count: (c) => c.AllotCount,
          shown: hasAllotments,
        },
        {
          label: '结案流程',
          icon: IconFolderCheck,
          open: ['case/case_audit_finish_list_w', anew],
          count: (c) => c.CloseCaseCount,
        },
        {
          label: '作废流程',
          icon: IconFolderX,
          open: ['case/case_audit_invalid_list_w', anew],
          count: (c) => c.CancelCaseCount,
        },
        {
          label: '用章流程',
          icon: IconRubberStamp,
          open: ['chapter/chapter_audit_list_w'],
          count: (c) => c.ChapterCount,
        },
        { label: '工时流程', icon: IconClockHour4, open: ['work/work_audit_list_w', anew], count: (c) => c.WorkCount },
        {
          label: '请款流程',
          icon: IconCashBanknote,
          open: ['payment/payment_audit_list_w'],
          count: (c) => c.ApplyCount,
        },
        {
          label: '开票流程',
          icon: IconFileInvoice,
          open: ['invoice/invoice_audit_list_w'],
          count: (c) => c.InvoiceCount,
        },
        {
          label: '请假流程',
          icon: IconBeach,
          open: ['leave/leave_approve_list_w'],
          count: (c) => c.LeaveCount,
          // The exact opposite of the condition on general requests, so one of the two entries is
          // shown and never both.
          shown: () => !hasCommon(),
        },
        {
          label: '通用流程',
          icon: IconForms,
          open: ['public_add/pub_list_w', { queryType: 1 }],
          count: (c) => c.CommonCount,
          shown: hasCommon,
        },
        {
          label: '报销流程',
          icon: IconReceiptYuan,
          open: ['personcost/personcost_audit_list_w'],
          count: (c) => c.PersonCostCount,
        },
        {
          label: '分配流程',
          icon: IconArrowsSplit2,
          // Uses `run` instead of `open` because the tab depends on the counts at the time of the
          // tap. A `FenPeiCount` of 0 leads to tab 0, one's own. With 3 waiting, someone with the
          // right of finance gets tab 3, and others tab 1. If the counts have not come, it opens
          // the waiting tab as if there were some.
          run: (c) => page.OpenWindowPage('CaseDistribute/case_distribute_list_w', { ...anew, tabState: firstTab(c) }),
          count: (c) => c.FenPeiCount,
          shown: hasDistributions,
        },
      ],
    })
    // `getAudit` is the name promised in `offers`, by which other pages can have the counts
    // brought up to date.
    return { draw, getAudit: refresh }
  },
})
