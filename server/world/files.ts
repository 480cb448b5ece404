import type { AttachmentFile } from '@/records/AttachFilesService'
import { type Case, cases, requestIdOf } from './cases'
import type { Firm } from './firm'
import type { Person } from './people'
import { at, day, nextId } from './pick'
import { table } from './tables'

export interface StoredFile extends Required<AttachmentFile> {
  /** The record that it belongs to; empty until that is saved. */
  relID: string
  relTable: string
  tempRelTable: string
  /** "0" unless it was filed later than its record, as the pleadings of a case are. */
  relationType?: string
  bytes: Uint8Array<ArrayBuffer>
}

const names = ['委托代理合同.txt', '起诉状.txt', '证据目录.txt']
/** What hangs on the newest cases, and on those that are being closed. */
const papersOf = (each: Case, place: number): [relTable: string, relID: number, FileName: string][] => {
  if (place < 12) return names.map((name) => ['Case', each.CaseID, name])
  if (each.closing?.state !== 1) return []
  return [
    ['FinalReport', requestIdOf(each), '结案报告.txt'],
    ['CaseGuiDang', each.CaseID, '案卷目录.txt'],
  ]
}
export const files = table<StoredFile[]>((firm) =>
  cases(firm)
    .flatMap((each, i) => papersOf(each, i).map((paper, j) => ({ each, i, j, paper })))
    .map(({ each, i, j, paper: [relTable, relID, FileName] }, place) => ({
      FileID: place + 1,
      FileName,
      FileUrl: `..\\UploadFiles\\${firm.CorpID}\\${relTable}\\${each.CaseID}-${j}.txt`,
      AddTime: day(-i - 1, '16:02:00'),
      ModelID: 0,
      RelationIDType: 401 + j,
      PersonName: at(firm.people, i).UserName,
      relID: `${relID}`,
      relTable,
      tempRelTable: '',
      relationType: j ? '1' : '0',
      bytes: new TextEncoder().encode(`${FileName}\n\n${each.CaseName}\n${each.CaseCode}\n`),
    })),
)

interface Paper {
  relTable: string
  relID: number
  person: Person
  date: string
}
/** A paper that hangs on a sample record. */
export function addPaper(firm: Firm, { relTable, relID, person, date }: Paper, FileName: string): number {
  const all = files(firm)
  const FileID = nextId(all.map((file) => file.FileID))
  all.push({
    FileID,
    FileName,
    FileUrl: `..\\UploadFiles\\${firm.CorpID}\\${relTable}\\${relID}-${FileID}.txt`,
    AddTime: date,
    ModelID: 0,
    RelationIDType: 401,
    PersonName: person.UserName,
    relID: `${relID}`,
    relTable,
    tempRelTable: '',
    bytes: new TextEncoder().encode(`${FileName}\n`),
  })
  return FileID
}

/** Photos of people by their id; most have none. */
export const photos = table<Map<string, Uint8Array<ArrayBuffer>>>(() => new Map())

/** What the client is told of a file. */
export const describe = ({ bytes, relID, relTable, tempRelTable, relationType, ...file }: StoredFile): AttachmentFile =>
  file

/** The record that these were added to has been saved: from now on they are its own. */
export function tieFiles(firm: Firm, ids: readonly number[], relTable: string, relID: number) {
  for (const file of files(firm)) if (ids.includes(file.FileID)) Object.assign(file, { relTable, relID: `${relID}` })
}
