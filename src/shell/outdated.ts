import { type InjectionKey, inject, onScopeDispose, watch } from 'vue'
import { onApp } from './background'
import { type Place, stack, type Win } from './windows'
import { quietly } from './work'

/** The place whose page is being set up. */
export const PLACE: InjectionKey<Place> = Symbol('place')

type Why = 'save' | 'day'
interface Shown {
  readonly place: Place
  readonly run: number
  readonly ask: (why: Why, place: Place) => undefined | Promise<boolean>
  /** What has happened since it was asked for. */
  outdated?: Why
}
const shown = new Set<Shown>()

/**
 * For the setup of whatever draws the server's answers: `ask` asks again, quietly, once something was saved in another
 * window or another day has begun, and this window is in front. All that was typed, chosen or opened here must stay.
 * It hands back whether its answer came. What didn't is asked again as soon as the window comes to the front, the app is
 * taken up or the network comes, and so is what is `outdated` from the first. Whoever has asked otherwise, and in vain,
 * calls what this returns.
 */
export function whenOutdated(ask: Shown['ask'], outdated?: Why): () => void {
  const place = inject(PLACE, undefined)
  if (!place) return () => {}
  const one = { place, run: place.run.value, ask, outdated }
  shown.add(one)
  onScopeDispose(() => shown.delete(one))
  return () => {
    one.outdated ??= 'save'
  }
}

/** For a page that begins with today: on another day it starts anew, unless somebody is at work in it. */
export function startAnewEachDay(isAtWork = () => false) {
  whenOutdated((why, place) => {
    if (why === 'day' && !isAtWork()) place.run.value++
  })
}
/** For a page that lacks an answer which was lost: it starts anew at the next of these moments. */
export const startAnewNextTime = () =>
  whenOutdated((_, place) => {
    place.run.value++
  }, 'save')

/** A save has ended, so what the windows show may no longer be so. Its own has followed a yes, and stays after all else. */
export function outdate(own?: Win, why: Why = 'save') {
  for (const one of shown) if (one.place.window !== own && one.outdated !== 'day') one.outdated = why
  renewFront()
}

/** What else follows from a save has happened by then: a page that has started anew needs nothing more. */
const renewFront = () =>
  setTimeout(() => {
    for (const one of [...shown]) {
      const { place, run, ask, outdated } = one
      if (!outdated || place.window !== stack.at(-1) || place.run.value !== run) continue
      one.outdated = undefined
      Promise.resolve(quietly(() => ask(outdated, place))).then((hasCome) => {
        if (hasCome === false && one.outdated !== 'day') one.outdated = outdated
      })
    }
  })
watch(() => stack.at(-1), renewFront)
onApp('resume', renewFront)
addEventListener('online', renewFront)
