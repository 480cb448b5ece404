import { IconBriefcase2, IconClockHour4, IconLayoutGrid, IconMessage2, IconMessage2Filled } from '@/widgets/icons'
import type { OwnFooter, Tab } from './footer'

/** The footer of the older screens, which differ in its second tab. */
export const olderFooter = (second: Tab, marked?: string): OwnFooter => ({
  tabs: [
    { label: '消息', page: 'index', icon: IconMessage2, current: IconMessage2Filled },
    second,
    { label: '功能', page: 'function/main_w', icon: IconLayoutGrid },
    { label: '项目', page: 'case/case_list_w', icon: IconBriefcase2 },
    { label: '日志', page: 'work/work_list_w', icon: IconClockHour4 },
  ],
  marked,
})
