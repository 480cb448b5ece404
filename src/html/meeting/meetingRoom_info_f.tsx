/*
 * Shows one booking as a sheet of labelled lines with its attachments, and offers its deletion to
 * the window around it. The given MeetingId runs through the whole page: it is loaded by, the
 * files are looked up by it, and it is what gets deleted. The draw function that sheet hands back
 * is returned together with deleteMeeting, whose name must stay the one that the tools in
 * windows.ts call.
 */
import { initReady } from '@/core/page'
import { askRecord, myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { DateFormat } from '@/rules/dates'
import { joinWords } from '@/rules/texts'
import { isCode } from '@/rules/values'
import { nameSlot } from './blocks/boardroom'

declare global {
  interface Pages {
    'meeting/meetingRoom_info_f': {
      /** The booking, and who made it. */
      given: { MeetingId: number; AddPersonId?: number }
      offers: { deleteMeeting(): void }
    }
  }
}

/** A booked meeting room. */
export default initReady('meeting/meetingRoom_info_f', {
  plusReady(page) {
    const { MeetingId } = page.given
    const { draw } = sheet({
      load: () => askRecord(GetActionUrl('GetMeetingInfo', 'MeetingService'), { id: MeetingId }),
      parts: [
        {
          title: '会议室信息',
          lines: [
            ['会议主题：', (meeting) => meeting.MeetingTheme, { key: true }],
            ['会议室：', (meeting) => meeting.RoomName],
            ['发起人：', (meeting) => meeting.MeetingInitiatorName],
            ['日期：', (meeting) => DateFormat.format(meeting.MeetingDate)],
            ['时段：', nameSlot, { key: true }],
            ['与会人员：', (meeting) => meeting.MeetingParticipantsName],
            [
              '其他事项：',
              (meeting) =>
                joinWords(
                  isCode(meeting.AssistFlag, 1) && '需要协助准备',
                  isCode(meeting.SendFlag, 1) && '給与会人员发送信息',
                ),
            ],
            ['会议资源：', (meeting) => meeting.DeviceNames?.replaceAll(',', '、'), { empty: '暂无会议资源' }],
            ['备注：', (meeting) => meeting.Remarks],
          ],
        },
        { title: '附件', files: () => ({ relTable: 'Meeting', relID: MeetingId }) },
      ],
    })

    // Deletes by way of myConfirmSubmit, and leaves the page only after an answer that is ok.
    async function deleteMeeting() {
      const url = GetActionUrl('DelMeetingInfo', 'MeetingService')
      const answer = await myConfirmSubmit({ url, data: { meetingId: MeetingId }, type: 'DelData', isEmptyYes: true })
      // The order counts: a missing or failed answer returns before CloseToWindowPage is called,
      // so the booking stays open. If that call gives a falsy result, leaveFor is the other way to
      // the same window.
      if (!answer?.ok || page.CloseToWindowPage('meeting/meetingRoom_view_w')) return // it shows the same day again
      page.leaveFor('meeting/meetingRoom_view_w')
    }
    return { draw, deleteMeeting }
  },
})
