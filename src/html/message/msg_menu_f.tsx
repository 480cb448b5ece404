/*
 * Draws the message menu: the inboxes by kind, then the lists of written messages. The counts come
 * from refreshMessageCount, and each inbox entry picks its own number out of them, while the
 * written ones show none. The helpers inbox and sendbox build the window's name and parameters, so
 * an entry states only its type or state.
 */
import { APPROVED, refreshMessageCount, sum } from '@/core/counts'
import { initReady } from '@/core/page'
import { menu } from '@/layouts/menu'
import type { MessageStatCounts } from '@/records/MessageService'
import {
  IconBriefcase2,
  IconCalendarEvent,
  IconChecklist,
  IconCircleCheck,
  IconCoinYuan,
  IconInbox,
  IconPencil,
  IconSend,
  IconSpeakerphone,
  IconTrash,
} from '@/widgets/icons'

declare global {
  interface Pages {
    'message/msg_menu_f': object
  }
}

/**
 * The type is a string because windows.ts looks up the title by it: inbox('5') opens under 公告提醒.
 * The const assertion keeps the pair a tuple with a literal page name.
 */
const inbox = (type: string) => ['message/msg_inbox_list_w', { reload: true, type }] as const
/**
 * One state is passed from here, and the list's title is found by exactly this string.
 */
const sendbox = (states: string) => ['message/msg_sendbox_list_w', { states }] as const

/** The footer's dot leaves out distributions; here they count. */
const countApproved = (counts: MessageStatCounts) => sum(counts, [...APPROVED, 'FenPeiMessageCount'])

export default initReady('message/msg_menu_f', {
  plusReady(page) {
    const { draw } = menu<MessageStatCounts>(page, {
      counts: refreshMessageCount,
      pull: { pull: '下拉刷新...', release: '松开刷新...', running: '加载中', time: true },
      entries: [
        { label: '日程提醒', icon: IconCalendarEvent, open: inbox('2'), count: (c) => c.scheduleCount },
        { label: '公告提醒', icon: IconSpeakerphone, open: inbox('5'), count: (c) => c.afficheCount },
        { label: '任务动态', icon: IconChecklist, open: inbox('4'), count: (c) => c.taskCount },
        { label: '财务提醒', icon: IconCoinYuan, open: inbox('6'), count: (c) => c.financialCount },
        { label: '项目修改提醒', icon: IconBriefcase2, open: inbox('7'), count: (c) => c.CaseChangeCount },
        { label: '流程已批通知', icon: IconCircleCheck, open: inbox('3'), count: countApproved },
        { label: '收件箱', icon: IconInbox, open: inbox('0'), count: (c) => c.receiptCount },
        { label: '发信箱', icon: IconSend, open: sendbox('0'), apart: true },
        { label: '草稿箱', icon: IconPencil, open: sendbox('1') },
        { label: '回收站', icon: IconTrash, open: sendbox('2') },
      ],
    })
    return draw
  },
})
