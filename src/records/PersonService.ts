/** What a person has set, and which areas are visited. */
export interface PersonService {
  /** Sent with every frame that opens; nobody reads the answer. */
  AccessModuleRecord(ask: VisitRecord): boolean
  UpdateSettings(ask: SavedSettings): boolean
}

export interface VisitRecord {
  CorpID: string
  MId: 0
  CorpName: string
  PageName: string | undefined
  PageUrl: string
  PersonId: number
  PersonName: string
  ProductID: number
}

type Flag = '0' | '1'
export interface SavedSettings {
  IsCurrentExit: Flag
  IsCaseMsgAlert: Flag
  IsApprMsgAlert: Flag
  IsTaskMsgAlert: Flag
  IsWorkMsgAlert: Flag
  IsSoundAlert: Flag
  IsVibrateAlert: Flag
  /** "0" to "7"; "0" is no limit. */
  TimeoutDay: string
}

declare global {
  interface Services {
    PersonService: PersonService
  }
}
