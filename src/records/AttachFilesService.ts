import type { Code, CommonData } from './rows'

/** The files of all records. */
export interface AttachFilesService {
  GetFileList(ask: FileQuery): readonly AttachmentFile[]
  DeleteFile(ask: { FileID: number }): boolean
  GetDocTypeList(ask: object): readonly CommonData[]
  /** `FileList` is the JSON text of `FileID` and `RelationIDType` of each file. */
  UpdateFileType(ask: { FileList: string }): boolean

  GetDownloadUrl(ask: { FileID: number }): FileAddress
  /** For what the server can show as a page; here the member begins with a small f. */
  GetViewUrl(ask: { fileID: number }): FileAddress
}

export interface AttachmentFile {
  FileID: number
  FileName?: string
  /** A path on the firm server, which may begin with "..\" and have backslashes. */
  FileUrl?: string
  AddTime?: string
  /** The template that the file was made from; 0 for none. */
  ModelID?: number
  /** The kind of document, from `GetDocTypeList`. */
  RelationIDType?: number
  PersonName?: string
}
export interface FileQuery {
  /** Empty for a record that isn't saved yet. */
  relID: number | string
  relTable: string
  /** Only these of its files. */
  fileIDs?: string
  /** Tells apart the items of one record. */
  tempRelTable?: string
  delFlag?: 0 | 1
  relationType?: string
  attachRelationTable?: string
  notAttachRelationTable?: string
}

export interface FileAddress {
  /** 1: the file is at `url`; 2: a page at `url` shows it; otherwise `info` says why not. */
  ret?: Code
  /** Percent-encoded. */
  url?: string
  info?: string
}

/** What the upload handler answers. Its address takes these, and a form with one part named "file". */
export interface UploadedFile extends AttachmentFile {
  ImageUrl: string
  /** "2": the file lies in the object store. */
  FileFlag?: Code
}
export interface UploadQuery {
  CorpID: string
  ProductID: number
  UserID: number
  UserName: string
  RelID: string
  RelTable: string
  FileFlag: string
  tempRelTable: string
}

declare global {
  interface Services {
    AttachFilesService: AttachFilesService
  }
}
