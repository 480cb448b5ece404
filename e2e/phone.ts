import { type Browser, chromium, type Page } from 'playwright'
import { inject } from 'vitest'

let browser: Browser | undefined
/** A phone of its own, with nothing stored on it, at a page of the client. */
export async function takePhone(path = ''): Promise<Page> {
  browser ??= await chromium.launch({ executablePath: process.env.CHROME_PATH, args: ['--no-sandbox'] })
  const context = await browser.newContext({
    baseURL: inject('address'),
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  const phone = await context.newPage()
  await phone.goto(path)
  return phone
}

/** Asks the practice server for something that people can't: `reset`, `rights`, `switches`, `next` … */
export async function practice(name: string, wish: object = {}) {
  const answer = await fetch(`${inject('address')}practice/${name}`, { method: 'POST', body: JSON.stringify(wish) })
  if (!answer.ok) throw new Error(await answer.text())
}
