/*
 * Draws the seal requests behind four tabs, for both pages named in `Name`. Each tab brings its
 * own query, and whether it carries `decides` settles which window a row opens. The actions on a
 * row weigh the user's rights and, for most, the state of the request. `sealRights` gathers the
 * codes that the tabs and actions go by, so a right newly used here belongs there too.
 */
import type { ClientPage } from '@/core/page'
import { myConfirmSubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { ChapterConditions, ChapterRow } from '@/records/ChapterService'
import { enumRightCode as right } from '@/records/rights'
import { DateFormat } from '@/rules/dates'
import { nameSealBigType, nameSealState } from '@/rules/seals'
import { isCode, spell } from '@/rules/values'
import { facts, Row } from '@/widgets/row'

export interface SealListPage {
  offers: { queryList(conditions?: ChapterConditions): void }
}
type Name = 'chapter/chapter_list_f' | 'chapter/chapter_audit_list_f'

const [own, waiting, all] = [right.WoDeYongZhang_Access, right.DaiPiYongZhang_Access, right.YiPiGongZhang_Access]
/**
 * A tab's position is handed to the info window as `to`, from 0 for 我的申请 to 3 for 流程监控. Moving a
 * tab changes what that number means.
 */
const tabs = [
  { label: '我的申请', rights: [own], query: { queryType: '3044' }, isAlwaysShown: true },
  { label: '待我审批', rights: [waiting], query: { queryType: '3045', pass: '0' }, decides: true },
  { label: '我已审批', rights: [waiting], query: { queryType: '3045', pass: '1' }, decides: true },
  { label: '流程监控', rights: [all], query: { queryType: '3046' } },
] as const

export const sealRights = [
  own,
  waiting,
  all,
  right.WoDeYongZhang_Use,
  right.WoDeYongZhang_Edit,
  right.WoDeYongZhang_ReSubmit,
  right.WoDeYongZhang_Del,
]

/** Requests for the firm's seals, as their applicants and as their approvers find them. */
export function sealList(page: ClientPage<Name>, first = 0) {
  // Serves both changing and submitting again; the two actions differ in when they are shown, not
  // in where they lead.
  const edit = ({ ChapterID: chapterId }: ChapterRow) => page.OpenWindowPage('chapter/chapter_Edit_w', { chapterId })
  return tabbedList(page, {
    url: GetActionUrl('GetPageList', 'ChapterService'),
    tabs,
    barRights: [waiting, all],
    first,
    row: (row) => <SealLine key={row.ChapterID} use={row} />,
    open({ ChapterID: id }, tab) {
      // Two of the tabs carry `decides`. The `in` test is needed because the types of the others
      // don't have the property at all.
      if ('decides' in tab) page.OpenWindowPage('chapter/chapter_audit_w', { id })
      else page.OpenWindowPage('chapter/chapter_info_w', { id, to: tabs.indexOf(tab) })
    },
    actions: [
      {
        label: '用章',
        // Offered while the use is still to come: TaskState 2 with UseFlag 0 shows it, and UseFlag
        // 1 takes it away.
        shown: ({ UseFlag, TaskState }) =>
          page.has(right.WoDeYongZhang_Use) && isCode(TaskState, 2) && !isCode(UseFlag, 1),
        run: ({ ChapterID: id }, tab) =>
          page.OpenWindowPage('chapter/chapter_info_w', { id, typeId: 1, to: tabs.indexOf(tab) }),
      },
      {
        label: '修改',
        shown: ({ TaskState }) => page.has(right.WoDeYongZhang_Edit) && isCode(TaskState, 1),
        run: edit,
      },
      {
        label: '重新提交',
        // State 3 here and state 1 for 修改 exclude each other, so a row never offers both.
        shown: ({ TaskState }) => page.has(right.WoDeYongZhang_ReSubmit) && isCode(TaskState, 3),
        run: edit,
      },
      {
        label: '删除',
        shown: () => page.has(right.WoDeYongZhang_Del),
        send: ({ ChapterID: chapterId }) =>
          myConfirmSubmit({ url: GetActionUrl('ChapterDel', 'ChapterService'), data: { chapterId }, type: 'DelData' }),
      },
    ],
  })
}

/** A paper of a case goes by the case's name, any other by what it is. */
function SealLine({ use }: { use: ChapterRow }) {
  // With a case name as title, the content moves to a line of its own in bold. Without one the
  // content is already the title, and that line is left without text instead of repeating it.
  const { CaseName, FileContent, TypeName } = use
  return (
    <Row
      title={CaseName || FileContent || TypeName || '无'}
      lines={[
        [
          spell`${nameSealBigType(use.SealBigType)}>>${TypeName}`,
          facts(DateFormat.format(use.ComeDate), use.UsePsnName),
        ],
        [CaseName && <b>{FileContent}</b>],
      ]}
      state={nameSealState(use)}
    />
  )
}
