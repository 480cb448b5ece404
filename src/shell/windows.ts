import { type Ref, ref, type ShallowReactive, type ShallowRef, shallowReactive, shallowRef, type VNodeChild } from 'vue'
import { addLayer, endLayers, isSlidAway, type Layer, leaveAtNextPress, raiseLayer, removeLayer } from './back'
import { copy } from './copy'
import { isApi } from './mode'
import type { Head, PageCode, PullTexts } from './pages'

/** A page in its place: the window itself, or a frame in it. */
export interface Place {
  readonly id: number
  readonly name: string
  readonly window: Win
  /** What this opening passed, and the same laid over what the openers were given. */
  readonly given: ShallowRef<object>
  param: Record<string, unknown>
  /** Raised: the page starts again. */
  readonly run: Ref<number>
  readonly isShown: Ref<boolean>
  /** What the page offers to others, once it has started; until then their calls wait. */
  offers?: object
  waiting: ((offers: object) => void)[]
  readonly pull: ShallowRef<Pull | undefined>
  scroller?: HTMLElement
  atEnd?: () => void
}
export interface Pull {
  run: () => Promise<unknown>
  texts: PullTexts
}

export interface Win {
  readonly id: number
  readonly name: string
  readonly page: Place
  readonly frames: Place[]
  readonly panels: ShallowReactive<Place[]>
  readonly drawers: ShallowReactive<Drawer[]>
  /** The frame that starts again when the window is opened with `reload`. */
  content?: Place
  /** What the content has corrected in the window's header. */
  readonly head: ShallowReactive<Partial<Head>>
  /** A footer tab's window: no edge swipe, no movement. What is opened over it belongs to this tab. */
  readonly isTab: boolean
  /** Opened from a notice over somebody's work: the id of the notice's window, below which nothing is reached. Else 0. */
  readonly apart: number
  /** Its second way back within a moment leaves the app. */
  staysOpen: boolean
  /** Who types here looks elsewhere meanwhile: another tab doesn't close it, only a tap on its own. */
  outlastsTabs: boolean
  readonly moves: Ref<'in' | 'out' | undefined>
  readonly asks: Set<() => boolean | Promise<boolean>>
  readonly layer: Layer
  answer?: (choice?: unknown) => void
}

/** A menu or a picker over the window. */
export interface Drawer {
  readonly draw: () => VNodeChild
  readonly title?: string
  close(): void
}

export interface Opening {
  opener?: Place
  isTab?: boolean
  isApart?: boolean
  answer?: (choice?: unknown) => void
}

/** From the lowest to the one that is seen. */
export const stack = shallowReactive<Win[]>([])
/** Closed, and still seen: on the way out, or until the window that slides over them has arrived. */
export const leaving = shallowReactive(new Set<Win>())

export let findPage: (name: string) => PageCode | Promise<PageCode>
/** `main.ts` says how a page is found by its name. */
export const setFinder = (find: typeof findPage) => {
  findPage = find
}

const DOUBLE_PRESS = 1500
let lastId = 0

export function openWindow(
  name: string,
  passed: object = {},
  { opener, isTab = false, isApart = false, answer }: Opening = {},
): Win {
  const { reload, ...given } = copy(passed) as { reload?: boolean }
  const open = reload ? findBehind(name, opener?.window) : undefined
  if (open) return bringBack(open, given)

  const window = makeWindow(name, given, opener?.param, isTab, isApart)
  window.answer = answer
  if (!isTab && stack.length) window.moves.value = 'in'
  stack.push(window)
  addLayer(window.layer)
  return window
}

/** An open window that one can go back to: one that belongs to another tab can't be reached from here, unless it is a tab. */
export function findBehind(name: string, from = stack.at(-1)): Win | undefined {
  const tab = stack.findLastIndex((window) => window.isTab)
  return stack.findLast(
    (window, place) => window.name === name && window.apart === from?.apart && (window.isTab || place > tab),
  )
}

/** The open window returns with the new values, and its content starts again; all that stood above it is closed. */
function bringBack(window: Win, given: object): Win {
  if (!window.isTab) closeAbove(window)
  else if (window.apart === stack.at(-1)!.apart) switchTab(window.name) // who has followed a notice is not led away
  startAgain(window, given)
  return window
}

/** The same from a page that isn't in front any more: the list stays where it is. A page that was left passes nothing on. */
export function renewWindow(name: string, from?: Win, passed: object = {}) {
  const { reload, ...given } = copy(passed) as { reload?: boolean }
  const open = findBehind(name, from)
  if (open) startAgain(open, from && stack.includes(from) ? given : {})
}
function startAgain(window: Win, given: object = {}) {
  for (const place of [window.page, window.content]) {
    if (!place) continue
    place.given.value = { ...place.given.value, ...given }
    place.param = { ...place.param, ...given }
  }
  if (window.content) window.content.run.value++
}

/**
 * Each footer tab has one window, which comes back as it was left; what was opened over it is closed.
 * On the way from another tab a window that outlasts tabs still stands over it.
 */
export function switchTab(name: string) {
  const top = stack.at(-1)
  if (top?.name === name) return
  if (top?.apart) return void openWindow(name)
  const open = stack.findLast((window) => window.name === name)
  if (!open) return void openWindow(name, {}, { isTab: true })
  const [, ...above] = stack.splice(stack.indexOf(open))
  const next = above.findIndex((window) => window.isTab)
  const own = next < 0 ? above : above.slice(0, next)
  const back = [open, ...own.filter((window) => next >= 0 && window.outlastsTabs)]
  stack.push(...above.filter((window) => !back.includes(window)), ...back)
  for (const { layer } of back) raiseLayer(layer)
  for (const window of own) if (!back.includes(window)) closeWindow(window)
}

export function closeWindow(window: Win, choice?: unknown) {
  const place = stack.indexOf(window)
  if (place < 0 || !isApi) return // a page at its own address has nothing below it
  if (place === stack.length - 1 && !window.isTab) window.moves.value = isSlidAway ? undefined : 'out'
  if (stack.at(-1)!.moves.value) leaving.add(window)
  stack.splice(place, 1)
  for (const panel of window.panels) hidePanel(panel)
  for (const drawer of [...window.drawers]) drawer.close()
  removeLayer(window.layer)
  window.answer?.(choice)
}

/** What a notice has opened over it meanwhile stays. */
export function closeAbove(window: Win) {
  const above = stack.slice(stack.indexOf(window) + 1).filter(({ apart }) => apart === window.apart)
  for (const one of above.reverse()) closeWindow(one)
}

/** All that is open is gone at once: windows, panels, questions, pictures. These windows stand there instead. */
export function startAfresh(...names: string[]) {
  endLayers()
  leaving.clear()
  for (const name of names) openWindow(name, {}, { isTab: true })
}

/** The way back out of a window: it may ask first, or wait for a second press. */
export function leaveWindow(window: Win): boolean {
  if (window.staysOpen) {
    leaveAtNextPress(DOUBLE_PRESS)
    return false
  }
  if (!window.asks.size) {
    closeWindow(window)
    return true
  }
  Promise.all([...window.asks].map((ask) => ask())).then((answers) => answers.every(Boolean) && closeWindow(window))
  return false
}

export function addFrame(window: Win, name: string, given: object, opener: Place): Place {
  const frame = makePlace(window, name, copy(given), opener.param)
  window.frames.push(frame)
  return frame
}
export function removeFrame(frame: Place) {
  const { frames } = frame.window
  if (frames.includes(frame)) frames.splice(frames.indexOf(frame), 1)
}

const panelLayers = new WeakMap<Place, Layer>()

/** Panels keep their inputs: shown again, they are as they were left. */
export function showPanel(window: Win, name: string, passed: object, opener: Place) {
  let panel = window.panels.find((one) => one.name === name)
  if (!panel) {
    panel = addFrame(window, name, passed, opener)
    panel.isShown.value = false
    window.panels.push(panel)
  } else panel.given.value = copy(passed)
  if (panel.isShown.value) return
  const shown = panel
  const layer = { close: () => hidePanel(shown) }
  panelLayers.set(panel, layer)
  panel.isShown.value = true
  addLayer(layer)
}
export function hidePanel(panel: Place): true {
  panel.isShown.value = false
  const layer = panelLayers.get(panel)
  if (layer) removeLayer(layer)
  return true
}

/** Runs the call in the page, or keeps it until the page has started. What is passed to it is copied on the way. */
export function callPage(place: Place, call: (offers: never) => void) {
  const run = (offers: object) => call(copying(offers) as never)
  if (place.offers) run(place.offers)
  else place.waiting.push(run)
}

export const framesOf = (window: Win, name: string) =>
  [window.page, ...window.frames].filter((one) => one.name === name)

const copying = (offers: object) =>
  new Proxy(offers, {
    get(target, name) {
      const offered: unknown = Reflect.get(target, name)
      return typeof offered === 'function' ? (...values: unknown[]) => offered(...values.map(copy)) : offered
    },
  })

function makeWindow(name: string, given: object, inherited: object | undefined, isTab: boolean, isApart: boolean): Win {
  const window: Omit<Win, 'page'> & { page?: Place } = {
    id: ++lastId,
    name,
    frames: [],
    panels: shallowReactive([]),
    drawers: shallowReactive([]),
    head: shallowReactive({}),
    isTab,
    apart: isApart ? lastId : (stack.at(-1)?.apart ?? 0),
    staysOpen: false,
    outlastsTabs: false,
    moves: ref(),
    asks: new Set(),
    layer: { close: () => leaveWindow(made), end: () => closeWindow(made), isWindow: true },
  }
  const made = Object.assign(window, { page: makePlace(window as Win, name, given, inherited) })
  return made
}

const makePlace = (window: Win, name: string, given: object, inherited: object = {}): Place => ({
  id: ++lastId,
  name,
  window,
  given: shallowRef(given),
  param: { ...inherited, ...given },
  run: ref(0),
  isShown: ref(true),
  waiting: [],
  pull: shallowRef(),
})
