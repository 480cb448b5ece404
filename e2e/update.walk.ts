/*
 * Checks how the client is kept and renewed by its service worker, against a host that can change
 * its version during a test. The host serves the built client and renames its scripts on the way
 * out, so one build stands for two versions. Three flags shared by the host and the tests decide
 * what it answers, and they are reset before each test. A test sets its flags, asks the worker to
 * update, and then looks at which scripts a page was built from.
 */
import { once } from 'node:events'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright'
import { afterAll, beforeEach, expect, test } from 'vitest'
import { serveAssets } from '../server/assets'
import { makeServer } from '../server/http'
import { see, takePhone, tap } from './phone'

/** The host of the client. Once `isNew`, all scripts have other names there, and those of the first version are gone. */
let isNew = false
/** A cache before it still has the first version's page. */
let isPageOld = false
/** It leads `/index.html` to `/`, as hosts with short addresses do. */
let isShort = false
const built = serveAssets('dist')
const host = makeServer(async ({ url }) => {
  if (isShort && url.endsWith('/index.html')) return Response.redirect(baseURL, 301)
  // Scripts of the other version are not found: once isNew is set, a request for a name without
  // .new gets nothing.
  if (url.includes('/assets/') && url.endsWith('.js') && url.endsWith('.new.js') !== isNew) return
  const file = await built(new Request(url.replace('.new.js', '.js')))
  if (!file || !/javascript|html/.test(file.headers.get('Content-Type')!)) return file
  const text = await file.text()
  const headers = { 'Content-Type': file.headers.get('Content-Type')!, 'Cache-Control': 'no-store' }
  // A name such as main-AbCd1234.js becomes main-AbCd1234.new.js, and VERSION="1 would become
  // VERSION="new 1. This changes the texts as well as the names, so the browser sees a different
  // client.
  const renamed = text.replace(/(-[\w-]{8})\.js/g, '$1.new.js').replace('VERSION="', '$&new ')
  const isOld = !isNew || (isPageOld && text.startsWith('<!doctype'))
  return new Response(isOld ? text : renamed, { headers })
})
// The port is known only once the host listens, and baseURL is built from it.
await once(host.listen(0, '127.0.0.1'), 'listening')
// Connections kept alive would hold the host open after close, so they are ended too.
afterAll(() => host.close().closeAllConnections())

beforeEach(() => {
  isNew = isPageOld = isShort = false
})

const baseURL = `http://localhost:${(host.address() as AddressInfo).port}/`
/** A phone that keeps the first version, with the login form open. */
async function takeKeeper() {
  const phone = await takePhone('?open=login', { baseURL, serviceWorkers: 'allow' })
  // Until a worker controls the page, it could not answer for scripts the host no longer has.
  await phone.waitForFunction(() => navigator.serviceWorker.controller)
  return phone
}
const update = (phone: Page) =>
  phone.evaluate(async () => void (await navigator.serviceWorker.getRegistration())?.update())
const isOfNew = (phone: Page) => phone.locator('script[type=module][src$=".new.js"]').count()

test('a new version opens at the next start, and takes nothing from a page that is open', async () => {
  const phone = await takeKeeper()
  await phone.getByPlaceholder('请输入手机号').fill('13800000001')

  isNew = true
  await update(phone)
  await see(phone, '检查有新的更新了，请重新启动查看')
  const tab = await phone.context().newPage()
  // The second start makes sure that the new version stays while the first page is still open.
  for (const _ of ['start', 'once more']) {
    await tab.goto('?open=login')
    await tap(tab, '忘记密码？')
    await see(tab, '验证')
    expect(await isOfNew(tab)).toBe(1)
  }

  expect(await phone.getByPlaceholder('请输入手机号').inputValue()).toBe('13800000001')
  await tap(phone, '忘记密码？') // its code had not come yet
  await see(phone, '验证')
  expect(await isOfNew(phone)).toBe(0)
})

test('a new version waits for its own page', async () => {
  const phone = await takeKeeper()
  isNew = isPageOld = true
  await update(phone)
  // No worker is being installed any more, so the attempt with the old page is over before the tab
  // is opened.
  await phone.waitForFunction(async () => !(await navigator.serviceWorker.getRegistration())?.installing)
  const next = await phone.context().newPage()
  await phone.close()
  await next.goto('?open=login')
  await see(next, '忘记密码？')

  isPageOld = false
  await update(next)
  await see(next, '检查有新的更新了，请重新启动查看')
  await next.goto('?open=login')
  await see(next, '忘记密码？')
  expect(await isOfNew(next)).toBe(1)
})

test('the client starts again where the host leads its page to a shorter address', async () => {
  isShort = true
  const phone = await takeKeeper()
  // The offline round comes second, as it lives on what was kept before. A redirected answer
  // cannot serve a page load from a worker, so the kept page must not be one.
  for (const isOffline of [false, true]) {
    await phone.context().setOffline(isOffline)
    for (const path of ['', 'html/leave/leave_list_f']) {
      await phone.goto(`${path}?open=login`)
      await see(phone, '忘记密码？')
    }
  }
})
