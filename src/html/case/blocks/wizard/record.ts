import type { ClientData } from '@/records/client'
import type { ConflictResult } from '@/records/conflict'
import { NOTHING } from '@/widgets/picked'
import { type Allotment, today } from '../intake/record'

/** A case while it is registered in five steps. */
export type Steps = ReturnType<typeof newSteps>
export const newSteps = () => ({
  client: NOTHING,
  clientData: undefined as ClientData | undefined,

  BigType: '',
  SmallType: '',
  BigTypeName: '',
  SmallTypeName: '',
  /** 1 an adviser's, 2 out of court, above 2 a lawsuit. */
  caseAttr: 0,
  /** The stages that the firm acts in. */
  Agency: '',

  parties: [] as { role: string; name: string }[],
  /** The place of the party that is the client. */
  clientPlace: '0',
  /** What the last search looked for, and what it found. */
  searched: [] as readonly Condition[],
  found: undefined as ConflictResult | undefined,

  ContractContractAmount: '',
  ContractCode: '',
  ContractBeginDate: today(),
  ContractEndDate: '',
  ContractSubCode: '',
  PayType: '',
  ContractPreContingentFee: '',
  ContractDisputed: '',
  ContractChargeInfo: '',
  payments: [] as Payment[],

  CaseName: '',
  CaseCode: '',
  CaseAddDate: today(),
  CaseIntroduction: '',
  CaseShortName: '',
  CaseIfForeign: '',
  CaseIfFree: '',
  CaseFrom: '',
  CaseLevel: '',
  CaseMatter: '',
  FileIDs: '',

  courts: NOTHING,
  SuCaseInfoReceiver: '',
  SuCaseInfoReceiveCode: '',
  cause: NOTHING,
  CauseInfoMore: '',
  SuCaseInfoIntroduction: '',

  AdvPsn: NOTHING,
  TackPsn: NOTHING,
  CoTakePsn: NOTHING,
  TakeDoPsn: NOTHING,
  CoTakeDoPsn: NOTHING,
  TimeCheckPsn: NOTHING,
  FileCheckPsn: NOTHING,
  allotments: [] as Allotment[],
  approvers: NOTHING,
})

export interface Condition {
  InvolveType: string
  InvolveName: string
  ProxyFlag: 0 | 1
}
export const toConditions = ({ parties, clientPlace }: Steps): Condition[] =>
  parties.map(({ role, name }, place) => ({
    InvolveType: role,
    InvolveName: name,
    ProxyFlag: clientPlace === `${place}` ? 1 : 0,
  }))

/** What is paid in one stage. */
export interface Payment {
  PayYear: string
  PayAmount: string
  PayInfo: string
  ChargeType: string
  ContractStatus: string
}
