/*
 * Lists the bookings that GetMeetingList returns, leaving the loading and the queryList offer to
 * tabbedList, whose result is the page's own.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { MeetingConditions } from '@/records/MeetingService'
import { DateFormat } from '@/rules/dates'
import { named, Row } from '@/widgets/row'
import { nameSlot } from './blocks/boardroom'

declare global {
  interface Pages {
    'meeting/meetingRoom_list_f': { offers: { queryList(conditions?: MeetingConditions): void } }
  }
}

/** All bookings of meeting rooms. */
export default initReady('meeting/meetingRoom_list_f', {
  plusReady: (page) =>
    tabbedList(page, {
      url: GetActionUrl('GetMeetingList', 'MeetingService'),
      row: (meeting) => (
        <Row
          key={meeting.MeetingId}
          title={meeting.MeetingTheme}
          lines={[
            [named('会议时间:', nameSlot(meeting)), DateFormat.format(meeting.MeetingDate)],
            [named('会议室:', meeting.RoomName), named('预订人:', meeting.AddPersonName)],
            [named('与会人员:', meeting.MeetingParticipantsName)],
          ]}
        />
      ),
      // Hands on the MeetingId alone. The title function in windows.ts takes a nonzero id for an
      // edit, so a booking opened from here is headed as one being changed, not as a new one.
      open: ({ MeetingId }) => page.OpenWindowPage('meeting/meetingRoom_book_w', { MeetingId }),
    }),
})
