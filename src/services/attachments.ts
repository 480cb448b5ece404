import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { CC } from '../core/context'
import { myConfirmSubmit, mySubmit } from '../core/requests'
import { GetActionUrl } from '../core/transport'
import type { AttachmentFile, FileQuery } from '../records/AttachFilesService'
import { removeDownload } from '../shell/device/downloads'
import { KivTips } from '../shell/dialogs'
import { UploadFile } from './uploads'

/** A file on its way to the server, or one that did not get there. */
export interface Upload {
  readonly file: File
  percent: number
  hasFailed: boolean
}
export type Attachments = ReturnType<typeof attachments>

/**
 * The files of one record. A form's field and the window that adds to them hold the same, so that a file still reaches
 * the form when its upload ends after that window was closed.
 */
export function attachments(query: FileQuery) {
  const isSaved = Number(query.relID) !== 0
  const relID = isSaved ? query.relID : ''
  const named = query.fileIDs ? query.fileIDs.split(',').map(Number) : undefined

  const files = shallowRef<readonly AttachmentFile[]>([])
  const uploads = shallowRef<readonly Upload[]>([])
  const state = ref<'loading' | 'listed' | 'failed'>(isSaved || named ? 'loading' : 'listed')
  const deleted = new Set<number>()
  let asking: Promise<void> | undefined

  async function ask() {
    if (state.value === 'failed') state.value = 'loading'
    const before = files.value
    const data = { delFlag: 1, ...EVERYTHING, ...query, relID } as const
    const answer = await mySubmit({ url: GetActionUrl('GetFileList', 'AttachFilesService'), data, showLoading: false })
    if (answer.ok) {
      const listed = (answer.data ?? []).filter(
        ({ FileID }) => !deleted.has(FileID) && (!named || named.includes(FileID)),
      )
      const known = [...before, ...listed]
      const since = files.value.filter((file) => !known.some(isSame(file)))
      files.value = [...listed, ...since]
      state.value = 'listed'
    } else if (state.value === 'loading') state.value = 'failed'
  }
  /** A record without an id has only what is added here: the server may know files of forms that were given up. */
  async function load() {
    if (!isSaved && state.value === 'listed') return
    asking ??= ask().finally(() => {
      asking = undefined
    })
    await asking
  }
  load()

  /** Whether a form may send what is here. A list that failed is asked for once more; why it can't is said. */
  async function isComplete(): Promise<boolean> {
    if (state.value !== 'listed') await load()
    const isListed = state.value === 'listed'
    const isUploading = uploads.value.some(({ hasFailed }) => !hasFailed)
    if (!isListed) KivTips('附件没有加载成功，请稍后重试')
    else if (isUploading) KivTips('附件正在上传，请稍候')
    return isListed && !isUploading
  }

  async function add(file: File) {
    const upload: Upload = shallowReactive({ file, percent: 0, hasFailed: false })
    const sending = UploadFile(file, { ...query, relID }, (percent) => {
      upload.percent = percent
    })
    if (!sending) return
    uploads.value = [...uploads.value, upload]
    const stored = await sending
    if (!stored) {
      upload.hasFailed = true
      return
    }
    drop(upload)
    files.value = [...files.value.filter((each) => !isSame(stored)(each)), stored]
  }
  const drop = (upload: Upload) => {
    uploads.value = uploads.value.filter((each) => each !== upload)
  }
  function retry(upload: Upload) {
    drop(upload)
    add(upload.file)
  }

  async function remove(file: AttachmentFile) {
    const url = GetActionUrl('DeleteFile', 'AttachFilesService')
    const answer = await myConfirmSubmit({ url, data: { FileID: file.FileID }, type: 'DelFile' })
    if (!answer?.ok || !answer.data) return
    deleted.add(file.FileID)
    files.value = files.value.filter((each) => !isSame(file)(each))
    removeDownload(CC.SrvUrl + file.FileUrl.replace('..\\', '/').replaceAll('\\', '/'))
  }

  /** Gives files their kinds of document, by the ids of both; the others keep theirs. */
  async function saveTypes(types: ReadonlyMap<number, number>): Promise<boolean> {
    const typed = () =>
      files.value.map((file) => ({ ...file, RelationIDType: types.get(file.FileID) ?? file.RelationIDType }))
    const FileList = JSON.stringify(typed().map(({ FileID, RelationIDType }) => ({ FileID, RelationIDType })))
    const url = GetActionUrl('UpdateFileType', 'AttachFilesService')
    const answer = await mySubmit({ url, data: { FileList }, isPost: true })
    const isTaken = answer.ok || answer.why === 'no' // the server says nothing with its answer
    if (isTaken) files.value = typed()
    return isTaken
  }

  const ids = computed(() => files.value.map(({ FileID }) => FileID).join())
  return { files, ids, uploads, state, load, isComplete, add, drop, retry, remove, saveTypes }
}

const EVERYTHING = { p: 1, s: 999 }
const isSame =
  ({ FileID }: AttachmentFile) =>
  (other: AttachmentFile) =>
    other.FileID === FileID
