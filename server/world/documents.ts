import { decide, proposeApprover, startTask, type Task } from './approvals'
import { addPaper, files } from './files'
import type { Firm } from './firm'
import { at, day } from './pick'
import { table } from './tables'

/** A file of a case or of the firm, as one of its documents. */
export interface FirmDocument {
  AttachID: number
  FileID: number
  /** The author. */
  PersonID: number
  /** 0 for a document of no case. */
  CaseID: number
  /** Only where it must be approved. */
  task?: Task
}

const papers = ['员工手册（征求意见稿）.txt', '档案借阅办法.txt', '委托代理合同范本.txt']

export const documents = table<FirmDocument[]>((firm) => {
  const ofCases = files(firm).filter(({ relTable }) => relTable === 'Case')
  const ofFirm = papers.map((name, i) => {
    const person = at(firm.people, i * 2)
    const paper = { relTable: 'DirectoryItemFiles', relID: i + 1, person, date: day(-i * 4, '11:20:00') }
    return { FileID: addPaper(firm, paper, name), relID: '0' }
  })
  return [...ofFirm, ...ofCases].map(({ FileID, relID }, i) => {
    const author = at(firm.people, [0, 2, i][(i + Math.floor(i / 3)) % 3])
    return { AttachID: i + 1, FileID, PersonID: author.UserID, CaseID: Number(relID), task: run(firm, author, i) }
  })
})

/** Of four documents one needs no approval; some still wait for it. */
function run(firm: Firm, author: Firm['people'][number], i: number): Task | undefined {
  if (i % 4 === 3) return
  const flow = i < papers.length ? 'GeneralDocumentApprovalFlow' : 'CaseDocumentApprovalFlow'
  const partner = proposeApprover(firm, flow, author)
  const task = startTask(firm, flow, author.UserID, [partner.UserID])
  if (i % 5 > 1)
    decide(firm, task, partner, {
      state: i % 7 === 5 ? 1 : 0,
      comments: i % 7 === 5 ? '请按最新模板修改' : '同意',
      date: day(-i, '17:30:00'),
    })
  return task
}
