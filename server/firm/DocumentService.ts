/*
 * Lists the firm's documents, shows the details of one and takes the decision on its approval. A
 * document record points to its file and its case by id, so the list and the details both join it
 * with fileOf and findCase. The case may be absent and then leaves its fields empty, whereas an
 * absent file ends in refuse. Details and approval look a document up by AttachID, while the join
 * to the file goes by FileID.
 */
import type { DocumentApprovalInfo, DocumentQuery } from '@/records/DocumentService'
import { has, is, isWithin } from '../search'
import { refuse, type Serves } from '../service'
import { decide, describeTask, isInScope, restart } from '../world/approvals'
import { describeCase } from '../world/caseDetails'
import { type Case, findCase } from '../world/cases'
import { documentTypes } from '../world/codes'
import { documents, type FirmDocument } from '../world/documents'
import { files } from '../world/files'
import type { Firm } from '../world/firm'
import { findPerson, namesOf, type Person } from '../world/people'
import { toIds } from '../world/pick'

export default {
  GetPageList(ask, { firm, me }) {
    // The scope is tested before the joins, so files and cases are looked up only for documents
    // the asker may list. A document without a case is compared as type -1, and a filter on the
    // small type drops it. AddTime is sorted as text, newest first, which needs one fixed format.
    return documents(firm)
      .filter((one) => isListed(firm, me, ask.QueryType, one))
      .map((one) => ({ one, file: fileOf(firm, one), about: findCase(firm, one.CaseID) }))
      .filter(
        ({ file, about }) =>
          has(ask.filename, file.FileName) &&
          has(ask.casename, about?.CaseName) &&
          has(ask.casecode, about?.CaseCode) &&
          isWithin(file.AddTime, ask.begintime, ask.endtime) &&
          is(ask.caseType, about?.type ?? -1) &&
          (!ask.caseLittleType || smallTypeOf(firm, about) === Number(ask.caseLittleType)) &&
          is(ask.doctype, file.RelationIDType),
      )
      .sort((a, b) => b.file.AddTime.localeCompare(a.file.AddTime))
      .map(({ one, file, about }) => ({
        FileID: one.FileID,
        AttachID: one.AttachID,
        FileName: file.FileName,
        AddTime: file.AddTime,
        CaseName: about?.CaseName,
        TaskState: one.task?.state ?? 0,
      }))
  },
  GetDocType: () => documentTypes,

  GetFileInfo: ({ attachID }, { firm }) => describe(firm, find(firm, attachID)),
  GetRedoFileInfo: ({ attachID }, { firm }) => describe(firm, find(firm, attachID)),
  SaveFileApprove({ attachId, nowStepID, approveComments, appPsnIDs, approveState }, { firm, me }) {
    const { task } = find(firm, attachId)
    if (!task) return refuse('该文档无需审核')
    // In state 3 the task starts again with the approvers from appPsnIDs, and approveState and the
    // comments are not used. In other states the same ids go to decide as the next approvers.
    if (task.state === 3) {
      restart(task, toIds(appPsnIDs))
      return true
    }
    return decide(firm, task, me, {
      state: approveState,
      comments: approveComments,
      next: appPsnIDs,
      NowStepID: nowStepID,
    })
  },
} satisfies Serves<'DocumentService'>

const find = (firm: Firm, id: number) =>
  documents(firm).find(({ AttachID }) => AttachID === Number(id)) ?? refuse('该文档不存在或已被删除')
const fileOf = (firm: Firm, { FileID }: FirmDocument) =>
  files(firm).find((file) => file.FileID === FileID) ?? refuse('文件不存在或已被删除')
const smallTypeOf = (firm: Firm, about?: Case) => about && describeCase(firm, about).CaseData?.CaseLittleType

/**
 * Works out the answer for each query type and then picks one; the Record type makes a new query
 * type fail to compile until it has a rule here. The test for 30032 compares objects, not ids, so
 * it needs findPerson to return the very object that is passed as me.
 */
function isListed(firm: Firm, me: Person, scope: DocumentQuery['QueryType'], { PersonID, task }: FirmDocument) {
  const author = findPerson(firm, PersonID)
  const scopes: Record<DocumentQuery['QueryType'], boolean> = {
    30032: author === me,
    30035: author?.DepartmentID === me.DepartmentID,
    30033: true,
    30030: isInScope(task, 'waiting', me),
  }
  return scopes[scope]
}

function describe(firm: Firm, one: FirmDocument): DocumentApprovalInfo {
  const file = fileOf(firm, one)
  const about = findCase(firm, one.CaseID)
  // Called even when the document has no task, since NowStepFlag is read from the result. The
  // fields are spread first below, so the document's own ids, name and time win over fields of the
  // same name. isNext goes out as the text 'true' or 'false'.
  const task = describeTask(firm, one.task)
  return {
    attachEntity: {
      ...task,
      FileID: one.FileID,
      CaseID: one.CaseID,
      PersonName: namesOf(firm, [one.PersonID]),
      AddTime: file.AddTime,
    },
    fileEntity: {
      RelationID: Number(file.relID),
      RelationTable: file.relTable,
      FileName: file.FileName,
      DocTypeName: documentTypes.find(({ CommonDataID }) => CommonDataID === file.RelationIDType)?.CommonDataName ?? '',
      AddTime: file.AddTime,
    },
    caseEntity: about && describeCase(firm, about).CaseData,
    isNext: `${task.NowStepFlag === 1}`,
    AppList: one.task?.history,
  }
}
