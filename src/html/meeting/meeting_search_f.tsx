/*
 * Describes the search form for the list of bookings: its starting values, its fields, and how
 * both become the conditions of a query.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'

declare global {
  interface Pages {
    'meeting/meeting_search_f': { given: { framePage: 'meeting/meetingRoom_list_f' } }
  }
}

const STATES = [
  ['0', '全部'],
  ['1', '进行中'],
  ['2', '待开会议'],
  ['3', '已开会议'],
] as const

export default initReady('meeting/meeting_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      // The keys here are the names that the fields below refer to, so a renamed one must change
      // in both places. Status '0' is the first entry of STATES.
      values: () => ({
        keyword: '',
        booker: NOTHING,
        participants: NOTHING,
        meetingTheme: '',
        roomName: '',
        startDate: '',
        endDate: '',
        startTime: '',
        endTime: '',
        status: '0',
      }),
      fields: [
        { label: '关键字：', text: 'keyword', hint: '请填写会议主题/会议室' },
        { label: '预订人：', pick: 'booker', from: 'public/psn_sel_w' },
        { label: '与会人员：', pick: 'participants', from: 'public/psn_sel_w', many: true },
        { label: '会议主题：', text: 'meetingTheme' },
        { label: '会议室：', text: 'roomName' },
        { label: '会议日期：', date: 'startDate', to: 'endDate' },
        { label: '会议时间：', date: 'startTime', to: 'endTime', mode: 'time' },
        { label: '会议状态：', choice: 'status', of: STATES },
      ],
      // Picked people are objects in the form, while the query takes their val under other names:
      // booker becomes addPersonId and participants becomes meetingParticipants. The remaining
      // values pass through unchanged.
      conditions: ({ booker, participants, ...chosen }) => ({
        ...chosen,
        addPersonId: booker.val,
        meetingParticipants: participants.val,
      }),
    }),
})
