import type { Code } from './rows'

/** Meeting rooms and who has booked them. Days are "yyyy-MM-dd", times "HH:mm". */
export interface MeetingService {
  GetMeetingInfo(ask: { id: number | string }): Meeting | undefined
  /** All rooms; `UseFlag` tells those that are taken then. */
  GetBoardroomByTime(ask: Slot): readonly Boardroom[]
  /** How many other bookings stand in the way. */
  CheckBookedBoardroom(ask: Slot & { roomId: string }): number | undefined
  SaveMeeting(ask: SavedMeeting): boolean
  /** All rooms with their bookings of a day. */
  GetBookedBoardroomTime(ask: { meetingDate: string }): readonly BookedBoardroom[]
  DelMeetingInfo(ask: { meetingId: number }): boolean
  GetMeetingList(ask: MeetingConditions): readonly Meeting[]
}

export interface Slot {
  /** The booking that is being changed: it never stands in its own way. */
  meetingId: string
  meetingDate: string
  startTime: string
  endTime: string
}

export interface Meeting {
  MeetingId: number
  MeetingTheme?: string
  RoomId?: number
  RoomName?: string
  MeetingDate?: string
  StartTime?: string
  EndTime?: string
  MeetingInitiator?: number
  MeetingInitiatorName?: string
  MeetingParticipants?: string
  MeetingParticipantsName?: string
  /** The room must be prepared. */
  AssistFlag?: Code
  /** The participants get a message. */
  SendFlag?: Code
  Remarks?: string
  DeviceNames?: string
  /** Who has booked it. */
  AddPersonId?: number
  AddPersonName?: string
}

export interface Boardroom {
  RoomId: number
  RoomName?: string
  RoomCapacity?: number
  DeviceNames?: string
  UseFlag?: Code | boolean
}
export interface BookedBoardroom extends Omit<Boardroom, 'UseFlag'> {
  MeetingsList?: readonly RoomBooking[]
}
export type RoomBooking = Pick<
  Meeting,
  'MeetingId' | 'AddPersonId' | 'MeetingTheme' | 'StartTime' | 'EndTime' | 'MeetingInitiatorName'
>

export interface SavedMeeting extends Slot {
  meetingTheme: string
  roomId: string
  roomName: string
  meetingParticipants: string
  meetingInitiator: string
  meetingInitiatorName: string
  remarks: string
  assistFlag: 0 | 1
  sendFlag: 0 | 1
  fileIds: string
}

export interface MeetingConditions {
  keyword?: string
  addPersonId?: string
  meetingParticipants?: string
  meetingTheme?: string
  roomName?: string
  startDate?: string
  endDate?: string
  startTime?: string
  endTime?: string
  /** 0 all, 1 going on, 2 to come, 3 over. */
  status?: string
}

declare global {
  interface Services {
    MeetingService: MeetingService
  }
}
