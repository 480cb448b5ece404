import { onScopeDispose } from 'vue'
import './hold.css'
import type { Page, PageName } from '@/shell/pages'

/** No finger rests quite still. */
const PLAY = 10

/** For a setup: makes the listeners of an element that is held for half a second, or clicked with the right button. */
export function watchHolds() {
  let waiting: ReturnType<typeof setTimeout> | undefined
  let from = { x: 0, y: 0 }
  let wasHeld = false
  const end = () => clearTimeout(waiting)
  onScopeDispose(end)

  return (run: () => void) => {
    function hold() {
      end()
      if (wasHeld) return
      wasHeld = true
      dropClick()
      run()
    }
    return {
      'data-holds': '',
      onPointerdown({ clientX: x, clientY: y }: PointerEvent) {
        end()
        from = { x, y }
        wasHeld = false
        waiting = setTimeout(hold, 500)
      },
      onPointermove({ clientX, clientY }: PointerEvent) {
        if (Math.hypot(clientX - from.x, clientY - from.y) > PLAY) end()
      },
      onPointerup: end,
      onPointercancel: end,
      onPointerleave: end,
      onContextmenu(event: Event) {
        event.preventDefault()
        hold()
      },
    }
  }
}

/** Letting go is no tap, wherever its click lands: what was offered may have come up under the finger. */
function dropClick() {
  function drop(event: MouseEvent) {
    if (!event.detail) return // a key was pressed
    event.stopPropagation()
    event.preventDefault()
  }
  addEventListener('click', drop, { capture: true, once: true })
  addEventListener('pointerdown', () => removeEventListener('click', drop, true), { capture: true, once: true })
}

export interface Action {
  label: string
  run: () => void
  /** It deletes something. */
  ends?: true
}
/** Slides up what can be done, and does what is chosen. `shown` is handed what puts it away. */
export async function offer(
  page: Pick<Page<PageName>, 'drawer'>,
  actions: readonly Action[],
  shown?: (close: () => void) => void,
) {
  const chosen = await page.drawer<Action>((choose) => {
    shown?.(choose)
    return (
      <nav class="ho-actions">
        {actions.map((action) => (
          <button key={action.label} type="button" class={{ ends: action.ends }} onClick={() => choose(action)}>
            {action.label}
          </button>
        ))}
        <button type="button" onClick={() => choose()}>
          取消
        </button>
      </nav>
    )
  }, '操作')
  chosen?.run()
}
