/*
 * Turns the record of the wizard into the flat request that registers a case. Plain values are
 * copied under the server's names, while the lawsuit, contract, team, parties and allotments are
 * each built as an object or list and packed into a JSON string. Optional values that are empty
 * become undefined, and inside the packed objects JSON.stringify then leaves their keys out. The
 * parties come from the conditions of the last search, not from the editable list, so they match
 * the conflicts sent beside them.
 */
import { CC } from '@/core/context'
import type { CaseInSteps } from '@/records/caseIntake'
import { isLawsuit } from '@/rules/kinds'
import { showPicked } from '@/widgets/pickField'
import { toAllotLine } from '../intake/request'
import { isStaged, type Steps } from './record'

/** The case as the server takes it. */
export const toRequest = (r: Steps): CaseInSteps => ({
  AddPersonID: r.TackPsn.val,
  AddPersonName: r.TackPsn.text,
  DepFatherID: CC.DepFatherID,
  CaseName: r.CaseName,
  CaseShortName: r.CaseShortName || undefined,
  CaseCode: r.CaseCode,
  CaseAddDate: r.CaseAddDate,
  CaseIfFree: r.CaseIfFree || undefined,
  CaseIfForeign: r.CaseIfForeign || undefined,
  CaseBiggerType: r.caseAttr,
  CaseBigType: r.BigType,
  CaseBigTypeName: r.BigTypeName,
  CaseLittleType: r.SmallType,
  CaseLittleTypeName: r.SmallTypeName,
  Agency: isLawsuit(r) ? r.Agency : '',
  CaseFrom: r.CaseFrom || undefined,
  CaseLevel: r.CaseLevel || undefined,
  CaseMatter: r.CaseMatter || undefined,
  CaseIntroduction: r.CaseIntroduction,
  ClientID: Number(r.client.val),
  CaseInvolveList: JSON.stringify(r.searched),
  CaseSuCaseInfo: JSON.stringify(isLawsuit(r) ? toLawsuit(r) : {}),
  CaseContractInfo: JSON.stringify(toContract(r)),
  CaseDetail: JSON.stringify(toTeam(r)),
  tbClashCase: r.found?.CaseList && JSON.stringify(r.found.CaseList),
  tbClashClient: r.found?.ClientList && JSON.stringify(r.found.ClientList),
  CaseAllocationList: JSON.stringify(r.allotments.map(toAllotLine)),
  FileIDs: r.FileIDs || undefined,
  AppType: 0,
  AppChkPsnIDs: r.approvers.val,
  ContractPayList: isStaged(r) ? JSON.stringify(r.payments) : undefined,
})

/**
 * Called only for a lawsuit; for other kinds an empty object is packed, even if the record still
 * holds a court or cause from an earlier choice.
 */
const toLawsuit = (r: Steps) => ({
  SuCaseInfoReceiveOrganization: showPicked(r.courts, 'public/court_sel_w'),
  SuCaseInfoReceiver: r.SuCaseInfoReceiver,
  SuCaseInfoReceiveCode: r.SuCaseInfoReceiveCode,
  SuCaseInfoIntroduction: r.SuCaseInfoIntroduction,
  CauseOfType: r.cause.val,
  CauseInfoMore: r.CauseInfoMore,
  CauseOfTypeName: r.cause.text,
})
/**
 * Amounts and dates go as the strings that were typed. ContractSubCode, for one, vanishes from the
 * JSON when it is '', whereas an empty ContractEndDate is still sent as ''.
 */
const toContract = (r: Steps) => ({
  ContractCode: r.ContractCode,
  ContractSubCode: r.ContractSubCode || undefined,
  ContractBeginDate: r.ContractBeginDate,
  ContractEndDate: r.ContractEndDate,
  ContractPreContingentFee: r.ContractPreContingentFee || undefined,
  ContractContractAmount: r.ContractContractAmount,
  ContractDisputed: r.ContractDisputed || undefined,
  ContractChargeInfo: r.ContractChargeInfo || undefined,
  PayType: r.PayType || undefined,
})

/** Where several may hold a role, its names end in an s. */
const ROLES = [
  ['AdvPsn', ''],
  ['TackPsn', ''],
  ['CoTakePsn', 's'],
  ['TakeDoPsn', 's'],
  ['CoTakeDoPsn', 's'],
  ['FileCheckPsn', 's'],
  ['TimeCheckPsn', 's'],
] as const
/**
 * Makes two keys for each role that somebody holds: CoTakePsn gives CoTakePsnIDs and
 * CoTakePsnNames, AdvPsn gives AdvPsnID and AdvPsnName. A role with an empty val gets no keys at
 * all. The suffix is part of the key the server reads, so a new role needs the right one in ROLES.
 */
const toTeam = (r: Steps) =>
  Object.fromEntries(
    ROLES.filter(([role]) => r[role].val).flatMap(([role, s]) => [
      [`${role}ID${s}`, r[role].val],
      [`${role}Name${s}`, showPicked(r[role], 'public/psn_sel_w')],
    ]),
  )
