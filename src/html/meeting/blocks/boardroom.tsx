import type { FunctionalComponent } from 'vue'
import './boardroom.css'
import type { BookedBoardroom, RoomBooking } from '@/records/MeetingService'
import { spell } from '@/rules/values'
import { IconPlus } from '@/widgets/icons'

interface RoomProps {
  room: BookedBoardroom
  onOpen: (booking: RoomBooking) => void
  /** Only where a room can still be booked. */
  onBook?: () => void
}

/** A meeting room with what it offers, and who has it when. */
export const Boardroom: FunctionalComponent<RoomProps> = ({ room, onOpen, onBook }) => (
  <section class="br-room">
    <header>
      <h2>{room.RoomName}</h2>
      {[room.RoomCapacity && `${room.RoomCapacity}人`, room.DeviceNames?.replaceAll(',', ' | ')]
        .filter(Boolean)
        .join(' | ')}
    </header>
    {room.MeetingsList?.map((booking) => (
      <button key={booking.MeetingId} type="button" onClick={() => onOpen(booking)}>
        <time>{nameSlot(booking)}</time>
        <b>{booking.MeetingTheme}</b>
        {booking.MeetingInitiatorName}
      </button>
    ))}
    {onBook && (
      <button type="button" class="book" onClick={onBook}>
        <IconPlus />
        预定会议室
      </button>
    )}
  </section>
)
Boardroom.props = ['room', 'onOpen', 'onBook']

export const nameSlot = ({ StartTime, EndTime }: RoomBooking) =>
  (StartTime || EndTime) && spell`${StartTime}~${EndTime}`
