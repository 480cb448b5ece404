import type { FunctionalComponent } from 'vue'
import './schedule.css'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ScheduleConditions } from '@/records/CaseOpenService'
import { DateFormat } from '@/rules/dates'
import { fromMarkup, removeTags } from '@/rules/markup'
import type { Page, PageName } from '@/shell/pages'
import { SearchBar } from '@/widgets/searchBar'

export type SchedulePage = 'holdcourt/opening_list_f' | 'holdcourt/opening_calendar_f'

/** One's own items, all of them. */
export const NO_CONDITIONS: ScheduleConditions = {
  searchType: '0',
  planTypes: '',
  caseName: '',
  receiver: '',
  receiveOrganization: '',
  receiveCode: '',
}

/** Asks first; whether it is gone. */
export async function deleteItem(CaseOpenID: number) {
  const url = GetActionUrl('DelCaseOpenInfo', 'CaseOpenService')
  return (await myConfirmSubmit({ url, data: { CaseOpenID }, type: 'DelData' }))?.ok
}

interface BarProps {
  page: Page<PageName>
  /** The list or the calendar that is searched and filtered. */
  of: SchedulePage
  /** What it is searched by now. */
  words: ScheduleConditions
  /** What the filter shows. */
  held: ScheduleConditions
  onSearch: (words: ScheduleConditions) => void
}
/** Search and filter, the same over the schedule's list and its calendar. */
export const ScheduleBar: FunctionalComponent<BarProps> = ({ page, of, words, held, onSearch }) => (
  <SearchBar
    kinds={KINDS}
    words={words}
    onSearch={onSearch}
    onFilter={() => page.OpenFramePage('holdcourt/opening_search_f', { framePage: of, held })}
  />
)
ScheduleBar.props = ['page', 'of', 'words', 'held', 'onSearch']

const KINDS = [
  ['caseName', '项目名称'],
  ['receiveOrganization', '开庭地点'],
  ['receiver', '审理人员'],
] as const

interface LineProps {
  /** Date and time; the first one stands out. */
  when: readonly [string, string]
  /** May be marked up, as may the days that are left. */
  title?: string
  left?: string
}
/** An item of the schedule in a list: when, what, and how long until then. */
export const ScheduleLine: FunctionalComponent<LineProps> = ({ when: [first, second], title, left }) => (
  <article class="sc-line">
    <time>
      <b>{first}</b>
      {second}
    </time>
    <div>
      <h3>{fromMarkup(title)}</h3>
      <p>剩余天数：{removeTags(left)}</p>
    </div>
  </article>
)
ScheduleLine.props = ['when', 'title', 'left']

export const toDay = (date?: string) => DateFormat.format(date, 'MM/dd')
export const toTime = (date?: string) => DateFormat.format(date, 'hh:mm')
