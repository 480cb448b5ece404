/*
 * Runs the firm's requests to use a seal, from the form through approval to the use itself.
 * AddComeChapter brings two form layouts to one Asked shape, then starts a task or restarts the
 * saved one. SaveComeChapterApprove records decisions on that task and numbers the request when
 * the task is in state 2, the state that ChapterUse also demands. Requests leave through describe,
 * which replaces linked objects with ids and names. A request and its task are dealt with together
 * when one is added or deleted.
 */
import type {
  Chapter,
  ChapterConditions,
  ChapterFormData,
  ChapterQuery,
  OlderChapterData,
} from '@/records/ChapterService'
import type { CommonData } from '@/records/rows'
import { has, is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import {
  decide,
  describeTask,
  dropTask,
  historyOf,
  isInScope,
  listSteps,
  restart,
  type Scope,
  startTask,
} from '../world/approvals'
import { findCase } from '../world/cases'
import {
  blankSealUse,
  findSealUseType,
  numberSealUse,
  type SealUse,
  sealUses,
  sealUseTypes,
  stepsFor,
} from '../world/chapters'
import { clients, opposites } from '../world/clients'
import { entities, sealTypes } from '../world/codes'
import { isBelow, nameDepartment } from '../world/departments'
import { files, tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { namesOf } from '../world/people'
import { nextId, now, toIds } from '../world/pick'
import { findConflictsOf } from './case/conflicts'

export default {
  GetPageList({ queryType, pass, ...conditions }, { firm, me }) {
    // The date strings sort as text in time order, so the newest come first, and equal dates go by
    // the higher ChapterID. Sorting works on the array that filter made, not on the firm's own.
    return sealUses(firm)
      .filter((use) => isInScope(use.task, scopeOf(queryType, pass), me) && matches(firm, use, conditions))
      .sort((a, b) => b.ComeDate.localeCompare(a.ComeDate) || b.ChapterID - a.ChapterID)
      .map((use) => describe(firm, use))
  },
  GetComeChapterInfo: ({ ChapterID }, { firm }) => describe(firm, find(firm, ChapterID)),
  AddComeChapter(ask, { firm, me }) {
    const all = sealUses(firm)
    // The presence of hidChatperId tells the two layouts apart, whatever its value. The id,
    // approvers and papers are split off so that they aren't stored in the request.
    const { id, approvers, papers, ...asked } = 'hidChatperId' in ask ? read(firm, ask) : readOlder(firm, ask)
    const saved = id ? find(firm, id) : undefined
    // Steps are worked out for the request as it will be: no seals, then the saved values over
    // that, then the new ones. A change that says nothing of seals is therefore judged by the
    // saved ones.
    const steps = stepsFor({ seals: [], ...saved, ...asked })
    if (saved) restart(saved.task, approvers, steps)
    // A changed request keeps its task record; only a new one starts a task.
    const task = saved?.task ?? startTask(firm, 'ChapterApplyFlow', me.UserID, approvers, steps)
    const ChapterID = saved?.ChapterID ?? nextId(all.map((use) => use.ChapterID))
    // Changed in place, so ChapterID and task stay, as does each field that asked lacks. A new
    // request takes such fields from blankSealUse.
    if (saved) Object.assign(saved, asked)
    else all.push({ ...blankSealUse, ...asked, ChapterID, task })
    // Has to wait for the ChapterID, which a new request gets only above.
    tieFiles(firm, papers, 'Chapter', ChapterID)
    return true
  },
  ChapterDel({ chapterId }, { firm }) {
    const all = sealUses(firm)
    // An unknown id is refused before the list is touched. Otherwise indexOf would give -1, and
    // splice would remove the last request.
    const use = find(firm, chapterId)
    all.splice(all.indexOf(use), 1)
    dropTask(firm, use.task)
    return true
  },
  ChapterUse({ chapterID }, { firm }) {
    const use = find(firm, chapterID)
    if (use.task.state !== 2) return refuse('该申请尚未通过，不能用章')
    use.UseFlag = 1
    return true
  },

  GetTypeList: ({ flag }) => sealUseTypes[flag] ?? [],
  GetStamperTypeList: () => sealTypes,
  GetCorporateList: () => entities,
  CheckRec: ({ client }, { world, firm }) => findConflictsOf(world, firm, client),
  GetHistoryFiles({ CaseID, ChapterID }, { firm }) {
    // Takes the used requests of the same case, without the one asked from. Their ids become text
    // because relID holds text.
    const stamped = sealUses(firm)
      .filter((use) => use.UseFlag && use.about?.CaseID === Number(CaseID) && use.ChapterID !== Number(ChapterID))
      .map((use) => `${use.ChapterID}`)
    // The relTable test is needed because an id alone is ambiguous: a client's files carry a relID
    // too, under 'Client'.
    return files(firm)
      .filter(({ relTable, relID }) => relTable === 'Chapter' && stamped.includes(relID))
      .map(({ FileID, FileName, FileUrl }) => ({ FileID, FileName, FileUrl }))
  },

  LoadFlowInfo: ({ FlowType }) => listSteps(FlowType),
  GetApproveList: ({ taskId }, { firm }) => historyOf(firm, taskId),
  SaveComeChapterApprove(ask, { firm, me }) {
    const use = find(firm, ask.chapterID)
    decide(firm, use.task, me, {
      state: ask.approveState,
      comments: ask.approveComments,
      next: ask.CheckPerson,
      NowStepID: ask.nowStepId,
    })
    // Tested after decide, so the state is the one this decision leaves behind. In other states
    // SerialNumber isn't touched.
    if (use.task.state === 2) use.SerialNumber = numberSealUse(use)
    return true
  },
} satisfies Serves<'ChapterService'>

const find = (firm: Firm, id: number | string) =>
  sealUses(firm).find(({ ChapterID }) => ChapterID === Number(id)) ?? refuse('该用章申请不存在或已被删除')

/**
 * Only 3045 looks at pass: with '1' it gives 'decided', otherwise 'waiting'. A queryType that is
 * neither 3045 nor 3046 falls to 'own'.
 */
function scopeOf(queryType: ChapterQuery['queryType'], pass: ChapterQuery['pass']): Scope {
  if (queryType === '3045') return pass === '1' ? 'decided' : 'waiting'
  return queryType === '3046' ? 'all' : 'own'
}
function matches(firm: Firm, use: SealUse, filter: ChapterConditions): boolean {
  const { about, task } = use
  // State 4 is worked out here and not stored: the task is in state 2 and the seal has been used.
  // Filter '2' finds used and unused requests alike, while '4' finds only the used ones.
  const state = task.state === 2 && use.UseFlag ? 4 : task.state
  return (
    has(filter.keyword, namesOf(firm, [use.UsePsnID]), about?.CaseName ?? '', about?.CaseCode ?? '') &&
    isWithin(use.ComeDate, filter.begin, filter.end) &&
    (!filter.chapterType || Number(filter.chapterType) === use.SealBigType) &&
    is(filter.selTypeId, use.Type) &&
    has(filter.content, use.FileContent) &&
    is(filter.psnId, use.UsePsnID) &&
    isBelow(use.DepartmentID, Number(filter.depId)) &&
    (is(filter.state, state) || (filter.state === '2' && state === 4)) &&
    has(filter.chapterCode, use.SerialNumber)
  )
}

/** What a form asks; what it doesn't say stays as it was. */
interface Asked extends Partial<SealUse> {
  /**
   * Without an id the request is a new one.
   */
  id: string
  approvers: readonly number[]
  papers: readonly number[]
}
/**
 * SerialNumber and the hidTypeID group are spread in only when the form sends them. As undefined
 * or blank properties they would overwrite the saved values in Object.assign.
 */
const read = (firm: Firm, ask: ChapterFormData): Asked => ({
  id: ask.hidChatperId,
  approvers: toIds(ask.hid_txt_txtApprover),
  papers: toIds(ask.hid_btnAddFile),
  ...findAll(firm, ask.hid_txtCaseID, ask.hid_txtClientID, ask.hid_txtDocToUnit),
  inCore: findCase(firm, ask.hid_txtInCoreCaseID),
  Type: Number(ask.selSealType),
  seals: toIds(ask.hid_txtStamperType),
  entities: toIds(ask.hid_txtCorporate),
  DocCode: ask.txtDocCode,
  DocTitle: ask.txtDocTitle,
  FileContent: ask.txtFileContent,
  ComeDate: toDateTime(ask.txtComeDate),
  SealNumber: ask.txtSealNumber,
  Impression: ask.txtImpression,
  UsePsnID: Number(ask.hid_txtUsePsnID),
  DepartmentID: Number(ask.hid_txtDepartment),
  ...(ask.txtChapterCode && { SerialNumber: ask.txtChapterCode }),
  ...(ask.hidTypeID !== undefined && {
    SealBigType: Number(ask.hidTypeID),
    inviteProj: ask.txtinviteProj,
    ElectronicSign: ask.selEletricSign,
  }),
})
/**
 * This layout has no seals, entities or inCore, so a change leaves the saved ones alone.
 */
const readOlder = (firm: Firm, ask: OlderChapterData): Asked => ({
  id: ask.chapterId,
  approvers: toIds(ask.checkPerson),
  papers: toIds(ask.fileData),
  ...findAll(firm, ask.caseID, ask.clientID, ask.docToUnit),
  SealBigType: Number(ask.sealBigType),
  Type: Number(ask.selSealType),
  inviteProj: ask.inviteProj,
  DocCode: ask.docCode,
  DocTitle: ask.docTitle,
  FileContent: ask.fileContent,
  ComeDate: toDateTime(ask.comeDate),
  SealNumber: ask.sealNumber,
  Impression: ask.impression,
  UsePsnID: Number(ask.usePsnID),
  DepartmentID: Number(ask.selDepartment),
})
/**
 * A date alone means midnight: 2024-03-05 gives 2024-03-05T00:00:00, and 2024-03-05 09:30 gives
 * 2024-03-05T09:30:00. Nothing typed means the present time.
 */
const toDateTime = (typed: string) => (typed ? `${typed.slice(0, 10)}T${typed.slice(11) || '00:00'}:00` : now())
/**
 * A client or opposite that isn't found is returned as undefined and still assigned, so a change
 * can take a link off.
 */
const findAll = (firm: Firm, caseId: string, clientId: string, oppositeId: string) => ({
  about: findCase(firm, caseId),
  client: clients(firm).find(({ ClientID }) => ClientID === Number(clientId)),
  opposite: opposites(firm).find(({ ClientID }) => ClientID === Number(oppositeId)),
})

/**
 * Indexed by SealBigType, so the order is fixed: 1 reads 业务用章.
 */
const BIG_TYPES = ['非业务用章', '业务用章', '准业务用章']
function describe(
  firm: Firm,
  { about, inCore, client, opposite, seals, entities: corps, task, ...use }: SealUse,
): Chapter {
  const type = findSealUseType(use.Type)
  // An unknown id keeps its place with an empty name, so names and ids line up: of two ids with
  // only the second known, the text starts with a comma.
  const nameAll = (list: readonly CommonData[], ids: readonly number[]) =>
    ids.map((id) => list.find(({ CommonDataID }) => CommonDataID === id)?.CommonDataName ?? '').join()
  // NowStepName is taken out so that it isn't spread into the answer, and NowStepFlag leaves as
  // the text in IsNext.
  const { NowStepName, NowStepFlag, ...flow } = describeTask(firm, task)
  // On a shared name the later entry wins: flow over use, and the fields written out below over
  // both.
  return {
    ...use,
    ...flow,
    SealBigTypeName: BIG_TYPES[use.SealBigType],
    TypeName: type?.CommonDataName ?? '',
    CaseID: about?.CaseID ?? 0,
    CaseName: about?.CaseName ?? '',
    CaseCode: about?.CaseCode ?? '',
    InCoreCaseID: inCore?.CaseID ?? 0,
    InCoreCaseName: inCore?.CaseName ?? '',
    ClientID: client?.ClientID ?? 0,
    ClientFullName: client?.ClientFullName ?? '',
    OppositeID: opposite?.ClientID ?? 0,
    OppositeName: opposite?.ClientFullName ?? '',
    DocToUnit: opposite?.ClientFullName ?? '',
    StamperType: seals.join(),
    StamperTypeName: nameAll(sealTypes, seals),
    Corporate: corps.join(),
    CorporateName: nameAll(entities, corps),
    HasInviteProj: Number(type?.CommonDataFirstNumber ?? 0),
    HasElectronicSign: Number(type?.ElectronicSign ?? 0),
    UsePsnName: namesOf(firm, [use.UsePsnID]),
    DepartmentName: nameDepartment(use.DepartmentID),
    IsNext: NowStepFlag ? 'true' : 'false',
    AppList: task.history,
  }
}
