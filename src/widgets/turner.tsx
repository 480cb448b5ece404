import type { FunctionalComponent } from 'vue'
import './turner.css'
import { IconChevronLeft, IconChevronRight } from './icons'

/** The name of what an arrow leads to, and the step there. */
type Step = readonly [name: string, run: () => void]

/** A month or a year between the arrows to its neighbours. The slot stands at the end of the line. */
export const Turner: FunctionalComponent<{ title: string; left: Step; right: Step }> = (
  { title, left: [left, turnLeft], right: [right, turnRight] },
  { slots },
) => (
  <header class="tn-line">
    <button type="button" aria-label={left} onClick={turnLeft}>
      <IconChevronLeft />
    </button>
    <h2>{title}</h2>
    <button type="button" aria-label={right} onClick={turnRight}>
      <IconChevronRight />
    </button>
    {slots.default?.()}
  </header>
)
Turner.props = ['title', 'left', 'right']
