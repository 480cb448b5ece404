/*
 * Runs the push start-up in a browser, and checks what is reported to the server and what reaches
 * window.pushServices or the app. The tests share CC and window.pushServices, so the first one has
 * to begin while no push services are set.
 */
import { expect, test, vi } from 'vitest'
import { CC } from '@/core/context'
import { onApp } from '@/shell/background'
import { JP_BindAliasAndTags, JP_OnResume } from '@/shell/device/push'
import { hw_Init, startPush } from './push'

test('notices are sent to who is signed in, and to nobody after that', async () => {
  const told: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    const { pathname, searchParams } = new URL(url, location.href)
    searchParams.delete('t')
    if (pathname.includes('AppUsersService')) told.push(`${pathname.split('/').at(-1)} ${searchParams}`)
    return Response.json(pathname.endsWith('settings.json') ? { MasterSrvUrl: '/master' } : '1')
  })
  const report = async (count: number) => {
    await hw_Init()
    await startPush()
    // startPush doesn't wait for its reports to be answered, so this waits until the expected
    // number has gone out. The splice then empties the list for the next round.
    await vi.waitUntil(() => told.length === count)
    return told.splice(0)
  }
  Object.assign(CC, { IsLogin: true, CorpID: 'F1', UserID: 15, Device: { uuid: 'u', regid: '' }, HWToken: '' })

  // Without push services the registration id is undefined, so only the token is reported, and an
  // empty one.
  expect(await report(1)).toEqual(['UpdateHuaweiToken corpID=F1&productID=2&userID=15&token='])
  expect(CC.Device).toEqual({ uuid: 'u', regid: '' })

  window.pushServices = { getRegistrationId: async () => 'reg', getHuaweiToken: async () => 'hw' }
  CC.IsLogin = false
  expect(await report(2)).toEqual([
    'UpdateHuaweiToken corpID=&productID=2&userID=0&token=hw',
    'UpdateJPushRegid corpID=&productID=2&userID=0&RegId=reg',
  ])
  expect(CC.Device).toEqual({ uuid: 'u', regid: 'reg' })
})

test("a package's push module is started, and hears what is meant for it", async () => {
  const heard: unknown[] = []
  const hear = (name: string) => (value?: unknown) => void heard.push(value === undefined ? name : [name, value])
  window.pushServices = {
    init: hear('init'),
    setBadge: hear('badge'),
    onResume: hear('resume'),
    bindAliasAndTags: hear('bind'),
  }
  await startPush()
  JP_OnResume()
  JP_BindAliasAndTags('', 'a,b')
  JP_BindAliasAndTags()
  // The empty alias is left out and 'a,b' becomes a list; binding with nothing at all isn't passed
  // on.
  expect(heard).toEqual(['init', ['badge', 0], 'resume', ['bind', { tags: ['a', 'b'] }]])
})

test('a tapped notice reaches the app', () => {
  const hear = vi.fn()
  onApp('noticeClicked', hear)
  dispatchEvent(new CustomEvent('notice-clicked', { detail: { content: {} } }))
  expect(hear).toHaveBeenCalledWith({ content: {} })
})
