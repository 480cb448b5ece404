import { shallowRef } from 'vue'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { HistoryTable } from '@/layouts/flow'
import type { Line, Sheet } from '@/layouts/sheet'
import { enumFileRelTable } from '@/records/codes'
import type { PubApproval, PubFieldDef, PubInfo } from '@/records/PublicAddService'
import { listOptions, nameValue, readValue } from '@/rules/pubRequests'
import { FileList } from '@/widgets/fileList'
import { Markup } from '@/widgets/markup'
import { KivSelect } from '@/widgets/select'

/** A general request as it was filed; whoever decides also reads what the type wants its applicants to know. */
export function pubSheet(dataId: number, { hasNote = false } = {}): Sheet<PubInfo> {
  const fileCount = shallowRef<number>()
  return {
    load: () => mySubmit({ url: GetActionUrl('ShowPubInfo', 'PublicAddService'), data: { dataId, typeId: 1 } }),
    parts: [
      { title: '申请信息', lines: ({ fieldList }) => [...head, ...fieldList.map(toLine), memo] },
      {
        title: () => (fileCount.value === 0 ? '附件(无)' : '附件'),
        own: () => (
          <FileList
            of={{ relTable: enumFileRelTable.PUBADDFILES, relID: dataId }}
            none=""
            onListed={(files) => {
              fileCount.value = files.length
            }}
          />
        ),
      },
      {
        own: ({ viewModel }) => <Markup html={viewModel.AppMemo} />,
        shown: ({ viewModel }) => hasNote && !!viewModel.AppMemo,
      },
      {
        title: '审核记录',
        own: ({ approveList }) => <HistoryTable records={(approveList ?? []).map(toRecord)} />,
        shown: ({ approveList }) => !!approveList?.length,
        isWide: true,
      },
    ],
  }
}

const head: readonly Line<PubInfo>[] = [
  ['申请人：', ({ viewModel }) => viewModel.ApplyPsnName],
  ['申请类型：', ({ viewModel }) => viewModel.AppName],
  ['审核人：', ({ viewModel }) => viewModel.TaskAppPsnNames],
  ['办公室：', ({ viewModel }) => viewModel.ApplyFirmName],
  ['隶属部门：', ({ viewModel }) => viewModel.ApplyDepName],
  ['职务：', ({ viewModel }) => viewModel.PersonPositionName, { empty: '无' }],
  ['事由/原因：', ({ viewModel }) => viewModel.DataReason, { key: true }],
]
const memo: Line<PubInfo> = ['备注：', ({ viewModel }) => viewModel.DataMemo, { empty: '无' }]

const toLine = (field: PubFieldDef): Line<PubInfo> => [
  `${field.FieldName}：`,
  ({ viewModel }) => {
    const value = viewModel[field.RelationField]
    const words = nameValue(field, value)
    if (field.FieldType !== 4 || !words) return words
    return <KivSelect value={readValue(field, value)} of={listOptions(field)} many locked onChange={() => {}} />
  },
  { empty: NONE[field.FieldType] ?? '无' },
]
const NONE: Partial<Record<PubFieldDef['FieldType'], string>> = { 3: '未选择', 4: '未选择', 8: '未填写' }

const DECISIONS = ['通过', '否决', '转交', '重新提交']
const toRecord = ({ PersonName, AddDate, ApproveComments, ApproveStatus }: PubApproval) => ({
  PersonID: 0,
  PersonName,
  ApproveStateName: DECISIONS[ApproveStatus] ?? '',
  ApproveStateNameToColor: '',
  ApproveDate: AddDate,
  ApproveComments: ApproveComments ?? '',
})
