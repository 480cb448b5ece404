/*
 * Keeps the bookings of the meeting rooms and answers which rooms are free. The availability
 * checks and SaveMeeting all use clashes, so they apply one rule for overlap. Changing or deleting
 * goes through findOwn, which returns the stored booking or refuses. For output, describe adds
 * room and person names, and the list filters on those described meetings. Dates and times are
 * compared as text throughout, which needs zero-padded values such as 09:00.
 */
import type { Slot } from '@/records/MeetingService'
import { enumRightCode as right } from '@/records/rights'
import { has, is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { type Booking, bookings, rooms } from '../world/meetings'
import { namesOf, type Person } from '../world/people'
import { nextId, now, toIds } from '../world/pick'
import { holds } from '../world/rights'

export default {
  GetMeetingInfo: ({ id }, { firm }) => describe(firm, find(firm, id)),
  // Returns each room with a flag, so occupied rooms stay in the answer.
  GetBoardroomByTime: (slot, { firm }) =>
    rooms.map((room) => ({ ...room, UseFlag: clashes(firm, slot, room.RoomId).length > 0 })),
  CheckBookedBoardroom: ({ roomId, ...slot }, { firm }) => clashes(firm, slot, Number(roomId)).length,
  SaveMeeting(ask, { firm, me }) {
    const all = bookings(firm)
    const RoomId = Number(ask.roomId)
    // Checked before anything is written. clashes leaves out the booking with the same meetingId,
    // so a meeting can be moved to a time that overlaps its own old one.
    if (clashes(firm, ask, RoomId).length) return refuse('会议室已被预订')
    // A meetingId that turns into 0 means a new booking; another number must name a booking the
    // asker may change.
    const saved = Number(ask.meetingId) ? findOwn(firm, ask.meetingId, me) : undefined
    // An edit keeps MeetingId and AddPersonId, so a booking still belongs to the person who made
    // it after someone with the right to edit has saved it.
    const booking: Booking = {
      MeetingId: saved?.MeetingId ?? nextId(all.map(({ MeetingId }) => MeetingId)),
      MeetingTheme: ask.meetingTheme,
      RoomId,
      date: ask.meetingDate,
      StartTime: ask.startTime,
      EndTime: ask.endTime,
      initiator: Number(ask.meetingInitiator),
      participants: toIds(ask.meetingParticipants),
      AssistFlag: ask.assistFlag,
      SendFlag: ask.sendFlag,
      Remarks: ask.remarks,
      AddPersonId: saved?.AddPersonId ?? me.UserID,
    }
    if (saved) Object.assign(saved, booking)
    else all.push(booking)
    tieFiles(firm, toIds(ask.fileIds), 'Meeting', booking.MeetingId)
    return true
  },
  GetBookedBoardroomTime({ meetingDate }, { firm }) {
    // filter makes a new array, so the sorting below doesn't disturb the stored order. Rooms
    // without a meeting on that day still appear, with an empty list.
    const ofDay = bookings(firm).filter(({ date }) => date === meetingDate)
    return rooms.map((room) => ({
      ...room,
      MeetingsList: ofDay
        .filter(({ RoomId }) => RoomId === room.RoomId)
        .sort((a, b) => a.StartTime.localeCompare(b.StartTime))
        .map((booking) => describe(firm, booking)),
    }))
  },
  DelMeetingInfo({ meetingId }, { firm, me }) {
    const all = bookings(firm)
    // findOwn is evaluated before splice removes anything, so a refusal leaves the list whole. It
    // returns the stored object itself, which indexOf needs to find the position.
    all.splice(all.indexOf(findOwn(firm, meetingId, me)), 1)
    return true
  },
  // Bookings are described first because the filters need the room name and the status. Each
  // participant asked for must take part: asking for 3 and 5 finds a meeting of 3, 5 and 8, but
  // not one of 3 and 8.
  GetMeetingList: (ask, { firm }) =>
    bookings(firm)
      .map((booking) => describe(firm, booking))
      .filter(
        (meeting) =>
          has(ask.keyword, meeting.MeetingTheme, meeting.RoomName) &&
          has(ask.meetingTheme, meeting.MeetingTheme) &&
          has(ask.roomName, meeting.RoomName) &&
          is(ask.addPersonId, meeting.AddPersonId) &&
          toIds(ask.meetingParticipants ?? '').every((id) => toIds(meeting.MeetingParticipants).includes(id)) &&
          isWithin(meeting.MeetingDate, ask.startDate, ask.endDate) &&
          (!ask.startTime || meeting.StartTime >= ask.startTime) &&
          (!ask.endTime || meeting.EndTime <= ask.endTime) &&
          is(ask.status, stateOf(meeting)),
      ),
} satisfies Serves<'MeetingService'>

const find = (firm: Firm, id: number | string) =>
  bookings(firm).find(({ MeetingId }) => MeetingId === Number(id)) ?? refuse('该会议不存在或已被删除')
function findOwn(firm: Firm, id: number | string, me: Person) {
  const booking = find(firm, id)
  // Besides the person who made the booking, holders of either the edit or the admin right may
  // change it.
  const mayChange = booking.AddPersonId === me.UserID || holds(me, right.HuiYiGuanLi_Edit)
  return mayChange || holds(me, right.HuiYiGuanLi_Admin) ? booking : refuse('只能修改自己预定的会议')
}

/** The bookings of a room that overlap; one may begin when another ends. */
const clashes = (firm: Firm, { meetingId, meetingDate, startTime, endTime }: Slot, room: number) =>
  bookings(firm).filter(
    ({ MeetingId, RoomId, date, StartTime, EndTime }) =>
      RoomId === room &&
      MeetingId !== Number(meetingId) &&
      date === meetingDate &&
      StartTime < endTime &&
      startTime < EndTime,
  )

/**
 * Gives 2 before the meeting, 1 during it and 3 afterwards. On another day the date alone decides.
 * On the day itself the start counts as running and the end as over: a meeting from 10:00 to 11:00
 * is 2 at 09:59, 1 at 10:00 and 3 at 11:00.
 */
function stateOf({ MeetingDate, StartTime, EndTime }: ReturnType<typeof describe>): 1 | 2 | 3 {
  const [date, time] = [now().slice(0, 10), now().slice(11, 16)]
  const day = MeetingDate.slice(0, 10)
  if (day !== date) return day > date ? 2 : 3
  return time < StartTime ? 2 : time < EndTime ? 1 : 3
}

/**
 * The date goes out with midnight appended, and stateOf cuts it back to ten characters.
 * Participants become text joined by commas, which GetMeetingList splits again with toIds. A room
 * that is no longer known gives an empty name.
 */
function describe(firm: Firm, { date, initiator, participants, ...booking }: Booking) {
  const room = rooms.find(({ RoomId }) => RoomId === booking.RoomId)
  return {
    ...booking,
    MeetingDate: `${date}T00:00:00`,
    RoomName: room?.RoomName ?? '',
    DeviceNames: room?.DeviceNames,
    MeetingInitiator: initiator,
    MeetingInitiatorName: namesOf(firm, [initiator]),
    MeetingParticipants: participants.join(),
    MeetingParticipantsName: namesOf(firm, participants),
    AddPersonName: namesOf(firm, [booking.AddPersonId]),
  }
}
