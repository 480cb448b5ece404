/*
 * Puts a drawer on its window's list and a layer beside it; a choice, a tap on the shade and the
 * layer's own close all end in one function, which undoes both and settles the promise.
 */
import { defineComponent, type VNodeChild } from 'vue'
import './drawers.css'
import { addLayer, removeLayer } from './back'
import type { Drawer, Win } from './windows'

/** Slides something up over the window: a menu, a picker. Answers with the choice, or with nothing when it is put away. */
export function openDrawer<T>(
  { drawers }: Win,
  draw: (choose: (choice?: T) => void) => VNodeChild,
  title?: string,
): Promise<T | undefined> {
  return new Promise((answer) => {
    const layer = {
      close() {
        // This is the `close` declared below, not this method; without a choice the promise
        // answers undefined.
        close()
        return true
      },
    }
    const close = (choice?: T) => {
      const place = drawers.indexOf(drawer)
      // A second tap finds the drawer gone and stops here, so the first choice stands.
      if (place < 0) return
      drawers.splice(place, 1)
      removeLayer(layer)
      answer(choice)
    }
    const drawer: Drawer = { draw: () => draw(close), title, close }
    drawers.push(drawer)
    addLayer(layer)
  })
}

export const DrawerView = defineComponent({
  props: { drawer: { type: Object as () => Drawer, required: true } },
  // `drawer` is read once, so another drawer needs a new instance.
  setup:
    ({ drawer }) =>
    () => (
      <div class="sh-drawer">
        <div class="sh-shade" onClick={() => drawer.close()} />
        <div class="sh-drawn" role="dialog" aria-label={drawer.title}>
          {drawer.draw()}
        </div>
      </div>
    ),
})
