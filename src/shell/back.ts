import { ref } from 'vue'
import { isApi } from './mode'

/**
 * Every way back is one: what was shown last closes first, and the browser's history follows.
 * Windows, panels, dialogs and pickers are layers; each is added when it is shown and removed when it closes.
 */
export interface Layer {
  /** Closes the layer, or answers false: it stays, since it asks first or waits for a second press. */
  close(): boolean
  /** Closes it whatever it would ask or wait for; where `close` never refuses, that is enough. */
  end?(): void
  /** Escape leaves it alone: pressed by habit, it would cost what was typed there. */
  isWindow?: true
  /** It lies over all windows, also over one that opens later: a question, a picture. */
  isAbove?: true
}

const layers: Layer[] = []
let depth: number = history.state?.depth ?? 0
let reach = depth // the last entry that is known to be there
/**
 * Nobody has touched the page since the last step through the history. An entry that is added now would cost others: the
 * browser's own button skips them, or leaves the app. So those that are there serve again, and what has none gets it with
 * the next touch. The same holds for what opens long after a touch: iPhones skip its entry together with the one below.
 */
let isUntouched = false
let isTravelling = false // a step of our own is under way
let isMixed = false // links that were followed in an outside page may lie between our entries: `go` would count them
let isClosing = false // the layers that close now have left the history already
/** The browser itself has slid away what closes now, under the finger: it mustn't be seen to go once more. */
export let isSlidAway = false
let resting: ReturnType<typeof setTimeout> | undefined

const DOUBLE_TAP = 300
/** Something has opened or closed just now: the second of two quick taps isn't meant for what stands there instead. */
export const isSettling = ref(false)
let settling: ReturnType<typeof setTimeout> | undefined

export function addLayer(layer: Layer) {
  put(layer)
  settle()
  stopResting()
  follow()
}
export function removeLayer(layer: Layer) {
  const place = layers.indexOf(layer)
  if (place < 0) return
  layers.splice(place, 1)
  settle()
  follow()
}
/** Everything closes, the last first, and nothing asks. */
export function endLayers() {
  for (const layer of [...layers].reverse()) (layer.end ?? layer.close)()
}
function settle() {
  isSettling.value = true
  clearTimeout(settling)
  settling = setTimeout(() => {
    isSettling.value = false
  }, DOUBLE_TAP)
}
/** Puts a window on top, with the menus and panels that are open in it: the next way back is theirs. */
export function raiseLayer(layer: Layer) {
  const place = layers.indexOf(layer)
  const next = layers.findIndex((one, at) => at > place && (one.isWindow || one.isAbove))
  put(...layers.splice(place, next < 0 ? layers.length : next - place))
}
function put(...added: Layer[]) {
  const below = added[0]?.isAbove ? layers.length : layers.findLastIndex((one) => !one.isAbove) + 1
  layers.splice(below, 0, ...added)
}

/** For `ms` the browser stands at the app's first entry, so that one more press leaves the app. */
export function leaveAtNextPress(ms: number) {
  resting = setTimeout(() => {
    resting = undefined
    follow()
  }, ms)
  if (depth > 0) travel(-depth)
}

function stopResting() {
  clearTimeout(resting)
  resting = undefined
}

function follow() {
  if (isTravelling || isClosing || resting || !isApi) return
  while (!isUntouched && depth < layers.length && isFresh()) {
    reach = ++depth
    history.pushState({ depth }, '')
  }
  const steps = Math.min(layers.length, reach) - depth
  if (steps) travel(steps)
}

/** Whether the last touch was a moment ago. Older browsers don't tell. */
const isFresh = () => navigator.userActivation?.isActive ?? true

function travel(steps: number) {
  isTravelling = true
  const go = () => history.go(steps)
  const { navigation } = window as Partial<typeof window> // older browsers lack it
  const target = isMixed && navigation?.currentEntry && navigation.entries()[navigation.currentEntry.index + steps]
  if (!target) return go()
  navigation.traverseTo(target.key).committed?.catch(go) // a tab that was restored refuses it
}

window.addEventListener('popstate', ({ state, hasUAVisualTransition }) => {
  if (!isApi) return
  const steps = depth - (state?.depth ?? 0)
  depth -= steps
  isUntouched = true
  if (isTravelling) {
    isTravelling = false
    return follow()
  }
  const rest = Math.max(0, layers.length - steps) // the last ones may have no entry
  isClosing = true
  isSlidAway = hasUAVisualTransition
  let goesOn = true
  while (goesOn && layers.length > rest) goesOn = layers.at(-1)!.close()
  isClosing = isSlidAway = false
  setTimeout(follow) // a window whose questions are answered at once has closed by then
})
window.addEventListener(
  'click',
  ({ isTrusted }) => {
    if (!isTrusted) return
    isUntouched = false
    follow()
  },
  true,
)
window.addEventListener('blur', follow) // a touch within an outside page
/** Another page may have taken the place of the entries that come next: in this tab, or inside one of ours. */
const forgetNext = () => {
  reach = depth
}
window.addEventListener('pagehide', forgetNext)
document.addEventListener(
  'load',
  ({ target }) => {
    if (!(target instanceof HTMLIFrameElement)) return
    isMixed = true
    forgetNext()
  },
  true,
)
window.addEventListener('keydown', ({ key, isComposing }) => {
  const top = layers.at(-1)
  if (key === 'Escape' && !isComposing && !top?.isWindow) top?.close()
})
