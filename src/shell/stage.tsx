import { defineComponent, onMounted, shallowRef, type VNode } from 'vue'
import './stage.css'
import { isSettling } from './back'
import { Dialogs, isAsking } from './dialogs'
import { DrawerView } from './drawers'
import { FrameView, PlaceView } from './page'
import { watchSwipe } from './swipe'
import { hidePanel, leaveWindow, leaving, type Place, stack, type Win } from './windows'

/** The phone: all windows one over the other, and what lies over them. */
export const Stage = (): VNode => {
  const windows = [...stack, ...leaving].sort((one, other) => one.id - other.id) // moving them would scroll them to the top
  return (
    <div class="sh-stage">
      <div class="sh-windows">
        {windows.map((window) => (
          <WindowView key={window.id} window={window} />
        ))}
        {isMoving() && <div class="sh-guard" />}
      </div>
      <Dialogs />
      {isSettling.value && <div class="sh-guard" />}
    </div>
  )
}

const isMoving = () => [...stack, ...leaving].some((window) => window.moves.value)

/** One page at its own address, without the phone around it. */
export const Alone = (): VNode => {
  const { page, drawers } = stack[0]!
  return (
    <div class="sh-stage">
      <section class="sh-window">
        {page.name.endsWith('_f') ? <FrameView place={page} /> : <PlaceView place={page} />}
      </section>
      {drawers.map((drawer, level) => (
        <DrawerView key={level} drawer={drawer} />
      ))}
      <Dialogs />
    </div>
  )
}

// an iPhone pushes the page up for its keyboard, and may leave it there when that has gone
document.addEventListener('focusout', () =>
  setTimeout(() => document.activeElement?.matches('input, textarea, [contenteditable]') || scrollTo(0, 0)),
)

const EDGE = 24
const hasPanel = ({ panels }: Win) => panels.some((panel) => panel.isShown.value)
/** A menu or a panel lies over the window, and goes first. */
const isCovered = (window: Win) => window.drawers.length > 0 || hasPanel(window)

const WindowView = defineComponent({
  props: { window: { type: Object as () => Win, required: true } },
  setup({ window }) {
    const box = shallowRef<HTMLElement>()
    const arrived = ({ target }: Event) => {
      if (target !== box.value) return
      window.moves.value = undefined
      for (const one of leaving) if (!one.moves.value) leaving.delete(one)
    }
    onMounted(() =>
      watchSwipe(box.value!, {
        from: (left) => left < EDGE && !window.isTab && !window.staysOpen && !isCovered(window),
        gone: () => leaveWindow(window),
      }),
    )
    // Styling all that lies below anew would hold up the window that opens: it is put to rest when that has arrived.
    let [isResting, isHidden] = [false, false]
    return () => {
      const level = stack.indexOf(window)
      const below = level < 0 ? 0 : stack.length - 1 - level
      isResting = below > 0 && (isResting || !isMoving())
      isHidden = below > 1 && (isHidden || !isMoving())
      const closed = window.moves.value === 'out' ? stack.length : stack.length - 2 // over all, or just below the last
      return (
        <section
          ref={box}
          class={['sh-window', window.moves.value, { under: isHidden }]}
          style={{ zIndex: level < 0 ? closed : level }}
          inert={isResting}
          onAnimationend={arrived}
        >
          <div class="sh-held" inert={window.drawers.length > 0 || (!below && isAsking())}>
            <div class="sh-held" inert={hasPanel(window)}>
              <PlaceView place={window.page} />
            </div>
            {window.panels.map((panel) => (
              <PanelView key={panel.id} panel={panel} />
            ))}
          </div>
          {window.drawers.map((drawer, level) => (
            <DrawerView key={level} drawer={drawer} />
          ))}
        </section>
      )
    }
  },
})

const PanelView = defineComponent({
  props: { panel: { type: Object as () => Place, required: true } },
  setup({ panel }) {
    const box = shallowRef<HTMLElement>()
    // it is hidden, not gone: it must not stay where the finger has left it
    onMounted(() => watchSwipe(box.value!, { from: () => true, gone: () => !hidePanel(panel) }))
    return () => (
      <div class={['sh-over', { shown: panel.isShown.value }]} inert={!panel.isShown.value}>
        <div class="sh-shade" onClick={() => hidePanel(panel)} />
        <div ref={box} class="sh-panel">
          <FrameView place={panel} />
        </div>
      </div>
    )
  },
})
