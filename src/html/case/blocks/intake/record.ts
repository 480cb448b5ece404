import { CC } from '@/core/context'
import type { ExecutionEntry, PayBackEntry, TrialEntry, TypeNames } from '@/records/caseIntake'
import { DateFormat } from '@/rules/dates'
import type { PartyNames } from '@/rules/intake/conditions'
import { showsOpposites } from '@/rules/intake/required'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import type { Option } from '@/widgets/select'

/** A new case while it is filled in. Every section of the form fills its part. */
export interface Intake extends Kind, Parties, Project, Team, Allotments, Lawsuit, Contract {
  /** "0" for a new case. */
  caseId: string
  caseTaskState: string
  caseType: Picked
  approvers: Picked
}

export interface Kind {
  /** 0 before a type is chosen, 1 an adviser's, 2 out of court, above 2 a lawsuit. */
  caseAttr: number
  /** Nothing while a stored case keeps the type that it has, and that could not be looked up. */
  typeNames?: TypeNames
  hasOpposite: boolean
}

interface Parties {
  clients: PartyRow[]
  opposites: PartyRow[]
  hasStoredOpposites: boolean
  /** Whose side a party is on makes no difference to the conflict search. */
  noInvolve: boolean
  /** What is looked for while the case has no parties. */
  keyword: string
}
export interface PartyRow extends PartyNames {
  party: Picked
  /** The question for its short name got no answer. */
  lacksShortName?: boolean
  /** Stays on offer, whatever roles the stage has. */
  storedRole?: string
}
/** Those of a type that has none stay for the way back, but are neither searched nor sent. */
export const listOpposites = (r: Intake) => (showsOpposites(r) ? r.opposites : [])
export const newPartyRow = (role = ''): PartyRow => ({ role, party: NOTHING, shortName: '' })

interface Project {
  caseName: string
  caseCode: string
  ContractDisputed: string
  caseIntroduction: string
  caseLevel: string
  isForeign: string
  caseIfFree: string
  caseMatter: string
  department: Picked
  applicant: Picked
  caseFrom: string
  /** Only in firms with `VelmoraFlag`. */
  isMilitary: string
}

export type Role =
  | 'TackPsn'
  | 'TakeDoPsn'
  | 'CoTakePsn'
  | 'CoTakeDoPsn'
  | 'CoTakeDoPartnerPsn'
  | 'FenGuanPartnerPsn'
  | 'ConflictCheckPsn'
  | 'DirectorPsn'
  | 'TimeCheckPsn'
  | 'SharePsn'
type Team = Record<Role, Picked>

interface Allotments {
  allotments: Allotment[]
  costRules: Cost[]
}
export interface Allotment {
  person: Picked
  /** "1" a fixed amount, "2" a percentage. */
  OpType: string
  Value: string
}
export interface Cost extends Allotment {
  CostTypeID: string
}

interface Lawsuit {
  /** The stages that the firm acts in. */
  interventions: Picked
  CurrentStage: string
  cause: Picked
  CauseInfoMore: string
  trials: Trial[]
  executions: Execution[]
}
type Chosen<Entry, People extends keyof Entry> = { [K in keyof Entry]: K extends People ? Picked : Entry[K] }
export interface Trial
  extends Chosen<
    TrialEntry,
    'JudgeLawyerFirstID' | 'JudgeLawyerSecondID' | 'JudgeLawyerZhuLiID' | 'JudgeLawyerZhuLiFileID'
  > {
  /** Its files hang on this number from the start. */
  id: number
  /** Stays on offer, whatever stages the firm acts in. */
  storedStage?: Option
}
export interface Execution
  extends Chosen<
    Omit<ExecutionEntry, 'CaseAdministerPayBackEntities'>,
    'administerLawyerFirstPsnId' | 'administerLawyerSecondPsnId' | 'administerAssistant'
  > {
  paidBack: PayBackEntry[]
  /** The server's sum, and the amounts that it was made of. */
  storedTotal?: { amount: string; of: string }
}

interface Contract {
  ContractCode: string
  PayType: string
  storedPayType?: Picked
  ContractChargeInfo: string
  ContractBeginDate: string
  ContractEndDate: string
  ContractContractAmount: string
  TravelFee: string
  storedTravelFee?: string
  fileIds: string
}

export const newIntake = (): Intake => ({
  caseId: '0',
  caseTaskState: '',
  caseType: NOTHING,
  caseAttr: 0,
  hasOpposite: false,

  clients: [newPartyRow('我方')],
  opposites: [newPartyRow('对方')],
  hasStoredOpposites: false,
  noInvolve: false,
  keyword: '',

  caseName: '',
  caseCode: '',
  ContractDisputed: '',
  caseIntroduction: '',
  caseLevel: '',
  isForeign: '0',
  caseIfFree: '0',
  caseMatter: '',
  department: NOTHING,
  applicant: me(),
  caseFrom: '',
  isMilitary: '',

  ...noTeam(),
  allotments: [],
  costRules: [],

  interventions: NOTHING,
  CurrentStage: '',
  cause: NOTHING,
  CauseInfoMore: '',
  trials: [],
  executions: [],

  ...noContract(),
  approvers: NOTHING,
})
const noTeam = (): Team => ({
  TackPsn: NOTHING,
  TakeDoPsn: NOTHING,
  CoTakePsn: NOTHING,
  CoTakeDoPsn: NOTHING,
  CoTakeDoPartnerPsn: NOTHING,
  FenGuanPartnerPsn: NOTHING,
  ConflictCheckPsn: NOTHING,
  DirectorPsn: NOTHING,
  TimeCheckPsn: NOTHING,
  SharePsn: NOTHING,
})
const noContract = (): Contract => ({
  ContractCode: '',
  PayType: '',
  ContractChargeInfo: '',
  ContractBeginDate: '',
  ContractEndDate: '',
  ContractContractAmount: '',
  TravelFee: '',
  fileIds: '',
})

export const me = (): Picked => toPicked(CC.UserID, CC.UserName)
export const today = () => DateFormat.format(new Date())
