/*
 * Turns the filled-in record into the flat request that registers a case. Picked values shrink to
 * their ids, while the contract, team, parties, shares, trials and executions become JSON texts.
 * Parties go out twice, as joined ids and as names for the conflict search, and both pass the same
 * filter. The record itself stays unchanged, so a request can be built from it again.
 */
import type {
  AllotLine,
  CaseIntakeData,
  CaseMemberEntry,
  CostRule,
  ExecutionEntry,
  IntakeContract,
  IntakeLawsuit,
  IntakeParty,
  TrialEntry,
} from '@/records/caseIntake'
import { holdsParty } from '@/rules/intake/required'
import { isLawsuit } from '@/rules/kinds'
import { splitPicked } from '@/widgets/picked'
import { showPicked } from '@/widgets/pickField'
import {
  type Allotment,
  type Cost,
  type Execution,
  type Intake,
  listOpposites,
  type PartyRow,
  type Trial,
  today,
} from './record'
import { TEAM } from './team'

/** The case as the server takes it. Lists and objects travel as texts. */
export const toRequest = (r: Intake): CaseIntakeData => ({
  addPersonId: r.applicant.val,
  departmentId: r.department.val,
  interventionInfos: isLawsuit(r) ? r.interventions.val : '',
  caseName: r.caseName,
  caseCode: r.caseCode,
  caseAddDate: today(),
  caseIfFree: r.caseIfFree,
  isForeign: r.isForeign,
  caseAttr: `${r.caseAttr}`,
  ...r.typeNames,
  caseFrom: r.caseFrom,
  caseLevel: r.caseLevel,
  caseMatter: r.caseMatter.trim(),
  caseIntroduction: r.caseIntroduction.trim(),
  clientId: listIds(r.clients),
  OppositeId: listIds(listOpposites(r)),
  fileIds: r.fileIds,
  caseContract: JSON.stringify({
    ContractCode: r.ContractCode,
    ContractBeginDate: r.ContractBeginDate,
    ContractEndDate: r.ContractEndDate,
    ContractContractAmount: r.ContractContractAmount,
    TravelFee: r.TravelFee,
    ContractDisputed: r.ContractDisputed,
    ContractChargeInfo: r.ContractChargeInfo,
    PayType: r.PayType || '0',
  } satisfies IntakeContract),
  caseMemberList: JSON.stringify(listTeam(r)),
  suCaseInfo: isLawsuit(r) ? JSON.stringify(toLawsuit(r)) : undefined,
  involveList: JSON.stringify([...r.clients.flatMap(nameParty(1)), ...listOpposites(r).flatMap(nameParty(0))]),
  allotList: JSON.stringify(r.allotments.map(toAllotLine)),
  allotCostList: JSON.stringify(r.costRules.map(toCostRule)),
  caseId: r.caseId,
  caseTaskState: r.caseTaskState,
  Allzhixing: JSON.stringify(r.executions.map(toExecutionEntry)),
  Allcaijue: JSON.stringify(r.trials.map(toTrialEntry)),
  chkPersonIds: r.approvers.val,
  isMilitary: r.isMilitary || undefined,
})

/**
 * A new case starts with one row per side that has a role but no party. This keeps such rows out
 * of both the ids and the names.
 */
const isFilled = (row: PartyRow) => row.role && holdsParty(row)
/**
 * A party without an id is skipped rather than leaving a gap: ids 12, none and 15 give "12,15". No
 * parties give an empty text.
 */
const listIds = (parties: readonly PartyRow[]) =>
  parties
    .filter(isFilled)
    .flatMap(({ party }) => party.val || [])
    .join()
/**
 * Takes the side first, so that the result fits flatMap: 1 for our clients, 0 for the other side.
 * Each filled row yields two entries, the full name with the party's id and the short name marked
 * as a keyword.
 */
const nameParty =
  (ProxyFlag: 0 | 1) =>
  (row: PartyRow): IntakeParty[] => {
    if (!isFilled(row)) return []
    const entry = { InvolveType: row.role, ProxyFlag }
    return [
      { ...entry, InvolveName: row.party.text, ClientId: row.party.val, IsKeywordFlag: 0 },
      { ...entry, InvolveName: row.shortName, IsKeywordFlag: 1 },
    ]
  }

/** The order in which the roles are sent. */
const SENT = ['93', '95', '94', '96', '98', '99', '4001', '4002', '4003', '4004']
/**
 * The filter makes a new array, so the sort leaves the shared TEAM as it is. 95 comes before 94
 * because SENT lists it earlier. A MemberAct missing from SENT would get -1 and go first, so new
 * roles need a place there.
 */
const listTeam = (r: Intake): CaseMemberEntry[] =>
  TEAM.filter(({ role }) => r[role].val)
    .sort((one, other) => SENT.indexOf(one.MemberAct) - SENT.indexOf(other.MemberAct))
    .map(({ role, MemberAct }) => ({
      PersonIDs: r[role].val,
      PersonNames: showPicked(r[role], 'public/psn_sel_w'),
      MemberAct,
    }))

/**
 * The record holds only the id of the current stage. Its name is looked up among the chosen stages
 * and is empty when the id is not one of them.
 */
const toLawsuit = ({ cause, CauseInfoMore, CurrentStage, interventions }: Intake): IntakeLawsuit => ({
  CauseOfType: cause.val,
  CauseOfTypeName: cause.text,
  CauseInfoMore,
  CurrentStage,
  CurrentStageName: splitPicked(interventions).find(({ id }) => id === CurrentStage)?.name ?? '',
})

/**
 * Value lands in one of two places, and the other gets 0. OpType "1" with "500" gives Money "500"
 * and Percent 0, "2" with "30" gives Money 0 and Percent "30".
 */
export const toAllotLine = ({ person, OpType, Value }: Allotment): AllotLine => ({
  PersonID: person.val,
  OpType,
  Money: OpType === '1' ? Value : 0,
  Percent: OpType === '1' ? 0 : Value,
})
const toCostRule = ({ person, CostTypeID, OpType, Value }: Cost): CostRule => ({
  PersonID: person.val,
  CostTypeID,
  OpType,
  Value,
})

/**
 * The id and the stored stage serve the form alone and are taken out here. The ids must follow the
 * spread, or the picked objects would overwrite them.
 */
const toTrialEntry = ({ id, storedStage, ...trial }: Trial): TrialEntry => ({
  ...trial,
  JudgeLawyerFirstID: trial.JudgeLawyerFirstID.val,
  JudgeLawyerSecondID: trial.JudgeLawyerSecondID.val,
  JudgeLawyerZhuLiID: trial.JudgeLawyerZhuLiID.val,
  JudgeLawyerZhuLiFileID: trial.JudgeLawyerZhuLiFileID.val,
})
/**
 * Again the ids come after the spread. The payments go under the server's name for them, and the
 * remembered total stays behind.
 */
const toExecutionEntry = ({ paidBack, storedTotal, ...execution }: Execution): ExecutionEntry => ({
  ...execution,
  administerLawyerFirstPsnId: execution.administerLawyerFirstPsnId.val,
  administerLawyerSecondPsnId: execution.administerLawyerSecondPsnId.val,
  administerAssistant: execution.administerAssistant.val,
  CaseAdministerPayBackEntities: paidBack,
})
