import './footer.css'
import { counts } from '@/core/counts'
import type { FooterTab, Icon, Page, PageName } from '@/shell/pages'
import {
  IconCalendar,
  IconCalendarFilled,
  IconClipboardCheck,
  IconClipboardCheckFilled,
  IconLayoutGrid,
  IconLayoutGridFilled,
  IconMessage2,
  IconMessage2Filled,
  IconPlus,
} from '@/widgets/icons'
import { addopen } from './quickAdd'

interface Tab {
  label: FooterTab
  page: PageName
  icon: Icon
  current: Icon
  /** Whether something waits there. */
  hasDot?: () => boolean
}
const TABS: readonly [Tab, Tab, Tab, Tab] = [
  { label: '消息', page: 'index', icon: IconMessage2, current: IconMessage2Filled, hasDot: () => counts.message > 0 },
  {
    label: '审批',
    page: 'audit/audit_page_w',
    icon: IconClipboardCheck,
    current: IconClipboardCheckFilled,
    hasDot: () => counts.audit > 0,
  },
  { label: '工作台', page: 'function/main_w', icon: IconLayoutGrid, current: IconLayoutGridFilled },
  { label: '日程', page: 'holdcourt/opening_calendar_w', icon: IconCalendar, current: IconCalendarFilled },
]

export const isTabWindow = (name: PageName) => TABS.some((tab) => tab.page === name)

/** The five tabs that lead to the main areas; 新增 stands in the middle and opens a menu. */
export function drawFooter(page: Page<PageName>, marked: FooterTab | 'none marked') {
  const draw = ({ label, page: target, icon: Icon, current: Current, hasDot }: Tab) => (
    <button
      key={label}
      type="button"
      class={{ on: label === marked, dot: hasDot?.() }}
      aria-current={label === marked && 'page'}
      onClick={() => page.SwitchFooterTab(target)}
    >
      {label === marked ? <Current /> : <Icon />}
      {label}
    </button>
  )
  const [messages, audits, workbench, schedule] = TABS
  return (
    <footer class="ft-tabs">
      {draw(messages)}
      {draw(audits)}
      <button type="button" class="add" onClick={({ currentTarget }) => add(page, currentTarget as HTMLButtonElement)}>
        <IconPlus />
        新增
      </button>
      {draw(workbench)}
      {draw(schedule)}
    </footer>
  )
}

/** The menu waits for what the person may add; a second press meanwhile would bring it twice. */
async function add(page: Page<PageName>, button: HTMLButtonElement) {
  button.disabled = true
  await addopen(page)
  button.disabled = false
}
