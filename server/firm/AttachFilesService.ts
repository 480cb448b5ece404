import type { AttachmentFile, FileAddress } from '@/records/AttachFilesService'
import { fileAddress } from '../files'
import { refuse, type Serves } from '../service'
import { toIds } from '../world/approvals'
import { documentTypes } from '../world/codes'
import { describe, files, type StoredFile } from '../world/files'
import type { Firm } from '../world/firm'

export default {
  GetFileList({ relID, relTable, fileIDs = '' }, { firm }) {
    const listed = toIds(fileIDs)
    const isOfRecord = (file: StoredFile) => relID !== '' && file.relID === `${relID}` && file.relTable === relTable
    return files(firm)
      .filter((file) => isOfRecord(file) || listed.includes(file.FileID))
      .map(describe)
  },
  DeleteFile({ FileID }, { firm }) {
    const all = files(firm)
    const place = all.findIndex((file) => file.FileID === Number(FileID))
    if (place < 0) return false
    all.splice(place, 1)
    return true
  },
  GetDocTypeList: () => documentTypes,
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
const toAddress = (firm: Firm, id: number, origin: string, ret: 1 | 2): FileAddress => ({
  ret,
  url: encodeURI(fileAddress(find(firm, id), origin)),
  info: '',
})
