/*
 * Lists how each window can be opened: by whom, with what data, and by which taps where plain data
 * is not enough. The types tie the table to the program's own pages, so a window without a line,
 * or a line with the wrong data, fails to compile. Each window has at least one opening, and
 * several where its data leads to different forms, such as a new entry and a change to an existing
 * one. The ids refer to records of the practice firm, and the person in a line has to fit the
 * record, so the two must be changed together.
 */
import type { Page as Phone } from 'playwright'
import type { Given, PageName } from '@/shell/pages'
import { outsideAddress } from '../../server/outside'
import { openCardClip } from '../card'
import { address } from '../firm'
import { finance, lawyer, tap } from '../phone'

/** One opening of a window: beside these, what the window is given. */
export interface Visit {
  /** Who opens it; the partner, unless said. */
  as?: string
  /** How many answers in a row it may wait for, where three can't do. */
  waits?: number
  /** For a window that is given more than plain data: the window that opens it, and the taps there. */
  by?: [WindowName, (phone: Phone) => Promise<unknown>]
}
/**
 * Takes all page names, drops those that end in _f and function/main, and adds the four lone
 * frames again. So leave/leave_list_f needs no line, while case/case_client_f does. The pattern
 * looks at the very end of a name: message/msg_chat_f_0 ends in _0, is not dropped, and therefore
 * has a line in the table. A new page counts as a window unless its name ends in _f, and then the
 * table does not compile until it has a line.
 */
type WindowName = Exclude<PageName, `${string}_f` | 'function/main'> | LoneFrame
/** No window holds them, but each has an address at which it can be opened. */
type LoneFrame = 'case/case_client_f' | 'client/client_add_f' | 'task/task_list_f' | 'work/work_simple_add_f'
/**
 * A line must hold either the data its window is given or the way in through by, and may add who
 * opens it and how many answers it waits for. For bulletin/bulletin_info_w the line { id: 1 } is
 * enough, as the id is its data. For mine/image_clip_w there is only by, which Required makes
 * compulsory here although Visit leaves it optional. An empty line compiles only where the window
 * can do without any data. The type is taken per window, so data meant for one is checked against
 * that window alone.
 */
type Line<N extends PageName> = Visit & (Given<N> | Required<Pick<Visit, 'by'>>)

/** The sample requests for leave and the general ones wait for him. */
const otherPartner = '13910010054'
/**
 * One contact person serves three windows. The list of contacts gets it inside an array, while the
 * two forms for a client's and an opposite party's contact get it alone, with dataId 0 beside it.
 * A member renamed here changes what all three are given.
 */
const contact = { ClientLinkID: 1, ClientLinkName: '邓修远' }
/**
 * The kind of a general request, spread into the lines of public_add/pub_listIn_w and
 * public_add/pub_add_w. The form is opened three ways: with nothing, with this kind for a new
 * request, and with this kind and an id for one that exists already. The spread makes a fresh
 * object for each line, so a window that changed its data would not change another line's.
 */
const requestType = { appIds: 11, appName: '公务用车', bigType: '行政事务' }

/**
 * The way into mine/image_clip_w, which needs a real picture and so cannot be opened from plain
 * data. It has to begin in mine/center_w, where 更换头像 is found, and by names that window beside it.
 * Only when it has ended may the clipping window be looked at.
 */
async function choosePhoto(phone: Phone) {
  // The promise is kept and not awaited yet. The chooser opens through the taps that follow, so
  // waiting for it here would never end, and listening only after them could miss it.
  const chooser = phone.waitForEvent('filechooser')
  await phone.getByLabel('更换头像').tap()
  // The picture can come from more than one source, and this choice is the one that makes the
  // browser ask for a file.
  await tap(phone, '相册')
  // Waits for the chooser first and then hands it the file. The path is relative to the directory
  // the tests are started in, so they have to run from the root of the project, and the icon must
  // stay where it is or this opening fails.
  await (await chooser).setFiles('public/icon-192.png')
  // The file is read and drawn after setFiles has returned. The canvas is the sign that the
  // clipping window is there with its picture; without this wait the walk could still be looking
  // at the window it came from.
  await phone.locator('canvas').waitFor()
}

/** Every window, and each way in which it is opened. The compiler misses a window that has no line. */
export const windows: { [N in WindowName]: readonly [Line<N>, ...Line<N>[]] } = {
  index: [{}],
  login: [{}],
  guide_page: [{}],
  forget_pwd: [{}],
  main: [{}],
  update_log: [{}],
  update_log_detail: [{}],
  test: [{}],
  test2: [{}],

  'Attendance/Attendance_w': [{}],
  'Attendance/ExamComeSign_w': [{ ComeBeginTime: '2026-06-10 09:00' }],
  'Attendance/ExamLeaveSign_w': [{ LeaveBeginTime: '2026-06-10 18:00' }],
  'Attendance/Attendance_calendar_w': [{}],

  'audit/audit_page_w': [{}],

  'bulletin/bulletin_w': [{}],
  'bulletin/bulletin_info_w': [{ id: 1 }],

  'case/case_list_w': [{}],
  'case/case_add_w': [{ as: lawyer }, { CaseID: 3, as: lawyer, waits: 4 }, { CaseID: 7, as: lawyer, waits: 4 }],
  'case/case_add_w_beifen': [{}],
  'case/case_audit_list_w': [{}],
  'case/case_audit_w': [
    { id: 1, audit: true },
    { id: 7, audit: true },
  ],
  'case/case_audit_finish_list_w': [{}],
  'case/case_audit_finish_info_w': [{ id: 10_049, audit: true }],
  'case/case_finish_audit_w': [{ id: 10_043, audit: true }],
  'case/case_audit_invalid_list_w': [{}],
  'case/case_audit_invalid_info_w': [{ invalidID: 10_027, audit: true }],
  'case/case_invalid_audit_w': [{ invalidID: 10_010, audit: true }],
  'case/case_invalid_add_w': [{ InvalidID: 10_010 }],
  'case/case_allot_list_w': [{}],
  'case/case_allot_audit_w': [{ id: 1 }],
  'case/case_allocation_view_w': [{ id: 1 }],
  'case/case_audit_finish_edit_w': [{ id: 10_043 }],
  'case/case_finance_w': [{ id: 7 }, { id: 8 }, { id: 0 }],
  'case/case_client_link_list_w': [{ data: [contact] }],
  'case/case_task_w': [{ id: 1 }],
  'case/case_client_f': [{ id: 1 }, { id: 7 }],
  'case/case_info_w': [{ id: 1 }, { id: 7 }],

  'CaseDistribute/case_distribute_list_w': [{}, { as: finance }],
  'CaseDistribute/case_distribute_add_w': [{ as: lawyer }, { DistributeID: 1, as: lawyer }],
  'CaseDistribute/case_distribute_audit_w': [
    { id: 1, audit: 1 },
    { id: 5, audit: 0 },
  ],
  'CaseDistribute/case_distribute_financialAudit_w': [{ id: 3, audit: 1, as: finance }],

  'chapter/chapter_list_w': [{}],
  'chapter/chapter_audit_list_w': [{}],
  'chapter/chapter_add_type_w': [{}],
  'chapter/chapter_simple_add_w': [{ TypeId: '1' }],
  'chapter/chapter_add_w': [{ TypeId: '1' }, { chapterId: 1, as: lawyer }],
  'chapter/chapter_Edit_w': [{ chapterId: 1, as: lawyer }],
  'chapter/chapter_info_w': [{ id: 1 }, { id: 8, typeId: 1, to: 3 }],
  'chapter/chapter_audit_w': [{ id: 1 }, { id: 2 }],

  'clash_sel/calsh_sel_form_w': [{}],

  'client/client_list_w': [{}],
  'client/client_info_w': [{ ClientId: 1, to: 0 }, { ClientId: 45 }],
  'client/client_add_w': [{}, { ClientID: 1 }, { ClientID: 45 }],
  'client/client_add_f': [{}, { ClientID: 1 }, { ClientID: 45 }],
  'client/client_add_link_w': [{}, { data: contact, dataId: 0 }],

  'contact/contact_list_w': [{}],
  'contact/contact_info_w': [{ PsnID: 1 }],

  'document/pending_document_list_w': [{}],
  'document/download_list_w': [{}],
  'document/document_audit_list_w': [{}],
  'document/files_approval_w': [{ attachID: 1 }],
  'document/files_redo_w': [{ attachID: 1, fileID: 89, as: lawyer }],

  'fee/fee_su_calc_w': [{}],
  'fee/fee_law_calc_w': [{}],
  'fee/fee_detail_w': [{ FeeID: '1' }],
  'fee/fee_tosave_fees_w': [{}],
  'fee/fee_execution_fees_w': [{}],

  'forum/forum_list_w': [{}],
  'forum/post_detail_list_w': [{ id: 1 }],
  'forum/forum_reply_w': [{ id: 1, PsnId: 1 }],

  'function/main_w': [{}],

  'holdcourt/opening_calendar_w': [{}],
  'holdcourt/opening_list_w': [{}],
  'holdcourt/opening_add_w': [{}, { id: 1, as: lawyer }],
  'holdcourt/opening_info_w': [{ id: 1 }],

  'invoice/invoice_list_w': [{}],
  'invoice/invoice_audit_list_w': [{}, { as: finance }],
  'invoice/my_invoice_list_w': [{}],
  'invoice/invoice_add_w': [{}, { InvoiceID: 1, as: lawyer }],
  'invoice/invoice_info_w': [{ id: 1, TaskState: 1 }],
  'invoice/invoice_audit_w': [{ id: 1, as: finance }],

  'leave/leave_list_w': [{}],
  'leave/leave_add_w': [{}, { id: 1, as: lawyer }],
  'leave/leave_approve_list_w': [{}],
  'leave/leave_info_w': [{ id: 1 }],
  'leave/leave_approve_info_w': [{ id: 1, taskState: 1, as: otherPartner }],

  'meeting/meetingRoom_view_w': [{}],
  'meeting/meetingRoom_book_w': [{ RoomId: 1 }, { MeetingId: 1, as: lawyer }, { MeetingId: 5 }],
  'meeting/meetingRoom_info_w': [{ MeetingId: 1, AddPersonId: 1 }, { MeetingId: 5 }],
  'meeting/meetingRoom_list_w': [{}],

  'message/msg_menu_w': [{}],
  'message/msg_inbox_list_w': [{ type: '0', as: lawyer }],
  'message/msg_show_w': [
    { messageID: 1, recId: 10000, type: '2', as: lawyer },
    { messageID: 18, recId: 180000, type: '0', as: lawyer },
    { messageID: 25, type: '1', states: '1', as: lawyer },
  ],
  'message/msg_add_w': [
    { recID: 0, messageID: 0, state: 0 },
    { recID: 180000, messageID: 18, state: 2, as: lawyer },
    { recID: 0, messageID: 25, state: 0, as: lawyer },
  ],
  'message/msg_sendbox_list_w': [
    { states: '0', as: lawyer },
    { states: '1', as: lawyer },
  ],
  'message/msg_group_add_w': [{}, { groupId: 2, type: 1 }],
  'message/msg_group_w': [{}],
  'message/msg_chat_w': [
    { conversationType: 'GROUP', targetId: '1001_1' },
    { conversationType: 'GROUP', targetId: '1001_2' },
    { conversationType: 'PRIVATE', targetId: '1001_1' },
  ],
  'message/msg_chat_f_0': [{ conversationType: 'GROUP', targetId: '1001_1' }],
  'message/msg_chat_s_w': [
    {
      conversationType: 'GROUP',
      targetId: '1001_2',
      groupId: 2,
      groupType: 1,
      groupName: '恒屿重工船舶案',
      as: lawyer,
    },
  ],
  'message/msg_member_del_w': [{ groupId: 2 }],
  'message/person_sel_w': [{ groupId: 2 }],
  'message/msg_search_w': [{ groupId: 2 }],

  'mine/center_w': [{}],
  'mine/selSetting_w': [{}],
  'mine/image_clip_w': [{ by: ['mine/center_w', choosePhoto] }],
  'mine/bcard_clip_w': [{ by: ['mine/center_w', openCardClip] }],
  'mine/password_w': [{}],
  'mine/contract_info_w': [{ id: 1 }],
  'mine/selAchievement_w': [{}],
  'mine/personalAccountHistory_w': [{}],

  'more/settings_w': [{}],
  'more/User_Agreement_w': [{}],
  'more/Privacy_Statement_w': [{}],
  'more/ams_w': [{}],
  'more/update_log_list_w': [{}],
  'more/update_log_detail_w': [{ id: 1 }],
  'more/help_w': [{}],

  'opposite/opposite_list_w': [{}],
  'opposite/opposite_info_w': [{ ClientId: 501, to: 0 }],
  'opposite/opposite_add_w': [{}, { ClientID: 501 }],
  'opposite/opposite_add_link_w': [{}, { data: contact, dataId: 0 }],

  'payment/payment_list_w': [{}],
  'payment/payment_audit_list_w': [{}],
  'payment/payment_add_w': [{}, { ApplyID: 1, as: lawyer }],
  'payment/payment_info_w': [{ ApplyID: 1, TaskState: 1 }],
  'payment/payment_audit_w': [{ ApplyID: 1, TaskState: 1 }],

  'personcost/personcost_list_w': [{}],
  'personcost/personcost_audit_list_w': [{}],
  'personcost/personcost_add_w': [{}, { CostID: 1, as: lawyer }],
  'personcost/personcost_info_w': [{ CostID: 1 }, { CostID: 6, CostState: 0, NowStepFlag: 0 }],
  'personcost/personcost_audit_w': [{ CostID: 1 }],

  'plan/plan_list_w': [{}],
  'plan/plan_add_w': [{ currentDay: '2026-06-12' }, { planId: 1, as: lawyer }],
  'plan/plan_add_first_w': [{ data: 'start=2026-06-12 10:00' }, { id: 1, as: lawyer }],
  'plan/plan_info_w': [{ id: 1 }],

  'public/psn_sel_w': [{}, { selType: 1 }],
  'public/department_sel_w': [{}],
  'public/approver_sel_w': [{ flowType: 'CaseApplyFlow' }],
  'public/client_sel_w': [{}],
  'public/opposite_sel_w': [{}],
  'public/proj_sel_w': [{}],
  'public/casetype_sel_w': [{}],
  'public/agentstage_sel_w': [{ qryType: 3 }],
  'public/cause_sel_w': [{ typeId: 3 }],
  'public/court_sel_w': [{}],
  'public/common_sel_w': [{ dataType: 'ClientType' }],
  'public/StamperType_sel_w': [{}],
  'public/Corporate_sel_w': [{}],
  'public/CaseIndustry_sel_w': [{}],
  'public/work_sel_w': [{}],
  'public/contact_sel_w': [{}],
  'public/caselevel_sel_w': [{}],
  'public/business_sel_w': [{ name: '恒屿' }],
  'public/business_view_w': [{ url: outsideAddress(address.slice(0, -1), '恒屿重工'), name: '恒屿重工' }],
  'public/file_manage_w': [{ by: ['test2', (phone) => tap(phone, '添加文件')] }],
  'public/file_view_w': [
    { url: outsideAddress(address.slice(0, -1), '合同'), fileId: 1, fileName: '委托代理合同.txt' },
  ],
  'public/editor_w': [{ content: '<p>答辩要点</p>' }],
  'public/content_w': [{ content: '<p>答辩要点</p>' }],

  'public_add/pub_list_w': [{}],
  'public_add/pub_listIn_w': [{ ...requestType }],
  'public_add/pub_add_w': [{}, { ...requestType }, { ...requestType, id: 1, as: lawyer }],
  'public_add/pub_info_w': [{ dataId: 1 }],
  'public_add/pub_approve_info_w': [{ id: 1, as: otherPartner }],

  'task/task_list_w': [{}],
  'task/task_list_f': [{}],
  'task/task_add_w': [{}],
  'task/task_add_template_w': [{}],
  'task/task_info_w': [{ id: 1 }, { id: 5 }],
  'task/person_sel_w': [{ caseId: 1 }],

  'tool/tool_bigdata_w': [{}],
  'tool/tool_arbitration_fees_w': [{}],
  'tool/tool_compensate_fees_w': [{}],
  'tool/tool_traffic_fees_w': [{}],
  'tool/tool_interest_fees_w': [{}],
  'tool/tool_lawsuit_fees_w': [{}],
  'tool/tool_lawyer_fees_w': [{}],
  'tool/tool_lawyer_fees_detail_w': [{ FeeID: '1' }],
  'tool/tool_traffic_fees_detail_w': [{ provinceId: '1' }, { provinceId: '7' }],

  'work/work_list_w': [{}, { from: 'audit' }],
  'work/work_type_list_w': [{}],
  'work/work_simple_add_w': [{ typeId: 0 }, { typeId: 1 }],
  'work/work_simple_add_f': [{ typeId: 0 }, { typeId: 1 }, { typeId: 0, taskId: 1 }],
  'work/work_add_w': [{ id: 1, as: lawyer }, { id: 3 }, { typeId: 1 }],
  'work/work_audit_list_w': [{}],
  'work/work_audit_w': [{ id: 1, audit: true }, { id: 3, to: 0 }, { id: 14 }],
}
