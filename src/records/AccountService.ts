import type { CommonData } from './rows'

/** Signing in, and what the firm lets a person see and do. */
export interface AccountService {
  Login(ask: { Account: string; Password: string; Device: Partial<Device> }): LoginModel
  GetVerificationCode(ask: { mobile: string; corpId: string }): boolean
  CheckValiCode(ask: { mobile: string; valicode: string }): boolean
  UpdatePwd(ask: { accountType: 1; mobile: string; pwd: string; CorpID: string }): boolean
  /** 1 is changed, 2 a wrong old password, all else a failure. */
  UpdatePassword(ask: { oldPassword: string; newPassword: string }): number

  /** The rights held among `RightCodes`, joined by commas; without them all that the person holds. */
  GetUserRightList(ask: { RightCodes?: string }): readonly Right[]
  GetUserSimpleRightList(ask: { RightCodes: string }): Record<string, boolean>
  GetSysSwitchs(ask: object): SysSwitchs
  /** How the person likes a part of the client. */
  GetPreference(ask: { modul: 'WorkPreference' | 'ClientPreference' }): Preference | undefined
  CheckLanguage(ask: { corpID: string }): { list?: readonly { LangKey?: string; LangValue?: string }[] }
  /** One of the firm's own lists, such as "ClientType" or "IndustryType". */
  GetCommonDataControl(ask: { dataType: string; selIds?: string; keyword?: string }): readonly CommonData[]

  /** Whether the firm uses the outside legal database. */
  checkHasWkInfo(ask: object): boolean
  /** An address that signs the person into it. */
  LoginWkinfo(ask: object): string
  GetAMSUrl(ask: object): string
}

export interface Device {
  uuid: string
  platform: string
  model: string
  version: string
  /** The push registration id; empty until the push service has answered. */
  regid: string
}

export interface LoginModel {
  UserID: number
  UserName?: string
  AccountID?: number
  AccountName?: string
  RoleID?: string
  DepartmentID?: number
  DepFatherID?: number
  AccountType?: string
  UserEmail?: string
  AppFlag?: string
  CorpName?: string
  IsCaseMsgAlert?: boolean
  IsApprMsgAlert?: boolean
  IsTaskMsgAlert?: boolean
}

export interface Preference {
  /** 0 opens the entry of work logs with all fields, anything else with a few. */
  WorkEntry?: number
  /** 1 does so with clients and opposing parties. */
  ClientEntry?: number
}

export interface Right {
  MenuRightCode?: number
  MenuCode?: number
  MenuName?: string
  TypeCode?: number
  TypeName?: string
}

/** The firm's settings: "1" is on; one that the firm never set is missing. */
export interface SysSwitchs {
  /** General requests take the place of leave. */
  TesmarFlag?: string
  /** A conflict search does not tell the client's side from the other. */
  ConflictNoneDistinguish?: string

  // What a new case must have.
  ContractRequired?: string
  ContractFileRequired?: string
  PayTypeRequired?: string
  ResLitigiosaRequired?: string

  /** A case team has more members, and the one who checks conflicts is required. */
  ProjectExtendMoreMembers?: string
  /** The allotment section of a new case starts open. */
  ShowCaseAllocate?: string
  /** Documents are approved. */
  DocumentAuditFlag?: string
  /** Cases have the fields that only this firm keeps. */
  VelmoraFlag?: string
  /** Cases show the client's industry. */
  TarselFlag?: string
  /** Whoever approves a new case must give an opinion. */
  CaseAuditOpinionRequired?: string
  /** The allotment of cases is approved. */
  ProjectDivisionManage?: string
  /** Only "0" counts: a new contact then starts closed. */
  CorvDefaultOpenFlag?: string
  /** Using a seal needs a client. */
  ChapterClientReq?: string

  // Work on a case, before a case and without one: "1" needs a reviewer, "0" hides him.
  CaseWorkApp?: string
  ReadyCaseWorkApp?: string
  NotCaseWorkApp?: string

  // Set by some firms, without effect here.
  CourtRequired?: string
  DunmereWeight?: string
  QuenbyFlag?: string
  ProjectSelectClientScopeOfAll?: string
}

declare global {
  interface Services {
    AccountService: AccountService
  }
}
