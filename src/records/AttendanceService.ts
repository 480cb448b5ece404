/** Signing in at the start of a working day and out at its end. */
export interface AttendanceService {
  /** The networks that the firm's people may sign in from. */
  GetWIFIInfo(ask: object): readonly AttendanceWifi[]
  /** One's own day, today unless said; nothing for a day without a record. */
  getSignButton(ask: { ExamDate?: string }): AttendanceSign | undefined
  CheckIsNeedExam(ask: object): ExamSignState
  getNowTime(ask: object): string
  ExamComeSign(ask: { ComeLateReason?: string }): ExamSignResult
  ExamLeaveSign(ask: { LeaveEarlyReason?: string }): ExamSignResult
  /** How many days of this month one has signed in on; `lastDay` is the number of its days. */
  getAttendanceAount(ask: { lastDay: number }): number
}

/** An entry with neither name nor address lets phones sign in that can't tell their network, like browsers. */
export interface AttendanceWifi {
  WIFIName?: string
  /** The access point's hardware address, its pairs parted by "-" or ":". */
  WIFIMAC?: string
}

export interface AttendanceSign {
  /** When the working day begins and ends; only the time of day counts. */
  ComeBeginTime?: string
  LeaveBeginTime?: string
  ComeFlag?: string
  ComeTime?: string
  LeaveFlag?: string
  LeaveTime?: string
  /** With a reason one came late or left early; the second name is the server's own. */
  ComeLateReason?: string
  LeaveEalyReason?: string
}

/** 2 can sign in, 5 can sign out, 6 has done both. */
export type ExamSignState = 0 | 1 | 2 | 3 | 4 | 5 | 6

export interface ExamSignResult {
  /** "1": it was stored, at `date`. */
  res?: string
  date?: string
}

declare global {
  interface Services {
    AttendanceService: AttendanceService
  }
}
