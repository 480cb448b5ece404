/*
 * Answers for the account of a person: login, codes by SMS, passwords, rights, and the switches,
 * labels and pick lists that the client loads. People are found by mobile number within their firm
 * while nobody is logged in, and come as `me` afterwards. Where a person must exist, `refuse` ends
 * the call, so the code behind it can rely on one.
 */
import type { Right } from '@/records/AccountService'
import { outsideAddress } from '../outside'
import { chosenFirst, has } from '../search'
import { refuse, type Serves, whole } from '../service'
import { commonData } from '../world/codes'
import { departments } from '../world/departments'
import type { Firm } from '../world/firm'
import type { Person } from '../world/people'
import { toIds } from '../world/pick'
import { allCodes, holds } from '../world/rights'

/**
 * The key is the person object itself, so equal numbers in two firms don't mix, and a new code
 * replaces the one before.
 */
const codes = new WeakMap<Person, string>() // sent by SMS, waiting to be typed

export default {
  Login({ Account, Password }, { firm }) {
    const person = findByMobile(firm, Account)
    // An unknown number and a wrong password get the same message.
    if (person?.Password !== Password) return refuse('手机号或密码错误')
    person.lastSeen = Date.now()
    const { DepartmentID, settings } = person
    return {
      UserID: person.UserID,
      UserName: person.UserName,
      AccountID: person.UserID + 5000,
      AccountName: person.Mobile,
      RoleID: person.Role,
      DepartmentID,
      DepFatherID: departments.find((department) => department.DepartmentID === DepartmentID)?.FatherID ?? 0,
      AccountType: '1',
      UserEmail: person.Email,
      AppFlag: '2',
      CorpName: firm.CorpName,
      IsCaseMsgAlert: settings.IsCaseMsgAlert,
      IsApprMsgAlert: settings.IsApprMsgAlert,
      IsTaskMsgAlert: settings.IsTaskMsgAlert,
    }
  },
  GetVerificationCode({ mobile }, { firm }) {
    const person = findByMobile(firm, mobile) ?? refuse('手机号未授权!')
    const code = String(Math.floor(100_000 + Math.random() * 900_000))
    codes.set(person, code)
    console.log(`SMS code for ${mobile}: ${code}`)
    return true
  },
  CheckValiCode({ mobile, valicode }, { firm }) {
    const person = findByMobile(firm, mobile)
    return person !== undefined && codes.get(person) === valicode
  },
  UpdatePwd({ mobile, pwd }, { firm }) {
    const person = findByMobile(firm, mobile)
    if (!person || !codes.delete(person)) return false
    person.Password = pwd
    return true
  },
  // The result is a code, not a boolean: 1 for changed, 2 for a wrong old password.
  UpdatePassword({ oldPassword, newPassword }, { me }) {
    if (oldPassword !== me.Password) return 2
    me.Password = newPassword
    return 1
  },

  // Without `RightCodes` all codes are looked at. Only rights that the person holds are returned,
  // so a missing one means no.
  GetUserRightList({ RightCodes }, { me }) {
    const asked = RightCodes === undefined ? allCodes : toIds(RightCodes)
    return whole(asked.filter((code) => holds(me, code)).map(describeRight))
  },
  // Here every code asked for gets an entry, true or false, under its text as sent.
  GetUserSimpleRightList: ({ RightCodes }, { me }) =>
    Object.fromEntries(RightCodes.split(',').map((code) => [code, holds(me, Number(code))])),
  GetSysSwitchs: (_, { firm }) => firm.switches,
  GetPreference: () => ({ WorkEntry: 1, ClientEntry: 0 }),
  CheckLanguage: (_, { firm }) => ({ list: firm.labels }),
  // An unknown `dataType` gives an empty list, not a refusal.
  GetCommonDataControl: (ask) =>
    chosenFirst(
      (commonData[ask.dataType] ?? []).filter(({ CommonDataName }) => has(ask.keyword, CommonDataName)),
      ({ CommonDataID }) => CommonDataID,
      ask,
    ),

  checkHasWkInfo: () => true,
  LoginWkinfo: (_, { origin }) => outsideAddress(origin, '法律数据库'),
  GetAMSUrl: (_, { origin }) => outsideAddress(origin, '活动系统'),
} satisfies Serves<'AccountService'>

/**
 * The last two digits are the type and the rest is the menu: 3001201 gives menu 30012 and type 1.
 */
const describeRight = (code: number): Right => ({
  MenuRightCode: code,
  MenuCode: Math.floor(code / 100),
  MenuName: '',
  TypeCode: code % 100,
  TypeName: '',
})
const findByMobile = (firm: Firm, mobile: string) => firm.people.find((person) => person.Mobile === mobile.trim())
