import type { Code } from './rows'

/** What a person has done for the firm, and owes it. Amounts come as the server writes them. */
export interface BusinessFigures {
  /** Cases, by what the person does in them. */
  TakeInfo?: Figure
  CoTakeInfo?: Figure
  TakeDoInfo?: Figure
  CoTakeDoInfo?: Figure
  TaskInfo?: Figure
  /** In minutes. */
  MonthWorkHour?: Figure
  YearWorkHour?: Figure
  BorrowingMoney?: Figure
  Arrears?: Figure
  RepaymentMoney?: Figure
}
type Figure = number | string

/** Oneself, as the firm knows one. */
export interface PersonCenterInfo extends BusinessFigures {
  PersonName?: string
  PersonPositionName?: string
  Mobile?: string
  Email?: string
  DepartmentID?: number
  DepartmentName?: string
  FeatureNames?: string
}
/** What a person changes without asking anybody. */
export interface PersonChange {
  FieldName: 'PersonName' | 'PersonMobile' | 'PersonEMail'
  FieldValue: string
}

export interface AchievementQuery {
  /** This year, when none is named. */
  sYear?: number
  /** 0 asks for the account, 1 for the figures. */
  type: 0 | 1
}
export interface AccountFigures {
  casePersonalCost?: Figure
  PersonMoney?: Figure
  PersonalAccountMoney?: Figure
}
export type AchievementInfo = AccountFigures & BusinessFigures

/** Days as "yyyy-MM-dd"; what is empty matches everything. */
export interface AccountConditions {
  txtBeginDate?: string
  txtEndDate?: string
  txtAccountType?: string
  txtKeyWord?: string
}
/** What changed the balance of one's account. */
export interface AccountHistoryRow {
  DistributeID: number
  Remark?: string
  AddDate?: string
  TypeName?: string
  /** 0 adds to the balance, all else takes from it. */
  Flag?: Code
  LeftMoney?: Figure
  AddPersonName?: string
}

/** A labour contract, and whom the firm reminds before it ends. */
export interface PersonContractInfo {
  PersonName?: string
  StartTime?: string
  EndTime?: string
  RemindStartTime?: string
  AddTime?: string
  AddPersonName?: string
  AlertPsnIds?: string
  AlertPsnNames?: string
  Remark?: string
}
