/*
 * Draws a calendar by month, week or day and reports the day that is chosen. Its whole state is
 * the day it stands on, at, and the open view; changes to either go through turn, which then tells
 * the parent through onTurn. Views with columns are drawn by drawColumns, the month by MonthGrid.
 * Choosing a day calls only onChoose and leaves at where it is.
 */
import { defineComponent, ref, shallowRef } from 'vue'
import './calendar.css'
import { DateFormat } from '@/rules/dates'
import { nameDay, nameMonth, nameWeek, turnDay, weekOf } from '@/rules/days'
import { MonthGrid } from '@/widgets/monthGrid'
import { Tabs } from '@/widgets/tabs'
import { Turner } from '@/widgets/turner'

interface View {
  label: string
  /** The days that it shows side by side, each with its hours; a month has none. */
  columns?: {
    of: (at: string) => string[]
    title: (at: string) => string
    weekday: (name: string) => string
    arrows: readonly [before: string, after: string]
  }
}
/**
 * The tabs follow this order, and the first entry is open at the start. For the narrow week
 * columns slice(2) drops two characters, so 星期一 would become 一.
 */
const VIEWS: readonly View[] = [
  { label: '月' },
  {
    label: '周',
    columns: { of: weekOf, title: nameWeek, weekday: (name) => name.slice(2), arrows: ['上一周', '下一周'] },
  },
  { label: '日', columns: { of: (at) => [at], title: nameDay, weekday: (name) => name, arrows: ['前一天', '后一天'] } },
]
/**
 * Seventeen full hours: place 0 gives 7:00 and place 16 gives 23:00.
 */
const HOURS = Array.from({ length: 17 }, (_, place) => `${place + 7}:00`)

/** A month, a week or a day, from Monday on. It holds no entries: it is there to choose a day from. */
export const PlanCalendar = defineComponent(
  (props: { onTurn: () => void; onChoose: (day: string) => void }) => {
    // A function and not a constant, so a calendar left open past midnight finds the new day when
    // it is next drawn.
    const today = () => DateFormat.format(new Date())
    const at = ref(today())
    // Shallow, so that it holds the very entry of VIEWS; a plain ref would wrap the object in a
    // proxy, which is not identical to the entry passed in tabs.
    const view = shallowRef(VIEWS[0])
    // With one argument the view stays as it is. Both values are set before onTurn runs, and it
    // runs even when neither has changed.
    function turn(to: string, shown = view.value) {
      at.value = to
      view.value = shown
      props.onTurn()
    }
    const drawToday = () => (
      <button type="button" class="pc-today" onClick={() => turn(today())}>
        今日
      </button>
    )

    function drawColumns({ of, title, weekday, arrows: [before, after] }: NonNullable<View['columns']>) {
      const days = of(at.value)
      // Steps by as many days as are shown: with seven columns a Wednesday leads to the next
      // Wednesday, with one column to Thursday.
      const step = (by: number) => () => turn(turnDay(at.value, by * days.length))
      return (
        <section class={{ 'pc-week': days.length > 1 }}>
          <Turner title={title(at.value)} left={[before, step(-1)]} right={[after, step(1)]}>
            {drawToday()}
          </Turner>
          <div class="pc-hours">
            <ol>
              {['全天', ...HOURS].map((hour) => (
                <li key={hour}>{hour}</li>
              ))}
            </ol>
            {days.map((day) => (
              <button key={day} type="button" class={{ today: day === today() }} onClick={() => props.onChoose(day)}>
                <span>
                  {weekday(DateFormat.format(day, 'W'))}{' '}
                  <small>
                    {DateFormat.format(day, 'M月/')}
                    {days.length > 1 && <br />}
                    {DateFormat.format(day, 'd日')}
                  </small>
                </span>
              </button>
            ))}
          </div>
        </section>
      )
    }
    return () => (
      <>
        <Tabs tabs={VIEWS} open={view.value} onOpen={(shown) => turn(at.value, shown)} />
        {view.value.columns ? (
          drawColumns(view.value.columns)
        ) : (
          <MonthGrid at={at.value} title={nameMonth(at.value)} startsOnMonday onTurn={turn} onChoose={props.onChoose}>
            {drawToday()}
          </MonthGrid>
        )}
      </>
    )
  },
  { props: ['onTurn', 'onChoose'] },
)
