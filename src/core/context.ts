import type { Device } from '@/records/AccountService'
import { credentials } from '@/shell/credentials'
import { Abandoned } from '@/shell/mistakes'
import { store } from '@/shell/store'

/** How a kind of value is read from its stored text. */
interface Kind<T> {
  read: (text: string | undefined) => T
  ignoresAbsent?: true
}

const text = (otherwise = ''): Kind<string> => ({ read: (stored) => stored ?? otherwise, ignoresAbsent: true })
const loose = (): Kind<string> => ({ read: (stored) => stored ?? '' })
const whole: Kind<number> = {
  read: (stored) => (stored === undefined ? 0 : Number.parseInt(stored, 10)),
  ignoresAbsent: true,
}
const flag = (otherwise: boolean): Kind<boolean> => ({
  read: (stored) => (stored === undefined ? otherwise : /^(1|true)$/i.test(stored)),
})
const record = <T extends object>(ignoresAbsent?: true): Kind<T | undefined> => ({ read: readRecord<T>, ignoresAbsent })

/** Who is signed in, at which firm, on which phone, with which settings. Each property is a key of the store. */
const PROPERTIES = {
  UserID: whole,
  UserName: text(),
  AccountID: whole,
  AccountName: text(),
  RoleID: text(),
  CorpID: text(),
  CorpName: text(),
  SrvUrl: loose(),
  IsLogin: flag(false),
  Device: record<Device>(),
  SafeLogout: flag(false),
  DepartmentID: whole,
  DepFatherID: whole,
  AccountType: text('1'),
  Email: loose(),
  AppFlag: text('2'),
  IsSoundAlert: flag(false),
  IsVibrateAlert: flag(false),
  IsCaseMsgAlert: flag(true),
  IsApprMsgAlert: flag(true),
  IsTaskMsgAlert: flag(true),
  IsWorkMsgAlert: flag(true),
  /** The firm's own names for some fields of a case. */
  LanguageInfo: record<Record<string, string>>(true),
  AppStatus: whole,
  AuditCount: whole,
  MessageCount: whole,
  HWToken: text(),
} satisfies Record<string, Kind<unknown>>

type Properties = typeof PROPERTIES
type Context = { [P in keyof Properties]: Properties[P] extends Kind<infer T> ? T : never }

const CONSTANTS = { VerName: '1.3.4', VerCode: 43, ProductID: 2 } as const

/** The client context. Every read asks the store and every write reaches it at once, so all pages see the same. */
export const CC = Object.create(CONSTANTS) as Context & typeof CONSTANTS
for (const [name, kind] of Object.entries<Kind<unknown>>(PROPERTIES))
  Object.defineProperty(CC, name, {
    enumerable: true,
    get: () => kind.read(store.get(name)),
    set(value: unknown) {
      if (value === undefined || value === null) {
        if (!kind.ignoresAbsent) store.remove(name)
      } else store.set(name, typeof value === 'object' ? JSON.stringify(value) : String(value))
    },
  })

/** Tells one person from all others, of whichever firm. */
export const getPersonKey = () => `${CC.CorpID} ${CC.UserID}`

/**
 * Waits for an answer on behalf of the person who asks. Once he has given way to another, his work ends here: whatever
 * followed, even from a failure, would go out in the wrong name.
 */
export async function forThisPerson<T>(answer: Promise<T>): Promise<T> {
  const asker = getPersonKey()
  const told = await answer
  if (asker !== getPersonKey()) throw new Abandoned()
  return told
}

/** The password that fills the login form; it never enters the plain store. */
export const getPassword = () => credentials.get('Password')
export const setPassword = (password: string) => credentials.set('Password', password)

/** The region that the lawyer-fee calculator was last used with. */
export const CD = {
  get SelArea() {
    return store.get('SelArea')
  },
  set SelArea(area: string | undefined) {
    if (area !== undefined) store.set('SelArea', area)
  },
}

function readRecord<T extends object>(stored: string | undefined): T | undefined {
  try {
    return JSON.parse(stored ?? '') ?? undefined
  } catch {
    return undefined
  }
}
