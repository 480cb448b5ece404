import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { PubAppType, PubFieldDef, PubInfo } from '@/records/PublicAddService'
import { groupTypes, listOptions, readValue, writeValue } from '@/rules/pubRequests'
import { isCode, toNumber, toText } from '@/rules/values'
import { KivAlert } from '@/shell/dialogs'
import { beginWork, isLeft } from '@/shell/work'
import { type Picked, toPicked } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import { inGroup, type Option, toOption, withStored } from '@/widgets/select'
import { askRequest } from './types'

/** A general request as it is typed. */
export interface RequestEntry {
  type: string
  /** To choose the type from. */
  types: readonly Option[]
  /** What the type asks for, and what it wants its applicants to know. */
  fields: readonly OwnField[]
  note: string
  applicant: Picked
  department: string
  office: string
  position: string
  approvers: Picked
  reason: string
  files: string
  memo: string
  /** What was typed into the type's own fields. */
  [own: `own ${string}`]: string
}
interface OwnField extends PubFieldDef {
  /** What the request held there when it came. */
  stored: string
}
const ownKey = ({ RelationField }: PubFieldDef) => `own ${toText(RelationField)}` as const

/** A field that the firm has defined, as every form has it. */
export function toField(field: OwnField): Field<RequestEntry> {
  const { FieldType, FieldName = '', FieldLength, IsRequired } = field
  const [key, of, max] = [ownKey(field), offerOptions(field), toNumber(FieldLength) || undefined]
  const dropSign = (r: RequestEntry) => (/\d/.test(r[key]) ? undefined : { [key]: '' }) // a minus alone is no amount
  const controls = [
    { text: key, hint: `请输入${FieldName}`, max },
    { choice: key, of, optional: true },
    { choice: key, of },
    { choice: key, of, many: true },
    { text: key, as: 'long', max },
    { date: key, mode: 'datetime', optional: true },
    { text: key, hint: `请选择${FieldName}`, max },
    { text: key, hint: `请输入${FieldName}`, as: 'number', max: 14, changed: dropSign },
  ] as const
  const control = controls[toNumber(FieldType) - 1] ?? controls[0] // in the order of their kinds
  return { label: `${FieldName}：`, required: isCode(IsRequired, true, 1), ...control }
}

/** The firm may have shortened its list since the request was filed. */
const offerOptions = (field: OwnField) =>
  field.stored
    .split(',')
    .reduce<readonly Option[]>((of, place) => withStored(of, place, '已停用的选项'), listOptions(field))

/** The types to choose from, in their groups. */
export async function loadTypes(): Promise<readonly Option[] | undefined> {
  const answer = await mySubmit({ url: GetActionUrl('GetPubTypeList', 'PublicAddService'), data: {} })
  if (!answer.ok) return
  const toType = ({ AppId, AppTitle }: PubAppType) => toOption(AppId, AppTitle)
  return groupTypes(rowsOf(answer)).flatMap(({ title, types }) => inGroup(title, types.map(toType)))
}

/** A request, or what a new one of the type begins with. */
export async function loadRequest(dataId: number, typeId: number | string): Promise<Partial<RequestEntry> | undefined> {
  const answer = await askRequest(dataId, typeId)
  if (!answer.ok) return
  const { viewModel, fieldList = [] } = answer.data
  return { ...(dataId && toApplicant(viewModel)), ...toEntry(viewModel, fieldList) }
}
const toApplicant = (request: PubInfo['viewModel']) => ({
  applicant: toPicked(request.ApplyPsnId, request.ApplyPsnName),
  department: toText(request.ApplyDepName),
  office: toText(request.ApplyFirmName),
  position: toText(request.PersonPositionName),
})
function toEntry(request: PubInfo['viewModel'], defined: readonly PubFieldDef[]) {
  const approvers = toPicked(request.TaskAppPsnIds, request.TaskAppPsnNames)
  const [reason, memo] = [toText(request.DataReason), toText(request.DataMemo)]
  const fields = defined.map((field) => ({ ...field, stored: readValue(field, request[toText(field.RelationField)]) }))
  return {
    fields,
    note: toText(request.AppMemo),
    ...(approvers.val && { approvers }), // an empty one would take away what was typed before another type was chosen
    ...(reason && { reason }),
    ...(memo && { memo }),
    ...Object.fromEntries(fields.map((field) => [ownKey(field), field.stored])),
  }
}

/** Where a person works. Of somebody who isn't found nothing stays that was another's. */
export async function findPlace({ val: userID }: Picked): Promise<Partial<RequestEntry>> {
  const work = beginWork()
  const answer = userID
    ? await mySubmit({ url: GetActionUrl('GetPsnModel', 'PublicAddService'), data: { userID }, quiet: true })
    : undefined
  if (answer && !(answer.ok && answer.data) && !isLeft(work)) KivAlert('无法获取用户信息')
  const { PersonDepartment, DepFirmName, PersonPositionName } = (answer?.ok && answer.data) || {}
  return { department: toText(PersonDepartment), office: toText(DepFirmName), position: toText(PersonPositionName) }
}

export const toFormData = (r: RequestEntry, id: number) => ({
  selType: r.type,
  ...threeKeys('txtPsnID', r.applicant, 'public/psn_sel_w'),
  ...threeKeys('txtApprover', r.approvers, 'public/psn_sel_w'),
  ApplyDepName: r.department,
  FirmName: r.office,
  PositionName: r.position,
  DataReason: r.reason,
  ...Object.assign({}, ...r.fields.map((field) => writeValue(field, r[ownKey(field)]))),
  hid_btnAddFile: r.files,
  DataMemo: r.memo,
  DataId: `${id}`,
  AppId: r.type,
  ApplyPsnId: r.applicant.val,
  TaskAppPsnIds: r.approvers.val,
  TaskAppPsnNames: r.approvers.text,
  FileIds: r.files,
})
