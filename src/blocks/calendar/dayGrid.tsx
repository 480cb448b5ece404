import { ref, shallowRef, type VNodeChild } from 'vue'
import { latest } from '@/core/latest'
import type { Answer } from '@/core/requests'
import { DateFormat } from '@/rules/dates'
import { isSameMonth } from '@/rules/days'
import { MonthGrid } from '@/widgets/monthGrid'

interface DayGrid<T> {
  load: (day: string) => Promise<Answer<T>>
  /** Starts as the week of today. */
  isFolded?: true
  /** Stands at the end of the month's name. */
  aside?: () => VNodeChild
}

/** A month or one of its weeks, and what one day holds: today's, until another is tapped. */
export function dayGrid<T>({ load, aside, ...start }: DayGrid<T>) {
  const today = DateFormat.format(new Date())
  const at = ref(today)
  const chosen = ref('')
  const isFolded = ref(!!start.isFolded)
  /** The last day that was loaded; one that failed leaves it, with its own date. */
  const held = shallowRef<{ day: string; data: T }>()

  const ask = latest(load)
  async function show(day: string) {
    const answer = await ask(day)
    if (answer?.ok) held.value = { day, data: answer.data }
  }
  function choose(day: string) {
    chosen.value = day
    if (!isSameMonth(day, at.value)) at.value = day
    show(day)
  }
  show(today)

  const draw = () => (
    <MonthGrid
      at={at.value}
      title={DateFormat.format(at.value, 'yyyy年MM月')}
      chosen={chosen.value}
      isFolded={isFolded.value}
      onFold={() => (isFolded.value = !isFolded.value)}
      onTurn={(to) => (at.value = to)}
      onChoose={choose}
    >
      {aside?.()}
    </MonthGrid>
  )
  return { draw, held, today }
}
