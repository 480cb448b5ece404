/*
 * Stores general applications, each holding its form data together with an approval task. Approval
 * helpers move the task, while the code here finds requests, saves them and shapes the answers.
 * Saving either adds a request or sends a stored one round again, keeping its id, type, first date
 * and task object. The count and the page list both start from findRequests, which applies the
 * scope before other conditions.
 */
import type { PubApproval, PubInfo, PubScope, SavedPub } from '@/records/PublicAddService'
import { is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { decide, isInScope, restart, startTask, withdraw } from '../world/approvals'
import { positions } from '../world/codes'
import { nameDepartment } from '../world/departments'
import { tieFiles } from '../world/files'
import type { Firm } from '../world/firm'
import { findPerson, namesOf, type Person } from '../world/people'
import { nextId, now, toIds } from '../world/pick'
import { fieldsOf, memoOf, type PubRequest, pubRequests, pubTypes } from '../world/pubRequests'

export default {
  GetPubTypeList: () => pubTypes,
  GetStatAppCount({ queryType }, { firm, me }) {
    const found = findRequests(firm, me, queryType)
    // Counting happens within the chosen scope, and a type without requests still appears, with
    // AppCount 0.
    const count = (id: number) => found.filter(({ AppId }) => AppId === id).length
    return { ds: pubTypes.map((type) => ({ ...type, AppCount: count(type.AppId) })) }
  },
  GetPageList(ask, { firm, me }) {
    // appIds has to hold a single id here. Sorting compares dates as text, which gives newest
    // first only while AddDate puts the year first and pads its numbers.
    return findRequests(firm, me, ask.queryType)
      .filter(
        ({ AppId, ApplyPsnId, AddDate, task }) =>
          AppId === Number(ask.appIds) &&
          is(ask.hid_txtPsnID, ApplyPsnId) &&
          (!ask.hid_txtApprover || task.approvers.includes(Number(ask.hid_txtApprover))) &&
          isWithin(AddDate, ask.beginDate, ask.endDate) &&
          is(ask.taskStatus, task.state),
      )
      .sort((a, b) => b.AddDate.localeCompare(a.AddDate))
      .map(({ DataId, AddDate, data, task }) => ({
        DataId,
        DataReason: data.DataReason ?? '',
        AddDate,
        TaskAppPsnNames: namesOf(firm, task.approvers),
        TaskStatus: task.state,
      }))
  },

  // A dataId that is 0, blank or not a number asks for an empty form of the given type.
  ShowPubInfo: ({ dataId, typeId }, { firm, me }) =>
    Number(dataId) ? describe(firm, find(firm, dataId)) : describeNew(Number(typeId), me),
  GetPsnModel: ({ userID }, { firm }) => placeOf(findPerson(firm, userID) ?? refuse('找不到该人员')),

  SavePubInfo({ formData }, { firm, me }) {
    // The form is escaped JSON, so unescape has to run before the parse; malformed text throws
    // here, before anything has changed. The members named in the pattern are taken out, which
    // leaves only the type's own fields in data.
    const { DataId, AppId, ApplyPsnId, TaskAppPsnIds, FileIds, ...data }: SavedPub = JSON.parse(unescape(formData))
    const all = pubRequests(firm)
    const approvers = toIds(TaskAppPsnIds)
    const saved = Number(DataId) ? find(firm, DataId) : undefined
    // The task is changed in place, so saved.task below is the same object, already restarted with
    // the new approvers.
    if (saved) sendAgain(saved, approvers, me)
    const request: PubRequest = {
      DataId: saved?.DataId ?? nextId(all.map((one) => one.DataId)),
      AppId: saved?.AppId ?? Number(AppId),
      ApplyPsnId: Number(ApplyPsnId),
      AddDate: saved?.AddDate ?? now(),
      data,
      task: saved?.task ?? startTask(firm, 'CommonAppFlow', me.UserID, approvers),
    }
    // Copying onto the stored object keeps its place in the list. Its data is replaced as a whole,
    // not merged, so a field the new form leaves out is gone.
    if (saved) Object.assign(saved, request)
    else all.push(request)
    // Files need the request's id, which a new request has only from this point on.
    tieFiles(firm, toIds(FileIds), 'CommonAppData', request.DataId)
    return true
  },
  DelPubInfo: ({ dataId }, { firm, me }) => withdraw(firm, me, pubRequests(firm), find(firm, dataId)),
  PubApprove: ({ dataId, status, comments, appPsnIds }, { firm, me }) =>
    decide(firm, find(firm, dataId).task, me, { state: decisions[status], comments, next: appPsnIds }),
} satisfies Serves<'PublicAddService'>

/**
 * A lookup works with '1' as well as with 1, so a status sent as text still reaches decide as a
 * number.
 */
const decisions = { 0: 0, 1: 1, 2: 2 } as const

const find = (firm: Firm, id: number | string) =>
  pubRequests(firm).find(({ DataId }) => DataId === Number(id)) ?? refuse('该申请不存在或已被删除')

function findRequests(firm: Firm, me: Person, scope: PubScope): PubRequest[] {
  // The Record type makes the compiler ask for a test for each scope. Scope 2 compares the
  // applicant's department for equality, so departments below it are not included.
  const isShown: Record<PubScope, (request: PubRequest) => boolean> = {
    0: ({ task }) => isInScope(task, 'own', me),
    1: ({ task }) => isInScope(task, 'waiting', me),
    2: ({ ApplyPsnId }) => findPerson(firm, ApplyPsnId)?.DepartmentID === me.DepartmentID,
    3: () => true,
  }
  return pubRequests(firm).filter(isShown[scope])
}

/** A rejected request that is sent again says so in its history. */
function sendAgain({ task }: PubRequest, approvers: number[], me: Person) {
  // The state has to be read before restart works on the same task; afterwards the rejection could
  // no longer be relied on to show.
  const wasRejected = task.state === 3
  restart(task, approvers)
  if (!wasRejected) return
  task.history.push({
    PersonID: me.UserID,
    PersonName: me.UserName,
    ApproveStateName: '重新提交',
    ApproveStateNameToColor: '',
    ApproveDate: now(),
    ApproveComments: '',
  })
}
/**
 * Keys must equal the state names in the task history letter for letter, including the one
 * sendAgain writes; an unlisted name gives undefined.
 */
const statuses: Record<string, PubApproval['ApproveStatus']> = { 通过: 0, 否决: 1, 转交: 2, 重新提交: 3 }

const placeOf = ({ DepartmentID, PositionID }: Person) => ({
  PersonDepartment: nameDepartment(DepartmentID),
  DepFirmName: '总所',
  PersonPositionName: positions.find(({ CommonDataID }) => CommonDataID === PositionID)?.CommonDataName ?? '',
})
/**
 * The group is the entry that FatherId points to, and without one BigTypeName is empty. A type no
 * longer in pubTypes is refused, which also stops describe for stored requests of that type.
 */
const typeOf = (id: number) => {
  const type = pubTypes.find(({ AppId }) => AppId === id) ?? refuse('该申请类型已停用')
  const group = pubTypes.find(({ AppId }) => AppId === type.FatherId)
  return { AppId: id, AppName: type.AppTitle, BigTypeName: group?.AppTitle ?? '', AppMemo: memoOf(id) }
}

/**
 * The stored data is spread first, so the members named after it win over fields of the same name.
 * Department, firm and position prefer what was saved with the request and fall back on the
 * applicant's present place; an applicant who cannot be found gets an empty name.
 */
function describe(firm: Firm, { AppId, ApplyPsnId, data, task }: PubRequest): PubInfo {
  const applicant = findPerson(firm, ApplyPsnId)
  const place = applicant && placeOf(applicant)
  return {
    viewModel: {
      ...data,
      ...typeOf(AppId),
      ApplyPsnId,
      ApplyPsnName: applicant?.UserName ?? '',
      ApplyDepName: data.ApplyDepName ?? place?.PersonDepartment,
      ApplyFirmName: data.FirmName ?? place?.DepFirmName,
      PersonPositionName: data.PositionName ?? place?.PersonPositionName,
      TaskAppPsnIds: task.approvers.join(),
      TaskAppPsnNames: namesOf(firm, task.approvers),
      TaskStatus: task.state,
      DataReason: data.DataReason,
      DataMemo: data.DataMemo,
    },
    fieldList: fieldsOf(AppId),
    approveList: task.history.map(
      (record): PubApproval => ({
        PersonName: record.PersonName,
        AddDate: record.ApproveDate,
        ApproveComments: record.ApproveComments,
        ApproveStatus: statuses[record.ApproveStateName ?? ''],
      }),
    ),
  }
}
/**
 * Nothing is stored yet, so the signed-in person stands as applicant, the status is 0 and there is
 * no approval history.
 */
const describeNew = (AppId: number, me: Person): PubInfo => ({
  viewModel: {
    ...typeOf(AppId),
    ApplyPsnId: me.UserID,
    ApplyPsnName: me.UserName,
    TaskStatus: 0,
  },
  fieldList: fieldsOf(AppId),
})
