/*
 * Shows a work log with its files and history, and lets its reviewer decide on it. The order of
 * things lies with approvalPage: it loads the log through the sheet, asks may whether a decision
 * is possible, fills the inputs from values and passes the decision to send. The variable files
 * links two distant places, the file list that reports into it and send, which writes it out. Some
 * rows of the sheet depend on the category of the log.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import type { Line } from '@/layouts/sheet'
import type { AttachmentFile } from '@/records/AttachFilesService'
import { enumRightCode } from '@/records/rights'
import type { WorkLog } from '@/records/WorkService'
import { mayDecide } from '@/rules/approvals'
import { DateFormat, MinuteConvertHour } from '@/rules/dates'
import { type Duration, splitMinutes } from '@/rules/duration'
import { joinPeople, joinWords } from '@/rules/texts'
import { isCode, toNumber, toText } from '@/rules/values'
import { FileList } from '@/widgets/fileList'
import { threeKeys } from '@/widgets/pickField'
import { durationBoxes } from './blocks/duration'
import { readTimes, writeFiles } from './blocks/record'

declare global {
  interface Pages {
    'work/work_audit_f': {
      given: {
        id: number
        /** Opened to review it, not only to read. */
        audit?: boolean
        /** The tab of the list that it was found on; who may change logs there may change this one. */
        to?: number
      }
    }
  }
}

/**
 * Duration brings the hour, minute and minutes that send passes on; the two ratings hold keys of
 * STARS.
 */
interface Rating extends Duration {
  format: string
  skill: string
}
/**
 * Pairs of key and label: 3 gives '3' and '★★★'. The keys are text, so the ratings must start as
 * '3' and not as the number.
 */
const STARS = [1, 2, 3, 4, 5].map((stars) => [`${stars}`, '★'.repeat(stars)] as const)

/** A work log. Its reviewer approves the hours, rates the work, or hands it over. */
export default initReady('work/work_audit_f', {
  rightCodes: [enumRightCode.DaiPiGongZuo_Admin],
  plusReady(page) {
    const { id, audit } = page.given
    let files: readonly AttachmentFile[] = []

    return approvalPage<WorkLog, Rating>(page, {
      sheet: {
        load: () => askRecord(GetActionUrl('GetWorkInfo', 'WorkService'), { WorkID: id }),
        flow: {
          first: '工时申请',
          last: '工时通过',
          // A log without a FlowType has no steps to ask for, so an empty list is given without a
          // request.
          steps: ({ FlowType }) =>
            FlowType ? mySubmit({ url: GetActionUrl('LoadFlowInfo', 'WorkService'), data: { FlowType } }) : [],
          // The log carries the fields of its task itself. Among them approvalPage reads
          // NowStepID, to notice that the request has moved on since it was read.
          task: (log) => log,
          by: ({ WorkPsnID: id, WorkPsnName: name }) => ({ id, name }),
          // A TaskID of '0' is a non-empty text and passes the first test, so its number is tested
          // too. Without a task there is no history, and none is asked for.
          history: ({ TaskID: taskId }) =>
            taskId && toNumber(taskId)
              ? mySubmit({ url: GetActionUrl('GetApproveList', 'WorkService'), data: { taskId } })
              : [],
        },
        parts: [
          { title: '申请信息', lines },
          {
            title: '附件',
            own: () => (
              <FileList
                of={{ relTable: 'WorkAttachFiles', relID: id }}
                onListed={(all) => {
                  // Replaced as a whole at each report; send writes out what was reported last.
                  files = all
                }}
              />
            ),
          },
        ],
      },
      // The empty object allows a decision without naming next approvers. False leaves the log to
      // be read, without buttons: so it is for whoever opened it without audit, whatever his
      // rights.
      may: (log) => !!audit && mayDecide(log, CC.UserID, page.has(enumRightCode.DaiPiGongZuo_Admin)) && {},
      inputs: {
        // Minutes that were approved before win over the logged ones: AppMinute 60 with AddMinute
        // 90 starts at 60, AppMinute 0 starts at 90. Both ratings start at three stars.
        values: (log) => ({ ...splitMinutes(toNumber(log.AppMinute) || log.AddMinute), format: '3', skill: '3' }),
        fields: [
          { label: '审核耗时：', own: durationBoxes },
          { label: '文档格式：', choice: 'format', of: STARS },
          { label: '专业水平：', choice: 'skill', of: STARS },
        ],
      },
      title: '申请信息',
      approvers: { label: '选择下步审核人：' },
      opinion: { isHiddenAtTransfer: true },
      transfer: { stepId: '', flowType: 'WorkApplyFlow', selType: 0 },
      // The IDs, the step and the state of the task go back as they were loaded. The minutes go as
      // the reviewer left them, in hidAppMinute, while hidWorkMinute stays empty.
      send: (log, { state, comments, approvers }, { hour, minute, minutes, format, skill }) =>
        mySubmit({
          url: GetActionUrl('SaveWorkApprove', 'WorkService'),
          data: {
            hidWorkID: toText(log.WorkID),
            hidTaskID: toText(log.TaskID),
            hidNowStepId: toText(log.NowStepID),
            hidWorkTimeID: toText(log.WorkTimeID),
            hidNowStepAppPsnIDs: toText(log.NowStepAppPsnIDs),
            hidTaskState: toText(log.TaskState),
            hidFlowType: toText(log.FlowType),
            hidAppMinute: minutes,
            txtHour: hour,
            txtMinute: minute,
            hidWorkMinute: '',
            selFileFormat: format,
            selProfet: skill,
            ApproveState: state,
            txtApproveContent: comments,
            ...threeKeys('txtCheckPsn', approvers, 'public/approver_sel_w'),
            ...writeFiles(files),
          },
          type: 'SubmitData',
        }),
      list: 'work/work_audit_list_w',
    })
  },
})

/**
 * Property holds the category. Logs of category 1 show who gave the work and the client, in place
 * of the project and the reviewer of the hours.
 */
const isBeforeCase = ({ Property }: WorkLog) => isCode(Property, 1)
/**
 * A row is a label, a getter and, where needed, options. The working time joins what readTimes
 * gives: '09:00' and '11:30' become '09:00 至 11:30', and a log without times gives an empty text.
 * The table stands below the page that uses it, so plusReady must not run before the whole module
 * has been evaluated.
 */
const lines: readonly Line<WorkLog>[] = [
  ['项目名称：', (log) => log.CaseName, { shown: (log) => !isBeforeCase(log) }],
  ['交办人：', (log) => log.WorkOrderPersonName, { shown: isBeforeCase }],
  ['相关客户：', (log) => log.ClientName1, { shown: isBeforeCase }],
  ['律师名称：', (log) => log.WorkPsnName],
  ['合作律师：', (log) => joinPeople(log.WorkPartnerIDs, log.WorkPartnerNames)],
  ['完成日期：', (log) => DateFormat.format(log.WorkDate)],
  ['工作时间：', (log) => Object.values(readTimes(log)).filter(Boolean).join(' 至 ')],
  ['工作耗时：', (log) => MinuteConvertHour(log.AddMinute), { key: true }],
  ['工作类型：', (log) => log.TypeName],
  [
    '发文报批：',
    (log) =>
      isBeforeCase(log)
        ? joinWords(isCode(log.WorkOrdPsnFlag, 1) && '交办人')
        : joinWords(isCode(log.TakePsnFlag, 1) && '承接人', isCode(log.DocPsnFlag, 1) && '审查人'),
  ],
  ['抄送：', (log) => joinPeople(log.CopierIDs, log.CopierNames)],
  ['工时审查人：', (log) => log.TimeCheckPsnName, { shown: (log) => !isBeforeCase(log) }],
  ['工作地点：', (log) => log.WorkAddress],
  ['工作内容：', (log) => log.WorkContent],
]
