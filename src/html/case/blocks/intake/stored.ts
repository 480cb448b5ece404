/*
 * Reads a registered case back into the record that the form edits, roughly the reverse of
 * building the request. A first round of questions fetches the case, its parties and the levels,
 * and without what it needs the load ends with undefined. The answers are converted and laid over
 * a blank record. A second round then fills in, on that record, what depends on it: type names,
 * party roles, department and short names.
 */
import { readFirstApprovers } from '@/blocks/people/approvers'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Administer, CaseData, CaseInfoModel, Judgement } from '@/records/caseInfo'
import type { CaseParty } from '@/records/caseIntake'
import { DateFormat, toMinute } from '@/rules/dates'
import { isLawsuit } from '@/rules/kinds'
import { isCode, toNumber, toText, type Value } from '@/rules/values'
import { type Picked, splitPicked, toPicked } from '@/widgets/picked'
import { type Option, toOption } from '@/widgets/select'
import { loadCase } from '../records'
import { listAmounts, newPayBack } from './executions'
import { askType } from './kind'
import { askShortName } from './parties'
import { type CaseLevels, presetDepartment } from './project'
import { type Execution, type Intake, newIntake, type PartyRow, type Role, type Trial } from './record'
import type { PartyRoles } from './roles'

/** A registered case as the form has it. How its fees are shared comes without ids and is entered anew. */
export async function loadIntake(CaseID: number, roles: PartyRoles, levels: CaseLevels): Promise<Intake | undefined> {
  // None of the three needs another's answer, so they are asked together.
  const [info, parties, hasLevels] = await Promise.all([
    loadCase(CaseID),
    mySubmit({ url: GetActionUrl('GetCaseClientInfo', 'CaseService'), data: { CaseID } }),
    levels.load(),
  ])
  if (!info.ok || !parties.ok) return // saved without its parties, it would lose them
  const { CaseData } = info.data
  // A case without a level loads even when the levels could not be fetched. If they came but lack
  // this one, findLevel keeps the stored text.
  if (CaseData.CaseLevel && !hasLevels) return // its name would be sent in place of its id
  // The blank record comes first, so that whatever a later part leaves out keeps its default.
  // Without a big type it is not yet known whether the case is a lawsuit, so the lawsuit part is
  // read then too. Where the condition is false, the spread adds nothing.
  const r: Intake = {
    ...newIntake(),
    caseId: `${CaseID}`,
    ...toProject(CaseData, levels.options.value),
    approvers: readFirstApprovers({ ...CaseData, TaskState: CaseData.CaseTaskState }, info.data.AppList),
    ...((isLawsuit(CaseData) || !CaseData.CaseBiggerType) && toLawsuit(info.data)),
    ...toContract(info.data),
    ...toParties(rowsOf(parties)),
  }
  // These read the type, stage, applicant and parties of the finished record, so they can't join
  // the first round. They can run side by side because each writes to different fields. A short
  // name that gets no answer doesn't stop the load: its row is marked, and completeShortNames can
  // ask again.
  await Promise.all([
    completeType(r),
    roles.load(r.CurrentStage),
    presetDepartment(r),
    ...[...r.clients, ...r.opposites].map(async (row) => Object.assign(row, await askShortName(row))),
  ])
  return r
}

/** A case tells its type's id, and its name only together with the big one's. Unless all is found, none is sent. */
async function completeType(r: Intake) {
  if (!r.caseType.val) return
  const [kind, types] = await Promise.all([
    askType(r.caseType),
    mySubmit({ url: GetActionUrl('GetCaseSmallType', 'CaseService'), data: { TypeID: '' } }),
  ])
  // The record then keeps hasOpposite as false and has no type names, so the request carries none.
  if (!kind) return
  // The stored big type wins: 2 stays 2, and only a 0 is replaced by what the lookup found.
  r.caseAttr ||= kind.caseAttr
  r.hasOpposite = kind.hasOpposite
  const name = rowsOf(types).find(({ ID }) => isCode(ID, r.caseType.val))?.TypeName
  if (name) r.typeNames = { ...kind.typeNames, caseLittleTypeName: name }
}

/**
 * The applicant replaces the current user, whom a blank record starts with. The levels must be
 * loaded by now, because findLevel turns a level's name back into its id.
 */
const toProject = (each: CaseData, levels: readonly Option[]): Partial<Intake> => ({
  caseTaskState: toText(each.CaseTaskState),
  caseType: toPicked(each.CaseLittleType, each.CaseTypeAllName),
  caseAttr: toNumber(each.CaseBiggerType),
  caseName: toText(each.CaseName),
  caseCode: toText(each.CaseCode),
  caseFrom: toText(each.CaseFrom),
  caseLevel: findLevel(toText(each.CaseLevel), levels),
  caseIntroduction: toText(each.CaseIntro),
  caseMatter: toText(each.CaseMatter),
  isForeign: toText(each.IsForeign),
  caseIfFree: toText(each.CaseIfFreeID),
  isMilitary: toText(each.isMilitary),
  applicant: toPicked(each.AddPersonID, each.AddPersonName),
  ...toTeam(each),
})
/**
 * The check against Record makes a forgotten role a compile error, which Partial<Intake> would let
 * through. Some of the server's names end in IDs and Names, others in ID and Name.
 */
const toTeam = (each: CaseData) =>
  ({
    TackPsn: toPicked(each.TackPsnID, each.TackPsnName),
    TakeDoPsn: toPicked(each.TakeDoPsnID, each.TakeDoPsnName),
    CoTakePsn: toPicked(each.CoTakePsnID, each.CoTakePsnName),
    CoTakeDoPsn: toPicked(each.CoTakeDoPsnID, each.CoTakeDoPsnName),
    CoTakeDoPartnerPsn: toPicked(each.CoTakeDoPartnerPsnIDs, each.CoTakeDoPartnerPsnNames),
    FenGuanPartnerPsn: toPicked(each.FenGuanPartnerPsnIDs, each.FenGuanPartnerPsnNames),
    ConflictCheckPsn: toPicked(each.ConflictCheckPsnIDs, each.ConflictCheckPsnNames),
    DirectorPsn: toPicked(each.DirectorPsnIDs, each.DirectorPsnNames),
    TimeCheckPsn: toPicked(each.TimeCheckPsnID, each.TimeCheckPsnName),
    SharePsn: toPicked(each.SharePsnID, each.SharePsnName),
  }) satisfies Record<Role, Picked>
/** It is sent by its id, and may come back by its name. */
const findLevel = (stored: string, levels: readonly Option[]) =>
  (levels.find(([id]) => id === stored) ?? levels.find(([, name]) => name === stored))?.[0] ?? stored

function toLawsuit({ SuCaseInfo: suit, JudgementList = [], AdministerList = [] }: CaseInfoModel): Partial<Intake> {
  const interventions = toPicked(suit?.AgentStageType, suit?.AgentStage)
  // The current stage comes by name, while the form keeps its id. With stages 5 一审 and 6 二审, the
  // name 二审 gives 6, and a name that matches neither falls back to the first, 5.
  const stages = splitPicked(interventions)
  return {
    interventions,
    CurrentStage: toText((stages.find(({ name }) => name === suit?.CurrentStageName) ?? stages[0])?.id),
    cause: toPicked(suit?.CauseOfType, suit?.CauseOfTypeName),
    CauseInfoMore: toText(suit?.CauseInfoMore),
    trials: JudgementList.map(toTrial),
    executions: AdministerList.map(toExecution),
  }
}
function toTrial(trial: Judgement): Trial {
  const CurrentStage = toPicked(trial.CurrentStage).val
  // The stored stage is labelled with its name, or else its id, or else 请选择, so the choice has a
  // readable entry in each case. OpenCourtDate goes through toMinute and not through toDates like
  // the other dates. FileIDs starts empty.
  return {
    id: trial.JudgmentID,
    CurrentStage,
    storedStage: toOption(CurrentStage, trial.CurrentStageName || CurrentStage || '请选择'),
    ...toDates(trial, 'ApplicationDate'),
    OpenCourtDate: toMinute(toText(trial.OpenCourtDate)),
    JudgeLawyerFirstID: toPicked(trial.JudgeLawyerFirstID, trial.JudgeLawyerFirstName),
    JudgeLawyerSecondID: toPicked(trial.JudgeLawyerSecondID, trial.JudgeLawyerSecondName),
    JudgeLawyerZhuLiID: toPicked(trial.JudgeLawyerZhuLiID, trial.JudgeLawyerZhuLiName),
    JudgeLawyerZhuLiFileID: toPicked(trial.JudgeLawyerZhuLiFileID, trial.JudgeLawyerZhuLiFileName),
    ...toTexts(trial, 'JudgmentCourt', 'JudgmentCourtCode', 'JudgmentJudgeName', 'JudgmentJudgePhone'),
    ...toTexts(trial, 'JudgmentAccName', 'JudgmentAccPhone', 'JudgmentResult', 'JudgmentSended'),
    ...toDates(trial, 'JudgmentSendDate', 'JudgmentGetDate', 'JudgmentActDate'),
    ...toTexts(trial, 'JudgmentResultContent', 'JudgmentRemark'),
    FileIDs: '',
  }
}
function toExecution({ PayBackList = [], PayBackAmount, ...each }: Administer): Execution {
  const paidBack = PayBackList.map((row) => ({ ...toTexts(row, 'PayBackMoney'), ...toDates(row, 'PayBackDate') }))
  // The form gets at least one row of payments to fill in. The row is added before the amounts are
  // noted below, so the note describes the same rows that the form starts with.
  if (!paidBack.length) paidBack.push(newPayBack())
  // storedTotal keeps the server's sum beside the amounts as they were loaded, which makes it
  // possible to tell whether they have changed since.
  return {
    ...toTexts(each, 'administerCode'),
    ...toDates(each, 'administerAcceptDate'),
    ...toTexts(each, 'administerJudgeName', 'administerJudgePhone'),
    administerLawyerFirstPsnId: toPicked(each.administerLawyerFirstPsnId, each.administerLawyerFirstPsnName),
    administerLawyerSecondPsnId: toPicked(each.administerLawyerSecondPsnId, each.administerLawyerSecondPsnName),
    administerAssistant: toPicked(each.administerAssistant, each.administerAssistantName),
    ...toTexts(each, 'administerPromiseFlag', 'administerHighConsumptionFlag', 'administerInOutFlag'),
    ...toTexts(each, 'administerHaveMoneyFlag', 'administerPayBackFlag'),
    ...toDates(each, 'administerRenewDatetime'),
    ...toTexts(each, 'administerRenewCode'),
    ...toDates(each, 'administerSecondTimeEndDatetime'),
    ...toTexts(each, 'administerRemark'),
    paidBack,
    storedTotal: { amount: toText(PayBackAmount), of: listAmounts(paidBack).join() },
  }
}

/**
 * Amounts come from the formatted data, the rest from the case itself. The pay type is kept twice,
 * as the id that the form edits and with its name as it was stored. The travel fee has a second
 * copy too, which keeps the loaded value when the field is edited.
 */
const toContract = ({ CaseData: each = {}, fmtData = {} }: CaseInfoModel): Partial<Intake> => ({
  ...toTexts(each, 'ContractCode', 'ContractChargeInfo'),
  ...toDates(each, 'ContractBeginDate', 'ContractEndDate'),
  PayType: toPicked(each.PayType).val,
  storedPayType: toPicked(each.PayType, each.PayTypeName),
  ContractContractAmount: toPlain(fmtData.ContractAmount),
  TravelFee: toPlain(fmtData.TravelFee),
  storedTravelFee: toPlain(fmtData.TravelFee),
  ContractDisputed: toPlain(fmtData.ContractDisputed),
})
/**
 * Takes out the thousands separators, so "12,500.00" becomes "12500.00".
 */
const toPlain = (amount: Value) => toText(amount).replaceAll(',', '')

function toParties(all: readonly CaseParty[]): Partial<Intake> {
  const clients = all.filter(({ ProxyFlag }) => isCode(ProxyFlag, 1)).map(toParty)
  // Whatever is not marked 1 counts as the other side, so no party is dropped.
  const opposites = all.filter(({ ProxyFlag }) => !isCode(ProxyFlag, 1)).map(toParty)
  // A side without parties is left out altogether. An empty list would overwrite the blank row
  // that a new record has for it.
  return { ...(clients[0] && { clients }), ...(opposites[0] && { opposites, hasStoredOpposites: true }) }
}
/** A party may be known by its name alone. */
const toParty = ({ ClientID, ClientFullName = '', InvolveType = '' }: CaseParty): PartyRow => ({
  role: InvolveType,
  storedRole: InvolveType,
  party: { ...toPicked(ClientID), text: ClientFullName },
  shortName: '',
})

/** What the form and the server know by the same names. */
const toTexts = <K extends string>(stored: { [name in K]?: Value }, ...names: K[]) =>
  read(names, (name) => toText(stored[name]))
const toDates = <K extends string>(stored: { [name in K]?: string }, ...names: K[]) =>
  read(names, (name) => DateFormat.format(toText(stored[name])))
/**
 * Object.fromEntries knows its keys only as strings. The cast restores the exact names, each of
 * which has just been given a value.
 */
const read = <K extends string>(names: K[], readOne: (name: K) => string) =>
  Object.fromEntries(names.map((name) => [name, readOne(name)])) as Record<K, string>
