import { ref, shallowRef, type VNodeChild } from 'vue'
import { latest } from '@/core/latest'
import type { Answer } from '@/core/requests'
import { DateFormat } from '@/rules/dates'
import { isSameMonth } from '@/rules/days'
import { attempt, Retry } from '@/shell/mistakes'
import { startAnewEachDay, whenOutdated } from '@/shell/outdated'
import { Ghost } from '@/shell/page'
import { MonthGrid } from '@/widgets/monthGrid'
import { DayHead, toDayLine } from './dayHead'

interface DayGrid<T> {
  load: (day: string) => Promise<Answer<T>>
  /** What the day holds, below its date. */
  draw: (data: T, day: string) => VNodeChild
  /** Stands at the end of the date. */
  fact?: (data: T) => string | undefined
  /** Starts as a week. */
  isFolded?: true
  /** A later day to begin with. */
  day?: string
  /** Stands at the end of the month's name. */
  aside?: () => VNodeChild
}

/** A month or one of its weeks, and what one day holds: today's, until another is tapped. */
export function dayGrid<T>({ load, draw, fact, aside, day = '', ...start }: DayGrid<T>) {
  const today = DateFormat.format(new Date())
  const first = day > today ? day : '' // it may have passed since it was given
  const at = ref(first || today)
  const chosen = ref(first)
  const isFolded = ref(!!start.isFolded)
  /** The last day that was asked for and has ended; it stays, with its own date, until the next has. */
  const held = shallowRef<{ day: string; answer?: Answer<T> }>()

  const ask = latest(async (day: string) => ({ day, answer: await attempt(() => load(day)) }))
  async function show(day: string) {
    held.value = (await ask(day)) ?? held.value
  }
  function choose(day: string) {
    chosen.value = day
    if (!isSameMonth(day, at.value)) at.value = day
    show(day)
  }
  show(first || today)
  startAnewEachDay()
  whenOutdated(async () => {
    const next = await ask.quietly(chosen.value || today)
    if (next?.answer?.ok) held.value = next
    return !!next?.answer?.ok
  })

  function drawDay() {
    if (!held.value) return <Ghost rows={2} />
    const { day, answer } = held.value
    return (
      <>
        <DayHead title={toDayLine(day)} fact={answer?.ok ? fact?.(answer.data) : undefined} />
        {answer?.ok ? draw(answer.data, day) : <Retry run={() => show(day)} />}
      </>
    )
  }
  return () => (
    <>
      <MonthGrid
        at={at.value}
        title={DateFormat.format(at.value, 'yyyy年MM月')}
        todayMark="今"
        chosen={chosen.value}
        isFolded={isFolded.value}
        onFold={() => (isFolded.value = !isFolded.value)}
        onTurn={(to) => (at.value = to)}
        onChoose={choose}
      >
        {aside?.()}
      </MonthGrid>
      {drawDay()}
    </>
  )
}
