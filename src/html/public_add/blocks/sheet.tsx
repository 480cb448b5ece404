/*
 * Describes how one filed request is laid out: fixed lines, one line per field of its type, its
 * files, the type's note and the decisions taken so far. The record that load fetches feeds these
 * parts, except the file list, which works from the id alone. That list reports its length into a
 * ref, and the title of its part reads the ref. An approver gets two different titles, the type's
 * note, and the file list's own wording when there are no files.
 */
import { shallowRef } from 'vue'
import { HistoryTable } from '@/layouts/flow'
import type { Line, Sheet } from '@/layouts/sheet'
import { enumFileRelTable } from '@/records/codes'
import type { PubApproval, PubFieldDef, PubInfo } from '@/records/PublicAddService'
import { listOptions, nameValue, readValue } from '@/rules/pubRequests'
import { isCode, spell, toText } from '@/rules/values'
import { FileList } from '@/widgets/fileList'
import { Markup } from '@/widgets/markup'
import { KivSelect } from '@/widgets/select'
import { askRequest } from './types'

/** A general request as it was filed; whoever decides also reads what the type wants its applicants to know. */
export function pubSheet(dataId: number, { isForApprover = false } = {}): Sheet<PubInfo> {
  // Undefined until the file list has reported. The applicant's title therefore starts as 附件 and
  // becomes 附件(无) only after a reported length of 0.
  const fileCount = shallowRef<number>()
  return {
    load: () => askRequest(dataId, 1),
    parts: [
      {
        title: isForApprover ? '申请信息' : undefined,
        lines: ({ fieldList = [] }) => [...head, ...fieldList.map(toLine), memo],
      },
      {
        title: () => (fileCount.value === 0 && !isForApprover ? '附件(无)' : '附件'),
        own: () => (
          <FileList
            of={{ relTable: enumFileRelTable.PUBADDFILES, relID: dataId }}
            none={isForApprover ? undefined : ''}
            onListed={(files) => {
              fileCount.value = files.length
            }}
          />
        ),
      },
      {
        own: ({ viewModel }) => <Markup html={viewModel.AppMemo} />,
        shown: ({ viewModel }) => isForApprover && !!viewModel.AppMemo,
      },
      {
        title: '审核记录',
        own: ({ approveList }) => <HistoryTable records={approveList?.map(toRecord)} />,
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

/**
 * RelationField holds the name of the viewModel property in which this field's value is kept.
 */
const toLine = (field: PubFieldDef): Line<PubInfo> => [
  spell`${field.FieldName}：`,
  ({ viewModel }) => {
    const value = viewModel[toText(field.RelationField)]
    const words = nameValue(field, value)
    // Empty words go back as they are, so that the empty text of the line can stand in. With
    // words, type 4 is drawn as a locked select; its onChange does nothing because a locked one
    // has nothing to report.
    if (!isCode(field.FieldType, 4) || !words) return words
    return <KivSelect value={readValue(field, value)} of={listOptions(field)} many locked onChange={() => {}} />
  },
  { empty: NONE[toText(field.FieldType)] ?? '无' },
]
/**
 * Keyed by FieldType: an empty field of type 8 reads 未填写, one of type 5 falls back to 无.
 */
const NONE: Partial<Record<string, string>> = { 3: '未选择', 4: '未选择', 8: '未填写' }

/**
 * The status is the place in this list, so the order matters: 1 gives 否决, 2 gives 转交, and 4 gives
 * undefined.
 */
const DECISIONS = ['通过', '否决', '转交', '重新提交']
const toRecord = ({ PersonName, AddDate, ApproveComments, ApproveStatus }: PubApproval) => ({
  PersonName,
  ApproveStateName: DECISIONS[Number(ApproveStatus)],
  ApproveDate: AddDate,
  ApproveComments,
})
