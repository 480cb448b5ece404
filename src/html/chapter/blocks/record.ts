/*
 * Turns a stored seal request into the entry that a form edits, and an entry into the data that is
 * sent. Loading asks for the request first, because its big type decides which uses to fetch, and
 * a use that the list lacks is added before the record is read. Both directions pass through
 * `keepAsked`, so what the use doesn't ask for is neither loaded nor sent. `newSealUse` gives a
 * new request its start and a stored one its defaults.
 */
import { readFirstApprovers } from '@/blocks/people/approvers'
import { CC } from '@/core/context'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Chapter, ChapterFormData, ChapterTypeItem } from '@/records/ChapterService'
import { toMinute } from '@/rules/dates'
import { writeFileList } from '@/rules/files'
import { toNumber, toText } from '@/rules/values'
import type { Page, PageName } from '@/shell/pages'
import { NOTHING, type Picked, toPicked } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import { findSealType, keepAsked, type SealEntry } from './form'

/**
 * A function and not a constant, because the date is the minute of the call. The applicant and
 * firstApplicant begin as the same user, which is what `bringDepartment` compares against later.
 */
export const newSealUse = (bigType: string): SealEntry => ({
  id: '',
  bigType,
  types: [],
  type: '',
  project: NOTHING,
  inCore: NOTHING,
  caseCode: '',
  client: NOTHING,
  opposite: NOTHING,
  conflict: undefined,
  seals: NOTHING,
  entities: NOTHING,
  tender: '',
  isElectronic: '',
  docCode: '',
  docTitle: '',
  content: '',
  date: toMinute(new Date()),
  copies: '',
  impression: '',
  applicant: toPicked(CC.UserID, CC.UserName),
  firstApplicant: toText(CC.UserID),
  department: NOTHING,
  number: '',
  history: [],
  approvers: NOTHING,
  files: '',
})

/** What the seals can be used for; nothing when that didn't come, and then nothing can be asked. */
export async function loadSealTypes(flag: string): Promise<readonly ChapterTypeItem[] | undefined> {
  const answer = await mySubmit({ url: GetActionUrl('GetTypeList', 'ChapterService'), data: { flag } })
  return answer.ok ? rowsOf(answer) : undefined
}

/** A stored request in its form. What its use of the seals doesn't ask for stays out. */
export async function loadSealUse(ChapterID: number): Promise<SealEntry | undefined> {
  const answer = await mySubmit({ url: GetActionUrl('GetComeChapterInfo', 'ChapterService'), data: { ChapterID } })
  const use = answer.ok ? answer.data : undefined
  if (!use?.ChapterID) return // it would be saved as a new one
  const types = await loadSealTypes(toText(use.SealBigType))
  // The stored use has to be in the list before the record is read, since `keepAsked` looks the
  // type up there to decide which picks stay. Without a list the whole load gives undefined.
  return types && readSealUse(use, withStoredType(types, use))
}
function readSealUse(use: Chapter, types: readonly ChapterTypeItem[]): SealEntry {
  // Later keys win over the defaults, so firstApplicant becomes the applicant on record instead of
  // the current user. The conflict keeps its default and stays undefined until the party is
  // checked.
  return keepAsked({
    ...newSealUse(toText(use.SealBigType)),
    id: toText(use.ChapterID),
    types,
    type: toPicked(use.Type).val,
    project: toPicked(use.CaseID, use.CaseName),
    inCore: toPicked(use.InCoreCaseID, use.InCoreCaseName),
    caseCode: toText(use.CaseCode),
    client: toPicked(use.ClientID, use.ClientFullName),
    opposite: readOpposite(use),
    seals: toPicked(use.StamperType, use.StamperTypeName),
    entities: toPicked(use.Corporate, use.CorporateName),
    tender: toText(use.inviteProj),
    docCode: toText(use.DocCode),
    docTitle: toText(use.DocTitle),
    content: toText(use.FileContent),
    date: toMinute(use.ComeDate),
    copies: toText(use.SealNumber),
    impression: toText(use.Impression),
    applicant: toPicked(use.UsePsnID, use.UsePsnName),
    firstApplicant: toText(use.UsePsnID),
    department: toPicked(use.DepartmentID, use.DepartmentName),
    number: toText(use.SerialNumber),
    history: use.AppList ?? [],
    approvers: readFirstApprovers(use, use.AppList),
  })
}

/**
 * A party counts only with an id above 0: id 0 gives NOTHING even when a name is stored. With id
 * 15 and no OppositeName, DocToUnit supplies the name.
 */
const readOpposite = ({ OppositeID, OppositeName, DocToUnit }: Chapter) =>
  toNumber(OppositeID) > 0 ? toPicked(OppositeID, OppositeName ?? DocToUnit) : NOTHING

/** A use that the firm has given up stays with its requests, and asks for what each of them holds. */
function withStoredType(types: readonly ChapterTypeItem[], use: Chapter): readonly ChapterTypeItem[] {
  const type = toPicked(use.Type).val
  // A request without a type, or one whose type is still listed, gets the list as it came, so no
  // use appears twice.
  if (!type || findSealType({ types, type })) return types
  const holds = ({ val }: Picked) => (val ? 1 : 0)
  // The flags are worked out from the request itself. One with an opposite party and seals, but no
  // core project and no entities, gets CommonDataValue 1, CommonDataCode 0, TempCommonDataID 1 and
  // TempCommonDataType 0. `readSealUse` relies on this entry to keep those answers.
  const stored: ChapterTypeItem = {
    CommonDataID: Number(type),
    CommonDataName: use.TypeName || type,
    CommonDataValue: holds(readOpposite(use)),
    CommonDataCode: holds(toPicked(use.InCoreCaseID)),
    TempCommonDataID: holds(toPicked(use.StamperType)),
    TempCommonDataType: holds(toPicked(use.Corporate)),
  }
  // A new array, so the list that was loaded isn't altered.
  return [...types, stored]
}

/**
 * The keys that `writeSealUse` doesn't fill. They are spread last when sending, after the entry's
 * own data.
 */
type Extra = Pick<
  ChapterFormData,
  'hidTypeID' | 'hidChapterClientReq' | 'txtinviteProj' | 'selEletricSign' | 'txtChapterCode'
>
/** Sends what the form holds, and what only this form says. */
export const saveSealUse = (r: SealEntry, extra: Extra) =>
  mySubmit({
    url: GetActionUrl('AddComeChapter', 'ChapterService'),
    data: { ...writeSealUse(keepAsked(r)), ...extra },
    type: 'SubmitData',
  })

function writeSealUse(r: SealEntry): ChapterFormData {
  // The date is sent whole and in two parts, split at the space between day and time. Text without
  // a space becomes the date part and leaves the time at its default.
  const [date = '', time = ''] = r.date.split(' ')
  return {
    hidChatperId: r.id,
    hidChkPsnID: '',
    ...threeKeys('txtCaseID', r.project, 'public/proj_sel_w'),
    ...threeKeys('txtInCoreCaseID', r.inCore, 'public/proj_sel_w'),
    selSealType: r.type,
    ...threeKeys('txtStamperType', r.seals, 'public/StamperType_sel_w'),
    ...threeKeys('txtCorporate', r.entities, 'public/Corporate_sel_w'),
    ...threeKeys('txtUsePsnID', r.applicant, 'public/psn_sel_w'),
    ...threeKeys('txtClientID', r.client, 'public/client_sel_w'),
    txtComeDate: r.date,
    txtComeDate_date: date,
    txtComeDate_time: time,
    txtSealNumber: r.copies,
    txtImpression: r.impression,
    txtDocCode: r.docCode,
    txtDocTitle: r.docTitle,
    txtDoPsnID: '',
    ...threeKeys('txtDepartment', r.department, 'public/department_sel_w'),
    ...threeKeys('txtDocToUnit', r.opposite, 'public/opposite_sel_w'),
    txtFileContent: r.content,
    ...threeKeys('txt_txtApprover', r.approvers, 'public/approver_sel_w'),
    hid_btnAddFile: r.files,
    ...writeFileList(r.files),
  }
}

/** Back to the list, loaded anew; the choice of the big type has been answered. */
export function showSealList(page: Page<PageName>) {
  // The page closes its own window last, after the list has been opened and the choice closed
  // through it.
  page.OpenWindowPage('chapter/chapter_list_w', { reload: true })
  page.FrameExecScript((choice) => choice.close(), 'chapter/chapter_add_type_f', 'chapter/chapter_add_type_w')
  page.CloseWindowPage()
}
