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

// Work logs

// Meeting rooms

keeps('booking', {
  opens: ['meeting/meetingRoom_book_w', { MeetingId: 28 }],
  as: partner,
  loads: 'MeetingService/GetMeetingInfo',
  holds: { Remarks: AWKWARD },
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
