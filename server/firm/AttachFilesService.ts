/*
 * Lists, deletes and retypes the files of a firm, and hands out addresses for them. The bytes
 * don't pass through here: the client gets a URL from `toAddress` and fetches it from the file
 * handler. A file belongs to a record by `relID` and `relTable` together; one with an empty
 * `relID` still hangs on a form that isn't saved.
 */
import type { AttachmentFile, FileAddress } from '@/records/AttachFilesService'
import { isCode } from '@/rules/values'
import { fileAddress } from '../files'
import { refuse, type Serves } from '../service'
import { documentTypes } from '../world/codes'
import { describe, files, type StoredFile } from '../world/files'
import type { Firm } from '../world/firm'
import { toIds } from '../world/pick'

export default {
  /** Without `delFlag` 1, a record that isn't saved yet gets all that its person has ever left behind in such a form. */
  GetFileList({ relID, relTable, fileIDs = '', delFlag, tempRelTable = '', relationType }, { firm, me }) {
    const named = toIds(fileIDs) // they narrow the record's own list
    const isOfRecord = (file: StoredFile) => file.relID === `${relID}` && file.relTable === relTable
    const isOwnLoose = (file: StoredFile) =>
      !isCode(delFlag, 1) && file.tempRelTable === tempRelTable && file.PersonName === me.UserName
    // A file with a `relID` needs only the right record. With an empty one it matches every
    // unsaved form of that table, so the person and `tempRelTable` must fit as well.
    return files(firm)
      .filter((file) => isOfRecord(file) && (file.relID || isOwnLoose(file)))
      .filter(({ FileID }) => !named.length || named.includes(FileID))
      .filter((file) => relationType === undefined || isCode(relationType, file.relationType ?? 0))
      .map(describe)
  },
  // A file that is already gone gives false here, where the other methods refuse.
  DeleteFile({ FileID }, { firm }) {
    const all = files(firm)
    const place = all.findIndex((file) => file.FileID === Number(FileID))
    if (place < 0) return false
    all.splice(place, 1)
    return true
  },
  GetDocTypeList: () => documentTypes,
  // `FileList` is JSON text within the record, so it is parsed here.
  UpdateFileType({ FileList }, { firm }) {
    const wanted: Pick<AttachmentFile, 'FileID' | 'RelationIDType'>[] = JSON.parse(FileList)
    for (const { FileID, RelationIDType } of wanted) find(firm, FileID).RelationIDType = Number(RelationIDType)
    return true
  },

  GetDownloadUrl: ({ FileID }, { firm, origin }) => toAddress(firm, FileID, origin, 1),
  GetViewUrl({ fileID }, { firm, origin }) {
    const isPage = /\.txt$/i.test(find(firm, fileID).FileName) // a picture wouldn't fit into the window
    return toAddress(firm, fileID, origin, isPage ? 2 : 1)
  },
} satisfies Serves<'AttachFilesService'>

const find = (firm: Firm, id: number) =>
  files(firm).find(({ FileID }) => FileID === Number(id)) ?? refuse('文件不存在或已被删除')
/**
 * `encodeURI` leaves the slashes and the origin intact; the file handler decodes the path again.
 */
const toAddress = (firm: Firm, id: number, origin: string, ret: 1 | 2): FileAddress => ({
  ret,
  url: encodeURI(fileAddress(find(firm, id), origin)),
  info: '',
})
