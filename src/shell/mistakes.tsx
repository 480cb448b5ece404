import { type App, type FunctionalComponent, onErrorCaptured, ref, type VNodeChild } from 'vue'
import { KivTips } from './dialogs'

/** Ends work that nobody wants any more, with all that would have followed. It is no mistake: nothing is said or logged. */
export class Abandoned extends Error {}
/** What must be known did not come: that is no mistake of ours. */
export class Unreached extends Error {}

export function logMistake(error: unknown) {
  if (!(error instanceof Unreached || error instanceof Abandoned)) console.error(error)
}

/** What throws in a handler, or in what nobody awaits, is logged and ends in a sentence. */
export function catchMistakes(app: App): App {
  const tell = () => KivTips('操作没有完成，请重试')
  app.config.errorHandler = (error) => {
    if (error instanceof Abandoned) return
    console.error(error)
    tell()
  }
  addEventListener('unhandledrejection', (event) => {
    if (event.reason instanceof Abandoned) event.preventDefault()
    else tell() // the browser logs these itself
  })
  return app
}

/** What the work answers; nothing when it throws, which is logged. The caller says so in its own way. */
export async function attempt<T>(work: () => T | Promise<T>): Promise<T | undefined> {
  try {
    return await work()
  } catch (error) {
    logMistake(error)
  }
}

/**
 * For the setup of a component or a page: when its drawing throws, or that of anything in it, the retry line stands in
 * its place. Its state stays; `again` runs at the tap.
 */
export function catchDrawing(again?: () => void) {
  const hasThrown = ref(false)
  function fail(error: unknown) {
    console.error(error)
    hasThrown.value = true
    return false
  }
  onErrorCaptured((error, _, during) => (DRAWING.test(during) ? fail(error) : true))
  function retry() {
    hasThrown.value = false
    again?.()
  }
  const guard = (draw: () => VNodeChild) => () => {
    try {
      if (!hasThrown.value) return draw()
    } catch (error) {
      fail(error)
    }
    return <Retry run={retry} />
  }
  return { guard, hasThrown }
}
/** Vue names what it was doing in words, and once it is built by a number. */
const DRAWING = /^(setup function|render function|component update)$|runtime-(0|1|15)$/

/** Stands in place of what did not come: a tap asks for it again. */
export const Retry: FunctionalComponent<{ run: () => void }> = ({ run }, { slots }) => (
  <button type="button" class="sh-failed" onClick={run}>
    {slots.default?.() ?? '没有加载成功，点此重试'}
  </button>
)
Retry.props = ['run']
