// Nothing is lost by editing: one row for every form that edits a stored record.
import { keeps } from './editing'
import { partner } from './phone'

const AWKWARD = '“改期” 100% <3 & a+b\n第二行'
/** As a form writes a moment that the server wrote. */
const minute = (moment = '') => moment.slice(0, 16).replace('T', ' ')

// Cases

// Clients, opposing parties and their contacts

// Leave

keeps('leave', {
  opens: ['leave/leave_add_w', { id: 1 }],
  loads: 'LeaveService/ShowLeaveInfo',
  holds: { Reason: AWKWARD, LeaveType: 399 },
  saves: 'LeaveService/SaveLeaveInfo',
  sends: (leave) => ({
    LeaveID: leave.ID,
    taskID: leave.TaskID,
    leaveType: 399,
    PsnID: leave.PersonID,
    txtBeginTime: minute(leave.BeginTime),
    txtEndTime: minute(leave.EndTime),
    hour: leave.Hour,
    reason: AWKWARD,
    chkPsnIDs: leave.TaskAppPsnIDs,
  }),
  renews: /^LeaveTypeName$/,
})

// Seal use

// Schedule and plans

keeps('schedule item', {
  opens: ['holdcourt/opening_add_w', { id: 1 }],
  loads: 'CaseOpenService/GetCaseOpenInfo',
  holds: { PlanTypeId: 2, Remark: '甲&nbsp;乙 & 丙', AlertStartime: '2026-04-08T08:15:00' }, // a month before
  renews: /^(PlanTitle|CourtPsnName)$/,
  saves: 'CaseOpenService/SaveCaseOpen',
  sends: (item) => ({
    PlanID: item.CaseOpenID,
    AlertType: item.PlanTypeId,
    CaseID: item.CaseID,
    txtCaseOpenDate: minute(item.CaseOpenDate),
    txtContent: item.Remark,
    PlanContent: item.PlanContent,
    alertList: [{ AlertID: item.AlertID, AlertPsnIds: item.AlertPsnIds, RemindStartTime: minute(item.AlertStartime) }],
  }),
})

keeps('plan', {
  opens: ['plan/plan_add_w', { planId: 1 }],
  loads: 'WorkPlanService/GetWorkPlanModel',
  holds: { PlanTitle: '“改期” 100% <3', AdvanceTime: 0, WorkType: 12, WorkTypeName: '投标' },
  saves: 'WorkPlanService/WorkPlanAdd',
  sends: (plan) => ({
    id: plan.PlanID,
    AdvanceTime: 0,
    WorkType: 12,
    CaseID: plan.CaseID,
    PsnPartIDs: plan.PlanPsnIds,
  }),
})

// Work logs

keeps('work log', {
  opens: ['work/work_add_w', { id: 3 }], // of a category whose review is optional
  as: partner,
  loads: 'WorkService/GetWorkInfo',
  holds: { WorkContent: AWKWARD, WorkAddress: '云栖厅', TypeID: 2, TypeName: '出庭', TimeCheckPsnID: 2 },
  saves: 'WorkService/SaveWorkForm',
  sends: (log) => ({
    hidWorkID: log.WorkID,
    hid_txtClient: log.ClientID1,
    hid_txtTimeCheckPsn: 2,
    selWorkType: 2,
    rdoAddress: '云栖厅',
  }),
  renews: /^(Task|Flow|NowStep|ModelStep|TimeCheckPsnName)/,
})

// Meeting rooms

keeps('booking', {
  opens: ['meeting/meetingRoom_book_w', { MeetingId: 28 }],
  as: partner,
  loads: 'MeetingService/GetMeetingInfo',
  holds: { Remarks: AWKWARD, RoomId: 9, RoomName: '旧会议室' },
  renews: /^(RoomName|DeviceNames)$/,
  saves: 'MeetingService/SaveMeeting',
  sends: (booking) => ({
    meetingId: booking.MeetingId,
    roomId: booking.RoomId,
    startTime: booking.StartTime,
    endTime: booking.EndTime,
    meetingInitiator: booking.MeetingInitiator,
    meetingParticipants: booking.MeetingParticipants,
    remarks: AWKWARD,
    assistFlag: booking.AssistFlag,
    sendFlag: booking.SendFlag,
  }),
})

// Invoices, payments and claims

// Distributions

// Drafts
