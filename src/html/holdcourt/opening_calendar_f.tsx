/*
 * Shows a month calendar with the plans of a single day listed below it. `month` is the month on
 * display, `listed` the day last asked for, and `tapped` the day the user picked, if any. Choosing
 * a day, turning the month and searching all end in `queryList`, which settles the day and narrows
 * the list to it. The list hands its conditions back to `above`, and from there `MarkedMonth`
 * takes them to ask which days to mark.
 */
import { defineComponent, ref, shallowRef, watch } from 'vue'
import { DayHead, toDayLine } from '@/blocks/calendar/dayHead'
import { CC } from '@/core/context'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { ScheduleConditions } from '@/records/CaseOpenService'
import type { PlanRow } from '@/records/WorkPlanService'
import { DateFormat } from '@/rules/dates'
import { nameMonth } from '@/rules/days'
import { isCode } from '@/rules/values'
import { whenOutdated } from '@/shell/outdated'
import { MonthGrid } from '@/widgets/monthGrid'
import { deleteItem, NO_CONDITIONS, ScheduleBar, ScheduleLine, toDay, toTime } from './blocks/schedule'

declare global {
  interface Pages {
    'holdcourt/opening_calendar_f': { offers: { queryList(conditions: ScheduleConditions): void } }
  }
}

/** A month with the days that hold something, and what one of them holds: today's, until another is tapped. */
export default initReady('holdcourt/opening_calendar_f', {
  plusReady(page) {
    const month = ref(today())
    const listed = ref(today())
    // Undefined means that the page follows today. It need not be a ref, since nothing drawn reads
    // it: `listed` carries the day to the screen.
    let tapped: string | undefined
    const isMine = ({ PlanPsnID }: PlanRow) => isCode(PlanPsnID, CC.UserID)

    const { draw, narrow } = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'WorkPlanService'),
      above: (asked) => (
        <>
          <ScheduleBar page={page} of="holdcourt/opening_calendar_f" words={asked} held={asked} onSearch={queryList} />
          <MarkedMonth at={month.value} asked={asked} day={listed.value} onTurn={turn} onChoose={choose} />
          <DayHead title="我的日程" fact={toDayLine(listed.value)} />
        </>
      ),
      // If the list was asked on the 1st and is loaded again on the 2nd, `listed` is a day behind
      // and the question is put again. `queryList` sets `listed` to the new day first, so the next
      // load finds them equal and this doesn't loop.
      loaded() {
        if (listed.value !== (tapped ?? today())) queryList({}) // pulled down after midnight
      },
      row: ({ PlanID, PlanBeginTime, PlanTitle, RemainDay }) => (
        <ScheduleLine
          key={PlanID}
          when={[toTime(PlanBeginTime), toDay(PlanBeginTime)]}
          title={PlanTitle}
          left={RemainDay}
        />
      ),
      open: ({ PlanID: id }) => page.OpenWindowPage('holdcourt/opening_add_w', { id }),
      actions: [
        {
          label: '修改',
          shown: isMine,
          run: ({ PlanID: id }) => page.OpenWindowPage('holdcourt/opening_info_w', { id }),
        },
        { label: '删除', shown: isMine, run: async ({ PlanID }) => (await deleteItem(PlanID)) && queryList({}) },
      ],
    })
    /** The tab stays open for days, so today is looked up with every question. */
    function queryList(more: ScheduleConditions) {
      const day = tapped ?? today()
      // The month moves along only while it still equals the day listed last, that is, while
      // nobody has turned it elsewhere. With both at 2024-05-31 and today 2024-06-01, both go to
      // June. This has to come before `listed` is overwritten, or the comparison is lost.
      if (!tapped && month.value === listed.value) month.value = day
      listed.value = day
      // The dates come last so that dates in `more` can't replace the chosen day.
      narrow({ ...more, startDate: day, endDate: day })
    }
    function choose(day?: string) {
      tapped = day
      queryList({})
    }
    function turn(to: string) {
      // `choose` goes first because `queryList` may set `month` to today; the assignment after it
      // makes the month that was turned to win.
      choose(undefined)
      month.value = to
    }
    queryList(NO_CONDITIONS)
    whenOutdated((why) => {
      // A new day drops the tapped day and brings the calendar back to the current month.
      if (why === 'day') turn(today())
    })
    return { draw, queryList }
  },
})

/**
 * Worked out anew at each call. The result is compared as text and cut by position, so it must
 * keep the form 2024-05-17.
 */
const today = () => DateFormat.format(new Date())

interface MarkedMonthProps {
  /**
   * A full date; its first seven characters name the month to show.
   */
  at: string
  /** What the list is narrowed by, and so the marks. */
  asked: ScheduleConditions
  day: string
  onTurn: (to: string) => void
  onChoose: (day: string) => void
}
/** The month; which of its days hold something is asked again with every question to the list. */
const MarkedMonth = defineComponent(
  (props: MarkedMonthProps) => {
    const marked = shallowRef<readonly string[]>([])
    const ask = latest((at: string) => {
      // The dates pin the list to one day, while marks are wanted for the whole month. So they are
      // left out, and `txtday` gets 2024-05 instead.
      const { startDate, endDate, ...conditions } = props.asked
      return mySubmit({
        url: GetActionUrl('workgainlist', 'WorkPlanService'),
        data: { txtday: at.slice(0, 7), ...conditions },
      })
    })
    // The rows are day numbers: with `at` 2024-05-17, a 3 becomes 2024-05-03. A failed answer
    // keeps the old marks and calls `askLater`; no answer at all changes nothing. `at` is read
    // before the wait, so the marks belong to the month that was asked about even if the props
    // change meanwhile.
    async function mark(askNow: typeof ask.quietly) {
      const { at } = props
      const answer = await askNow(at)
      if (answer?.ok) marked.value = rowsOf(answer).map((day) => `${at.slice(0, 8)}${`${day}`.padStart(2, '0')}`)
      else if (answer) askLater()
      return !!answer?.ok
    }
    const askLater = whenOutdated(() => mark(ask.quietly))
    // `immediate` makes the first question at setup. Both sources share one watch, so a month and
    // conditions that change in the same update cause one question, not two.
    watch([() => props.at, () => props.asked], () => mark(ask), { immediate: true })

    return () => (
      <MonthGrid
        at={props.at}
        title={nameMonth(props.at)}
        chosen={props.day}
        marked={marked.value}
        onTurn={props.onTurn}
        onChoose={props.onChoose}
      >
        <button type="button" onClick={() => props.onTurn(today())}>
          今日
        </button>
      </MonthGrid>
    )
  },
  { props: ['at', 'asked', 'day', 'onTurn', 'onChoose'] },
)
