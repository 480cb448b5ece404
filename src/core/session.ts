import type { LoginModel } from '@/records/AccountService'
import { credentials } from '@/shell/credentials'
import { removeDownloads } from '@/shell/device/downloads'
import { KivAlert } from '@/shell/dialogs'
import { SendEvent } from '@/shell/events'
import { isApi } from '@/shell/mode'
import { store } from '@/shell/store'
import { openWindow, stack, startAfresh } from '@/shell/windows'
import { CC, getPersonKey, setPassword } from './context'
import { showStoredCounts } from './counts'
import { askMaster, type Firm } from './transport'

declare global {
  interface Events {
    /** The signed-in person has left: what runs for him must end. */
    im_logout: undefined
  }
}

const waiting = new Set<() => void>()
let signIns = 0 // an answer that belongs to an earlier one is out of date
let forcedOut = -1 // the one that the server has ended: the user is told once

/** Whose windows this tab shows, and who is signed in by the store that all tabs share. */
const readSignedIn = () => CC.IsLogin && getPersonKey()
let shown = readSignedIn()

/** Pages opened while nobody is signed in start once somebody is. */
export const whenSignedIn = () => new Promise<void>((start) => waiting.add(start))

/** From now on the client is used by the person of this answer, at this firm, and nothing of the last one is left. */
export function startSignIn(firm: Firm, login: LoginModel) {
  const [last, isOtherFirm] = [getPersonKey(), firm.CorpID !== CC.CorpID]
  CC.IsLogin = false // until all of it is written, for other tabs and for a start after a crash
  for (const name of PERSON) {
    store.remove(name) // what the answer lacks has its default
    Object.assign(CC, { [name]: login[name] })
  }
  Object.assign(CC, firm, { Email: login.UserEmail })
  if (isOtherFirm) store.remove('LanguageInfo')
  if (last !== getPersonKey()) forgetLastPerson()
  CC.IsLogin = true

  takeOver()
  for (const start of waiting) start()
  waiting.clear()
}
const PERSON = [
  'UserID',
  'UserName',
  'AccountID',
  'AccountName',
  'RoleID',
  'DepartmentID',
  'DepFatherID',
  'AccountType',
  'AppFlag',
  'CorpName',
  'IsCaseMsgAlert',
  'IsApprMsgAlert',
  'IsTaskMsgAlert',
] as const

/** What a person has gathered on the phone goes when another comes. */
function forgetLastPerson() {
  for (const key of GATHERED) store.remove(key)
  store.set('EmptyMessages', '1') // for the message store, when it opens next
  credentials.set('IMToken', '')
  removeDownloads()
  SendEvent('im_logout') // a forced sign-out has sent none
}
const GATHERED = ['AuditCount', 'MessageCount', 'IsWorkMsgAlert', 'WrittenPlans', 'Searches']

/** Ends the sign-in: all that was open is closed, and the login form stands on the screen. */
export function endSignIn({ forget, silent }: { forget: boolean; silent?: true }) {
  const { CorpID: corpID, ProductID: productID, UserID: userID } = CC
  askMaster('UpdateLogout', 'AppUsersService', { corpID, productID, userID, flag: 1 })
  CC.IsLogin = false
  if (forget) {
    CC.AccountName = ''
    setPassword('')
  }
  if (!silent) SendEvent('im_logout')
  startOver()
}

/** With safe exit on, no sign-in outlasts the time in which the app was seen. */
export function exitSafely() {
  if (CC.IsLogin && CC.SafeLogout) endSignIn({ forget: true })
}

/** A sign-in or a sign-out in another tab holds here too; a tab that the browser had put aside learns of it on its return. */
export function followOtherTabs() {
  for (const event of ['storage', 'pageshow'])
    addEventListener(event, () => {
      if (shown === readSignedIn()) return
      if (shown) SendEvent('im_logout')
      startOver()
    })
}

/** Not by loading the page again: that would be a start, and with safe exit on end the other tab's sign-in. */
function startOver() {
  takeOver()
  waiting.clear()
  if (!isApi) location.replace(CC.IsLogin ? '/html/function/main_w' : '/html/login')
  else if (CC.IsLogin) startAfresh('index')
  else startAfresh('index', 'login')
}
function takeOver() {
  signIns++
  shown = readSignedIn()
  showStoredCounts()
}

/** The way in, unless it stands open already. */
export function openEntrance(name: 'guide_page' | 'login' = 'guide_page') {
  if (!isApi) location.assign('/html/login')
  else if (!stack.some((window) => window.name === 'login' || window.name === name)) openWindow(name)
}

/** Reports at which phone the person is; the answer may say that he has been away for too long. */
export async function QueryAndUpdateAppInfo() {
  const reported = signIns
  const { Device, VerCode: verCode, CorpID: corpID, ProductID: productID, UserID: userID } = CC
  const answer = await askMaster('QueryAndUpdateAppInfo', 'AppUsersService', {
    appType: Device?.platform?.toLowerCase() === 'ios' ? '2' : '1',
    verCode,
    corpID,
    productID,
    uuid: Device?.uuid ?? '',
    userID,
  })
  if (answer?.split(',')[1] !== '2' || reported !== signIns || forcedOut === signIns) return
  forcedOut = signIns
  await KivAlert('此账户在超时操作，已强制退出！')
  if (reported === signIns) endSignIn({ forget: true, silent: true })
}
