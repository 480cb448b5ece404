/*
 * Holds the types of general request with their fields and memos, and makes 26 sample requests for
 * each firm. The type's `AppId` links it all: `fieldsOf` and `memoOf` look it up, and the samples
 * and their reasons are keyed by it. A request stores its answers under the `DataField` names that
 * `fieldsOf` hands out.
 */
import type { PubAppType, PubFieldDef, SavedPub } from '@/records/PublicAddService'
import { decide, listApprovers, startTask, type Task } from './approvals'
import type { Firm } from './firm'
import { at, day, words } from './pick'
import { table } from './tables'

/** A general request as the firm keeps it. */
export interface PubRequest {
  DataId: number
  AppId: number
  ApplyPsnId: number
  AddDate: string
  /** The places of the applicant when it was filed, reason, remark, and the values of the type's fields. */
  data: Partial<SavedPub>
  task: Task
}

const groups = {
  行政事务: '公务用车 办公用品申领 名片印制',
  人事事务: '加班申请 转正申请',
  信息技术: '设备维修 账号开通',
}
/** Each group with its types behind it. */
export const pubTypes: readonly PubAppType[] = Object.entries(groups).flatMap(([AppTitle, types], i) => {
  // Ids come from the order of groups and types: the second group is 20 and its types are 21 and
  // 22. Moving one shifts the ids that the tables below are keyed by. A group has room for nine
  // types before it runs into the next.
  const AppId = (i + 1) * 10
  return [
    { AppId, AppTitle, FatherId: 0 },
    ...words(types).map((type, j) => ({ AppId: AppId + j + 1, AppTitle: type, FatherId: AppId })),
  ]
})

const field = (FieldType: PubFieldDef['FieldType'], FieldName: string, more: Partial<PubFieldDef> = {}) => ({
  FieldType,
  FieldName,
  IsRequired: false,
  ...more,
})
const asked: Record<number, readonly Omit<PubFieldDef, 'RelationField'>[]> = {
  11: [
    field(1, '目的地', { FieldLength: 50, IsRequired: true }),
    field(6, '出发时间', { IsRequired: true }),
    field(2, '车型', { DataSource: '轿车,商务车,小型客车,中型客车,货车,不限' }),
    field(3, '是否跨市', { DataSource: '是,否' }),
    field(4, '随车携带', { DataSource: '案卷,投影仪,印章' }),
    field(7, '同行人员', { FieldLength: 50 }),
    field(8, '预计费用'),
    field(5, '行程说明', { FieldLength: 200 }),
  ],
  12: [field(5, '用品清单', { FieldLength: 200, IsRequired: true })],
  21: [field(6, '开始时间', { IsRequired: true }), field(1, '加班小时', { IsRequired: true })],
  31: [
    field(3, '设备', { DataSource: '电脑,打印机,电话', IsRequired: true }),
    field(5, '故障现象', { FieldLength: 200 }),
  ],
}
/**
 * A field's name is its place in the list, so the fourth field of type 11 is `DataField4`. Putting
 * a field in the middle would make stored answers belong to the wrong fields. A type without an
 * entry has no fields.
 */
export const fieldsOf = (AppId: number): readonly PubFieldDef[] =>
  (asked[AppId] ?? []).map((each, i) => ({ ...each, RelationField: `DataField${i + 1}` }))

const memos: Record<number, string> = {
  11: '<p>请至少提前<b>一个工作日</b>申请；跨市用车另需主任同意。</p>',
}
export const memoOf = (AppId: number) => memos[AppId]

const samples = [
  { AppId: 11, DataField1: '澜州市中级人民法院', DataField3: '1', DataField4: '0', DataField5: '0,2' },
  { AppId: 12, DataField1: '文件夹 20 个，便签 10 本' },
  { AppId: 31, DataField1: '1' },
  { AppId: 21, DataField2: '4' },
]
/**
 * Each `AppId` in `samples` needs an entry here, as `words` can't split a missing text.
 */
const reasons: Record<number, string> = {
  11: '赴澜州开庭 到砚山调取证据 接仲裁员 送标书到招标中心',
  12: '新入职律师办公用品 档案室补充用品',
  31: '三楼打印机卡纸 会议电话没有声音 电脑不能联网',
  21: '整理并购项目底稿 准备次日庭审',
}
export const pubRequests = table<PubRequest[]>((firm) => Array.from({ length: 26 }, (_, i) => makeRequest(firm, i)))

function makeRequest(firm: Firm, i: number): PubRequest {
  const { AppId, ...values } = at(samples, i)
  const person = at(firm.people, i % 3 ? i * 2 : 0)
  // The last approver who isn't the applicant; he decides on his own request only when there is
  // nobody else.
  const partner = listApprovers(firm, 'CommonAppFlow').findLast((one) => one !== person) ?? person
  const date = day(-i - 1, '14:20:00')
  const task = startTask(firm, 'CommonAppFlow', person.UserID, [partner.UserID])
  // The first three requests stay open. Of the others, rows 5, 12 and 19 are rejected.
  if (i > 2)
    decide(firm, task, partner, { state: i % 7 === 5 ? 1 : 0, comments: i % 7 === 5 ? '请补充说明' : '同意', date })
  // The day after filing. It fills the required time field, which is second for type 11 and first
  // for type 21; being relative to today, it can't stand in `samples`.
  const time = day(-i, '09:30:00')
  return {
    DataId: i + 1,
    AppId,
    ApplyPsnId: person.UserID,
    AddDate: date,
    data: {
      ...values,
      DataReason: at(words(reasons[AppId]), Math.floor(i / samples.length)),
      ...(AppId === 11 && { DataField2: time }),
      ...(AppId === 21 && { DataField1: time }),
    },
    task,
  }
}
