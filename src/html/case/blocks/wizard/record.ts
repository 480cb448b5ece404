import type { AttachmentFile } from '@/records/AttachFilesService'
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

  parties: [] as Party[],
  /** The key of the party that is the client. */
  clientKey: '',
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

  /** The last codes that the server has proposed. */
  proposed: { CaseCode: '', ContractCode: '' },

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
  files: [] as readonly AttachmentFile[],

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

export const nameType = (r: Steps) => `${r.BigTypeName}>>${r.SmallTypeName}`
/** Whether the fee is paid in stages. */
export const isStaged = ({ PayType }: Steps) => PayType === '1'

export interface Party {
  key: string
  role: string
  /** The roles that its row offers. */
  roles: readonly string[]
  name: string
}
export interface Condition {
  InvolveType: string
  InvolveName: string
  ProxyFlag: 0 | 1
}
export const toConditions = ({ parties, clientKey }: Steps): Condition[] =>
  parties.map(({ key, role, name }) => ({
    InvolveType: role,
    InvolveName: name,
    ProxyFlag: key === clientKey ? 1 : 0,
  }))

/** What is paid in one stage. */
export interface Payment {
  PayYear: string
  PayAmount: string
  PayInfo: string
  ChargeType: string
  ContractStatus: string
}
