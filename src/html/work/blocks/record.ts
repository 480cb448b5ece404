/*
 * Carries a work log between the server and the form. Rules and kinds of work are fetched first,
 * as they decide which fields and choices a form has; the entry then starts empty or is read from
 * a stored log. On the way back, writeWork adds what the entry itself doesn't hold: the IDs of the
 * stored log, the name of the chosen type, the files and the category. Nothing is kept here
 * between calls, so the caller hands types, files and log over in the context.
 */
import { CC } from '@/core/context'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { settings } from '@/core/settings'
import { GetActionUrl } from '@/core/transport'
import type { AttachmentFile } from '@/records/AttachFilesService'
import type { WorkLog, WorkLogForm } from '@/records/WorkService'
import { DateFormat } from '@/rules/dates'
import { NO_TIME, splitMinutes } from '@/rules/duration'
import { writeFileList } from '@/rules/files'
import { isCode, toNumber, toText } from '@/rules/values'
import { WORK_CATEGORIES } from '@/rules/works'
import { NOTHING, toPicked } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import { type Option, toOption } from '@/widgets/select'
import type { WorkEntry } from './form'

/** What the firm wants of a work log. */
export async function loadWorkRules() {
  // Neither answer depends on the other, so both are asked for at once.
  const [switches, { TimedWorkCorpID }] = await Promise.all([GetSysSwitchs(), settings()])
  /** The switch for the review of a category. */
  function reviewOf(category: number) {
    // A category without an entry or without a review key gives undefined. The switch is compared
    // as text elsewhere: '0' makes readWork leave the reviewer out, and '1' makes the form that a
    // task fills look one up.
    const review = WORK_CATEGORIES[category]?.review
    return review && switches[review]
  }
  return { reviewOf, needsTimes: CC.CorpID === TimedWorkCorpID }
}
/** The kinds of work of a category, or of all; nothing when they didn't come. */
export async function loadWorkTypes(TypeID: number | string): Promise<readonly Option[] | undefined> {
  const url = GetActionUrl('GetWorkTypeList', 'WorkService')
  const answer = await mySubmit({ url, data: { TypeID }, showLoading: false, quiet: true })
  // Undefined tells a failed answer from an empty list: the form for changing a log then doesn't
  // load, while the search panel keeps the list it has.
  return answer.ok ? rowsOf(answer).map((type) => toOption(type.TypeID, type.TypeName)) : undefined
}

/**
 * A function, so that the user and today's date are read when it is called and not when the module
 * loads.
 */
export const newWork = (): WorkEntry => ({
  project: NOTHING,
  orderer: NOTHING,
  client: NOTHING,
  worker: toPicked(CC.UserID, CC.UserName),
  partners: NOTHING,
  date: DateFormat.format(new Date()),
  start: '',
  end: '',
  ...NO_TIME,
  type: '',
  toTaker: false,
  toChecker: false,
  toOrderer: false,
  copied: NOTHING,
  reviewer: NOTHING,
  place: '本所',
  content: '',
  files: '',
})

/** From when to when. A log without times comes back with midnight for both. */
export function readTimes({ StartTime, StopTime }: WorkLog) {
  // Midnight counts as missing only when both ends have it: 00:00 and 00:00 become two empty
  // texts, while 00:00 to 08:30 stays as it is.
  const [start, end] = [DateFormat.format(StartTime, 'hh:mm'), DateFormat.format(StopTime, 'hh:mm')] as const
  return start === '00:00' && end === start ? { start: '', end: '' } : { start, end }
}
/** A stored log in its form. Its reviewer is loaded wherever his field is shown. */
export const readWork = (log: WorkLog, review?: string): WorkEntry => ({
  project: toPicked(log.CaseID, log.CaseName),
  orderer: toPicked(log.WorkOrderPersonID, log.WorkOrderPersonName),
  client: toPicked(log.ClientID1, log.ClientName1),
  worker: toPicked(log.WorkPsnID, log.WorkPsnName),
  partners: toPicked(log.WorkPartnerIDs, log.WorkPartnerNames),
  date: DateFormat.format(log.WorkDate),
  ...readTimes(log),
  ...splitMinutes(log.AddMinute),
  type: toText(toNumber(log.TypeID) || ''),
  toTaker: isCode(log.TakePsnFlag, 1),
  toChecker: isCode(log.DocPsnFlag, 1),
  toOrderer: isCode(log.WorkOrdPsnFlag, 1),
  copied: toPicked(log.CopierIDs, log.CopierNames),
  reviewer: review !== '0' ? toPicked(log.TimeCheckPsnID, log.TimeCheckPsnName) : NOTHING,
  place: toText(log.WorkAddress),
  content: toText(log.WorkContent),
  files: '',
})

/**
 * What writeWork needs beside the entry. The types must be the list that the form offered: the
 * entry holds only the key of its type, and the name is looked up here. A key that isn't found is
 * sent with an empty name.
 */
interface Context {
  category: number
  types: readonly Option[]
  files: readonly AttachmentFile[]
  /**
   * Chooses between UpdateData and AddData; whether the IDs of a stored log are sent depends on
   * log instead.
   */
  isEdit?: boolean
  /** The log to change. */
  log?: WorkLog
}
/**
 * StartTime and EndTime go out as the date, a space and the time. Without a time, trim leaves the
 * date alone, and without either an empty text.
 */
export const saveWork = (r: WorkEntry, context: Context) =>
  mySubmit({
    url: GetActionUrl('SaveWorkForm', 'WorkService'),
    data: writeWork(r, context),
    isPost: true,
    type: context.isEdit ? 'UpdateData' : 'AddData',
  })

/** Everything that the form holds, shown or not. */
const writeWork = (r: WorkEntry, { category, types, files, log }: Context): WorkLogForm => ({
  ...(log && { hidWorkID: `${log.WorkID}`, hidTaskID: toText(log.TaskID) }),
  ...threeKeys('txtCase', r.project, 'public/proj_sel_w'),
  ...threeKeys('txtWorkOrderPersonID', r.orderer, 'public/psn_sel_w'),
  ...threeKeys('txtClient', r.client, 'public/client_sel_w'),
  ...threeKeys('txtWorkPsnID', r.worker, 'public/psn_sel_w'),
  ...threeKeys('txtWorkPartnerIDs', r.partners, 'public/psn_sel_w'),
  ...threeKeys('txtSendPsnIDs', r.copied, 'public/psn_sel_w'),
  ...threeKeys('txtTimeCheckPsn', r.reviewer, 'public/psn_sel_w'),
  txtWorkDate: r.date,
  txtStartTime: r.start,
  txtEndTime: r.end,
  StartTime: `${r.date} ${r.start}`.trim(),
  EndTime: `${r.date} ${r.end}`.trim(),
  txtHour: r.hour,
  txtMinute: r.minute,
  hidWorkMinute: r.minutes,
  selWorkType: r.type,
  WorkTypeName: types.find(([type]) => type === r.type)?.[1] ?? '',
  chkTakePsnFlag: r.toTaker ? 'on' : '',
  chkDocPsnFlag: r.toChecker ? 'on' : '',
  chkWorkOrdPsnFlag: r.toOrderer ? 'on' : '',
  TakeFlag: r.toTaker,
  DocFlag: r.toChecker,
  WorkOrdPsnFlag: r.toOrderer,
  rdoAddress: r.place,
  txtWorkContent: r.content,
  ...writeFiles(files),
  ...writeFileList(writeFiles(files).hid_btnAddFile),
  BigType: category,
  BigTypeName: WORK_CATEGORIES[category]?.name ?? '',
})

/** The files of a log, each with its kind of document, as its form and its review send them. */
export const writeFiles = (files: readonly AttachmentFile[]) => ({
  ...Object.fromEntries(files.map(({ FileID, RelationIDType }) => [`hidRelType_${FileID}`, toText(RelationIDType)])),
  hid_btnAddFile: files.map(({ FileID }) => FileID).join(),
})
