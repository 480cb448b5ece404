import { CC, forThisPerson } from '@/core/context'
import { dropNulls, writeQuery } from '@/core/transport'
import type { UploadedFile } from '@/records/AttachFilesService'
import { KivAlert, KivTips } from '@/shell/dialogs'
import { isApi } from '@/shell/mode'
import { HideMask, ShowMask } from '@/shell/work'

/** The record that an upload belongs to. Without an id it isn't saved yet: it takes its files with its save. */
export interface FileOwner {
  relID?: number | string
  relTable?: string
  /** Tells apart the items of one record. */
  tempRelTable?: string
  /** "2" asks for the object store. */
  fileFlag?: '0' | '2'
}

/**
 * Sends a file; the answer is the stored one, or nothing when that failed or was given up.
 * A name without an ending is refused at once, with a word to the user and nothing to wait for.
 */
export function UploadFile(
  file: File,
  owner: FileOwner,
  tell?: (percent: number) => void,
  signal?: AbortSignal,
): Promise<UploadedFile | undefined> | undefined {
  if (!isSendable(file)) return
  return send(
    'UploadHandler',
    file,
    { ...toQuery(owner), FileFlag: owner.fileFlag ?? '0', tempRelTable: owner.tempRelTable },
    tell,
    signal,
  ).then((answer) => {
    if (isUploaded(answer)) return answer
    if (isRefusal(answer)) KivTips(answer.ErrMsg.replace('error:', ''))
  })
}

/** Sends the photo of a person; whether the server has it now. */
export async function UploadPicture(picture: File, owner: FileOwner): Promise<boolean> {
  if (!isSendable(picture)) return false
  const answer = await send('PictureHandler', picture, toQuery(owner))
  const isStored = !!answer && !isRefusal(answer) && Object(answer).IsSuccess !== false
  if (!isStored) KivTips(isRefusal(answer) ? answer.ErrMsg.replace('error:', '') : '上传失败')
  return isStored
}

/** Whether its name tells what it is; the user hears of one that doesn't. */
export function isSendable({ name }: File) {
  if (!name.includes('.')) KivAlert('无效文件类型，请重新选择')
  return isApi && name.includes('.')
}
/** A refusal is answered as a record, too. */
const isUploaded = (answer: unknown): answer is UploadedFile =>
  typeof answer === 'object' && answer !== null && 'FileID' in answer && Number(answer.FileID) > 0
const isRefusal = (answer: unknown): answer is { ErrMsg: string } =>
  typeof answer === 'object' && answer !== null && 'ErrMsg' in answer && !!answer.ErrMsg

const toQuery = ({ relID, relTable }: FileOwner) => ({
  CorpID: CC.CorpID,
  ProductID: CC.ProductID,
  UserID: CC.UserID,
  UserName: CC.UserName,
  RelID: relID,
  RelTable: relTable,
})

/** `fetch` can't tell how much of a file has left the phone. */
function send(
  handler: string,
  file: File,
  query: object,
  tell?: (percent: number) => void,
  signal?: AbortSignal,
): Promise<unknown> {
  const fields = Object.entries(query).map(([name, value]) => [name, String(value ?? '')])
  const body = new FormData()
  body.append('file', file)
  const request = new XMLHttpRequest()
  request.open('POST', `${CC.SrvUrl}/${handler}.ashx?${writeQuery(fields)}`)
  request.upload.onprogress = ({ loaded, total }) => tell?.(Math.round((loaded / total) * 100))
  signal?.addEventListener('abort', () => request.abort())
  const work = tell ? undefined : ShowMask() // who is told of its way shows it beside the file
  const answered = new Promise((answer) => {
    request.onloadend = () => {
      if (work) HideMask(work)
      answer(request.status === 200 ? readAnswer(request.responseText) : undefined)
    }
    request.send(body)
  })
  return forThisPerson(answered)
}
function readAnswer(text: string): unknown {
  try {
    return dropNulls(JSON.parse(text))
  } catch {
    return undefined
  }
}
