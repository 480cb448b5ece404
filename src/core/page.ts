import { Unreached } from '@/shell/mistakes'
import type { Given, Page, PageCode, PageName, Started } from '@/shell/pages'
import { CC } from './context'
import { askRights, askSimpleRights, type Rights } from './rights'
import { openEntrance, QueryAndUpdateAppInfo, whenSignedIn } from './session'
import { AddAccessModuleRecord } from './visits'

/** The phone as a page sees it, and what its person may do. */
export interface ClientPage<N extends PageName> extends Page<N> {
  /** Whether the person holds the right, which the page must list; one without a code is never held. */
  has(right: number | string | undefined): boolean
}

interface PageOptions<N extends PageName, Known> {
  /** The page's start: synchronous, once an opening. Returns how it is drawn, and what it offers. */
  plusReady: (page: ClientPage<N>, known: Known) => Started<N>
  rightCodes?: readonly number[]
  simpleRightCodes?: readonly string[]
  /** Switches and code lists that the start needs. */
  before?: (given: Given<N>) => Promise<Known>
  /** For people who are not signed in, too. */
  isPublic?: true
  /** A single way back does nothing; a second one within a moment leaves the app. */
  staysOpen?: true
}

/** What a page says of itself. It starts once somebody is signed in and everything that it must know is there. */
export function initReady<N extends PageName, Known = undefined>(name: N, options: PageOptions<N, Known>): PageCode {
  const { rightCodes = [], simpleRightCodes = [], before, plusReady, isPublic, staysOpen } = options

  async function look(given: object): Promise<Looked<Known>> {
    const [rights, simpleRights, known] = await Promise.all([
      rightCodes.length ? askRights(rightCodes) : {},
      simpleRightCodes.length ? askSimpleRights(simpleRightCodes) : {},
      before?.(given as Given<N>),
    ])
    // without them it would be an empty page; this way it says so, and can be opened again
    if (!rights || !simpleRights) throw new Unreached()
    return { rights: { ...rights, ...simpleRights }, known }
  }
  function tellServer(isWindow: boolean) {
    if (!CC.IsLogin) return
    if (isWindow) QueryAndUpdateAppInfo()
    else AddAccessModuleRecord(name)
  }
  const hasToLook = rightCodes.length || simpleRightCodes.length || before

  return {
    staysOpen,
    know(given: object, isWindow: boolean) {
      if (isPublic) return hasToLook ? look(given) : undefined
      if (!CC.IsLogin) {
        if (isWindow) openEntrance()
        return whenSignedIn().then(() => this.know?.(given, isWindow))
      }
      setTimeout(tellServer, 1000, isWindow) // the page itself comes first
      return hasToLook ? look(given) : undefined
    },
    start(page, looked) {
      const { rights, known } = (looked ?? { rights: {} }) as Looked<Known>
      if (page.name !== name) console.error(`${page.name} calls itself ${name}`)
      function has(right: number | string | undefined) {
        if (right === undefined) return false
        if (!(right in rights)) console.error(`${name} doesn't list the right ${right}`)
        return !!rights[right]
      }
      const own = Object.assign(page as unknown as Page<N>, { has })
      return plusReady(own, known as Known) as ReturnType<PageCode['start']>
    },
  }
}

interface Looked<Known> {
  rights: Rights
  known: Known | undefined
}
