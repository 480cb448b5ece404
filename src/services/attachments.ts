import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { forThisPerson } from '@/core/context'
import { type Answer, myConfirmSubmit, mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl, GetStoredFileUrl } from '@/core/transport'
import type { AttachmentFile, FileQuery } from '@/records/AttachFilesService'
import { toNumber } from '@/rules/values'
import { removeDownload } from '@/shell/device/downloads'
import { KivConfirm, KivTips } from '@/shell/dialogs'
import { attempt } from '@/shell/mistakes'
import { isSendable, UploadFile } from './uploads'

/** A file on its way to the server, or one that did not get there. */
export interface Upload {
  file: File
  /** What is still to be made of the file before it is sent. */
  prepare?: () => Promise<File>
  percent: number
  hasFailed: boolean
  readonly stop: AbortController
  /** How many bytes of the file lie in memory. */
  held: number
}
type Preparation = (file: File) => Promise<File>
type Row = AttachmentFile | Upload
export const isStored = (row: Row): row is AttachmentFile => 'FileID' in row

/** Some files are listed by an action of their own. */
export type FileLister = (query: FileQuery) => Promise<Answer<readonly AttachmentFile[] | undefined>>

export type Attachments = ReturnType<typeof attachments>

/**
 * The files of one record. A form's field and the window that adds to them hold the same, so that a file still reaches
 * the form when its upload ends after that window was closed. `lent` are all that there are at first, where no list
 * would tell: taken out here, they stay on the server.
 */
export function attachments(query: FileQuery, list: FileLister = listFiles, lent?: readonly AttachmentFile[]) {
  const isSaved = Number(query.relID) !== 0
  const relID = isSaved ? query.relID : ''
  const named = query.fileIDs ? query.fileIDs.split(',').map(Number) : undefined

  const rows = shallowRef<readonly Row[]>(lent ?? [])
  const files = computed(() => rows.value.filter(isStored))
  const ids = computed(() => files.value.map(({ FileID }) => FileID).join())
  const state = ref<'loading' | 'listed' | 'failed'>(!lent && (isSaved || named) ? 'loading' : 'listed')
  const deleted = shallowReactive(new Set<number>())
  let asking: Promise<void> | undefined

  /** A record without an id has only what is named or added here: the server may know files of forms that were given up. */
  async function load() {
    if (state.value === 'listed') return
    state.value = 'loading'
    asking ??= ask().finally(() => {
      asking = undefined
    })
    await asking
  }
  /** The list only adds: it needn't name what was uploaded before the record is saved again. */
  async function ask() {
    const listed = readFiles(await list({ ...query, relID }))
    const ours = listed?.filter(({ FileID }) => !deleted.has(FileID) && (!named || named.includes(FileID))) ?? []
    rows.value = [...ours, ...rows.value.filter((row) => !ours.some(isSame(row)))]
    state.value = listed ? 'listed' : 'failed'
  }
  load()

  const known = shallowRef<readonly AttachmentFile[]>([])
  /** The rows, and before them what else the record has by now. Those are no part of `ids`. */
  const managed = computed(() => [
    ...known.value.filter((file) => !deleted.has(file.FileID) && !rows.value.some(isSame(file))),
    ...rows.value,
  ])
  /** The question of the window that manages them. */
  async function loadManaged() {
    const { relTable, fileIDs = '', tempRelTable = '' } = query
    const data = { relID, relTable, fileIDs, tempRelTable, ...EVERYTHING }
    const url = GetActionUrl('GetFileList', 'AttachFilesService')
    const [answer] = await Promise.all([mySubmit({ url, data, showLoading: false, errorInfo: QUERY_FAILED }), load()])
    const listed = readFiles(answer)
    if (!listed) return
    rows.value = rows.value.map((row) => listed.find(isSame(row)) ?? row)
    if (isSaved) known.value = listed
  }

  /**
   * Whether a page may send what is here. A list that failed is asked for once more; why it can't is said. Without a
   * file that didn't arrive it is sent only if the user says so.
   */
  async function isComplete(): Promise<boolean> {
    await load()
    const isListed = state.value === 'listed'
    const uploads = rows.value.flatMap((row) => (isStored(row) ? [] : row))
    const isSending = uploads.some(({ hasFailed }) => !hasFailed)
    if (!isListed) KivTips('附件没有加载成功，请稍后重试')
    else if (isSending) KivTips('附件正在上传，请稍候')
    else return !uploads.length || KivConfirm(`${uploads.length}个附件上传失败，仍要提交吗？`)
    return false
  }

  /** The file counts from now on, however long it waits and is prepared. */
  function add(file: File, prepare?: Preparation) {
    if (!prepare && !isSendable(file)) return
    const stop = new AbortController()
    const upload = shallowReactive<Upload>({ file, percent: 0, hasFailed: false, stop, held: 0 })
    rows.value = [...rows.value, upload]
    const givenUp = new Promise((end) => stop.signal.addEventListener('abort', end))
    const reading = Promise.race([lastRead.then(() => read(upload)), givenUp])
    upload.prepare = () => reading.then(() => prepare?.(upload.file) ?? upload.file)
    lastRead = reading
    send(upload)
  }
  let lastRead: Promise<unknown> = Promise.resolve()
  /** Android's browsers soon take a file of a cloud drive for changed, and then refuse to send it. */
  async function read(upload: Upload) {
    const { file } = upload
    const held = rows.value.reduce((size, row) => size + (isStored(row) ? 0 : row.held), file.size)
    const content = held <= MOST_HELD && (await file.arrayBuffer().catch(() => undefined))
    if (content) Object.assign(upload, { file: new File([content], file.name, { type: file.type }), held: file.size })
  }
  let lastSent: Promise<void> = Promise.resolve()
  /** Sends it, again too, when the one before it has ended: readers find them in this order, and other requests a way. */
  function send(upload: Upload) {
    Object.assign(upload, { percent: 0, hasFailed: false })
    lastSent = forThisPerson(lastSent).then(async () => {
      const answer = await attempt(() => deliver(upload))
      const stored = answer && withNumber(answer)
      if (!stored) upload.hasFailed = true
      else rows.value = rows.value.filter((row) => !isSame(stored)(row)).map((row) => (row === upload ? stored : row))
    })
  }
  async function deliver(upload: Upload) {
    const { prepare, stop } = upload
    if (prepare && !stop.signal.aborted)
      Object.assign(upload, { file: await forThisPerson(prepare()), prepare: undefined })
    if (stop.signal.aborted) return
    const tell = (percent: number) => {
      upload.percent = percent
    }
    return UploadFile(upload.file, { ...query, relID }, tell, stop.signal)
  }

  /** Deletes a stored file, after a question; one that is lent just goes, and one on its way is given up. */
  async function remove(row: Row) {
    if (!isStored(row)) row.stop.abort()
    else if (!lent?.some(isSame(row))) {
      const url = GetActionUrl('DeleteFile', 'AttachFilesService')
      const answer = await myConfirmSubmit({ url, data: { FileID: row.FileID }, type: 'DelFile' })
      if (!answer?.ok) return
      deleted.add(row.FileID)
      if (row.FileUrl) removeDownload(encodeURI(GetStoredFileUrl(row.FileUrl)))
    }
    rows.value = rows.value.filter((each) => each !== row && !isSame(row)(each))
  }

  /** Gives files their kinds of document, by the ids of both; the others keep theirs. */
  async function saveTypes(types: ReadonlyMap<number, number>): Promise<boolean> {
    const typeOf = (file: AttachmentFile) => types.get(file.FileID) ?? file.RelationIDType
    const all = managed.value.filter(isStored)
    if (!all.length) return true
    const FileList = JSON.stringify(all.map((file) => ({ FileID: file.FileID, RelationIDType: typeOf(file) })))
    const url = GetActionUrl('UpdateFileType', 'AttachFilesService')
    const errorInfo = '保存失败，提交过程发生错误，请与管理员联系！'
    const answer = await mySubmit({ url, data: { FileList }, errorInfo, isPost: true, isSave: true })
    const isTaken = answer.ok || answer.why === 'no' // whatever it holds, an answer means that they are saved
    if (isTaken) rows.value = rows.value.map((row) => (isStored(row) ? { ...row, RelationIDType: typeOf(row) } : row))
    return isTaken
  }

  return { rows, files, ids, state, load, managed, loadManaged, isComplete, add, send, remove, saveTypes }
}

/** Of the files that wait in one field. What is more stays where it is until it is sent. */
const MOST_HELD = 50_000_000

const EVERYTHING = { p: 1, s: 999 }
export const listFiles: FileLister = (query) =>
  mySubmit({
    url: GetActionUrl('GetFileList', 'AttachFilesService'),
    data: { delFlag: 1, ...EVERYTHING, ...query },
    showLoading: false,
  })
const isSame = (one: Row) => (other: Row) => isStored(one) && isStored(other) && one.FileID === other.FileID

/** Nothing for an answer that is no list. */
export function readFiles(answer: Awaited<ReturnType<FileLister>>) {
  const listed = answer.ok && (answer.data ?? [])
  return Array.isArray(listed) ? listed.map(withNumber).filter(({ FileID }) => FileID) : undefined
}
const withNumber = (file: AttachmentFile): AttachmentFile => ({ ...file, FileID: toNumber(file.FileID) })
