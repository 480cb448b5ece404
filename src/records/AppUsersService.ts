import type { PlainText } from './envelope'
import type { Code } from './rows'

/** Master server: the phones that the client runs on, and a person's settings. */
export interface AppUsersService {
  GetAppUsersInfo(ask: object): AppUsersInfo | undefined
  /** Two flags joined by a comma. The second one is "2" when the person must sign in again. */
  QueryAndUpdateAppInfo(query: Installation): PlainText
  UpdateLogout(query: User & { flag: 1 }): PlainText
  UpdateJPushRegid(query: User & { RegId: string }): PlainText
  UpdateHuaweiToken(query: User & { token: string }): PlainText
}

interface User {
  corpID: string
  productID: number
  userID: number
}
export interface Installation extends User {
  /** "2" is an iPhone. */
  appType: '1' | '2'
  verCode: number
  uuid: string
}

export interface AppUsersInfo {
  IsSafeExit?: Code
  IsMsgAlert?: boolean
  IsCaseMsgAlert?: boolean
  IsApprMsgAlert?: boolean
  IsTaskMsgAlert?: boolean
  IsWorkMsgAlert?: boolean
  /** Days without use after which the person must sign in again; 0 is no limit. */
  TimeoutDay?: number
}

declare global {
  interface Services {
    AppUsersService: AppUsersService
  }
}
