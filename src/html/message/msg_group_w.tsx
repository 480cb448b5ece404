/*
 * Frames the page with the chats in a window with a title, a plus button and a footer of tabs. The
 * list is a page of its own, embedded by its name, and the button opens the window for a new group
 * without going through it.
 */
import { initReady } from '@/core/page'
import type { OwnFooter } from '@/layouts/footer'
import { WindowFrame } from '@/layouts/window'
import {
  IconBriefcase2,
  IconCalendar,
  IconClockHour4,
  IconHome,
  IconMessage2,
  IconMessage2Filled,
  IconPlus,
} from '@/widgets/icons'

declare global {
  interface Pages {
    'message/msg_group_w': object
  }
}

/**
 * The marked text repeats the label of the last tab, the one with a second icon for being current.
 */
const footer: OwnFooter = {
  tabs: [
    { label: '首页', page: 'index', icon: IconHome },
    { label: '日程', page: 'holdcourt/opening_list_w', icon: IconCalendar },
    { label: '项目', page: 'case/case_list_w', icon: IconBriefcase2 },
    { label: '日志', page: 'work/work_list_w', icon: IconClockHour4 },
    { label: '消息', page: 'message/msg_menu_w', icon: IconMessage2, current: IconMessage2Filled },
  ],
  marked: '消息',
}

export default initReady('message/msg_group_w', {
  plusReady(page) {
    // Made once in setup; the render function only calls what it gave, so drawing again doesn't
    // ask for another frame.
    const content = page.frame('message/msg_group_f')
    const tools = [{ icon: IconPlus, label: '发起群聊', run: () => page.OpenWindowPage('message/msg_group_add_w') }]
    return () => (
      <WindowFrame page={page} title="即时通信" tools={tools} footer={footer}>
        {content()}
      </WindowFrame>
    )
  },
})
