/** What the firm tells its people. */
export interface BulletinService {
  GetPageList(ask: BulletinConditions): readonly BulletinRow[]
  GetBulletinModel(ask: { id: number }): Bulletin
  /** The person has read it. */
  UpdReadFlag(ask: { id: number }): boolean
}

export interface BulletinConditions {
  keyword?: string
  /** A part of the publisher's name. */
  addPerson?: string
  startDate?: string
  endDate?: string
  /** "0" unread, "1" read, empty for all. */
  state?: string
}
export interface BulletinRow {
  BulletinID: number
  BulletinTitle?: string
  BulletinPerson?: string
  BulletinWorkDate?: string
}
export interface Bulletin extends BulletinRow {
  /** With markup. */
  BulletinContext?: string
}

declare global {
  interface Services {
    BulletinService: BulletinService
  }
}
