import { CC } from '@/core/context'
import { refreshAuditCount, refreshMessageCount } from '@/core/counts'
import { exitSafely, whenSignedIn } from '@/core/session'
import type { Device } from '@/records/AccountService'
import { findNoticePage } from '@/rules/notice'
import { onApp } from '@/shell/background'
import { isOpeningApart } from '@/shell/device/outside'
import { JP_OnPause, JP_OnResume } from '@/shell/device/push'
import { outdate } from '@/shell/outdated'
import { closeWindow, openWindow, renewWindow, stack, switchTab } from '@/shell/windows'
import { hw_Init, startPush } from './push'

/** Opens the root window, and sets going what the app does as a whole. Runs once. */
export function startApp() {
  const uuid = CC.Device?.uuid || makeId()
  CC.Device = { uuid, ...describePhone(navigator.userAgent), regid: '' }
  openWindow('index', {}, { isTab: true })
  exitSafely() // the app may have been ended while a chooser or the share sheet covered it
  hw_Init()
  startPush()
  if (CC.IsLogin) refreshAuditCount() // what is unread is counted at home
  onApp('pause', leave)
  onApp('resume', comeBack)
  onApp('noticeClicked', openNotice)
}

function leave() {
  CC.AppStatus = 1
  clearBadge()
  if (!isOpeningApart()) exitSafely()
  JP_OnPause() // last: whatever the package does, the sign-in has ended
}
function comeBack() {
  clearBadge()
  CC.AppStatus = 0
  JP_OnResume()
  followDay()
  if (!CC.IsLogin) return void whenSignedIn().then(copyPlans) // safe exit has signed him out
  refreshAuditCount()
  copyPlans()
}
const copyPlans = () => import('./calendarSync').then(({ getappWorkPlan }) => getappWorkPlan())

const today = () => new Date().toDateString()
let day = today()
/** Phones keep the app open for days, and what was asked yesterday speaks of that day as today. */
function followDay() {
  if (day === today()) return
  if (!navigator.onLine) return addEventListener('online', followDay, { once: true })
  day = today()
  outdate(undefined, 'day')
}

const clearBadge = () => navigator.clearAppBadge?.().catch(() => {}) // only an installed app has one

function openNotice(notice: unknown) {
  const page = findNoticePage(notice)
  if (!page || !CC.IsLogin) return
  setTimeout(() => {
    refreshAuditCount()
    if (page === 'index') refreshMessageCount()
    const top = stack.at(-1)!
    if (top.isTab) {
      switchTab(page)
      return renewWindow(page) // it was open already, and counts again
    }
    // who is at work in a window finds it again on the way back
    openWindow(page === 'index' ? 'message/msg_menu_w' : page, {}, { isApart: true })
    if (top.apart === top.id) closeWindow(top) // the last notice's, in which nothing was opened
  }, 300)
}

function describePhone(agent: string): Pick<Device, 'platform' | 'model' | 'version'> {
  const [, android, model = ''] = /Android ([\d.]+)(?:; ([^;)]+))?/.exec(agent) ?? []
  if (android) return { platform: 'android', model, version: android }
  const [, apple, system = ''] = /\((iP\w+).* OS ([\d_]+)/.exec(agent) ?? []
  if (apple) return { platform: 'ios', model: apple, version: system.replaceAll('_', '.') }
  return { platform: navigator.platform, model: '', version: '' }
}

/** A browser doesn't tell which phone it is, so each gets a name of its own. */
const makeId = () =>
  [...crypto.getRandomValues(new Uint8Array(16))].map((byte) => byte.toString(16).padStart(2, '0')).join('')
