/*
 * Defines four meeting rooms and makes 45 sample bookings for each firm, from five days ago to
 * nine days ahead. The rooms are one constant that all firms share, while the bookings go through
 * `table`, so each firm has its own array.
 */
import type { Boardroom } from '@/records/MeetingService'
import { at, day } from './pick'
import { table } from './tables'

export const rooms: readonly Omit<Boardroom, 'UseFlag'>[] = [
  { RoomId: 1, RoomName: '云栖厅', RoomCapacity: 20, DeviceNames: '投影仪,视频会议,白板' },
  { RoomId: 2, RoomName: '听澜室', RoomCapacity: 8, DeviceNames: '电视,白板' },
  { RoomId: 3, RoomName: '砚秋室', RoomCapacity: 6 },
  { RoomId: 4, RoomName: '洽谈室', RoomCapacity: 4 },
]

/** A booking as the firm keeps it. */
export interface Booking {
  MeetingId: number
  MeetingTheme: string
  RoomId: number
  /** "yyyy-MM-dd" */
  date: string
  StartTime: string
  EndTime: string
  initiator: number
  participants: readonly number[]
  AssistFlag: 0 | 1
  SendFlag: 0 | 1
  Remarks: string
  AddPersonId: number
}

const themes = ['恒屿重工案庭前讨论', '合伙人例会', '客户来访：启禾生物', '新人培训', '并购项目周会']
const slots = [
  ['09:00', '10:30'],
  ['14:00', '15:30'],
  ['16:00', '17:00'],
] as const
/**
 * Three rows share a day and take rooms 1, 2 and 3 in turn, so the samples can't clash whatever
 * slot they get: row 7 is three days ago in room 2. Room 4 stays free.
 */
export const bookings = table<Booking[]>((firm) =>
  Array.from({ length: 45 }, (_, i) => {
    const [StartTime, EndTime] = at(slots, Math.floor(i / 2))
    const AddPersonId = at(firm.people, i).UserID
    return {
      MeetingId: i + 1,
      MeetingTheme: at(themes, i),
      RoomId: at(rooms.slice(0, 3), i).RoomId,
      date: day(Math.floor(i / 3) - 5).slice(0, 10),
      StartTime,
      EndTime,
      initiator: AddPersonId,
      participants: [0, 3, 7].map((j) => at(firm.people, i + j).UserID),
      AssistFlag: i % 4 ? 0 : 1,
      SendFlag: 1,
      Remarks: i % 3 ? '' : '请提前十分钟到场',
      AddPersonId,
    }
  }),
)
