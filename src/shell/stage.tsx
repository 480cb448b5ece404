import { defineComponent, onMounted, shallowRef, type VNode } from 'vue'
import './stage.css'
import { Dialogs } from './dialogs'
import { DrawerView } from './drawers'
import { FrameView, PlaceView } from './page'
import { watchSwipe } from './swipe'
import { hidePanel, leaveWindow, leaving, type Place, stack, type Win } from './windows'

/** The phone: all windows one over the other, and what lies over them. */
export const Stage = (): VNode => {
  const windows = [...stack, ...leaving].sort((one, other) => one.id - other.id) // moving them would scroll them to the top
  const isMoving = windows.some((window) => window.moves.value)
  return (
    <div class={['sh-stage', { moving: isMoving }]}>
      {windows.map((window) => (
        <WindowView key={window.id} window={window} />
      ))}
      <Dialogs />
    </div>
  )
}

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

const EDGE = 24

const WindowView = defineComponent({
  props: { window: { type: Object as () => Win, required: true } },
  setup({ window }) {
    const box = shallowRef<HTMLElement>()
    const arrived = ({ target }: Event) => {
      if (target !== box.value) return
      window.moves.value = undefined
      leaving.delete(window)
    }
    onMounted(() =>
      watchSwipe(box.value!, {
        from: (left) => left < EDGE && !window.isTab && !window.staysOpen && stack.length > 1,
        gone: () => leaveWindow(window),
      }),
    )
    return () => {
      const level = stack.indexOf(window)
      const isTop = level === stack.length - 1
      const isSeen = isTop || level < 0 || level === stack.length - 2
      return (
        <section
          ref={box}
          class={['sh-window', window.moves.value, { under: !isSeen }]}
          style={{ zIndex: level < 0 ? stack.length : level }}
          inert={!isTop}
          onAnimationend={arrived}
        >
          <PlaceView place={window.page} />
          {window.panels.map((panel) => (
            <PanelView key={panel.id} panel={panel} />
          ))}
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
    onMounted(() => watchSwipe(box.value!, { from: () => true, gone: () => hidePanel(panel) }))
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
