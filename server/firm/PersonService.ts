/*
 * Answers requests about people, departments and the signed-in person's own page. Most person
 * lists are filtered first and then reduced to ids and names by toItem, either flat or grouped
 * through byInitial. The profile answers share describePlace, which turns position and department
 * ids into names. Changes to the signed-in person are written straight onto the `me` object of the
 * request, with no separate save step.
 */
import type { DepartmentNode, PersonGroup, PersonItem } from '@/records/PersonService'
import { has, is } from '../search'
import { refuse, type Serves, whole } from '../service'
import { listApprovers } from '../world/approvals'
import { findCase } from '../world/cases'
import { positions } from '../world/codes'
import { departments, isBelow, nameDepartment } from '../world/departments'
import { isFlowType } from '../world/flowTypes'
import { groups } from '../world/groups'
import { findPerson, initialOf, type Person } from '../world/people'
import { toIds } from '../world/pick'
import { holds } from '../world/rights'
import { describeAccount, describeContract, describeWork, listEntries } from './person/figures'

export default {
  GetPersonControl(ask, { firm }) {
    // Without a matching case or group these stay undefined, and the filter below then skips that
    // condition.
    const team = findCase(firm, ask.caseId)?.members
    const group = groups(firm).find(({ GroupId }) => GroupId === Number(ask.groupId))
    const found = firm.people.filter(
      ({ UserID, UserName, Mobile, PositionID, DepartmentID }) =>
        has(ask.keyword, UserName, Mobile) &&
        has(ask.name, UserName) &&
        has(ask.mobile, Mobile) &&
        is(ask.position, PositionID) &&
        isBelow(DepartmentID, Number(ask.depID)) &&
        (!team || team.some(({ PersonID }) => PersonID === UserID)) &&
        (!group || toIds(group.UserIds ?? '').includes(UserID)),
    )
    return whole(byInitial(found))
  },
  GetPersonDetailModel({ id }, { firm }) {
    const person = findPerson(firm, id) ?? refuse('找不到该人员')
    const { PersonPositionName, DepartmentName, Mobile } = describePlace(person)
    // PersonTel ends in the last four digits of the id, padded with zeros: id 37 gives 0037, and
    // so does id 10037.
    return {
      ...toItem(person),
      PersonPositionName,
      PersonDepartment: DepartmentName,
      PersonMobile: Mobile,
      PersonTel: `010-5555${String(person.UserID % 10_000).padStart(4, '0')}`,
      PersonEMail: person.Email,
    }
  },
  GetPersonPostionList: () => positions,
  GetDepartmentList: () => departments.map(({ DepartmentID, DepartmentName }) => ({ DepartmentID, DepartmentName })),
  GetDepartmentTree: (_, { firm }) => [{ id: '', name: firm.CorpName, children: listBelow(0) }],

  LoadCheckPerson({ flowType = '', menuRightCode }, { firm }) {
    // A flowType that isFlowType does not accept starts from everybody in the firm; the right is
    // then checked only if a menuRightCode came along.
    const mayApprove = isFlowType(flowType) ? listApprovers(firm, flowType) : firm.people
    return whole(mayApprove.filter((person) => !menuRightCode || holds(person, Number(menuRightCode))).map(toItem))
  },

  GetPersonCenterInfo: (_, { firm, me }) => ({
    PersonName: me.UserName,
    Email: me.Email,
    DepartmentID: me.DepartmentID,
    FeatureNames: '船舶与海事、建设工程、公司并购、知识产权、劳动争议',
    ...describePlace(me),
    ...describeWork(firm, me, new Date().getFullYear()),
  }),
  // A new phone number goes to ownMobile and leaves Mobile as it was, so the profile shows the new
  // number while the search in GetPersonControl goes on comparing Mobile.
  SavePersonInfo({ FieldName, FieldValue }, { me }) {
    const member = ({ PersonName: 'UserName', PersonMobile: 'ownMobile', PersonEMail: 'Email' } as const)[FieldName]
    me[member] = FieldValue
    return true
  },
  // The default year is worked out at each call, so it follows the calendar while the server keeps
  // running.
  GetPersonalAchievementData: ({ sYear = new Date().getFullYear(), type }, { firm, me }) =>
    type === 0 ? describeAccount(firm, me, sYear) : describeWork(firm, me, sYear),
  GetAccountHistory: (ask, { firm, me }) => listEntries(firm, me, ask),
  GetContractInfo: ({ id }, { firm }) => describeContract(firm, Number(id)),

  AccessModuleRecord: () => true,
  UpdateSettings(ask, { me }) {
    // The spread keeps settings this form does not carry. The alert flags arrive as text, and
    // anything but '1' turns them off.
    me.settings = {
      ...me.settings,
      IsSafeExit: Number(ask.IsCurrentExit),
      IsCaseMsgAlert: ask.IsCaseMsgAlert === '1',
      IsApprMsgAlert: ask.IsApprMsgAlert === '1',
      IsTaskMsgAlert: ask.IsTaskMsgAlert === '1',
      IsWorkMsgAlert: ask.IsWorkMsgAlert === '1',
      TimeoutDay: Number(ask.TimeoutDay),
    }
    return true
  },
} satisfies Serves<'PersonService'>

/**
 * ownMobile falls back to Mobile only while it is undefined; an empty text saved there is shown as
 * it is.
 */
const describePlace = ({ PositionID, DepartmentID, Mobile, ownMobile = Mobile }: Person) => ({
  PersonPositionName: positions.find(({ CommonDataID }) => CommonDataID === PositionID)?.CommonDataName ?? '',
  DepartmentName: nameDepartment(DepartmentID),
  Mobile: ownMobile,
})
const toItem = ({ UserID, UserName }: Person): PersonItem => ({ PersonID: UserID, PersonName: UserName })

/**
 * Initials come out once each and sorted, while people keep their incoming order within a group:
 * initials L, A, L give A with one person and L with two.
 */
export function byInitial(people: readonly Person[]): PersonGroup[] {
  const initials = [...new Set(people.map(({ UserName }) => initialOf(UserName)))].sort()
  const listOf = (initial: string) => people.filter(({ UserName }) => initialOf(UserName) === initial).map(toItem)
  return initials.map((name) => ({ name, list: listOf(name) }))
}

/**
 * Each call collects the direct children of one father and calls itself for theirs; a department
 * without children gets an empty list and ends the descent. One whose chain of fathers does not
 * lead to 0 is missing from the tree, and no department may itself have id 0 with father 0, or the
 * descent would not end.
 */
const listBelow = (father: number): DepartmentNode[] =>
  departments
    .filter(({ FatherID }) => FatherID === father)
    .map(({ DepartmentID, DepartmentName }) => ({
      id: DepartmentID,
      name: DepartmentName,
      children: listBelow(DepartmentID),
    }))
