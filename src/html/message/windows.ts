/*
 * Describes the windows of the message folder: title and content page, and for the lists also
 * footer, filter and tools. Some titles depend on the window's parameters. The table goes to
 * folder together with the pages themselves, and its type is merged into PlainWindows.
 */
import { folder } from '@/layouts/folder'
import { isCode } from '@/rules/values'
import type { ContentOf, PageCode, PlainWindow } from '@/shell/pages'
import { IconChecks, IconPlus } from '@/widgets/icons'

/** What an inbox is called, by what its messages are about. */
const INBOXES: Record<string, string> = {
  0: '收件箱',
  1: '审核消息',
  2: '日程提醒',
  3: '流程已批通知',
  4: '任务动态',
  5: '公告提醒',
  6: '财务提醒',
  7: '项目修改提醒',
}
/** What a list of written messages is called, by their state. */
const SENDBOXES: Record<string, string> = { 0: '发信箱', 1: '草稿箱', 2: '回收站', '0,2': '发信箱' }

/**
 * Opens an empty message, hence the zeros. The parameters come from a function, so each call makes
 * a fresh object.
 */
const write = ['message/msg_add_w', () => ({ recID: 0, messageID: 0, state: 0 })] as const

/**
 * The const assertion keeps the page names literal for ContentOf below; satisfies checks the shape
 * without widening them.
 */
const windows = {
  'message/msg_menu_w': {
    title: '消息',
    content: 'message/msg_menu_f',
    footer: '消息',
    tools: [{ icon: IconPlus, label: '新增', open: write }],
  },
  'message/msg_inbox_list_w': {
    // A type that INBOXES lacks gives an empty title instead of undefined.
    title: ({ type }) => INBOXES[type] ?? '',
    content: 'message/msg_inbox_list_f',
    count: true,
    footer: '消息',
    filter: 'message/msg_inbox_list_s_f',
    tools: [{ icon: IconChecks, label: '全部标为已读', call: 'readAll' }],
  },
  'message/msg_show_w': { title: '查看消息', content: 'message/msg_show_f' },
  'message/msg_add_w': { title: '发送信息', content: 'message/msg_add_f' },
  'message/msg_sendbox_list_w': {
    // The whole string is looked up, not its parts: '0,2' has an entry of its own, while '2,0'
    // would give an empty title.
    title: ({ states }) => SENDBOXES[states] ?? '',
    content: 'message/msg_sendbox_list_f',
    count: true,
    footer: '消息',
    filter: 'message/msg_sendbox_list_s_f',
    tools: [{ icon: IconPlus, label: '新增', open: write }],
  },
  'message/msg_group_add_w': {
    // Type 1 means changing a group; other values get the title for creating one.
    title: ({ type }) => (isCode(type, 1) ? '修改群聊' : '创建群聊'),
    content: 'message/msg_group_add_f',
  },
  'message/msg_chat_w': { title: '', content: 'message/msg_chat_f' },
  'message/msg_chat_s_w': { title: '返回聊天', content: 'message/msg_chat_s_f' },
  'message/msg_member_del_w': { title: '移除人员', content: 'message/msg_member_del_f' },
  'message/person_sel_w': { title: '选择人员', content: 'message/person_sel_f' },
  'message/msg_search_w': { title: '查找聊天内容', content: 'message/msg_search_f' },
} as const satisfies Record<string, PlainWindow<string>>

/**
 * The glob loads the pages along with this module and takes their default exports, so a page has
 * to have one. It covers this folder alone, not the blocks below it.
 */
export default folder(
  'message',
  windows satisfies Record<string, PlainWindow>,
  import.meta.glob<PageCode>('./*.tsx', { eager: true, import: 'default' }),
)
declare global {
  interface PlainWindows extends ContentOf<typeof windows> {}
}
