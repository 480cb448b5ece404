/*
 * Draws the heading of a day, with an optional fact beside the title, and words a date as such a
 * title.
 */
import type { FunctionalComponent } from 'vue'
import './dayHead.css'
import { DateFormat } from '@/rules/dates'

/** Heads what one day holds. */
export const DayHead: FunctionalComponent<{ title: string; fact?: string }> = ({ title, fact }) => (
  <header class="dh-head">
    <h2>{title}</h2>
    <span>{fact}</span>
  </header>
)
DayHead.props = ['title', 'fact']

export const toDayLine = (day: string) => DateFormat.format(day, 'MM月dd日 W')
