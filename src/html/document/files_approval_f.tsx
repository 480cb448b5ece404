/*
 * Shows one document with its case, approval records and files, and lets the approver decide on
 * it. The approval layout is given the pieces: load brings the record, the parts draw it, may
 * settles whether a decision is offered and whether a next step follows, and send submits what was
 * entered. The attachID settled at the start goes into both the question and the submission.
 */
import { CC } from '@/core/context'
import { initReady } from '@/core/page'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { approvalPage } from '@/layouts/approval'
import { HistoryTable } from '@/layouts/flow'
import type { Line } from '@/layouts/sheet'
import type { DocumentApprovalInfo, DocumentCase } from '@/records/DocumentService'
import { enumRightCode } from '@/records/rights'
import { mayDecide } from '@/rules/approvals'
import { DateFormat } from '@/rules/dates'
import { joinPeople } from '@/rules/texts'
import { isCode, toText } from '@/rules/values'

declare global {
  interface Pages {
    'document/files_approval_f': { given: { attachID: number } | { id: number } }
  }
}

/** A document before its approver. */
export default initReady('document/files_approval_f', {
  rightCodes: [enumRightCode.DaiPiWenDang_Admin],
  plusReady(page) {
    // The page can be opened with either name for the id; attachID is taken where it is present,
    // id otherwise.
    const attachID = 'attachID' in page.given ? page.given.attachID : page.given.id
    return approvalPage<DocumentApprovalInfo>(page, {
      sheet: {
        load: () => askRecord(GetActionUrl('GetFileInfo', 'DocumentService'), { attachID }),
        parts: [
          { title: '文档审核', lines },
          {
            title: '审核记录',
            own: ({ AppList }) => <HistoryTable records={AppList} />,
            // A missing list and an empty one both hide the section, as !! turns undefined and 0
            // into false.
            shown: ({ AppList }) => !!AppList?.length,
            isWide: true,
          },
          {
            title: '文档名称',
            // The defaults stand in for an undefined entity, so the reads below do not throw on
            // it.
            files: ({ attachEntity = {}, fileEntity = {} }) => ({
              relTable: toText(fileEntity.RelationTable),
              relID: fileEntity.RelationID ?? '',
              fileIDs: toText(attachEntity.FileID),
            }),
          },
        ],
      },
      // Gives false when mayDecide refuses. Otherwise it gives an object whose next is set where
      // isNext is the code for true, naming the step and flow that follow; without a further step
      // next is undefined.
      may: ({ attachEntity: task = {}, isNext }) =>
        mayDecide(task, CC.UserID, page.has(enumRightCode.DaiPiWenDang_Admin)) && {
          next: isCode(isNext, true) ? { stepId: task.ModelStepID, flowType: task.FlowType } : undefined,
        },
      approvers: { label: '请选择审核人' },
      // The decision, comments and approvers come from the input, the task's ids from the loaded
      // record, so the submission refers to the step that was on the screen.
      send: ({ attachEntity: task = {} }, { state, comments, approvers }) =>
        mySubmit({
          url: GetActionUrl('SaveFileApprove', 'DocumentService'),
          data: {
            attachId: attachID,
            taskID: task.TaskID,
            nowStepID: task.NowStepID,
            approveComments: comments,
            appPsnIDs: approvers.val,
            approveState: state,
            flowType: task.FlowType,
          },
          type: 'SubmitData',
        }),
      step: ({ attachEntity }) => attachEntity?.NowStepID,
      list: 'document/document_audit_list_w',
    })
  },
})

/**
 * Builds a line that shows for a document of a case: a CaseID of 5 shows it, 0 or undefined hides
 * it. Without a caseEntity read is not called and the line has no value.
 */
const ofCase = (label: string, read: (about: DocumentCase) => string | undefined): Line<DocumentApprovalInfo> => [
  label,
  ({ caseEntity }) => caseEntity && read(caseEntity),
  { shown: ({ attachEntity }) => Number(attachEntity?.CaseID) > 0 },
]
/**
 * Stands below the page that uses it, which works as long as plusReady runs after the module is
 * evaluated. ofCase has to stay above, because it is called right here.
 */
const lines: readonly Line<DocumentApprovalInfo>[] = [
  ofCase('项目名称:', (about) => about.CaseName),
  ofCase('案号:', (about) => about.CaseCode),
  ofCase('承接律师:', (about) => about.TackPsnName),
  ofCase('承办律师:', (about) => joinPeople(about.TakeDoPsnID, about.TakeDoPsnName)),
  ofCase('协接律师:', (about) => joinPeople(about.CoTakePsnID, about.CoTakePsnName)),
  ofCase('协办律师:', (about) => joinPeople(about.CoTakeDoPsnID, about.CoTakeDoPsnName)),
  ['作者:', ({ attachEntity }) => attachEntity?.PersonName],
  ['文档日期:', ({ attachEntity }) => DateFormat.format(attachEntity?.AddTime)],
]
