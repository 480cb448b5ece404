/*
 * Declares the windows of the meeting folder and ties them to their pages. The table gives folder
 * its titles, contents and tools, and its type feeds the global PlainWindows, so a window added
 * here is known to the type checker as well.
 */
import { CC } from '@/core/context'
import { folder } from '@/layouts/folder'
import { enumRightCode as right } from '@/records/rights'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconEdit, IconTrash } from '@/widgets/icons'

/**
 * One of these is enough in mayChange. Without an AddPersonId the comparison there is with NaN,
 * which equals no id, so the tools then depend on these rights alone.
 */
const managers = [right.HuiYiGuanLi_Edit, right.HuiYiGuanLi_Admin]
/** Who has booked a room, or manages the rooms, may change and delete the booking. */
const mayChange = ({ AddPersonId }: { AddPersonId?: number }, has: (right: number) => boolean) =>
  Number(AddPersonId) === CC.UserID || managers.some(has)

const windows = {
  'meeting/meetingRoom_view_w': { title: '会议室', content: 'meeting/meetingRoom_view_f', footer: '工作台' },
  'meeting/meetingRoom_book_w': {
    // A MeetingId of 0 or none means a new booking.
    title: ({ MeetingId }) => (MeetingId ? '编辑会议室' : '会议室预定'),
    content: 'meeting/meetingRoom_book_f',
  },
  'meeting/meetingRoom_info_w': {
    title: '会议详情',
    content: 'meeting/meetingRoom_info_f',
    rightCodes: managers,
    tools: [
      { icon: IconTrash, label: '删除', call: 'deleteMeeting', shown: mayChange },
      {
        icon: IconEdit,
        label: '修改',
        open: ['meeting/meetingRoom_book_w', ({ MeetingId }) => ({ MeetingId })],
        shown: mayChange,
      },
    ],
  },
  'meeting/meetingRoom_list_w': {
    title: '会议室',
    content: 'meeting/meetingRoom_list_f',
    count: true,
    footer: '工作台',
    filter: 'meeting/meeting_search_f',
  },
} as const satisfies Record<string, PlainWindow<string>>

export default folder(
  'meeting',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
