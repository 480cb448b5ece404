import { type Browser, type CDPSession, chromium, type Page } from 'playwright'

const SLOWER = 4
let browser: Browser | undefined

/** A phone as slow as those that people carry, with nothing on it but what is stored. */
export async function takePhone(baseURL: string, stored: Record<string, unknown> = {}) {
  browser ??= await chromium.launch({ executablePath: process.env.CHROME_PATH, args: ['--no-sandbox'] })
  const context = await browser.newContext({
    baseURL,
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  await context.addInitScript((values) => {
    for (const [name, value] of Object.entries(values)) localStorage.setItem(name, String(value))
  }, stored)
  await context.addInitScript(watchPaint)
  const page = await context.newPage()
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  return { page, devtools, context }
}
export const putAway = () => browser?.close()

declare global {
  interface Window {
    /** The moment after the frame that first shows so many of what is described. */
    painted(selector: string, least?: number): Promise<number>
  }
}
function watchPaint() {
  window.painted = (selector, least = 1) =>
    new Promise((done, failed) => {
      setTimeout(() => failed(new Error(`Not painted: ${selector}`)), 30_000)
      const isThere = () => document.querySelectorAll(selector).length >= least
      const look = () => {
        if (!isThere()) return
        watcher.disconnect()
        requestAnimationFrame(() => {
          const after = new MessageChannel()
          after.port1.onmessage = () => done(performance.now())
          after.port2.postMessage('')
        })
      }
      const watcher = new MutationObserver(look)
      watcher.observe(document, { childList: true, subtree: true })
      look()
    })
}

/** Milliseconds from the start of a navigation until so many of what is described are painted. */
export async function timeToOpen(page: Page, address: string, selector: string, least = 1): Promise<number> {
  await page.addInitScript(
    ([selector, least]) => {
      Object.assign(window, { opened: window.painted(selector, least) })
    },
    [selector, least] as const,
  )
  await page.goto(address)
  return page.evaluate(() => (window as unknown as { opened: Promise<number> }).opened)
}

/** Milliseconds from a tap until so many of what is described are painted. */
export const timeFromTap = (page: Page, tapped: string, selector: string, least = 1): Promise<number> =>
  page.evaluate(
    async ([tapped, selector, least]) => {
      const found = document.querySelector<HTMLElement>(tapped)!
      const start = performance.now()
      found.click()
      return (await window.painted(selector, least)) - start
    },
    [tapped, selector, least] as const,
  )

/** What the page holds once everything unused is swept away. */
export async function weigh(devtools: CDPSession) {
  await devtools.send('HeapProfiler.collectGarbage')
  const { metrics } = await devtools.send('Performance.getMetrics')
  const figure = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0
  return { megabytes: figure('JSHeapUsedSize') / 1e6, nodes: figure('Nodes'), listeners: figure('JSEventListeners') }
}

/** Scrolls a long way down and tells how long its frames took. */
export async function scroll(page: Page, devtools: CDPSession): Promise<{ longest: number; late: number }> {
  const frames = page.evaluate(async () => {
    const times: number[] = []
    const end = performance.now() + 4000
    while (performance.now() < end) times.push(await new Promise(requestAnimationFrame))
    return times.slice(1).map((time, i) => time - times[i]!)
  })
  // as a wheel would: Chromium's made-up fingers move nothing on an emulated phone
  const gesture = { x: 195, y: 600, yDistance: -20_000, speed: 5000, gestureSourceType: 'mouse' } as const
  await devtools.send('Input.synthesizeScrollGesture', gesture)
  const lengths = await frames
  return { longest: Math.max(...lengths), late: lengths.filter((length) => length > 34).length }
}
