/**
 * What a walk needs. Run `npm run build` first, then `npx vitest run --project walks e2e/leave.walk.ts`.
 *
 * Each walk file has a practice firm of its own, which starts anew with every test. Firm, phones and the test itself
 * share one clock (clock.ts). When a test ends its phones are closed, and it fails if one of them threw or logged an
 * error.
 *
 *   const phone = await signIn(partner)
 *   await openWindow(phone, 'leave/leave_info_w', { id: 3 })                    from inside.ts
 *   await tap(phone, '保存'); await see(phone, '保存成功！')                        by whole, visible texts
 *   const saved = await sent('LeaveService/SaveLeaveInfo')                      what the client sent; also `allSent`
 *   const again = await sent('LeaveService/SaveLeaveInfo', () => tap(phone, '保存'))
 *   const undo = alter('LeaveService/ShowLeaveInfo', (leave) => ({ ...leave, Reason: null }))
 *   replace('LeaveService/ShowLeaveInfo', { IsSuccess: true, Data: '' })             the whole envelope
 *   await practice('next', { action: 'LeaveService/ShowLeaveInfo', as: 'fail' })     once; see server/practice.ts
 *   expect(takeErrors()).toHaveLength(1)                                        an error that was caused on purpose
 */
import { type Browser, type BrowserContextOptions, chromium, type Locator, type Page } from 'playwright'
import { afterEach, beforeAll, expect } from 'vitest'
import { shiftClock, ZONE } from './clock'
import { address } from './firm'

export { allSent, alter, practice, replace, sent } from './firm'

export const [lawyer, partner, finance] = ['13800000001', '13800000003', '13800000004']

const errors: string[] = []
let browser: Browser
beforeAll(async () => {
  browser = await chromium.launch({
    executablePath: process.env.CHROME_PATH,
    args: ['--no-sandbox', '--disable-gpu'],
  })
  return () => browser.close()
})

afterEach(async () => {
  await Promise.all(browser.contexts().map((context) => context.close()))
  expect(takeErrors(), 'thrown or logged in a phone').toEqual([])
})

/** What the phones have thrown or logged so far. It then no longer fails the test. */
export const takeErrors = () => errors.splice(0)

/** What the browser itself logs when a walk cuts the network or lets the server fail. */
const FAILED_LOAD = /^Failed to load resource|^An unknown error occurred when fetching the script/

/** A phone of its own, with nothing stored on it, at a page of the client. */
export async function takePhone(path = '', options: BrowserContextOptions = {}): Promise<Page> {
  const context = await browser.newContext({
    baseURL: address,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: ZONE,
    serviceWorkers: 'block', // it would fetch the whole client for every phone
    ...options,
  })
  context.on('weberror', (thrown) => errors.push(thrown.error().stack || `${thrown.error()}`))
  context.on('console', (message) => {
    if (message.type() === 'error' && !FAILED_LOAD.test(message.text())) errors.push(message.text())
  })
  const phone = await context.newPage()
  await context.addInitScript(shiftClock, Date.now() - (await phone.evaluate(() => Date.now())))
  await phone.goto(path)
  return phone
}

/** A phone on which this person is signed in. */
export async function signIn(mobile = lawyer, options?: BrowserContextOptions): Promise<Page> {
  const phone = await takePhone('?open=login', options)
  await enter(phone, mobile)
  await see(phone, '收件箱')
  await phone.waitForFunction(() => history.state?.depth === 1) // until then a step back would cut off a `goto`
  return phone
}
/** Fills in the login form and sends it. */
export async function enter(phone: Page, mobile = lawyer, password = 'practice1') {
  await phone.getByPlaceholder('请输入手机号').fill(mobile)
  await phone.getByPlaceholder('请输入密码').fill(password)
  await phone.getByRole('button', { name: /登\s录/ }).tap()
}

const find = (phone: Page, text: string) => phone.getByText(text, { exact: true }).filter({ visible: true })
export const see = (phone: Page, text: string) => find(phone, text).first().waitFor()
export const tap = (phone: Page, text: string) => tapOn(find(phone, text).last())
/**
 * Taps once nothing lies over the window any more. Sent too early, the tap would be tried again after the row had been
 * scrolled to another edge, and that pushes a row with actions open: then it only closes them.
 */
export async function tapOn(target: Locator) {
  await target.waitFor()
  await target.page().waitForFunction(() => !document.querySelector('.sh-guard'))
  await target.tap()
}

/** The window in front; the others lie below it. */
export const front = (phone: Page) => phone.locator('.sh-window:not([inert], .out)')
/** The user leaves the app, or comes back to it. */
export const turnApp = (phone: Page, visibilityState: 'hidden' | 'visible') =>
  phone.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, visibilityState)

/** Adds a text file in the window that manages files, and closes that. */
export async function addFile(phone: Page, name: string) {
  const chooser = phone.waitForEvent('filechooser')
  await tap(phone, '文件')
  await (await chooser).setFiles({ name, mimeType: 'text/plain', buffer: Buffer.from(name) })
  await see(phone, '类型')
  await tap(phone, '确定')
}
