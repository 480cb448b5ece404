import {
  defineComponent,
  type FunctionalComponent,
  type InjectionKey,
  inject,
  onBeforeUnmount,
  onMounted,
  onScopeDispose,
  provide,
  ref,
  shallowRef,
  watch,
} from 'vue'
import { isAsking, KivConfirm } from './dialogs'
import { openDrawer } from './drawers'
import { AddEventListener, SendEvent } from './events'
import { catchDrawing, logMistake, Retry, Unreached } from './mistakes'
import { isApi } from './mode'
import { outdate, PLACE } from './outdated'
import type { Draw, Page, PageCode, PageName } from './pages'
import { watchPull } from './pull'
import {
  addFrame,
  callPage,
  closeAbove,
  closeWindow,
  findBehind,
  findPage,
  framesOf,
  hidePanel,
  leaveWindow,
  openWindow,
  type Place,
  removeFrame,
  renewWindow,
  showPanel,
  stack,
  switchTab,
} from './windows'

const PULL_TEXTS = { pull: '下拉刷新', release: '松开刷新', running: '加载中' }

/** What a page may do with the phone around it; made in the page's setup, and at an end with it. */
export function makePage(place: Place): Page<PageName> {
  const { window } = place
  /** Who has left the page, or is at work over it, is not led away by an answer that comes late. */
  const isInFront = () => stack.at(-1) === window
  /** Over it lies at most what was opened to fill it in, and what that asks. */
  const isBeingFilled = () => stack.slice(stack.indexOf(window) + 1).every(({ answer }) => answer)
  const page: Page<PageName> = {
    name: place.name as PageName,
    isApart: window.apart > 0,
    get given() {
      return place.given.value
    },
    get pageParam() {
      return place.param
    },
    get corrected() {
      return window.head
    },

    OpenWindowPage(name, given?: { reload?: boolean }) {
      if (!isApi) goTo(name, given)
      else if (given?.reload ? isBeingFilled() : isInFront()) openWindow(name, given, { opener: place })
      else if (given?.reload) renewWindow(name, window, given)
    },
    SwitchFooterTab: (name) => (isApi ? switchTab(name) : goTo(name)),
    choose: (name, given?: object) =>
      new Promise((answer) => {
        if (!isApi) goTo(name, given)
        else if (isInFront()) openWindow(name, given, { opener: place, answer: answer as (choice: unknown) => void })
        else answer(undefined)
      }),
    answer: (choice) => closeWindow(window, choice),
    goBack: () => (isApi ? void leaveWindow(window) : history.back()),
    CloseWindowPage: () => closeWindow(window),
    leaveFor(name, ...given) {
      page.OpenWindowPage(name, ...given)
      page.CloseWindowPage()
    },
    CloseToWindowPage(name) {
      const kept = findBehind(name, window)
      if (kept && stack.includes(window)) closeAbove(kept)
      return !!kept
    },
    OpenFramePage: (name, given?: object) => showPanel(window, name, given ?? {}, place),
    HideFramePage: () => void hidePanel(place),
    // Another window has opened while this one was still getting ready to ask: then nobody would see it.
    drawer: async (draw, title) => (isInFront() ? openDrawer(window, draw, title) : undefined),

    FrameExecScript(call, frame, name) {
      const windows = name ? stack.filter((one) => one.name === name) : [window]
      for (const one of windows) for (const target of framesOf(one, frame)) callPage(target, call)
    },
    SendEvent: (event, ...[extra]) => SendEvent(event, extra),
    AddEventListener: (event, hear) => onScopeDispose(AddEventListener(event, hear)),
    outdateOthers: () => outdate(window),

    frame(name, given?: object) {
      const frame = addFrame(window, name, given ?? {}, place)
      if (place === window.page) window.content ??= frame
      return () => <FrameView key={frame.id} place={frame} />
    },
    frameGroup(entries, first = 0) {
      const shown = ref(first)
      const frames = entries.map(({ page: name, given = {} }) => addFrame(window, name, given, place))
      const visited = new Set<Place>()
      const draw = () => {
        visited.add(frames[shown.value]!)
        return [...visited].map((frame) => (
          <FrameView key={frame.id} place={frame} v-show={frame === frames[shown.value]} />
        ))
      }
      return {
        draw,
        show: (index) => {
          shown.value = index
        },
      }
    },

    head: (head) => void Object.assign(window.head, head),
    pullDown(run, texts = PULL_TEXTS) {
      const before = place.pull.value?.run
      place.pull.value = { run, texts }
      return before
    },
    scrollEnd: (run) => {
      place.atEnd = run
    },
    isAtEnd: () => !!place.scroller && isAtEnd(place.scroller),
    scrollTop: () => place.scroller?.scrollTo({ top: 0 }),
    beforeClose(ask) {
      window.asks.add(ask)
      onScopeDispose(() => window.asks.delete(ask))
    },
    outlastTabs: () => {
      window.outlastsTabs = true
    },
  }
  return page
}

/** Without the phone around it a page leads to another by its own address; what it passes stands in there as text. */
function goTo(name: string, given: object = {}) {
  const values = Object.entries(given).map(([key, value]): [string, string] => [key, String(value ?? '')])
  const query = new URLSearchParams(values).toString()
  location.assign(`/html/${name}${query && '?'}${query}`)
}

/** A place from its opening on: grey bars, until the page's code is there and knows what it must know. */
export const PlaceView = defineComponent({
  props: { place: { type: Object as () => Place, required: true } },
  setup({ place }) {
    provide(PLACE, place)
    const ready = shallowRef<{ code: PageCode; known: unknown; run: number }>()
    const hasFailed = ref(false)

    const { guard, hasThrown } = catchDrawing(() => {
      ready.value = undefined
      place.run.value++
    })

    function prepare(isRetry = false) {
      if (hasThrown.value) ready.value = undefined
      hasThrown.value = false
      const run = place.run.value
      const start = (code: PageCode, known: unknown) => {
        if (run === place.run.value) ready.value = { code, known, run }
      }
      const failed = (error: unknown) => {
        logMistake(error)
        if (run !== place.run.value) return
        ready.value = undefined
        hasFailed.value = true
      }
      const know = (code: PageCode) => {
        if (place === place.window.page) place.window.staysOpen = !!code.staysOpen
        const known = code.know?.(place.given.value, place === place.window.page)
        return known ? known.then((all) => start(code, all), failed) : start(code, undefined)
      }
      hasFailed.value = false
      const found = findPage(place.name)
      if (found instanceof Promise)
        found.then(know, () => {
          failed(new Unreached())
          if (isRetry) offerRestart(() => hasFailed.value && place.window === stack.at(-1))
        })
      else know(found)
    }
    async function retry() {
      hasFailed.value = false
      await fetchLostCode()
      prepare(true)
    }
    watch(place.run, () => prepare())
    prepare()

    return guard(() => {
      if (ready.value) {
        const { run, code, known } = ready.value
        return <Start key={run} place={place} code={code} known={known} />
      }
      return hasFailed.value ? <Retry run={retry}>页面没有打开，请检查网络后点此重试</Retry> : <Ghost />
    })
  },
})

/** Safari asks no more for code that didn't come, not even after a new start, unless it's fetched otherwise first. */
const fetchLostCode = () =>
  Promise.allSettled(
    [...document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]')]
      .filter(({ href }) => !performance.getEntriesByName(href).length)
      .map(({ href }) => fetch(href, { cache: 'reload' })),
  )
/** Chrome asks for it only after a new start. What is typed elsewhere would be lost with that. */
async function offerRestart(isStuck: () => boolean) {
  const answer = await fetch('/settings.json', { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
  if (!answer || isAsking() || !isStuck()) return
  if (await KivConfirm('页面仍没有打开，要重新启动吗？\n未保存的内容会丢失。', { yes: '重新启动' })) location.reload()
}

const PAGE: InjectionKey<Page<PageName>> = Symbol('page')
/** The page that a widget is drawn in. */
export const usePage = () => inject(PAGE)!

/** One start of a page: its setup is the page's own start function, and all that is made there ends with it. */
const Start = defineComponent({
  props: {
    place: { type: Object as () => Place, required: true },
    code: { type: Object as () => PageCode, required: true },
    known: null,
  },
  setup({ place, code, known }): Draw {
    const page = makePage(place)
    provide(PAGE, page)
    const started = code.start(page, known)
    const { draw, ...offers } = typeof started === 'function' ? { draw: started } : started
    place.offers = offers
    for (const call of place.waiting.splice(0)) call(offers)
    onBeforeUnmount(() => {
      if (place.offers === offers) place.offers = undefined
    })
    return draw
  },
})

const isAtEnd = ({ scrollTop, clientHeight, scrollHeight }: HTMLElement) =>
  scrollTop + clientHeight > scrollHeight - 200

/** A frame scrolls by itself; it may be pulled down, and says when its end is reached. */
export const FrameView = defineComponent({
  props: { place: { type: Object as () => Place, required: true } },
  setup({ place }) {
    const box = shallowRef<HTMLElement>()
    const pulled = watchPull(box, place)
    onMounted(() => {
      place.scroller = box.value
    })
    onBeforeUnmount(() => removeFrame(place))
    let isWaiting = false
    function scrolled() {
      if (isWaiting || !place.atEnd) return
      isWaiting = true // measuring at every step would slow the scrolling itself
      setTimeout(() => {
        isWaiting = false
        if (box.value && isAtEnd(box.value)) place.atEnd?.()
      }, 100)
    }
    return () => (
      <div ref={box} class="sh-frame" tabindex={0} onScroll={scrolled}>
        {pulled.draw()}
        <div class="sh-page" style={pulled.style()}>
          <PlaceView place={place} />
        </div>
      </div>
    )
  },
})

/** Grey bars, where rows will be. */
export const Ghost: FunctionalComponent<{ rows?: number }> = ({ rows = 6 }) => (
  <div class="sh-ghost" aria-busy="true">
    {[80, 55, 70, 80, 55, 70].slice(0, rows).map((width, row) => (
      <div key={row}>
        <i style={{ width: `${width}%` }} />
        <i style={{ width: `${width - 25}%` }} />
      </div>
    ))}
  </div>
)
