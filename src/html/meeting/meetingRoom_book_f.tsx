import { shallowRef } from 'vue'
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { form } from '@/layouts/form'
import type { Stop } from '@/layouts/stop'
import type { Boardroom, Meeting, Slot } from '@/records/MeetingService'
import { DateFormat } from '@/rules/dates'
import { minutesBetween } from '@/rules/duration'
import { isCode, isSame, toNumber, toText } from '@/rules/values'
import { type Picked, toPicked } from '@/widgets/picked'
import { toOption } from '@/widgets/select'

declare global {
  interface Pages {
    'meeting/meetingRoom_book_f': {
      given: {
        /** The booking to change; without one it is a new one. */
        MeetingId?: number
        /** The room and the day to begin with. */
        RoomId?: number
        day?: string
      }
    }
  }
}

/** Books a meeting room for up to two hours. */
export default initReady('meeting/meetingRoom_book_f', {
  plusReady(page) {
    const { MeetingId = 0, RoomId = 0, day } = page.given
    let ownId = MeetingId
    let unanswered: Wish | undefined
    const rooms = shallowRef<readonly Boardroom[]>([])
    /** Somebody else has them at the time with which the form has opened, and maybe not at another. */
    let taken: Boardroom[] = []
    const offerTaken = () => {
      rooms.value = [...rooms.value, ...taken.splice(0)]
    }
    const findRoom = ({ room }: Booking) => rooms.value.find((one) => `${one.RoomId}` === room)
    const slotOf = ({ date: meetingDate, start: startTime, end: endTime }: Booking): Slot => ({
      meetingId: `${ownId}`,
      meetingDate,
      startTime,
      endTime,
    })
    const wishOf = (r: Booking): Wish => ({ ...slotOf(r), roomId: r.room })

    return form<Booking>({
      values: () => newBooking(RoomId, DateFormat.format(day)),
      async load() {
        const saved = MeetingId
          ? await askRecord(GetActionUrl('GetMeetingInfo', 'MeetingService'), { id: MeetingId })
          : undefined
        if (saved && !saved.ok) return undefined
        const booking = saved && readBooking(saved.data)
        const free = await mySubmit({
          url: GetActionUrl('GetBoardroomByTime', 'MeetingService'),
          data: booking ? slotOf(booking) : { meetingId: '', meetingDate: '', startTime: '', endTime: '' },
          type: 'QueryData',
        })
        if (!free.ok) return undefined
        rooms.value = offerRooms(rowsOf(free), saved?.data)
        taken = rowsOf(free).filter((room) => !rooms.value.includes(room))
        return booking ?? {}
      },
      fields: [
        { label: '会议主题', text: 'theme', hint: '请填写会议主题', required: true },
        {
          label: '会议室',
          choice: 'room',
          of: () => rooms.value.map((room) => toOption(room.RoomId, room.RoomName)),
          hint: '请选择会议室',
          required: true,
        },
        { label: '发起人', pick: 'initiator', from: 'public/psn_sel_w', hint: '请选择发起人(必选)', required: true },
        { label: '日期', date: 'date', hint: '请选择日期', required: true, changed: offerTaken },
        {
          label: '时段',
          date: 'start',
          hint: '开始时段',
          to: 'end',
          toHint: '结束时段',
          mode: 'time',
          step: 30,
          required: true,
          changed: offerTaken,
        },
        {
          label: '与会人员',
          pick: 'participants',
          from: 'public/psn_sel_w',
          many: true,
          hint: '请选择与会人员',
        },
        {
          label: '其他事项',
          ticks: [
            ['needsHelp', '需要协助准备'],
            ['tellsPeople', '給与会人员发送信息'],
          ],
        },
        { label: '会议资源', read: nameDevices, hint: '关联会议室自动生成' },
        { label: '备注', text: 'remarks', as: 'long', hint: '请填写备注' },
        { label: '附件', files: 'files', table: 'Meeting', id: () => MeetingId },
      ],
      checks: [checkSlot, checkRoom, 'required'],
      async save(r) {
        const wish = wishOf(r)
        const answer = await mySubmit({
          url: GetActionUrl('SaveMeeting', 'MeetingService'),
          data: {
            ...wish,
            meetingTheme: r.theme,
            roomName: toText(findRoom(r)?.RoomName),
            meetingParticipants: r.participants.val,
            meetingInitiator: r.initiator.val,
            meetingInitiatorName: r.initiator.text,
            remarks: r.remarks,
            assistFlag: r.needsHelp ? 1 : 0,
            sendFlag: r.tellsPeople ? 1 : 0,
            fileIds: r.files,
          },
          type: 'SubmitData',
        })
        if (!answer.ok && answer.why === 'unreachable') unanswered = wish
        return answer
      },
      saved: ({ date: day }) => page.leaveFor('meeting/meetingRoom_view_w', { reload: true, day }),
    })

    function nameDevices(r: Booking) {
      const room = findRoom(r)
      return room && (room.DeviceNames?.replaceAll(',', '、') || '暂无会议资源')
    }
    /** A booking whose answer was lost may stand there all the same: then that one is changed. False when nobody knows. */
    async function findOwn({ meetingDate, roomId, startTime, endTime }: Wish) {
      const answer = await mySubmit({
        url: GetActionUrl('GetBookedBoardroomTime', 'MeetingService'),
        data: { meetingDate },
        type: 'QueryData',
        errorInfo: QUERY_FAILED,
      })
      const room = rowsOf(answer).find((one) => isCode(one.RoomId, roomId))
      const own = room?.MeetingsList?.find(
        (one) => one.StartTime === startTime && one.EndTime === endTime && isCode(one.AddPersonId, CC.UserID),
      )
      ownId = own?.MeetingId ?? 0
      return answer.ok
    }
    /** Nobody else has the room then. Whoever chooses another one, or another time, meanwhile has that checked too. */
    async function checkRoom(r: Booking): Promise<Stop<Booking> | undefined> {
      if (unanswered && !ownId && !(await findOwn(unanswered))) return { say: '' }
      const data = wishOf(r)
      const answer = await mySubmit({
        url: GetActionUrl('CheckBookedBoardroom', 'MeetingService'),
        data,
        type: 'QueryData',
        errorInfo: QUERY_FAILED,
      })
      if (!answer.ok) return { say: '' }
      if (!isSame(data, wishOf(r))) return checkSlot(r) ?? checkRoom(r)
      const isTaken = toNumber(answer.data) > 0
      const name = findRoom(r)?.RoomName ?? '请选择会议室'
      return isTaken ? { say: `${name}已被预订，请重新选择会议室`, alert: true } : undefined
    }
  },
})

/** Those that are free, and the one that a booking has already, whatever has become of it. */
function offerRooms(all: readonly Boardroom[], { RoomId, RoomName, DeviceNames }: Partial<Meeting> = {}) {
  const isOwn = (room: Boardroom) => isCode(RoomId, room.RoomId)
  const free = all.filter((room) => isOwn(room) || !isCode(room.UseFlag, true, 1))
  return RoomId && !free.some(isOwn) ? [...free, { RoomId, RoomName, DeviceNames }] : free
}

function checkSlot({ date, start, end }: Booking): Stop<Booking> | undefined {
  if (date && date < DateFormat.format(new Date())) return { say: '您设置的时间已成历史！', alert: true }
  if (end && !start) return undefined // it is named with what else is missing
  const minutes = minutesBetween(start, end)
  if (!minutes) return { say: '开始时段必须小于结束时段！', alert: true }
  return minutes > 120 ? { say: '时间段不能超过两小时！', alert: true } : undefined
}

type Wish = Slot & { roomId: string }
interface Booking {
  theme: string
  room: string
  initiator: Picked
  date: string
  start: string
  end: string
  participants: Picked
  needsHelp: boolean
  tellsPeople: boolean
  remarks: string
  files: string
}
function newBooking(room: number, day: string): Booking {
  const today = DateFormat.format(new Date())
  const me = toPicked(CC.UserID, CC.UserName)
  return {
    theme: '',
    room: `${room || ''}`,
    initiator: me,
    date: day > today ? day : today, // it may have passed since it was given
    start: '',
    end: '',
    participants: me,
    needsHelp: false,
    tellsPeople: true,
    remarks: '',
    files: '',
  }
}
const readBooking = (meeting: Meeting): Booking => ({
  theme: toText(meeting.MeetingTheme),
  room: toText(meeting.RoomId),
  initiator: toPicked(meeting.MeetingInitiator, meeting.MeetingInitiatorName),
  date: DateFormat.format(meeting.MeetingDate),
  start: toText(meeting.StartTime),
  end: toText(meeting.EndTime),
  participants: toPicked(meeting.MeetingParticipants, meeting.MeetingParticipantsName),
  needsHelp: isCode(meeting.AssistFlag, 1),
  tellsPeople: isCode(meeting.SendFlag, 1),
  remarks: toText(meeting.Remarks),
  files: '',
})
