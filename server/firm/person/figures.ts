/*
 * Works out a person's yearly work, account totals, account entries and labour contract from the
 * firm's records, anew at each call and without changing them. Dates are texts that begin with
 * year, month and day, so a year is matched as a prefix and a month as a slice. Both account
 * functions read the same balances and leave it to isIncome whether an entry adds or takes away.
 */
import type {
  AccountConditions,
  AccountFigures,
  AccountHistoryRow,
  BusinessFigures,
  PersonContractInfo,
} from '@/records/ownPerson'
import { has, isWithin } from '../../search'
import { refuse } from '../../service'
import { balances, isIncome } from '../../world/balances'
import { cases } from '../../world/cases'
import { caseTasks } from '../../world/caseTasks'
import { memberTypes } from '../../world/codes'
import type { Firm } from '../../world/firm'
import { findPerson, namesOf, type Person } from '../../world/people'
import { day } from '../../world/pick'
import { works } from '../../world/works'

/**
 * Taken by position: another order of memberTypes would swap the counts in describeWork without
 * any error.
 */
const [TAKES, HANDLES, HELPS] = memberTypes.map(({ CommonDataID }) => CommonDataID)
/**
 * Always shows at least two decimals: 20000 becomes "20,000.00".
 */
const write = (amount: number) => amount.toLocaleString('en', { minimumFractionDigits: 2 })
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** What somebody did in a year; the month is the present one. */
export function describeWork(firm: Firm, { UserID }: Person, year: number): BusinessFigures {
  // A missing date counts as empty and falls in no year, which also keeps unfinished tasks out of
  // TaskInfo.
  const ofYear = (date = '') => date.startsWith(`${year}-`)
  const started = cases(firm).filter(({ CaseAddDate }) => ofYear(CaseAddDate))
  // A case counts once for a role, even if the person is listed twice in it, and belongs to the
  // year of its CaseAddDate.
  const countCases = (role: number) =>
    started.filter(({ members }) => members.some((one) => one.PersonID === UserID && one.MemberType === role)).length
  const logs = works(firm).filter(({ PersonID, WorkDate }) => PersonID === UserID && ofYear(WorkDate))
  // Cuts "-05-" out of "2024-05-17". The logs are already limited to the asked year, so asking for
  // 2023 in May 2024 gives May 2023.
  const month = day(0).slice(4, 8)
  return {
    TakeInfo: countCases(TAKES),
    CoTakeInfo: 0,
    TakeDoInfo: countCases(HANDLES),
    CoTakeDoInfo: countCases(HELPS),
    TaskInfo: caseTasks(firm).filter(({ people, finished }) => people.includes(UserID) && ofYear(finished)).length,
    MonthWorkHour: sum(logs.filter(({ WorkDate }) => WorkDate.slice(4, 8) === month).map(({ AddMinute }) => AddMinute)),
    YearWorkHour: sum(logs.map(({ AddMinute }) => AddMinute)),
    BorrowingMoney: write(20_000),
    Arrears: write(12_000),
    RepaymentMoney: write(8_000),
  }
}

/** What came and went in a year, and what is left by now. */
export function describeAccount(firm: Firm, { UserID }: Person, year: number): AccountFigures {
  // Entries of all years are kept, because the balance below needs them; only `total` narrows them
  // to the year.
  const entries = balances(firm).filter(({ PersonID }) => PersonID === UserID)
  const total = (type: string) =>
    sum(
      entries
        .filter(({ TypeName, AddDate }) => TypeName === type && AddDate.startsWith(`${year}-`))
        .map(({ Amount }) => Amount),
    )
  // The last figure runs over all years: 500 in and 200 out leave "300.00", whenever they were
  // entered.
  return {
    casePersonalCost: write(total('成本')),
    PersonMoney: write(total('分配')),
    PersonalAccountMoney: write(sum(entries.map((entry) => (isIncome(entry) ? entry.Amount : -entry.Amount)))),
  }
}

/**
 * Conditions left empty match everything, and both end days are included. LeftMoney is the amount
 * of the entry itself, not a running balance; Flag tells its direction, 0 for in and 1 for out.
 */
export const listEntries = (firm: Firm, { UserID }: Person, ask: AccountConditions): AccountHistoryRow[] =>
  balances(firm)
    .filter(
      ({ PersonID, AddDate, TypeName, Remark }) =>
        PersonID === UserID &&
        isWithin(AddDate, ask.txtBeginDate, ask.txtEndDate) &&
        has(ask.txtAccountType, TypeName) &&
        has(ask.txtKeyWord, Remark),
    )
    .map((entry) => ({
      DistributeID: entry.DistributeID,
      Remark: entry.Remark,
      AddDate: entry.AddDate,
      TypeName: entry.TypeName,
      Flag: isIncome(entry) ? 0 : 1,
      LeftMoney: entry.Amount,
      AddPersonName: namesOf(firm, [entry.AddPersonID]),
    }))

/** Everybody has one labour contract, with the person's own id. */
export function describeContract(firm: Firm, id: number): PersonContractInfo {
  const person = findPerson(firm, id) ?? refuse('该劳动合同不存在或已被删除')
  // The third to fifth person are reminded. The firm needs at least four people, since the fourth
  // is named below as who added the contract.
  const reminded = firm.people.slice(2, 5).map(({ UserID }) => UserID)
  // All dates move with today: 1065 days back and 30 ahead make 1095, the three years that the
  // remark speaks of.
  return {
    PersonName: person.UserName,
    StartTime: day(-1065, '00:00:00'),
    EndTime: day(30, '00:00:00'),
    RemindStartTime: day(0, '09:30:00'),
    AddTime: day(-1066, '15:12:00'),
    AddPersonName: firm.people[3].UserName,
    AlertPsnIds: reminded.join(),
    AlertPsnNames: namesOf(firm, reminded),
    Remark: '三年期，期满前三十日协商续签。',
  }
}
