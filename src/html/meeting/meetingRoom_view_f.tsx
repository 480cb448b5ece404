/*
 * Draws the rooms of a chosen day with their bookings. The dayGrid asks for a day through load and
 * hands the answer to draw, where a booking opens its details and a room may open the booking
 * form.
 */
import { dayGrid } from '@/blocks/calendar/dayGrid'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { DateFormat } from '@/rules/dates'
import { Boardroom } from './blocks/boardroom'

declare global {
  interface Pages {
    'meeting/meetingRoom_view_f': {
      /** A later day to begin with. */
      given: { day?: string }
    }
  }
}

/** The meeting rooms on a day: who has them when, and what is still to be had. */
export default initReady('meeting/meetingRoom_view_f', {
  plusReady(page) {
    const today = DateFormat.format(new Date())
    // MeetingId 0 marks a new booking, and the room and day go along with it.
    const book = (RoomId: number, day: string) =>
      page.OpenWindowPage('meeting/meetingRoom_book_w', { RoomId, MeetingId: 0, day })

    return dayGrid({
      isFolded: true,
      day: DateFormat.format(page.given.day),
      load: (meetingDate) =>
        mySubmit({
          url: GetActionUrl('GetBookedBoardroomTime', 'MeetingService'),
          data: { meetingDate },
          type: 'QueryData',
        }),
      // Days are compared as texts, which needs a format that sorts by date, as '2024-05-09' comes
      // before '2024-05-10'. A past day gets no onBook.
      draw: (rooms, day) =>
        rooms?.map((room) => (
          <Boardroom
            key={room.RoomId}
            room={room}
            onOpen={({ MeetingId, AddPersonId }) =>
              page.OpenWindowPage('meeting/meetingRoom_info_w', { MeetingId, AddPersonId })
            }
            onBook={day >= today ? () => book(room.RoomId, day) : undefined}
          />
        )),
    })
  },
})
