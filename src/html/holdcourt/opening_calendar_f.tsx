import { defineComponent, ref, shallowRef, watch } from 'vue'
import { CC } from '@/core/context'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import { myConfirmSubmit, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { ScheduleConditions } from '@/records/CaseOpenService'
import type { PlanRow } from '@/records/WorkPlanService'
import { DateFormat } from '@/rules/dates'
import { nameMonth } from '@/rules/days'
import { MonthGrid } from '@/widgets/monthGrid'
import { DayHead, ScheduleBar, ScheduleLine, toDay, toTime } from './blocks/schedule'

declare global {
  interface Pages {
    'holdcourt/opening_calendar_f': { offers: { queryList(conditions: ScheduleConditions): void } }
  }
}

/** A month with the days that hold something, and what one of them holds: today's, until another is tapped. */
export default initReady('holdcourt/opening_calendar_f', {
  plusReady(page) {
    const month = ref(today())
    const isMine = ({ PlanPsnID }: PlanRow) => Number(PlanPsnID) === CC.UserID

    const { draw, narrow } = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'WorkPlanService'),
      query: { searchType: '0', ...only(today()) },
      keepsFilter: true,
      above: (asked) => {
        const { startDate: day = today() } = asked
        return (
          <>
            <ScheduleBar page={page} of="holdcourt/opening_calendar_f" words={asked} onSearch={search} />
            <MarkedMonth at={month.value} asked={asked} day={day} onTurn={turn} onChoose={choose} />
            <DayHead day={day} />
          </>
        )
      },
      row: ({ PlanID, PlanBeginTime, PlanEndTime, PlanTitle, RemainDay }) => (
        <ScheduleLine
          key={PlanID}
          when={[toTime(PlanEndTime), toDay(PlanBeginTime)]}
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
        { label: '删除', shown: isMine, run: remove },
      ],
    })
    function search(words: ScheduleConditions) {
      narrow(words)
    }
    function choose(day: string) {
      narrow(only(day))
    }
    function turn(to: string) {
      month.value = to
      choose(today())
    }
    async function remove({ PlanID: CaseOpenID }: PlanRow) {
      const url = GetActionUrl('DelCaseOpenInfo', 'CaseOpenService')
      const answer = await myConfirmSubmit({ url, data: { CaseOpenID }, type: 'DelData' })
      if (answer?.ok) narrow({})
    }
    return { draw, queryList: narrow }
  },
})

const today = () => DateFormat.format(new Date())
const only = (day: string) => ({ startDate: day, endDate: day })

interface MarkedMonthProps {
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
      const { startDate, endDate, ...conditions } = props.asked
      return mySubmit({
        url: GetActionUrl('workgainlist', 'WorkPlanService'),
        data: { txtday: at.slice(0, 7), searchType: '0', ...conditions },
      })
    })
    async function mark() {
      const { at } = props
      const answer = await ask(at)
      if (answer?.ok) marked.value = (answer.data ?? []).map((day) => `${at.slice(0, 8)}${`${day}`.padStart(2, '0')}`)
    }
    watch([() => props.at, () => props.asked], mark, { immediate: true })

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
