/*
 * Turns the kind of record that a notice names into the window that shows it. GoFlowPage turns
 * away what needs a PC, lets CheckStatus ask whether the record may still be opened, and then
 * takes the opener for that kind from PAGES. The exported openers for tasks, cases, costs and the
 * like can also be called directly, and then nothing is checked first.
 */
import type { Code } from '@/records/rows'
import { isCode } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import type { Page, PageName } from '@/shell/pages'
import { CheckStatus } from './openers'

type Opener = Page<PageName>

/** Opens what a notice is about, by the flow or the kind of record that it names, if the person may still see it. */
export async function GoFlowPage(page: Opener, id: number, kind: string, objId?: number): Promise<void> {
  // Tested before CheckStatus, so that no request goes out for these kinds. PAGES has no entry for
  // them.
  if (ONLY_ON_A_PC.includes(kind)) return KivTips('请在PC上进行操作！', 'middle')
  // CheckStatus shows the server's reason itself, so a refusal needs no word here. For a kind that
  // PAGES lacks, no window opens. objId serves the check alone.
  if (await CheckStatus(id, kind, objId)) PAGES[kind]?.(page, id)
}
const ONLY_ON_A_PC = ['BillApplyFlow', 'ApplyMoneyApplyFlow', 'WarePleaApplyFlow', 'WareBuyApplyFlow']

/** A distribution, to read (view flag 1) or to decide: for finance (page kind 1) or for a partner. */
export function GoCaseDistributeAduitPage(page: Opener, id: number, viewFlag: Code, pageKind?: Code) {
  const window = isCode(pageKind, 1) ? 'case_distribute_financialAudit_w' : 'case_distribute_audit_w'
  // The flag is turned round: view flag 1 gives audit 0, and any other gives audit 1.
  page.OpenWindowPage(`CaseDistribute/${window}`, { id, audit: isCode(viewFlag, 1) ? 0 : 1 })
}
export const GoTaskDetail = (page: Opener, id: number) => page.OpenWindowPage('task/task_info_w', { id })
export const GoCaseDetail = (page: Opener, id: number) => page.OpenWindowPage('case/case_info_w', { id })
export const GoViewCostPage = (page: Opener, CostID: number) =>
  page.OpenWindowPage('personcost/personcost_info_w', { CostID })
export const GoViewApplyPage = (page: Opener, ApplyID: number) =>
  page.OpenWindowPage('payment/payment_info_w', { ApplyID })
export const GoMeetingInfo = (page: Opener, MeetingId: number) =>
  page.OpenWindowPage('meeting/meetingRoom_book_w', { MeetingId })
export const GoCaseDetailPage = () => KivTips('手机暂无此功能,请到电脑上进行操作')

const approveDocument = (page: Opener, id: number) => page.OpenWindowPage('document/files_approval_w', { id })
/**
 * A parameter's name becomes the key that the window receives, as with invalidID, CostID and
 * messageID, so renaming one here changes what is passed on.
 */
const PAGES: Readonly<Record<string, (page: Opener, id: number) => void>> = {
  CaseApplyFlow: (page, id) => page.OpenWindowPage('case/case_audit_w', { id, audit: true }),
  CaseInvalidApplyFlow: (page, invalidID) =>
    page.OpenWindowPage('case/case_audit_invalid_info_w', { invalidID, audit: true }),
  FiniCaseApplyflow: (page, id) => page.OpenWindowPage('case/case_audit_finish_info_w', { id, audit: true }),
  CaseDivisionApplyFlow: (page, id) => page.OpenWindowPage('case/case_allot_audit_w', { id }),
  CaseDocumentApprovalFlow: approveDocument,
  GeneralDocumentApprovalFlow: approveDocument,
  LegalOpinionBookApprovalFlow: approveDocument,
  LeaveApplyFlow: (page, id) => page.OpenWindowPage('leave/leave_info_w', { id }),
  WorkApplyFlow: (page, id) => page.OpenWindowPage('work/work_audit_w', { id, audit: true }),
  ChapterApplyFlow: (page, id) => page.OpenWindowPage('chapter/chapter_info_w', { id }),
  ChapterUserList: (page, id) => page.OpenWindowPage('chapter/chapter_audit_w', { id }),
  InvoiceApplyFlow: (page, id) => page.OpenWindowPage('invoice/invoice_audit_w', { id }),
  ReimburseApplyFlow: (page, CostID) => page.OpenWindowPage('personcost/personcost_audit_w', { CostID }),
  CommonAppFlow: (page, id) => page.OpenWindowPage('public_add/pub_approve_info_w', { id }),
  // CheckStatus lets case_info through without asking the server, but not case_file, though both
  // open the same window on different tabs.
  case_info: (page, id) => page.OpenWindowPage('case/case_info_w', { id, tabIndex: 1 }),
  case_file: (page, id) => page.OpenWindowPage('case/case_info_w', { id, tabIndex: 4 }),
  work_info: (page, id) => page.OpenWindowPage('work/work_audit_w', { id }),
  TaskComment: GoTaskDetail,
  ShortMessage: (page, messageID) => page.OpenWindowPage('message/msg_show_w', { messageID, type: '0' }),
}
