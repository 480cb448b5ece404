import type { FunctionalComponent } from 'vue'
import './monthGrid.css'
import { DateFormat } from '@/rules/dates'
import { isSameMonth, turnMonth, weeksOf } from '@/rules/days'
import { IconChevronDown, IconChevronUp } from './icons'
import { Turner } from './turner'

/** Every day is written "yyyy-MM-dd". */
interface MonthGridProps {
  /** A day of the month that is shown. */
  at: string
  /** The month as its title names it. */
  title: string
  /** The arrows: the same day of the month before or after. */
  onTurn: (at: string) => void
  /** Stands in the place of today's number. */
  todayMark?: string
  /** Weeks begin on Sunday unless said. */
  startsOnMonday?: boolean
  chosen?: string
  onChoose: (day: string) => void
  /** Days of the shown month that hold something. */
  marked?: readonly string[]
  /** Folded, the grid shows only the week of `at`; a button below it folds and unfolds. */
  isFolded?: boolean
  onFold?: () => void
}

/** A month to look at and to choose a day from. The slot stands at the end of its title. */
export const MonthGrid: FunctionalComponent<MonthGridProps> = (
  { at, title, onTurn, todayMark, startsOnMonday, chosen, onChoose, marked = [], isFolded, onFold },
  { slots },
) => {
  const today = DateFormat.format(new Date())
  const weeks = weeksOf(at, startsOnMonday).filter((week) => !isFolded || week.includes(at))
  const drawDay = (day: string) => {
    const isOurs = isSameMonth(day, at)
    return (
      <button
        key={day}
        type="button"
        class={['mg-day', { other: !isOurs, today: day === today, marked: isOurs && marked.includes(day) }]}
        aria-pressed={day === chosen}
        onClick={() => onChoose(day)}
      >
        <span>{(isOurs && day === today && todayMark) || Number(day.slice(8))}</span>
      </button>
    )
  }
  return (
    <section class="mg-grid">
      <Turner
        title={title}
        left={['上个月', () => onTurn(turnMonth(at, -1))]}
        right={['下个月', () => onTurn(turnMonth(at, 1))]}
      >
        {slots.default?.()}
      </Turner>
      <div class="mg-days">
        {[...(startsOnMonday ? '一二三四五六日' : '日一二三四五六')].map((name) => (
          <small key={name}>{name}</small>
        ))}
        {weeks.flat().map(drawDay)}
      </div>
      {onFold && (
        <button type="button" class="mg-fold" aria-label={isFolded ? '展开' : '收起'} onClick={onFold}>
          {isFolded ? <IconChevronDown /> : <IconChevronUp />}
        </button>
      )}
    </section>
  )
}
MonthGrid.props = [
  'at',
  'title',
  'onTurn',
  'todayMark',
  'startsOnMonday',
  'chosen',
  'onChoose',
  'marked',
  'isFolded',
  'onFold',
]
