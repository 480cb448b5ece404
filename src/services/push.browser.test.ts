import { expect, test, vi } from 'vitest'
import { CC } from '@/core/context'
import { onApp } from '@/shell/background'
import { hw_Init, JP_GetRegistrationId } from './push'

test('notices are sent to who is signed in, and to nobody after that', async () => {
  const told: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    const { pathname, searchParams } = new URL(url, location.href)
    searchParams.delete('t')
    if (pathname.includes('AppUsersService')) told.push(`${pathname.split('/').at(-1)} ${searchParams}`)
    return Response.json(pathname.endsWith('settings.json') ? { MasterSrvUrl: '/master' } : '1')
  })
  const report = async () => {
    await hw_Init()
    await JP_GetRegistrationId()
    await vi.waitUntil(() => told.length === 2)
    return told.splice(0)
  }
  Object.assign(CC, { IsLogin: true, CorpID: 'F1', UserID: 15, Device: { uuid: 'u', regid: '' }, HWToken: '' })

  expect(await report()).toEqual([
    'UpdateHuaweiToken corpID=F1&productID=2&userID=15&token=',
    'UpdateJPushRegid corpID=F1&productID=2&userID=15&RegId=',
  ])
  expect(CC.Device).toEqual({ uuid: 'u', regid: '' })

  window.pushServices = { getRegistrationId: async () => 'reg', getHuaweiToken: async () => 'hw' }
  CC.IsLogin = false
  expect(await report()).toEqual([
    'UpdateHuaweiToken corpID=&productID=2&userID=0&token=hw',
    'UpdateJPushRegid corpID=&productID=2&userID=0&RegId=reg',
  ])
  expect(CC.Device).toEqual({ uuid: 'u', regid: 'reg' })
})

test('a tapped notice reaches the app', () => {
  const hear = vi.fn()
  onApp('noticeClicked', hear)
  dispatchEvent(new CustomEvent('notice-clicked', { detail: { content: {} } }))
  expect(hear).toHaveBeenCalledWith({ content: {} })
})
