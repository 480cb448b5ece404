/*
 * Registers new cases, saves changes to existing ones and answers the lookups a registration form
 * needs, such as codes, stages and roles. `AddCase` accepts two shapes of request: the one sent in
 * five steps is first turned into the form's shape by `fromSteps`, so the rest handles a single
 * shape. It then writes to two places under one `CaseID`: the case itself in the firm's list, and
 * the fuller record from `toDetails` in `caseDetails`. Much of the request is JSON within strings,
 * which is why placeholders for absent lists must still parse.
 */
import type {
  AllotLine,
  CaseInSteps,
  CaseIntake,
  CaseIntakeData,
  CaseMemberEntry,
  CostRule,
  ExecutionEntry,
  IntakeContract,
  IntakeLawsuit,
  IntakeParty,
  TrialEntry,
} from '@/records/caseIntake'
import { toText } from '@/rules/values'
import { refuse, type Serves } from '../../service'
import { restart, startTask } from '../../world/approvals'
import { type CaseDetails, caseDetails, describeCase, toMoney } from '../../world/caseDetails'
import { cases, findCase, letters } from '../../world/cases'
import { clients, findParty, opposites } from '../../world/clients'
import {
  bigTypeOf,
  caseLevels,
  caseTypes,
  feeTypes,
  memberTypes,
  rolesAt,
  stages,
  trialResults,
} from '../../world/codes'
import { tieFiles } from '../../world/files'
import type { Firm } from '../../world/firm'
import { namesOf } from '../../world/people'
import { nextId, now, toIds } from '../../world/pick'

export const caseIntake: Pick<Serves<'CaseService'>, keyof CaseIntake> = {
  GetBigType({ id }) {
    const CaseBigType = bigTypeOf(Number(id))
    // Big types count from 1 and the list from 0. A type outside the list is refused.
    const { ID, TypeName } = caseTypes[CaseBigType - 1] ?? refuse('该项目类型不存在')
    return [{ FatherID: ID, TypeName, CaseBigType, hasOppositeOrNot: [3, 5, 6].includes(ID) ? 1 : 0 }]
  },
  CreateCaseCode: ({ CaseLittleType }, { firm }) => nextCode(firm, CaseLittleType),
  GetCaseLevelList: () => caseLevels,
  GetClientNameById: ({ clientID }, { firm }) => ({ ClientName: findParty(firm, clientID)?.ClientName }),
  // Roles are stored as one string split at spaces. An unknown stage gives an empty list here,
  // whereas `GetCaseInvolved` falls back on the two plain sides.
  LoadInvolveList: ({ involveIds }) => (rolesAt[involveIds]?.split(' ') ?? []).map((InvolveName) => ({ InvolveName })),

  AddCase(sent, { firm, me }) {
    // Just the request in steps has an `AppType`, so its presence decides the shape.
    const ask = 'AppType' in sent ? fromSteps(sent) : sent
    const all = cases(firm)
    const members = JSON.parse(ask.caseMemberList) as CaseMemberEntry[]
    const holders = (act: string) => toIds(members.find(({ MemberAct }) => MemberAct === act)?.PersonIDs ?? '')
    // The position of each group picks its member type further down, so the groups can't be
    // reordered alone. The person registering joins the last group with the holders of 94 and 99.
    // Other roles, such as 98, reach the details but not the team.
    const team = [...['93', '95', '96'].map(holders), [me.UserID, ...['94', '99'].flatMap(holders)]] // in the order of `memberTypes`
    const client = findParty(firm, ask.clientId.split(',')[0]) ?? refuse('该客户不存在')
    // An id above 0 means an edit, and an unknown one is refused. "0" or an empty id registers a
    // new case.
    const stored = Number(ask.caseId) > 0 ? (findCase(firm, ask.caseId) ?? refuse('该项目不存在')) : undefined
    const CaseID = stored?.CaseID ?? nextId(all.map((each) => each.CaseID))
    const approvers = toIds(ask.chkPersonIds)
    const opening = stored?.opening ?? startTask(firm, 'CaseApplyFlow', me.UserID, approvers)
    // An edit sends the opening round again to the approvers now chosen, except in state 2, where
    // the task is left as it is.
    if (stored && opening.state !== 2) restart(opening, approvers)
    // An edit may omit the type. The old one has to be read before the next statement replaces the
    // details.
    ask.caseLittleType ??= stored && toText(describeCase(firm, stored).CaseData?.CaseLittleType)
    // The details are replaced as a whole, not merged, so whatever the request leaves out is gone
    // from them.
    caseDetails(firm).set(CaseID, toDetails(firm, CaseID, ask, members))
    // Of several client or opposite ids, the first one counts. Without a known opposite the client
    // itself is stored, which the conflict search takes as a sign that nobody stands against it.
    const changed = {
      CaseID,
      CaseName: ask.caseName,
      CaseCode: ask.caseCode,
      ContractCode: (JSON.parse(ask.caseContract) as IntakeContract).ContractCode,
      type: Number(ask.caseAttr),
      client,
      opposite: findParty(firm, ask.OppositeId.split(',')[0]) ?? client,
      DepartmentID: Number(ask.departmentId),
      members: team.flatMap((people, i) =>
        people.map((PersonID) => ({ PersonID, MemberType: memberTypes[i].CommonDataID })),
      ),
      opening,
    }
    // An edit changes the existing object, so everything that refers to the case sees the change,
    // and fields not in `changed`, such as `CaseAddDate` and a closing, remain. A new case goes to
    // the front of the list.
    if (stored) Object.assign(stored, changed)
    else all.unshift({ ...changed, CaseAddDate: now() })
    // Files are tied last because a new case has no id to tie them to before.
    tieFiles(firm, toIds(ask.fileIds), 'Case', CaseID)
    return true
  },
  GetCaseIntervention: ({ TypeID }) => stages[bigTypeOf(Number(TypeID))] ?? [],
  GetCaseInvolved: ({ InterventIDs }) => (rolesAt[InterventIDs.split(',')[0]] ?? '我方 对方').split(' '),
  GetCaseCode: ({ caseLittleType }, { firm }) => nextCode(firm, caseLittleType),
  // The number follows from the count of cases: with 25 of them it ends in 0218.
  GetContractCode: (_, { firm }) => `HT${new Date().getFullYear()}${String(cases(firm).length + 193).padStart(4, '0')}`,
  CheckCaseName: ({ CaseName }, { firm }) =>
    cases(firm).some((each) => each.CaseName === CaseName) ? { info: '已有同名的项目' } : {},
  GetCaseClientInfo({ CaseID }, { firm }) {
    const { InvolveList = [] } = describeCase(firm, findCase(firm, CaseID) ?? refuse('该项目不存在'))
    const parties = [...clients(firm), ...opposites(firm)]
    // Parties are matched by full name, since the entries carry no client id. Clients come before
    // opposites, so a client wins when both have the same name, and an unknown name gets 0.
    return InvolveList.map((entry) => ({
      ...entry,
      ClientID: parties.find(({ ClientFullName }) => ClientFullName === entry.InvolveName)?.ClientID ?? 0,
      ClientFullName: entry.InvolveName,
    }))
  },
}

/**
 * The code is computed from the count and not reserved: 25 cases give 0085, and the answer changes
 * once a case is added. The letter is picked by the big type, which counts from 1.
 */
const nextCode = (firm: Firm, type: string) =>
  `CY${new Date().getFullYear()}${letters[bigTypeOf(Number(type)) - 1]}${String(cases(firm).length + 60).padStart(4, '0')}`

/** What the registration in five steps sends, as the form would. */
function fromSteps(sent: CaseInSteps & { DepartmentID?: number }): CaseIntakeData {
  const contract: Partial<IntakeContract> = JSON.parse(sent.CaseContractInfo)
  const team: Record<string, string> = JSON.parse(sent.CaseDetail)
  const lawsuit: Partial<IntakeLawsuit> = JSON.parse(sent.CaseSuCaseInfo)
  const parties: { InvolveType: string; InvolveName: string; ProxyFlag: 0 | 1 }[] = JSON.parse(sent.CaseInvolveList)
  // Maps the role codes to the names the steps use for them. As object keys they come out as
  // strings, which is what `AddCase` compares with.
  const acts = { 93: 'TackPsnID', 94: 'CoTakePsnIDs', 95: 'TakeDoPsnIDs', 96: 'CoTakeDoPsnIDs', 98: 'TimeCheckPsnIDs' }
  // Whatever the steps don't ask for gets a neutral value that later code can read: "[]" where a
  // list is parsed, as an empty string would throw, and "0" as `caseId`, so this path registers a
  // new case. Defaults in the contract stand before the spread, letting sent values win. Without
  // an `Agency` there is no lawsuit, and the zero `IsKeywordFlag` keeps all parties from being
  // dropped in `toDetails`.
  return {
    addPersonId: sent.AddPersonID,
    departmentId: `${sent.DepartmentID ?? ''}`,
    interventionInfos: sent.Agency,
    caseName: sent.CaseName,
    caseCode: sent.CaseCode,
    caseAddDate: sent.CaseAddDate,
    caseIfFree: sent.CaseIfFree ?? '0',
    isForeign: sent.CaseIfForeign ?? '0',
    caseAttr: `${sent.CaseBiggerType}`,
    caseBigType: sent.CaseBigType,
    caseBigTypeName: sent.CaseBigTypeName,
    caseLittleType: sent.CaseLittleType,
    caseLittleTypeName: sent.CaseLittleTypeName,
    caseFrom: sent.CaseFrom ?? '',
    caseLevel: '',
    caseMatter: sent.CaseMatter ?? '',
    caseIntroduction: sent.CaseIntroduction,
    clientId: `${sent.ClientID}`,
    OppositeId: '',
    fileIds: sent.FileIDs ?? '',
    caseContract: JSON.stringify({ TravelFee: '', ContractDisputed: '', ContractChargeInfo: '', ...contract }),
    caseMemberList: JSON.stringify(
      Object.entries(acts)
        .filter(([, ids]) => team[ids])
        .map(([MemberAct, ids]) => ({ MemberAct, PersonIDs: team[ids] })),
    ),
    suCaseInfo: sent.Agency && JSON.stringify({ CurrentStageName: '', ...lawsuit }),
    involveList: JSON.stringify(parties.map((party) => ({ ...party, IsKeywordFlag: 0 }))),
    allotList: sent.CaseAllocationList,
    allotCostList: '[]',
    caseId: '0',
    caseTaskState: '',
    Allzhixing: '[]',
    Allcaijue: '[]',
    chkPersonIds: sent.AppChkPsnIDs,
  }
}

function toDetails(firm: Firm, id: number, ask: CaseIntakeData, members: CaseMemberEntry[]): CaseDetails {
  const contract: IntakeContract = JSON.parse(ask.caseContract)
  // An empty string stays as it is instead of being parsed, and `SuCaseInfo` then ends up
  // undefined.
  const lawsuit: IntakeLawsuit | undefined = ask.suCaseInfo && JSON.parse(ask.suCaseInfo)
  const nameOf = (person: string | number) => namesOf(firm, toIds(`${person}`))
  // Looks through the stages of all big types, as the id alone is given; an unknown stage has an
  // empty name.
  const stageOf = (stage: number) =>
    Object.values(stages)
      .flat()
      .find(({ CommonDataID }) => CommonDataID === stage)?.CommonDataName ?? ''
  // An amount left blank stays blank, where `Number` would make it a zero.
  const toAmount = (typed: string) => typed && toMoney(Number(typed))
  // Type "1" is a fixed sum and everything else a percentage: 500 reads 500元 or 500%. Allocation
  // lines pass `Money || Percent`, so the percentage is used when the money is empty.
  const worth = (type: string, value: string | number) => (type === '1' ? `${value}元` : `${value}%`)
  const wordOf = (type: string) => (type === '1' ? '固定值' : '比例')
  const fees = Object.values(feeTypes).flat()

  // Ids of the nested entries are built from the case id: in case 7 the second judgment is 701,
  // and the third repayment of the second execution is 70102. They stay distinct as long as a list
  // has no more than 100 entries. Involved parties flagged as keywords are left out, and if a role
  // is sent twice, the later entry wins.
  return {
    CaseData: {
      CaseLittleType: Number(ask.caseLittleType),
      CaseFrom: ask.caseFrom,
      CaseLevel: caseLevels.find(({ CommonDataID }) => `${CommonDataID}` === ask.caseLevel)?.CommonDataName,
      CaseIntro: ask.caseIntroduction,
      CaseMatter: ask.caseMatter,
      IsForeign: toCode(ask.isForeign),
      isMilitary: toCode(ask.isMilitary),
      CaseIfFreeID: toCode(ask.caseIfFree),
      AddPersonID: Number(ask.addPersonId),
      AddPersonName: nameOf(ask.addPersonId),
      ...Object.assign({}, ...members.map(({ MemberAct, PersonIDs }) => keep(MemberAct, PersonIDs, nameOf(PersonIDs)))),
      ContractBeginDate: contract.ContractBeginDate,
      ContractEndDate: contract.ContractEndDate,
      ContractBeginDateStr: contract.ContractBeginDate,
      ContractEndDateStr: contract.ContractEndDate,
      PayType: Number(contract.PayType),
      PayTypeName: ['', '阶段性付费', '一次性付费', '风险收费', '小时收费'][Number(contract.PayType)],
      ContractChargeInfo: contract.ContractChargeInfo,
    },
    fmtData: {
      ContractAmount: toAmount(contract.ContractContractAmount),
      ContractDisputed: toAmount(contract.ContractDisputed),
      TravelFee: toAmount(contract.TravelFee),
      ContractPreContingentFee: '',
    },
    SuCaseInfo: lawsuit
      ? {
          SuCaseInfoID: id,
          AgentStage: toIds(ask.interventionInfos).map(stageOf).join(),
          AgentStageType: ask.interventionInfos,
          CurrentStageName: lawsuit.CurrentStageName,
          CauseOfType: Number(lawsuit.CauseOfType),
          CauseOfTypeName: lawsuit.CauseOfTypeName,
          CauseInfoMore: lawsuit.CauseInfoMore,
        }
      : undefined,
    InvolveList: (JSON.parse(ask.involveList) as IntakeParty[]).flatMap(({ IsKeywordFlag, ClientId, ...party }) =>
      IsKeywordFlag ? [] : party,
    ),
    JudgementList: (JSON.parse(ask.Allcaijue) as TrialEntry[]).map(({ FileIDs, ...trial }, i) => ({
      ...trial,
      JudgmentID: id * 100 + i,
      CurrentStage: toCode(trial.CurrentStage),
      CurrentStageName: stageOf(Number(trial.CurrentStage)),
      JudgeLawyerFirstID: toCode(trial.JudgeLawyerFirstID),
      JudgeLawyerFirstName: nameOf(trial.JudgeLawyerFirstID),
      JudgeLawyerSecondID: toCode(trial.JudgeLawyerSecondID),
      JudgeLawyerSecondName: nameOf(trial.JudgeLawyerSecondID),
      JudgeLawyerZhuLiID: toCode(trial.JudgeLawyerZhuLiID),
      JudgeLawyerZhuLiName: nameOf(trial.JudgeLawyerZhuLiID),
      JudgeLawyerZhuLiFileID: toCode(trial.JudgeLawyerZhuLiFileID),
      JudgeLawyerZhuLiFileName: nameOf(trial.JudgeLawyerZhuLiFileID),
      JudgmentResult: toCode(trial.JudgmentResult),
      JudgmentResultName: trial.JudgmentResult && trialResults[Number(trial.JudgmentResult)],
      JudgmentSended: toCode(trial.JudgmentSended),
    })),
    AdministerList: (JSON.parse(ask.Allzhixing) as ExecutionEntry[]).map(
      ({ CaseAdministerPayBackEntities, ...execution }, i) => {
        // Lines without an amount are dropped before summing and numbering, so "1000", "" and
        // "500" give a total of 1500 and two repayments with consecutive ids. `Number` in the sum
        // prevents typed amounts from being joined as text.
        const paid = CaseAdministerPayBackEntities.filter(({ PayBackMoney }) => PayBackMoney)
        return {
          ...execution,
          administerID: id * 100 + i,
          administerLawyerFirstPsnId: toCode(execution.administerLawyerFirstPsnId),
          administerLawyerFirstPsnName: nameOf(execution.administerLawyerFirstPsnId),
          administerLawyerSecondPsnId: toCode(execution.administerLawyerSecondPsnId),
          administerLawyerSecondPsnName: nameOf(execution.administerLawyerSecondPsnId),
          administerAssistant: toCode(execution.administerAssistant),
          administerAssistantName: nameOf(execution.administerAssistant),
          administerPromiseFlag: toCode(execution.administerPromiseFlag),
          administerHighConsumptionFlag: toCode(execution.administerHighConsumptionFlag),
          administerInOutFlag: toCode(execution.administerInOutFlag),
          administerHaveMoneyFlag: toCode(execution.administerHaveMoneyFlag),
          administerPayBackFlag: toCode(execution.administerPayBackFlag),
          PayBackAmount: paid.reduce((sum, { PayBackMoney }) => sum + Number(PayBackMoney), 0),
          PayBackList: paid.map(({ PayBackMoney, PayBackDate }, j) => ({
            PayBackID: (id * 100 + i) * 100 + j,
            PayBackMoney: Number(PayBackMoney),
            PayBackDate,
          })),
        }
      },
    ),
    AllocationList: (JSON.parse(ask.allotList) as AllotLine[]).map(({ PersonID, OpType, Money, Percent }) => ({
      PersonID: Number(PersonID),
      PersonName: nameOf(PersonID),
      OpType,
      OpTypeName: wordOf(OpType),
      Money: Number(Money),
      Percent: Number(Percent),
      Value: worth(OpType, Money || Percent),
    })),
    AllocationCostList: (JSON.parse(ask.allotCostList) as CostRule[]).map((rule) => ({
      PersonName: nameOf(rule.PersonID),
      CostTypeName: fees.find(({ CommonDataID }) => `${CommonDataID}` === rule.CostTypeID)?.CommonDataName ?? '',
      OpTypeName: wordOf(rule.OpType),
      Value: worth(rule.OpType, rule.Value),
    })),
  }
}

/**
 * Keeps "not answered" apart from zero: an empty or missing value gives undefined, while "0" gives
 * 0.
 */
const toCode = (sent: string | undefined) => (sent ? Number(sent) : undefined)

/** Under which names a case keeps each role of its team. */
const roles: Record<string, readonly [ids: string, names: string]> = {
  93: ['TackPsnID', 'TackPsnName'],
  94: ['CoTakePsnID', 'CoTakePsnName'],
  95: ['TakeDoPsnID', 'TakeDoPsnName'],
  96: ['CoTakeDoPsnID', 'CoTakeDoPsnName'],
  98: ['TimeCheckPsnID', 'TimeCheckPsnName'],
  99: ['SharePsnID', 'SharePsnName'],
  4001: ['DirectorPsnIDs', 'DirectorPsnNames'],
  4002: ['CoTakeDoPartnerPsnIDs', 'CoTakeDoPartnerPsnNames'],
  4003: ['FenGuanPartnerPsnIDs', 'FenGuanPartnerPsnNames'],
  4004: ['ConflictCheckPsnIDs', 'ConflictCheckPsnNames'],
}
/**
 * Turns one role into its pair of fields: act 95 with the ids "12,15" sets `TakeDoPsnID` to that
 * string and `TakeDoPsnName` to the names. An act absent from `roles` throws, so a new role has to
 * be entered there before a form may send it.
 */
const keep = (act: string, ids: string, names: string) => ({ [roles[act][0]]: ids, [roles[act][1]]: names })
