// biome-ignore-all lint/performance/useDomNodeTextContent: only what is drawn counts here
import type { Page as Phone } from 'playwright'
import type { VNode } from 'vue'
import type { Giving, Page, PageName } from '@/shell/pages'

declare global {
  /** What `lookInside` leaves in a phone. */
  var inside: ReturnType<typeof probe>
}

/** What the window on top shows once nothing more is on its way. */
export interface Reading {
  /** Its texts, what its fields hold, and the names of its controls. */
  lines: string[]
  /** Toasts, alerts and questions. The last two are put away. */
  said: string[]
  isGrey: boolean
  isBlank: boolean
  hasFailed: boolean
  /** How many answers, one after the other, it took to get there. */
  waits: number
}

/**
 * Opens a window over the root window, as a page would: a link can hand over only some texts. The client has no door
 * for this, so the root's page is looked up in what Vue has drawn.
 */
export async function openWindow<N extends PageName>(phone: Phone, name: N, ...[given]: Giving<N>): Promise<Reading> {
  await lookInside(phone)
  return phone.evaluate(([name, given]) => inside.open(name, given), [name, given] as [string, object | undefined])
}

export const lookInside = (phone: Phone) => phone.evaluate(`void (globalThis.inside ??= (${probe})())`)

/** Runs in the phone, which is sent its text: it can import nothing. */
function probe() {
  const PATIENCE = 5000
  const BACKGROUND = /AccessModuleRecord|QueryAndUpdateAppInfo/
  const all = (selector: string, within: ParentNode = top()) =>
    [...within.querySelectorAll<HTMLElement>(selector)].filter((one) => one.checkVisibility())
  const top = () => [...document.querySelectorAll<HTMLElement>('.sh-window:not(.out)')].at(-1)!
  const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds))
  const isGrey = () => all('[aria-busy=true], .sh-busy').length > 0

  // While a window is read, its answers are held back and let through together: each such round is one wait.
  let held: (() => void)[] | undefined
  let travelling = 0
  const { fetch } = window
  window.fetch = async (address, options) => {
    if (BACKGROUND.test(`${address}`)) return fetch(address, options)
    travelling++
    try {
      const answer = await fetch(address, options)
      if (!`${address}`.includes('.svc/')) return answer
      const text = await answer.text()
      answer.text = () => new Promise((give) => (held ? held.push(() => give(text)) : give(text)))
      return answer
    } finally {
      travelling--
    }
  }

  async function read(deed?: () => void, calm = 10): Promise<Reading> {
    held = []
    deed?.()
    let [rounds, waits, shown, since] = [0, 0, '', performance.now()]
    while (rounds < 20) {
      await new Promise(requestAnimationFrame)
      await pause(calm)
      const [before, now] = [shown, `${all('[aria-busy=true]').length} ${readLines()}`]
      shown = now
      if (now !== before) waits = rounds
      if (travelling || now !== before) since = performance.now()
      else if (held.length) {
        rounds++
        for (const give of held.splice(0)) give()
      } else if (
        !(isGrey() || document.querySelector('.sh-window.in, .sh-window.out')) ||
        performance.now() - since > PATIENCE
      )
        break
    }
    for (const give of held) give()
    held = undefined

    const content = top().querySelector<HTMLElement>('.wn-main') ?? top()
    const reading = {
      lines: readLines(),
      said: all('.sh-toast, .sh-ask', document).map((one) => one.innerText.replace(/\s+/g, ' ')),
      isGrey: isGrey(),
      isBlank: !content.innerText.trim() && !all('input, textarea, img, canvas, iframe, [contenteditable]', content)[0],
      hasFailed: all('.sh-failed').length > 0,
      waits,
    }
    for (const no of all('.sh-ask button:first-child', document)) no.click()
    return reading
  }

  const readLines = () =>
    [
      ...top().innerText.split('\n'),
      ...all('input, textarea').map((one) => {
        const { type, checked, value } = one as HTMLInputElement
        return /checkbox|radio/.test(type) ? `[${checked ? 'on' : 'off'}]` : value && `[${value}]`
      }),
      ...all('[aria-label]').map((one) => `(${one.ariaLabel})`),
      ...all('[aria-checked=true], [aria-pressed=true]').map((one) => `[on] ${one.innerText}`),
    ].filter((line) => line.trim())

  /** The root window's page: through it a walk does what only other pages can. */
  const root = () => findPage(Reflect.get(document.querySelector('#app')!, '_vnode'))!
  function findPage(node: VNode): Page<PageName> | undefined {
    if (node.props?.page?.name === 'index') return node.props.page
    const below = node.component ? [node.component.subTree] : Array.isArray(node.children) ? node.children : []
    return below.map((one) => one && findPage(one as VNode)).findLast(Boolean) || undefined
  }

  /** Tabs, folds and the filter: what shows more of a window without changing anything. */
  const MORE = '[role=tab][aria-selected=false], [aria-expanded=false], [aria-label=筛选]'

  return {
    read,
    root,
    async open(name: string, given?: object, calm?: number) {
      const opener = root()
      await read(() => opener.CloseToWindowPage('index'))
      const below = top()
      const reading = await read(() => opener.OpenWindowPage(name as 'index', given), calm)
      // Whoever is signed in is led back from the guide at once.
      if (top() === below && name !== 'guide_page') throw new Error(`${name} did not open`)
      return reading
    },
    /** Taps each of them once, the filter last, and reads the window after each. */
    async readMore(calm?: number): Promise<[string, Reading][]> {
      const nameOf = (one: HTMLElement) => one.ariaLabel ?? one.innerText.replace(/[\s\d()]/g, '')
      const window = top()
      const readings = new Map<string, Reading>()
      const first = all('[role=tab][aria-selected=true]').map(nameOf)
      while (top() === window && readings.size < 16) {
        const left = all(MORE).filter((one) => !readings.has(nameOf(one)) && !first.includes(nameOf(one)))
        const next = left.find((one) => one.ariaExpanded) ?? left.find((one) => one.role === 'tab') ?? left[0]
        if (!next) break
        readings.set(nameOf(next), await read(() => next.click(), calm))
      }
      return [...readings]
    },
  }
}
