import './tabbedList.css'

/** What makes a row of a list lead somewhere: by a tap, or by Enter once Tab has reached it. */
export const leadingRow = (open: () => void) => ({ class: 'tl-row leads', tabindex: 0, onClick: open, onKeydown })

function onKeydown({ key, target, currentTarget }: KeyboardEvent) {
  if (key === 'Enter' && target === currentTarget && target instanceof HTMLElement) target.click()
}
