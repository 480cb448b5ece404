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

/** A phone on which this person is signed in. */
export async function signIn(mobile = '13800000001'): Promise<Page> {
  const phone = await takePhone('?open=login')
  await enter(phone, mobile)
  await see(phone, '收件箱')
  return phone
}
/** Fills in the login form and sends it. */
export async function enter(phone: Page, mobile = '13800000001', password = 'practice1') {
  await phone.getByPlaceholder('请输入手机号').fill(mobile)
  await phone.getByPlaceholder('请输入密码').fill(password)
  await phone.getByRole('button', { name: /登\s录/ }).tap()
}

const find = (phone: Page, text: string) => phone.getByText(text, { exact: true }).filter({ visible: true })
export const see = (phone: Page, text: string) => find(phone, text).first().waitFor()
export const tap = (phone: Page, text: string) => find(phone, text).last().tap()

/** Asks the practice server for something that people can't: `reset`, `rights`, `switches`, `next` … */
export async function practice(name: string, wish: object = {}) {
  const answer = await fetch(`${inject('address')}practice/${name}`, { method: 'POST', body: JSON.stringify(wish) })
  if (!answer.ok) throw new Error(await answer.text())
}
