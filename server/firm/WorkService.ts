/*
 * Stores work logs and links them to the review of their time. On a save, read turns the form into
 * log members, send decides whether a review task starts, restarts or is dropped, and both are
 * stored together. Approval later moves that same task and writes the approved minutes onto the
 * log. The page list filters with shows for the scope and matches for the conditions; describe
 * builds the answers, and toRow adds the list columns.
 */
import type { WorkConditions, WorkLog, WorkLogForm, WorkLogRow, WorkQuery } from '@/records/WorkService'
import { WORK_CATEGORIES } from '@/rules/works'
import { chosenFirst, has, is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import {
  decide,
  describeTask,
  dropTask,
  historyOf,
  isInScope,
  listSteps,
  restart,
  startTask,
  type Task,
} from '../world/approvals'
import { findCase } from '../world/cases'
import { clients } from '../world/clients'
import { isBelow } from '../world/departments'
import { tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { findPerson, namesOf, type Person } from '../world/people'
import { day, nextId, toIds } from '../world/pick'
import { type Work, works, workTypes } from '../world/works'

export default {
  // The newest day comes first. Logs saved from the form all carry midnight in WorkDate, so within
  // a day the higher WorkID decides.
  GetPageList({ QueryType, ...conditions }, { firm, me }) {
    return works(firm)
      .filter((work) => shows(firm, work, QueryType, me) && matches(firm, work, conditions))
      .sort((a, b) => b.WorkDate.localeCompare(a.WorkDate) || b.WorkID - a.WorkID)
      .map((work) => toRow(firm, work))
  },
  GetWorkInfo: ({ WorkID }, { firm }) => describe(firm, find(firm, WorkID)),
  SaveWorkForm(ask, { firm, me }) {
    const all = works(firm)
    const saved = ask.hidWorkID ? find(firm, ask.hidWorkID) : undefined
    // Members from the form win over the saved ones, and an existing log keeps its id. This is a
    // copy, so the stored log is still unchanged here.
    const work = { ...saved, ...read(firm, ask), WorkID: saved?.WorkID ?? nextId(all.map(({ WorkID }) => WorkID)) }
    // Approved minutes belong to the log as it was reviewed, so a change clears them. send may
    // refuse, and has to run before the stored log is touched.
    const next: Work = { ...work, AppMinute: undefined, task: send(firm, work, me, saved?.task) }
    // Object.assign copies undefined values as well, which is how a cleared AppMinute and a
    // dropped task replace the old ones.
    if (saved) Object.assign(saved, next)
    else all.push(next)
    tieFiles(firm, toIds(ask.hid_btnAddFile), 'WorkAttachFiles', next.WorkID)
    return true
  },
  DeleteWork({ id }, { firm }) {
    const all = works(firm)
    const work = find(firm, id)
    // Tested before the list is touched, so a refused deletion leaves both the log and its task in
    // place.
    if (work.task?.state === 2) return refuse('该日志已通过审核，不能删除')
    all.splice(all.indexOf(work), 1)
    // Taking the log out of the list does not remove its review task, so that is dropped
    // separately.
    if (work.task) dropTask(firm, work.task)
    return true
  },

  // TypeID is a position in workTypes, one inner list per category; blank gives the types of all
  // of them, and an unknown position an empty list.
  GetWorkTypeList: ({ TypeID }) => (TypeID === '' ? workTypes.flat() : (workTypes[Number(TypeID)] ?? [])),
  GetWorkTimeRange: () => ({ StartDate: day(-30, '00:00:00'), EndDate: day(0, '00:00:00') }),
  // Counts logs where the person is the worker, not those where they are a partner; a day without
  // logs gives 0.
  GetTodayWorkMinute: (_, { firm, me }) =>
    works(firm)
      .filter(({ PersonID, WorkDate }) => PersonID === me.UserID && isWithin(WorkDate, today(), today()))
      .reduce((sum, { AddMinute }) => sum + AddMinute, 0),

  LoadFlowInfo: ({ FlowType }) => listSteps(FlowType),
  GetApproveList: ({ taskId }, { firm }) => historyOf(firm, taskId),
  SaveWorkApprove(ask, { firm, me }) {
    const work = find(firm, ask.hidWorkID)
    const { ApproveState: state, txtApproveContent: comments, hid_txtCheckPsn: next, hidNowStepId } = ask
    // Blank, 0 or unreadable minutes all become undefined, meaning no approved time.
    const minutes = Number(ask.hidAppMinute) || undefined
    // State 0 needs approved minutes unless the log itself has none. The check comes before
    // decide, so a refusal does not move the task.
    if (state === 0 && work.AddMinute && !minutes) refuse('请填写审核耗时')
    decide(firm, work.task ?? refuse('该日志无需审核'), me, { state, comments, next, NowStepID: Number(hidNowStepId) })
    // State 1 discards the minutes even if the form sent some.
    work.AppMinute = state === 1 ? undefined : minutes
    return true
  },

  GetCaseWork({ caseId }, { firm }) {
    const list = works(firm).filter(({ about }) => about?.CaseID === Number(caseId))
    // Minutes are added up before the conversion, so rounding happens once: two logs of 50 minutes
    // give 1.67 hours, where rounding each would give 1.66.
    const minutes = list.reduce((sum, { AddMinute }) => sum + AddMinute, 0)
    return { totalAddHour: Number((minutes / 60).toFixed(2)), list: list.map((work) => describe(firm, work)) }
  },
  GetWorkControl(ask, { firm }) {
    const found = works(firm).filter(
      (work) =>
        has(ask.keyword, work.WorkContent, clientOf(work)) &&
        has(ask.caseName, work.about?.CaseName ?? '') &&
        has(ask.clientName, clientOf(work)) &&
        isOfCategory(ask.bigType, work) &&
        is(ask.workPerson, work.PersonID),
    )
    return chosenFirst(
      found.map(({ WorkID, WorkContent }) => ({ WorkID, WorkContent })),
      ({ WorkID }) => WorkID,
      ask,
    )
  },
} satisfies Serves<'WorkService'>

const today = () => day(0).slice(0, 10)
const find = (firm: Firm, id: number | string) =>
  works(firm).find(({ WorkID }) => WorkID === Number(id)) ?? refuse('该日志不存在或已被删除')
/**
 * The client of the case goes before the one noted on the log; with neither the name is empty.
 */
const clientOf = ({ about, client }: Work) => (about?.client ?? client)?.ClientFullName ?? ''
/**
 * Category 0 is a real choice, so only undefined and blank mean any category; a plain truthiness
 * test would drop the filter for 0.
 */
const isOfCategory = (chosen: number | string | undefined, { Property }: Work) =>
  chosen === undefined || chosen === '' || Number(chosen) === Property

/**
 * Scope 0 takes logs the person worked on or whose task is their own, 1 those of workers in or
 * below their department, 2 all of them, 3 those waiting for the person, and the remaining one
 * those they decided. In scope 1 a log whose worker cannot be found is hidden.
 */
function shows(firm: Firm, { PersonID, task }: Work, scope: WorkQuery['QueryType'], me: Person): boolean {
  if (scope === 0) return PersonID === me.UserID || isInScope(task, 'own', me)
  if (scope === 1) {
    const worker = findPerson(firm, PersonID)
    return worker !== undefined && isBelow(worker.DepartmentID, me.DepartmentID)
  }
  return scope === 2 || isInScope(task, scope === 3 ? 'waiting' : 'decided', me)
}
function matches(firm: Firm, work: Work, filter: WorkConditions): boolean {
  const { about, WorkContent, partners, WorkDate, TypeID, PersonID } = work
  const caseName = about?.CaseName ?? ''
  // All conditions must hold. The keyword is given case, client, content and partner names
  // together, while each of the others looks at one value.
  return (
    has(filter.txtKeyWord, caseName, clientOf(work), WorkContent, namesOf(firm, partners)) &&
    has(filter.txtCaseName, caseName) &&
    has(filter.txtClientName, clientOf(work)) &&
    isWithin(WorkDate, filter.txtBeginDate, filter.txtEndDate) &&
    isOfCategory(filter.selBigType, work) &&
    is(filter.selWorkType, TypeID) &&
    is(filter.hid_txtWorkPerson, PersonID) &&
    has(filter.txtWorkContent, WorkContent)
  )
}

function read(firm: Firm, ask: WorkLogForm): Omit<Work, 'WorkID' | 'AppMinute' | 'task'> {
  const Property = Number(ask.BigType)
  const about = findCase(firm, ask.hid_txtCase)
  // Only category 0 requires a case; in the others an unknown one leaves about undefined.
  if (Property === 0 && !about) refuse('请选择项目')
  const date = ask.txtWorkDate || today()
  // A blank start or end time stays blank instead of becoming half a date-time, while 09:30
  // becomes the work day followed by T09:30:00. AddMinute is taken from the form, not worked out
  // from these two.
  return {
    Property,
    about,
    ordererID: Number(ask.hid_txtWorkOrderPersonID),
    client: clients(firm).find(({ ClientID }) => ClientID === Number(ask.hid_txtClient)),
    PersonID: Number(ask.hid_txtWorkPsnID),
    partners: toIds(ask.hid_txtWorkPartnerIDs),
    WorkDate: `${date}T00:00:00`,
    StartTime: ask.txtStartTime && `${date}T${ask.txtStartTime}:00`,
    StopTime: ask.txtEndTime && `${date}T${ask.txtEndTime}:00`,
    AddMinute: Number(ask.hidWorkMinute),
    TypeID: Number(ask.selWorkType),
    sendsTo: { taker: ask.TakeFlag, checker: ask.DocFlag, orderer: ask.WorkOrdPsnFlag },
    copiers: toIds(ask.hid_txtSendPsnIDs),
    WorkAddress: ask.rdoAddress,
    WorkContent: ask.txtWorkContent,
    reviewerID: Number(ask.hid_txtTimeCheckPsn),
  }
}

/** A log with a reviewer goes to review, and after a change once more. */
function send(firm: Firm, { Property, reviewerID }: Pick<Work, 'Property' | 'reviewerID'>, me: Person, task?: Task) {
  // The category's switch decides: '1' makes a reviewer compulsory, '0' turns review off even if
  // one is named, and other values review the log only when a reviewer is given.
  const review = firm.switches[WORK_CATEGORIES[Property].review]
  if (!reviewerID && review === '1') return refuse('请选择工时审查人')
  const isReviewed = reviewerID && review !== '0'
  // An existing task is restarted and returned below, so a log does not gain a second one; if
  // review no longer applies, the old task is dropped.
  if (task && isReviewed) restart(task, [reviewerID])
  else if (task) dropTask(firm, task)
  if (!isReviewed) return undefined
  return task ?? startTask(firm, 'WorkApplyFlow', me.UserID, [reviewerID])
}

function describe(firm: Firm, work: Work): WorkLog {
  // Members that are objects, lists or renamed in the answer are taken out here; what remains in
  // log goes out unchanged, so a new member of Work appears in the answer unless it is named in
  // this pattern.
  const { about, client, partners, copiers, sendsTo, ordererID, PersonID, reviewerID, task, ...log } = work
  const flag = (isOn: boolean) => (isOn ? 1 : 0)
  return {
    ...log,
    ...describeTask(firm, task),
    CaseID: about?.CaseID ?? 0,
    CaseName: about?.CaseName ?? '',
    WorkOrderPersonID: ordererID,
    WorkOrderPersonName: namesOf(firm, [ordererID]),
    ClientID1: client?.ClientID ?? 0,
    ClientName1: client?.ClientFullName ?? '',
    WorkPsnID: PersonID,
    WorkPsnName: namesOf(firm, [PersonID]),
    WorkPartnerIDs: partners.join(),
    WorkPartnerNames: namesOf(firm, partners),
    TypeName: workTypes.flat().find(({ TypeID }) => TypeID === log.TypeID)?.TypeName ?? '',
    TakePsnFlag: flag(sendsTo.taker),
    DocPsnFlag: flag(sendsTo.checker),
    WorkOrdPsnFlag: flag(sendsTo.orderer),
    CopierIDs: copiers.join(),
    CopierNames: namesOf(firm, copiers),
    TimeCheckPsnID: reviewerID,
    TimeCheckPsnName: namesOf(firm, [reviewerID]),
    WorkTimeID: log.WorkID,
  }
}
/**
 * ClientName comes from clientOf, which prefers the client of the case, and so can differ from
 * ClientName1, the client noted on the log itself.
 */
const toRow = (firm: Firm, work: Work): WorkLogRow => {
  const log = describe(firm, work)
  return {
    ...log,
    PropertyName: WORK_CATEGORIES[work.Property].name,
    ClientName: clientOf(work),
    WorkOrderPerson: log.WorkOrderPersonName,
  }
}
