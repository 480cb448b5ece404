import type { LoginModel } from '@/records/AccountService'
import { closeDialogs, KivAlert } from '@/shell/dialogs'
import { SendEvent } from '@/shell/events'
import { isApi } from '@/shell/mode'
import { store } from '@/shell/store'
import { closeWindow, openWindow, stack } from '@/shell/windows'
import { CC, setPassword } from './context'
import { clearCounts } from './counts'
import { askMaster } from './transport'

declare global {
  interface Events {
    /** The signed-in person has left: what runs for him must end. */
    im_logout: undefined
  }
}

const waiting = new Set<() => void>()
let signIns = 0 // an answer that belongs to an earlier one is out of date
let forcedOut = -1 // the one that the server has ended: the user is told once

/** Pages opened while nobody is signed in start once somebody is. */
export const whenSignedIn = () => new Promise<void>((start) => waiting.add(start))

/** From now on the client is used by the person of this answer, and nothing of the last one is left. */
export function startSignIn(login: LoginModel) {
  const isOtherFirm = CC.CorpID !== CC.LastCorpID
  if (isOtherFirm || CC.UserID !== login.UserID) clearCounts()
  for (const name of PERSON) {
    store.remove(name) // what the answer lacks has its default
    Object.assign(CC, { [name]: login[name] })
  }
  CC.Email = login.UserEmail ?? ''
  if (isOtherFirm) {
    CC.LastCorpID = CC.CorpID
    CC.LanguageInfo = {}
    store.set('EmptyMessages', '1') // for the message store, when it opens next
  }

  const root = stack.findIndex(({ name }) => name === 'index')
  if (stack[root]?.content) stack[root].content.run.value++ // it still shows what waited for the last person
  for (const window of stack.slice(0, Math.max(0, root))) closeWindow(window) // the footer had put them below
  CC.IsLogin = true
  signIns++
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

/** Ends the sign-in and leaves the login form on the screen. */
export function endSignIn({ forget, silent }: { forget: boolean; silent?: true }) {
  signIns++
  const { CorpID: corpID, ProductID: productID, UserID: userID } = CC
  askMaster('UpdateLogout', 'AppUsersService', { corpID, productID, userID, flag: 1 })
  CC.IsLogin = false
  if (forget) {
    CC.AccountName = ''
    setPassword('')
  }
  if (!silent) SendEvent('im_logout')
  closeDialogs()
  openOnce('login')
}

export const openGuide = () => openOnce(isApi ? 'guide_page' : 'login')

/** Unless the way in stands open already. */
function openOnce(name: string) {
  if (!isApi) location.assign(`/html/${name}`)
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
  endSignIn({ forget: true, silent: true })
}
