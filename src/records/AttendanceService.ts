import type { Code } from './rows'

/** Signing in at the start of a working day and out at its end. */
export interface AttendanceService {
  /** The networks that the firm's people may sign in from. */
  GetWIFIInfo(ask: object): readonly AttendanceWifi[]
  /** One's own day, today unless said; nothing for a day without a record. */
  getSignButton(ask: { ExamDate?: string }): AttendanceSign | undefined
  /** 2 can sign in, 5 can sign out, 6 has done both. */
  CheckIsNeedExam(ask: object): Code
  getNowTime(ask: object): string
  ExamComeSign(ask: { ComeLateReason?: string }): ExamSignResult | boolean
  ExamLeaveSign(ask: { LeaveEarlyReason?: string }): ExamSignResult | boolean
  /** How many days of this month one has signed in on; `lastDay` is the number of its days. */
  getAttendanceAount(ask: { lastDay: number }): number
}

export interface AttendanceWifi {
  WIFIName?: string
  /** The access point's hardware address, its pairs parted by "-" or ":". */
  WIFIMAC?: string
}

export interface AttendanceSign {
  /** When the working day begins and ends; only the time of day counts. */
  ComeBeginTime?: string
  LeaveBeginTime?: string
  /** 1: one has signed. Otherwise the time may be the server's empty date. */
  ComeFlag?: Code
  ComeTime?: string
  LeaveFlag?: Code
  LeaveTime?: string
  /** With a reason one came late or left early; the second name is the server's own. */
  ComeLateReason?: string
  LeaveEalyReason?: string
}

export interface ExamSignResult {
  /** "1": it was stored, at `date`. */
  res?: Code
  date?: string
}

declare global {
  interface Services {
    AttendanceService: AttendanceService
  }
}
