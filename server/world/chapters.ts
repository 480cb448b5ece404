/*
 * Keeps a firm's requests to use its seals and makes 26 samples of them. A sample picks its kind
 * first; the flags of that kind decide which cases, parties and seals belong to it, and the number
 * of seals decides how many approvals it takes. Its approval task is then run as far as its age
 * allows, and only the outcome tells whether it gets a serial number. Each sample also leaves one
 * text paper among the firm's files.
 */
import type { ChapterTypeItem } from '@/records/ChapterService'
import { decide, proposeApprover, startTask, type Task } from './approvals'
import { type Case, cases } from './cases'
import { clients, opposites, type Party } from './clients'
import { entities, sealTypes } from './codes'
import { addPaper } from './files'
import type { Firm } from './firm'
import type { Person } from './people'
import { at, day } from './pick'
import { table } from './tables'

/** A request to use the firm's seals, as the firm keeps it. */
export interface SealUse {
  ChapterID: number
  SealBigType: number
  /**
   * The `CommonDataID` of a kind listed under `SealBigType`.
   */
  Type: number
  about?: Case
  inCore?: Case
  client?: Party
  opposite?: Party
  seals: readonly number[]
  entities: readonly number[]
  inviteProj: string
  ElectronicSign: string
  DocCode: string
  DocTitle: string
  FileContent: string
  ComeDate: string
  SealNumber: string
  Impression: string
  UsePsnID: number
  DepartmentID: number
  /**
   * Empty until the request has passed. Request 7, handed in during 2024, would get YZ20240007.
   */
  SerialNumber: string
  UseFlag: 0 | 1
  /**
   * Its `state` is 1 while it waits and 2 once it has passed.
   */
  task: Task
}

/** What seals are used for, by the big type; each kind has its own questions. */
export const sealUseTypes: Record<string, ChapterTypeItem[]> = {
  1: [
    { CommonDataID: 901, CommonDataName: '律师函', CommonDataValue: '1' },
    { CommonDataID: 902, CommonDataName: '合同', CommonDataValue: 1, TempCommonDataID: 1, TempCommonDataType: 1 },
    { CommonDataID: 903, CommonDataName: '出庭函', CommonDataValue: '0' },
    { CommonDataID: 904, CommonDataName: '法律意见书', CommonDataCode: '1' },
  ],
  2: [
    { CommonDataID: 911, CommonDataName: '投标文件', CommonDataFirstNumber: '1', ElectronicSign: '1' },
    { CommonDataID: 912, CommonDataName: '报价函' },
  ],
  0: [
    { CommonDataID: 921, CommonDataName: '在职证明' },
    { CommonDataID: 922, CommonDataName: '银行资料', TempCommonDataID: '1', TempCommonDataType: '1' },
  ],
}
/**
 * Searches all big types at once, so the ids must differ across them. An unknown id gives
 * undefined.
 */
export const findSealUseType = (id: number) =>
  Object.values(sealUseTypes)
    .flat()
    .find(({ CommonDataID }) => CommonDataID === id)

/** A paper that names the seals goes to a second approver. */
export const stepsFor = ({ seals }: Pick<SealUse, 'seals'>) => (seals.length ? 2 : 1)

/** The number that a request gets when it has passed. */
export const numberSealUse = ({ ChapterID, ComeDate }: Pick<SealUse, 'ChapterID' | 'ComeDate'>) =>
  `YZ${ComeDate.slice(0, 4)}${String(ChapterID).padStart(4, '0')}`

/**
 * The id and the task are left out because each request needs its own. A spread copies the two
 * lists by reference, so replace them rather than fill them.
 */
export const blankSealUse: Omit<SealUse, 'ChapterID' | 'task'> = {
  SealBigType: 0,
  Type: 0,
  seals: [],
  entities: [],
  inviteProj: '',
  ElectronicSign: '',
  DocCode: '',
  DocTitle: '',
  FileContent: '',
  ComeDate: '',
  SealNumber: '',
  Impression: '',
  UsePsnID: 0,
  DepartmentID: 0,
  SerialNumber: '',
  UseFlag: 0,
}

export const sealUses = table<SealUse[]>((firm) => Array.from({ length: 26 }, (_, i) => makeSealUse(firm, i)))

/**
 * Runs parallel to `sealUseTypes`: the text is found by the position of the kind, so both must
 * keep the same order and length.
 */
const papers: Record<string, string[]> = {
  1: ['催告付款，附对账单复印件', '委托代理合同一式三份', '庭前提交，请加盖骑缝章', '就股权代还安排出具意见'],
  2: ['法律服务项目投标，正副本各一', '常年顾问服务报价'],
  0: ['办理居住证用', '更换预留印鉴'],
}

function makeSealUse(firm: Firm, i: number): SealUse {
  // For `i` = 3 this is big type 1, whose fourth kind has a `CommonDataCode` and therefore refers
  // to a second case as well.
  const SealBigType = at([1, 1, 0, 1, 2, 1], i)
  const type = at(sealUseTypes[SealBigType], i)
  const person = at(firm.people, i % 3 ? i : 0)
  const about = SealBigType === 1 ? at(cases(firm), Math.floor(i / 2)) : undefined
  // Kinds with a `TempCommonDataID` name two seals, which makes `stepsFor` ask for two approvals.
  const seals = type.TempCommonDataID ? [sealTypes[0].CommonDataID, sealTypes[1].CommonDataID] : []
  const ChapterID = i + 1
  const ComeDate = day(-i * 2 - 1, '10:20:00')
  const task = run(firm, person, stepsFor({ seals }), i)
  const hasPassed = task.state === 2
  // `CommonDataValue` comes as text, as a number or not at all. `Number` settles that: '1' and 1
  // call for an opposite party, while '0' and a missing value do not.
  const made: SealUse = {
    ChapterID,
    SealBigType,
    Type: type.CommonDataID,
    about,
    inCore: type.CommonDataCode ? at(cases(firm), i + 9) : undefined,
    client: SealBigType === 2 ? at(clients(firm), i) : undefined,
    opposite: Number(type.CommonDataValue) ? (about?.opposite ?? at(opposites(firm), i)) : undefined,
    seals,
    entities: type.TempCommonDataType ? [entities[0].CommonDataID] : [],
    inviteProj: type.CommonDataFirstNumber ? '云栖市属国企常年法律顾问采购' : '',
    ElectronicSign: type.ElectronicSign ? '0' : '',
    DocCode: '',
    DocTitle: '',
    FileContent: at(papers[SealBigType], sealUseTypes[SealBigType].indexOf(type)),
    ComeDate,
    SealNumber: `${(i % 3) + 1}`,
    Impression: '1',
    UsePsnID: person.UserID,
    DepartmentID: person.DepartmentID,
    SerialNumber: hasPassed ? numberSealUse({ ChapterID, ComeDate }) : '',
    UseFlag: hasPassed && i % 2 ? 1 : 0,
    task,
  }
  // The relation carries the id of the request, which is how the paper is found again.
  addPaper(firm, { relTable: 'Chapter', relID: ChapterID, person, date: ComeDate }, `${type.CommonDataName}.txt`)
  return made
}

/** The newest still wait; of the others one in seven was rejected. */
function run(firm: Firm, person: Person, steps: number, i: number): Task {
  const partner = proposeApprover(firm, 'ChapterApplyFlow', person)
  const task = startTask(firm, 'ChapterApplyFlow', person.UserID, [partner.UserID], steps)
  // The five newest are left waiting. The others loop because a request with two steps still has
  // state 1 after the first approval; the loop ends only when `decide` moves the state on.
  while (i > 4 && task.state === 1) {
    // Holds for `i` = 5, 12 and 19. Mind the two scales: in a decision 1 rejects and 0 agrees,
    // while in a task 1 means waiting.
    const isRejected = i % 7 === 5
    decide(firm, task, partner, {
      state: isRejected ? 1 : 0,
      comments: isRejected ? '份数与合同约定不符，请核对' : '同意',
      next: `${partner.UserID}`,
      date: day(-i * 2, '09:40:00'),
    })
  }
  return task
}
