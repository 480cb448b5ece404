import { writeUnread } from '@/rules/texts'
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

export interface Tab {
  label: string
  page: PageName
  icon: Icon
  /** Its icon while it is marked. */
  current?: Icon
  /** Whether something waits there. */
  hasDot?: () => boolean
}
/** A footer with other tabs than the usual ones. */
export interface OwnFooter {
  tabs: readonly Tab[]
  marked?: string
}

const TABS: readonly Tab[] = [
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
export function drawFooter(page: Page<PageName>, footer: FooterTab | 'none marked' | OwnFooter) {
  const marked = typeof footer === 'string' ? footer : footer.marked
  const { unread = 0 } = page.corrected
  const draw = ({ label, page: target, icon: Icon, current: Current = Icon, hasDot }: Tab) => (
    <button
      key={label}
      type="button"
      class={{ on: label === marked, dot: hasDot?.() }}
      aria-current={label === marked && 'page'}
      onClick={() => page.SwitchFooterTab(target)}
    >
      {label === marked ? <Current /> : <Icon />}
      {label}
      {hasDot && label === '消息' && unread > 0 && <b>{writeUnread(unread)}</b>}
    </button>
  )
  if (typeof footer !== 'string') return <footer class="ft-tabs">{footer.tabs.map(draw)}</footer>
  return (
    <footer class="ft-tabs">
      {TABS.slice(0, 2).map(draw)}
      <button type="button" class="add" onClick={({ currentTarget }) => add(page, currentTarget as HTMLButtonElement)}>
        <IconPlus />
        新增
      </button>
      {TABS.slice(2).map(draw)}
    </footer>
  )
}

/** The menu waits for what the person may add; a second press meanwhile would bring it twice. */
async function add(page: Page<PageName>, button: HTMLButtonElement) {
  button.disabled = true
  await import('./quickAdd').then(({ addopen }) => addopen(page)).finally(() => (button.disabled = false))
}
