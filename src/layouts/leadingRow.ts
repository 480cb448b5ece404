import type { VNode } from 'vue'
import './tabbedList.css'

/** What makes a row of a list lead somewhere: by a tap, or by Enter once Tab has reached it. */
export const leadingRow = (open: () => void) => ({ class: 'tl-row leads', onClick: open, onKeydown, onVnodeMounted })

/** A row that names no props would be given no `tabindex`. */
function onVnodeMounted({ el }: VNode) {
  if (el instanceof HTMLElement) el.tabIndex = 0
}
function onKeydown({ key, target, currentTarget }: KeyboardEvent) {
  if (key === 'Enter' && target === currentTarget && target instanceof HTMLElement) target.click()
}
