import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Field } from '@/layouts/field'
import type { PubFieldDef, PubInfo } from '@/records/PublicAddService'
import { groupTypes, listOptions, readValue, writeValue } from '@/rules/pubRequests'
import { KivAlert } from '@/shell/dialogs'
import type { Picked } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import type { Option } from '@/widgets/select'

/** A general request as it is typed. */
export interface RequestEntry {
  type: string
  /** To choose the type from. */
  types: readonly Option[]
  /** What the type asks for, and what it wants its applicants to know. */
  fields: readonly PubFieldDef[]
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
const ownKey = ({ RelationField }: PubFieldDef) => `own ${RelationField}` as const

/** A field that the firm has defined, as every form has it. */
export function toField(field: PubFieldDef): Field<RequestEntry> {
  const { FieldType, FieldName, FieldLength, IsRequired: required } = field
  const [key, of, max] = [ownKey(field), listOptions(field), FieldLength || undefined]
  const controls = {
    1: { text: key, hint: `请输入${FieldName}`, max },
    2: { choice: key, of },
    3: { choice: key, of },
    4: { choice: key, of, many: true },
    5: { text: key, as: 'long', max },
    6: { date: key, mode: 'datetime' },
    7: { text: key, hint: `请选择${FieldName}`, max },
    8: { text: key, hint: `请输入${FieldName}`, as: 'number', max: 14 },
  } as const
  return { label: `${FieldName}：`, required, ...controls[FieldType] }
}

/** The types to choose from, in their groups. */
export async function loadTypes(): Promise<readonly Option[] | undefined> {
  const answer = await mySubmit({ url: GetActionUrl('GetPubTypeList', 'PublicAddService'), data: {} })
  if (!answer.ok) return
  return groupTypes(answer.data ?? []).flatMap(({ title, types }) =>
    types.map(({ AppId, AppTitle }): Option => [`${AppId}`, AppTitle, title]),
  )
}

/** A request, or what a new one of the type begins with. */
export async function loadRequest(dataId: number, typeId: number | string): Promise<Partial<RequestEntry> | undefined> {
  const answer = await mySubmit({
    url: GetActionUrl('ShowPubInfo', 'PublicAddService'),
    data: { dataId, typeId },
    errorInfo: QUERY_FAILED,
  })
  if (!answer.ok || !answer.data) return
  const { viewModel, fieldList } = answer.data
  return { ...(dataId && toApplicant(viewModel)), ...toEntry(viewModel, fieldList) }
}
const toApplicant = (request: PubInfo['viewModel']) => ({
  applicant: { val: `${request.ApplyPsnId}`, text: request.ApplyPsnName },
  department: request.ApplyDepName ?? '',
  office: request.ApplyFirmName ?? '',
  position: request.PersonPositionName ?? '',
})
const toEntry = (request: PubInfo['viewModel'], fields: readonly PubFieldDef[]) => ({
  fields,
  note: request.AppMemo ?? '',
  approvers: { val: request.TaskAppPsnIds ?? '', text: request.TaskAppPsnNames ?? '' },
  reason: request.DataReason ?? '',
  memo: request.DataMemo ?? '',
  ...Object.fromEntries(fields.map((field) => [ownKey(field), readValue(field, request[field.RelationField])])),
})

/** Where a person works. Of somebody who isn't found nothing stays that was another's. */
export async function findPlace({ val: userID }: Picked): Promise<Partial<RequestEntry>> {
  const answer = userID
    ? await mySubmit({ url: GetActionUrl('GetPsnModel', 'PublicAddService'), data: { userID }, quiet: true })
    : undefined
  if (answer && !(answer.ok && answer.data)) KivAlert('无法获取用户信息')
  const { PersonDepartment, DepFirmName, PersonPositionName } = (answer?.ok && answer.data) || {}
  return { department: PersonDepartment ?? '', office: DepFirmName ?? '', position: PersonPositionName ?? '' }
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
