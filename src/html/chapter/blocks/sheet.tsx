/*
 * Builds the sheet of one stored seal request: how it is loaded, the steps of its flow and the
 * parts that show it. The two pages share it and pass their differences as a `Reading`. Once the
 * record has come, `loaded` starts the stamped part and checks the opposite party. The result goes
 * into a ref that the mark beside the party's name and the conflict report both read, so they
 * appear and vanish with it.
 */
import { ref, shallowRef } from 'vue'
import { SealConflicts } from '@/blocks/conflict/report'
import type { ClientPage } from '@/core/page'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Flow } from '@/layouts/flow'
import type { Sheet } from '@/layouts/sheet'
import type { Chapter } from '@/records/ChapterService'
import type { ConflictResult } from '@/records/conflict'
import { enumRightCode as right } from '@/records/rights'
import type { Code } from '@/records/rows'
import { DateFormat } from '@/rules/dates'
import { isCode, isSame, toNumber, toText } from '@/rules/values'
import { FileList } from '@/widgets/fileList'
import { checkCounterparty, hasConflict, markConflict, titleConflict } from './counterparty'
import { stampedBefore } from './stamped'

interface Reading {
  /** The one page writes most of its labels with a narrow colon, the other with a wide one. */
  colon: ':' | '：'
  type: (use: Chapter) => string | undefined
  /** Stands for a number that isn't there yet. */
  noNumber: string
  /** What stands under the history. */
  closing?: Flow<Chapter>['closing']
}

/** A request for the firm's seals, the same for whoever reads it and whoever decides. */
export function sealSheet(
  page: ClientPage<'chapter/chapter_info_f' | 'chapter/chapter_audit_f'>,
  { colon, type, noNumber, closing }: Reading,
): Sheet<Chapter> {
  const { id } = page.given
  // Replaced as a whole in `loaded`, which is the kind of change a shallowRef reacts to.
  const conflict = shallowRef<ConflictResult>()
  // The party's name as of the latest load. It is compared and never drawn, so a plain variable
  // will do.
  let checked: string | undefined
  // Stays false until the file list has reported, so the title doesn't say 暂无 while that isn't
  // known.
  const hasNoFiles = ref(false)
  const stamped = stampedBefore()
  // Does nothing for an id that is 0 or absent.
  const openCase = (id?: number) => id && page.OpenWindowPage('case/case_info_w', { id })

  return {
    load: () => askRecord(GetActionUrl('GetComeChapterInfo', 'ChapterService'), { ChapterID: id }),
    async loaded(use) {
      if (use) stamped.load(use)
      const name = use?.OppositeName
      // Another party drops the old result at once; a reload with the same party leaves it on
      // screen while the check runs again.
      if (name !== checked) conflict.value = undefined
      // Has to be set before the await. If the sheet loads again with another name while a check
      // runs, `checked` has moved on and the older answer is turned away by the comparison below.
      checked = name
      // NONE_FOUND stands in when the check succeeds without data, so that the party can still be
      // marked. Undefined is then left for a missing name or a failed check.
      const found = await checkCounterparty(name, NONE_FOUND)
      // a check that is lost later takes no warning away, and one that finds the same folds up nothing
      if (found && name === checked && !isSame(found, conflict.value)) conflict.value = found
    },
    flow: {
      first: '用章申请',
      last: '已用章',
      steps: ({ FlowType = '' }) =>
        mySubmit({ url: GetActionUrl('LoadFlowInfo', 'ChapterService'), data: { FlowType } }),
      task: (use) => use,
      by: ({ UsePsnID, UsePsnName: name, ComeDate: at }) => ({ id: UsePsnID, name, at }),
      // A request without a task gets an empty history and sends nothing.
      history: ({ TaskID: taskId = 0 }) =>
        taskId > 0 ? mySubmit({ url: GetActionUrl('GetApproveList', 'ChapterService'), data: { taskId } }) : [],
      // The flow counts as ended by the use of the seals, in line with its last step 已用章.
      hasEnded: ({ UseFlag }) => isCode(UseFlag, 1),
      word: 'both',
      closing,
    },
    parts: [
      {
        title: '用章信息',
        lines: [
          [
            `项目名称${colon}`,
            (use) => use.CaseName,
            { key: true, shown: (use) => !isCode(use.SealBigType, 0, 2), open: (use) => openCase(use.CaseID) },
          ],
          ['内核项目：', (use) => use.InCoreCaseName, { shown: hasInCore, open: (use) => openCase(use.InCoreCaseID) }],
          [
            '',
            () => '查看任务面板',
            {
              shown: hasInCore,
              // Opens the board of the core project and not of the paper's own case. isGoPageUrl
              // lets its tasks be read only. The default of 0 satisfies the type; the line isn't
              // shown without such a project.
              open: ({ InCoreCaseID: id = 0 }) => page.OpenWindowPage('case/case_task_w', { id, isGoPageUrl: true }),
            },
          ],
          [`用章类型${colon}`, type],
          ['印章类型：', (use) => use.StamperTypeName, { shown: (use) => isChosen(use.StamperType) }],
          ['主体名称：', (use) => use.CorporateName, { shown: (use) => isChosen(use.Corporate) }],
          [`用章编号${colon}`, (use) => use.SerialNumber, { empty: noNumber }],
          [`申请人${colon}`, (use) => use.UsePsnName],
          [`时间${colon}`, (use) => DateFormat.format(use.ComeDate)],
          [`份数${colon}`, (use) => use.SealNumber, { key: true }],
          [`相关客户${colon}`, (use) => use.ClientFullName, { shown: (use) => isCode(use.SealBigType, 2) }],
          ['招投标项目：', (use) => use.inviteProj, { shown: (use) => isCode(use.HasInviteProj, 1) }],
          [
            '电子标：',
            (use) => ANSWERS[toText(use.ElectronicSign)] ?? '未选择',
            { shown: (use) => isCode(use.HasElectronicSign, 1) },
          ],
          [`文件编号${colon}`, (use) => use.DocCode],
          [`印数${colon}`, (use) => use.Impression],
          [`函件标题${colon}`, (use) => use.DocTitle],
          [`部门${colon}`, (use) => use.DepartmentName],
          [
            `相对方${colon}`,
            (use) => [use.OppositeName, markConflict(conflict.value)],
            { shown: (use) => !!use.OppositeName },
          ],
          [`备注${colon}`, (use) => use.FileContent],
        ],
      },
      {
        title: () => (conflict.value ? titleConflict(conflict.value) : ''),
        folds: 'open',
        own: () =>
          conflict.value && (
            <SealConflicts result={conflict.value} canOpen={page.has(right.GongJuChongTuJianSuo_View)} />
          ),
        // A check that found no conflict is told by the mark beside the party's name alone; the
        // report appears once there is something to count.
        shown: () => hasConflict(conflict.value),
      },
      {
        title: () => (hasNoFiles.value ? '本次用章附件(暂无)' : '本次用章附件'),
        // The list reports its files through `onListed`, and the title above takes its wording
        // from that.
        own: () => (
          <FileList
            of={{ relTable: 'Chapter', relID: id }}
            none=""
            onListed={(files) => (hasNoFiles.value = !files.length)}
          />
        ),
      },
      stamped.part,
    ],
  }
}

const NONE_FOUND: ConflictResult = {}
/**
 * Looked up by the code as text: 1 gives 是 and 0 gives 否. Any other code finds nothing, and the
 * line that reads it falls back to 未选择.
 */
const ANSWERS: Readonly<Record<string, string>> = { 1: '是', 0: '否' }
const hasInCore = ({ InCoreCaseID }: Chapter) => toNumber(InCoreCaseID) > 0
/**
 * parseInt stops at the first character that isn't part of the number, so '12,15' gives 12 and
 * counts as chosen, where Number would give NaN. Text that doesn't begin with a number gives NaN,
 * which isn't above 0.
 */
const isChosen = (ids?: Code) => Number.parseInt(toText(ids), 10) > 0
