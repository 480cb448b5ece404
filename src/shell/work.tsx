import { shallowReactive } from 'vue'
import { stack, type Win } from './windows'

/** Something that a window waits for. */
export interface Work {
  readonly window: Win | undefined
  /** Nobody has asked for it, and nobody hears of it but by its answer. */
  readonly isQuiet: boolean
  isOver?: true
}

const slow = shallowReactive(new Set<Work>())
/**
 * Set for the moment in which an answer arrives that was asked for quietly, or by a window that is closed by now: what it
 * leads to belongs to that window. Otherwise the one in front would show its bar and its troubles.
 */
let heir: Win | undefined
let isQuiet = false

/** The work that begins in this call is quiet. */
export function quietly<T>(begin: () => T): T {
  isQuiet = true
  try {
    return begin()
  } finally {
    isQuiet = false
  }
}
/** Work begins for the window in front. */
export const beginWork = (): Work => ({ window: heir ?? stack.at(-1), isQuiet })
/** It is quiet, or its window was closed meanwhile: nobody is to be told of it, and nothing is to be opened. */
export const isLeft = ({ window, isQuiet }: Work) => isQuiet || (!!window && !stack.includes(window))
/** Nothing opens over another window, where somebody is at work by now. */
export const isInFront = ({ window }: Work) => stack.at(-1) === window

/** The thin bar below the header runs until the work has ended or its window is closed; what is quickly done needs none. */
export function ShowMask(work = beginWork()): Work {
  setTimeout(() => work.isOver || slow.add(work), 200)
  return work
}
export function HideMask(work: Work) {
  work.isOver = true
  slow.delete(work)
}

/** Waits for a load on behalf of the window in front. */
export async function loadFor<T>(load: Promise<T>, showLoading = true): Promise<{ reply: T; isLeft: boolean }> {
  const work = showLoading ? ShowMask() : beginWork()
  const reply = await load.finally(() => HideMask(work))
  if (isLeft(work)) {
    heir = work.window
    setTimeout(() => {
      heir = undefined
    })
  }
  return { reply, isLeft: isLeft(work) }
}

export const BusyBar = () =>
  [...slow].every(isLeft) ? null : <div class="sh-busy" role="progressbar" title="加载中" />
