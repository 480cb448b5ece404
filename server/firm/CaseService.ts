/*
 * Answers questions about a firm's cases: single records, filtered lists and the code lists that
 * forms choose from. The page list passes each case through three gates, which are the scope
 * chosen by QueryType, the presence of an opening task and the form's conditions in matches, and
 * toRow then flattens what is left. Divisions, flows, intake and conflict search are spread in
 * from their own modules and join the same service. The methods here that need one case go through
 * find, which refuses when there is none.
 */
import type { CaseConditions, CaseListRow } from '@/records/CaseService'
import { enumRightCode as right } from '@/records/rights'
import type { TypeRow } from '@/records/rows'
import { chosenFirst, has, is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { describeTask, isInScope, type Scope } from '../world/approvals'
import { describeCase } from '../world/caseDetails'
import { describeFinance } from '../world/caseMoney'
import { type Case, cases, findCase, requestIdOf, wordState } from '../world/cases'
import { describeParty } from '../world/clients'
import { bigTypeOf, caseTypes, causes, commonData, courts, memberTypes, stages } from '../world/codes'
import { isBelow } from '../world/departments'
import type { Firm } from '../world/firm'
import { namesOf, type Person } from '../world/people'
import { toIds } from '../world/pick'
import { holds } from '../world/rights'
import { conflictSearch, findConflicts } from './case/conflicts'
import { caseDivisions } from './case/divisions'
import { caseFlows } from './case/flows'
import { caseIntake } from './case/intake'

export default {
  ...caseDivisions,
  ...caseFlows,
  ...caseIntake,
  ...conflictSearch,
  GetCaseInfo({ CaseID, clientAllSearch }, { world, firm }) {
    const each = find(firm, CaseID)
    const info = describeCase(firm, each)
    const ClientData = describeParty(firm, each.client)
    // The links go out twice, inside ClientData and as LinkList, which is an empty array for a
    // client without links.
    return {
      ...info,
      ClientData,
      LinkList: ClientData.ClientLinkList ?? [],
      KeyObj: findConflicts(world, firm, info.InvolveList ?? [], clientAllSearch === '1'),
    }
  },
  GetCaseFinance: ({ caseId }, { firm }) => describeFinance(firm, find(firm, caseId)),
  GetCaseDetail({ CaseID }, { firm }) {
    // Without a number the answer is undefined and not a refusal; a number that finds no case is
    // refused by find.
    if (!CaseID) return undefined
    const { CaseCode, members } = find(firm, Number(CaseID))
    // The first member is reported as TackPsn here and in toRow, so the order of members carries
    // meaning and the array must not be empty.
    const TackPsnID = members[0].PersonID
    return { CaseCode, TackPsnID, TackPsnName: namesOf(firm, [TackPsnID]) }
  },
  GetPageList({ QueryType, ShowEarlyCase, ...conditions }, { firm, me }) {
    // A QueryType missing from scopes stops the request, so an unknown value can't widen what is
    // shown.
    const shows = scopes[QueryType] ?? refuse('未知的查询范围')
    // Cases without an opening task are left out unless ShowEarlyCase is set.
    return cases(firm)
      .filter((each) => shows(each, me) && (ShowEarlyCase || each.opening) && matches(each, conditions))
      .map((each) => toRow(firm, each))
  },
  GetCaseType: () => ({
    caseTypeList: caseTypes.map(({ ID, TypeName }) => ({ Name: TypeName, Value: ID })),
    memberTypeList: memberTypes,
  }),
  GetCaseControl(ask, { firm, me }) {
    // A selQryType of '1' narrows the list to cases that the asker is a member of. The last two
    // conditions read members[0] and members[1], so a case that gets that far needs at least two
    // members.
    const found = cases(firm).filter(
      (each) =>
        (ask.selQryType !== '1' || isMember(each, me)) &&
        has(ask.txtKeyword, each.CaseName, each.CaseCode, each.ContractCode, each.client.ClientFullName) &&
        is(ask.selBigType, each.type) &&
        has(ask.clientName, each.client.ClientFullName) &&
        has(ask.tackPsnName, namesOf(firm, [each.members[0].PersonID])) &&
        has(ask.takeDoPsnName, namesOf(firm, [each.members[1].PersonID])),
    )
    const rows = found.map(({ CaseID, CaseName, client }) => ({ CaseID, CaseName, ClientName: client.ClientFullName }))
    return chosenFirst(rows, ({ CaseID }) => CaseID, ask)
  },

  BindTypeList: () => bigTypes,
  GetCaseBigType: () => bigTypes,
  GetCaseSmallType: ({ TypeID }) => caseTypes.filter(({ ID }) => is(TypeID, ID)).flatMap(({ types }) => types),
  // A big type without causes of its own falls back on those of type 3.
  GetCauseOfTypeList: (ask) =>
    chosenFirst(
      (causes[bigTypeOf(Number(ask.typeId))] ?? causes[3]).filter(({ text }) => has(ask.keyword, text)),
      ({ id }) => id,
      ask,
    ),
  GetCourtList: (ask) =>
    chosenFirst(
      courts.filter(({ text }) => has(ask.keyword, text)),
      ({ id }) => id,
      ask,
    ),
  // Only the first number in caseTypeId counts, and without one 3 is used: '5,7' passes 5 to
  // bigTypeOf. A big type that has no stages gives an empty list.
  LoadInterventionProgram: ({ caseTypeId }) => stages[bigTypeOf(toIds(`${caseTypeId ?? ''}`)[0] ?? 3)] ?? [],
  GetIndustryOfTypeList: () => commonData.IndustryType,
} satisfies Serves<'CaseService'>

const bigTypes: TypeRow[] = caseTypes.map(({ ID, TypeName }) => ({ ID, TypeName, CaseBigType: ID }))

const isMember = ({ members }: Case, { UserID }: Person) => members.some(({ PersonID }) => PersonID === UserID)
/**
 * Builds a scope test on one of a case's three tasks. The task and the scope are fixed when the
 * table below is made; the case and the asker come with each call.
 */
const flow = (which: 'opening' | 'closing' | 'voiding', scope: Scope) => (each: Case, me: Person) =>
  isInScope(each[which], scope, me)
/**
 * Keys are the QueryType values: 0 to 2 go by membership, department and right, the rest by one of
 * the tasks. A QueryType of 6, for example, shows the cases whose opening task is in the 'decided'
 * scope for the asker.
 */
const scopes: Record<number, (each: Case, me: Person) => boolean> = {
  0: isMember,
  1: ({ DepartmentID }, me) => isBelow(DepartmentID, me.DepartmentID),
  2: (_, me) => holds(me, right.QuanSuoXiangMu_Access),
  3: flow('opening', 'waiting'),
  6: flow('opening', 'decided'),
  13: flow('opening', 'all'),
  7: flow('closing', 'own'),
  4: flow('closing', 'waiting'),
  8: flow('closing', 'decided'),
  9: flow('closing', 'all'),
  10: flow('voiding', 'own'),
  5: flow('voiding', 'waiting'),
  11: flow('voiding', 'decided'),
  12: flow('voiding', 'all'),
}

/**
 * Turns filter codes into the words that wordState is compared with. Codes can share a word, so 11
 * and 22 both find 在办.
 */
const states: Record<string, string> = {
  21: '前期',
  22: '在办',
  23: '作废',
  24: '结案',
  11: '在办',
  12: '待结',
  13: '结案',
}
function matches(each: Case, filter: CaseConditions): boolean {
  const { CaseName, CaseCode, ContractCode, client, type, members, CaseAddDate } = each
  const wanted = toIds(filter.hid_txtMembers ?? '')
  // Narrowed by member type first, so a wanted person must be on the team with that type. Without
  // wanted people the team isn't looked at, and selMemberType has no effect by itself.
  const team = members.filter(({ MemberType }) => is(filter.selMemberType, MemberType))
  return (
    has(filter.txtKeyWord, CaseName, CaseCode, ContractCode, client.ClientFullName) &&
    has(filter.txtCaseCode, CaseCode) &&
    has(filter.txtCaseName, CaseName) &&
    has(filter.txtContractCode, ContractCode) &&
    has(filter.txtClientName, client.ClientFullName) &&
    isWithin(CaseAddDate, filter.txtBeginDate, filter.txtEndDate) &&
    is(filter.selCaseType, type) &&
    (!wanted.length || team.some(({ PersonID }) => wanted.includes(PersonID))) &&
    (!filter.selState || wordState(each) === states[filter.selState])
  )
}

function toRow(firm: Firm, each: Case): CaseListRow {
  // A case may lack some of these tasks, and the fields read below rely on describeTask giving an
  // object back for those too.
  const [opening, closing, voiding] = [each.opening, each.closing, each.voiding].map((task) => describeTask(firm, task))
  // Types count from 1 and the array from 0, so type 2 reads caseTypes[1]. DelFlag is 1 as soon as
  // a voiding task exists, whatever its state, or when the opening is in state 3. GuiDangID and
  // InvalidID stay unset without their task.
  return {
    CaseID: each.CaseID,
    CaseName: each.CaseName,
    CaseCode: each.CaseCode,
    CaseBiggerTypeName: caseTypes[each.type - 1].TypeName,
    ClientName: each.client.ClientFullName,
    CaseAddDate: each.CaseAddDate,
    TackPsnName: namesOf(firm, [each.members[0].PersonID]),
    CaseNowStatus: wordState(each),
    DelFlag: each.voiding || each.opening?.state === 3 ? 1 : 0,
    CaseTaskState: opening.TaskState,
    NowStepName: opening.NowStepName,
    GuiDangID: each.closing && requestIdOf(each),
    GuiDangTaskState: closing.TaskState,
    GuiDangNowStepName: closing.NowStepName,
    InvalidID: each.voiding && requestIdOf(each),
    InvalidTaskState: voiding.TaskState,
    InvalidNowStepName: voiding.NowStepName,
    invalidTaskIDApprovePsnIds: each.voiding?.history.map(({ PersonID }) => PersonID).join() ?? '',
  }
}
const find = (firm: Firm, id: number) => findCase(firm, id) ?? refuse('该项目不存在或已被删除')
