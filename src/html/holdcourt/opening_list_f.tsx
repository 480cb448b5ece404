/*
 * Lists dated items under two tabs, which differ only in the `State` they send, with a search bar
 * above the rows. Searches and filters come in through `queryList`, which adds them to `held` and
 * hands the whole set to the list. A tool in the head switches to the calendar, and rows can be
 * edited or deleted.
 */
import { shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { OpeningRow, ScheduleConditions } from '@/records/CaseOpenService'
import { IconCalendarEvent } from '@/widgets/icons'
import { deleteItem, NO_CONDITIONS, ScheduleBar, ScheduleLine, toDay, toTime } from './blocks/schedule'

declare global {
  interface Pages {
    'holdcourt/opening_list_f': { offers: { queryList(conditions: ScheduleConditions): void } }
  }
}

const tabs = [
  { label: '未到期', query: { State: 0 } },
  { label: '已到期', query: { State: 1 } },
] as const

/** Hearings and other dated items: those to come, and those that are due. */
export default initReady('holdcourt/opening_list_f', {
  plusReady(page) {
    const openCalendar = () => page.SwitchFooterTab('holdcourt/opening_calendar_w')
    page.head({ tools: [{ icon: IconCalendarEvent, label: '日历', run: openCalendar }] })

    // Serves both a tap on the row and the 修改 action, so the two open the same window.
    const edit = ({ CaseOpenID: id }: OpeningRow) => page.OpenWindowPage('holdcourt/opening_add_w', { id })
    /** Another tab opens without them; the next search or filter brings them back. */
    const held = shallowRef<ScheduleConditions>({ ...NO_CONDITIONS, startDate: '', endDate: '' })
    const list = tabbedList(page, {
      url: GetActionUrl('GetCaseOpenList', 'CaseOpenService'),
      tabs,
      query: { searchType: '0' },
      // The bar gets two sets: `words` is what the list passes to `above`, `held` is what this
      // page has gathered and keeps across tabs.
      above: (words) => (
        <ScheduleBar page={page} of="holdcourt/opening_list_f" words={words} held={held.value} onSearch={queryList} />
      ),
      row: ({ CaseOpenID, CaseOpenDate, PlanTitle, RemainDay }) => (
        <ScheduleLine
          key={CaseOpenID}
          when={[toDay(CaseOpenDate), toTime(CaseOpenDate)]}
          title={PlanTitle}
          left={RemainDay}
        />
      ),
      open: edit,
      actions: [
        { label: '修改', run: edit },
        { label: '删除', run: async ({ CaseOpenID }) => (await deleteItem(CaseOpenID)) && list.narrow({}) },
      ],
    })
    function queryList(more: ScheduleConditions) {
      // Only the keys present in `more` replace earlier ones: after a filter from 2024-05-01, a
      // search that names no `startDate` keeps that date. To drop a condition, a caller must pass
      // it empty. A new object is assigned because a `shallowRef` doesn't notice changes inside
      // the old one.
      held.value = { ...held.value, ...more }
      list.queryList(held.value)
    }
    return { draw: list.draw, queryList }
  },
})
