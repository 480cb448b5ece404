/*
 * Builds the tabbed list of work logs and the line above it with the time reported today.
 * tabbedList is given the address for the rows and draws a row through WorkLine; its loaded hook
 * is countToday, which updates the today ref that the line reads. The caller's options decide
 * whether rows show their review state and whether the line and actions appear.
 */
import { shallowRef } from 'vue'
import './list.css'
import type { ClientPage } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { type ListPage, type Tab, tabbedList } from '@/layouts/tabbedList'
import type { WorkConditions, WorkLogRow, WorkQuery } from '@/records/WorkService'
import { wordState } from '@/rules/approvals'
import { DateFormat, MinuteConvertHour } from '@/rules/dates'
import { toNumber } from '@/rules/values'
import type { PageName } from '@/shell/pages'
import { facts, named, Row } from '@/widgets/row'

export interface WorkListPage {
  offers: { queryList(conditions?: WorkConditions): void }
}
interface WorkList<T extends Tab<WorkQuery>>
  extends Pick<ListPage<WorkQuery, WorkLogRow, T>, 'tabs' | 'first' | 'open' | 'actions'> {
  /** Each log says how its review stands; otherwise it shows more of what was done. */
  showsState?: true
  /** Without tabs, today's line and actions. */
  isBare?: boolean
}

/** Work logs under tabs, with what the person has reported for today above them. */
export function workList<T extends Tab<WorkQuery>>(
  page: ClientPage<PageName>,
  { showsState, isBare, ...list }: WorkList<T>,
) {
  // Stays '...' until a count arrives; a failed one leaves the last value.
  const today = shallowRef('...')
  async function countToday() {
    const url = GetActionUrl('GetTodayWorkMinute', 'WorkService')
    const answer = await mySubmit({ url, data: {}, showLoading: false, quiet: true })
    if (answer.ok) today.value = MinuteConvertHour(toNumber(answer.data))
  }
  // The order matters: what isBare sets comes after list and above, so its empty actions replace
  // the caller's and today's line goes away.
  return tabbedList(page, {
    ...list,
    url: GetActionUrl('GetPageList', 'WorkService'),
    above: () => <p class="wl-today">今日({today.value})</p>,
    loaded: countToday,
    ...(isBare && { barRights: [], above: undefined, actions: [] }),
    row: (row) => <WorkLine key={row.WorkID} work={row} showsState={showsState} />,
  })
}

/** Whom a log names, by its category. */
const NAMES = [
  ['委托人：', 'ClientName'],
  ['交办人：', 'WorkOrderPerson'],
  ['合作律师：', 'WorkPartnerNames'],
] as const

function WorkLine({ work, showsState }: { work: WorkLogRow; showsState?: true }) {
  // Property is the place in NAMES: '1' gives 交办人 with WorkOrderPerson. A number outside 0 to 2
  // finds nothing, and the row then has no such line.
  const [label, member] = NAMES[Number(work.Property)] ?? []
  const name = member && work[member]
  // AppMinute counts unless it is 0, otherwise AddMinute: 90 and 120 show 90, while 0 and 120 show
  // 120.
  const done = facts(
    DateFormat.format(work.WorkDate, 'yyyy年MM月dd日'),
    MinuteConvertHour(toNumber(work.AppMinute) || work.AddMinute),
    work.WorkPsnName,
  )
  return (
    <Row
      title={
        <>
          {work.PropertyName && <span class={{ 'wl-kind': work.CaseName }}>({work.PropertyName})</span>}
          {work.CaseName}
        </>
      }
      lines={[
        [<b class={{ 'wl-whole': !showsState }}>{work.WorkContent || '无工作内容'}</b>],
        ...(name ? [[named(label, name)] as const] : []),
        [done],
      ]}
      state={showsState && wordState(work.TaskState)}
    />
  )
}
