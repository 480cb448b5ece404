import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { settings } from '@/core/settings'
import { GetActionUrl } from '@/core/transport'
import type { AttachmentFile } from '@/records/AttachFilesService'
import { isCode } from '@/rules/values'
import { ApiOpenApp } from '@/shell/device/apps'
import { download, getEnding, type Kept, readDownload } from '@/shell/device/downloads'
import { openFile } from '@/shell/device/openFile'
import { ImageBrowser } from '@/shell/device/photoViewer'
import { KivAlert, KivConfirm, KivTips } from '@/shell/dialogs'
import { isApi } from '@/shell/mode'
import type { Page } from '@/shell/pages'
import { beginWork, isInFront, isLeft, type Work } from '@/shell/work'

/** How a download stands; the row of a file shows the last one that it was told. */
export interface Transfer {
  state: 'opening' | 'running' | 'done' | 'failed'
  percent: number
}
type Tell = (transfer: Transfer) => void
type Attachment = Pick<AttachmentFile, 'FileID' | 'FileName'>

/** What the server may show as a page. */
const VIEWED = new Set(
  `txt pdf doc docx xls xlsx ppt pptx zip rar tar 7z dwg dxf dwf html htm xml js css java php sql jpg jpeg png bmp gif`.split(
    ' ',
  ),
)

/** Opens an attachment: in the file viewer when the server has a page for it, otherwise with what the phone has. */
export const DownloadFileByFileId = (
  page: Pick<Page<'public/file_view_w'>, 'OpenWindowPage'>,
  { FileID, FileName = '', msgId }: Attachment & { msgId?: number },
  tell?: Tell,
) =>
  openOnce(FileID, tell, VIEWED.has(getEnding(FileName).slice(1)) ? askView : askDownload, (url, isPage) =>
    isPage
      ? page.OpenWindowPage('public/file_view_w', { url, fileId: FileID, fileName: FileName, msgId })
      : DownloadFile(url, FileName, { opens: true, tell }),
  )

/** Downloads an attachment whatever it is, and opens it. Says so when nothing else shows how far it is. */
export const DownloadFile2 = ({ FileID, FileName = '' }: Attachment, tell?: Tell) =>
  openOnce(FileID, tell, askDownload, (url) => {
    if (!tell) KivTips('文件下载中')
    return DownloadFile(url, FileName, { opens: true, tell })
  })

/** Shows a picture among the attachments. */
export const openImageBrowser = (FileID: number, tell?: Tell) =>
  openOnce(FileID, tell, askDownload, (url) => ImageBrowser([url]))

/**
 * Downloads from an address as the server has answered it. The answer is the file, or nothing when that failed.
 * Once its window is closed it still ends in the download folder, but without a word.
 */
export async function DownloadFile(
  url: string,
  fileName: string,
  { opens, tell }: { opens?: boolean; tell?: Tell } = {},
) {
  if (!isApi) return
  const name = fileName || url.split(/[?#]/)[0]!.split('/').at(-1)!
  const work = beginWork()
  tell?.({ state: 'running', percent: 0 })
  let isUnanswered = false
  const file = await download(
    url,
    name,
    (percent) => tell?.({ state: 'running', percent }),
    () => {
      isUnanswered = true
    },
  )
  tell?.(file ? DONE : { state: 'failed', percent: 0 })
  if (isLeft(work)) return file
  if (isUnanswered && navigator.onLine && isInFront(work)) offerBrowser(url, name)
  else if (!file && !tell) KivAlert('下载失败')
  if (file && opens) openFile(file, name)
  return file
}

/** A host that doesn't allow the client's origin still answers the browser itself. Nobody is asked over another page. */
async function offerBrowser(url: string, name: string) {
  if (await KivConfirm(`${name}下载失败，是否在浏览器中打开？`)) ApiOpenApp(url)
}

/** Opens what was downloaded before. */
export async function openDownload(kept: Kept) {
  const file = await readDownload(kept)
  if (file) openFile(file, kept.name)
  else KivAlert('文件已不在手机上，请重新下载')
}

/** The address of a file in the object store, by the path that the firm's server gives. */
export async function GetOssObjectUri(path: string): Promise<string> {
  const { OssUrl = '' } = await settings()
  return `${OssUrl}/${path.replaceAll('..\\UploadFiles\\', '').replaceAll('\\', '/').replace('../', '')}`
}

const DONE = { state: 'done', percent: 100 } as const
const opening = new Map<number, Work>()

/** Asks where a file is, and opens it from there: once at a time in a window, and only while that is in front. */
async function openOnce(
  FileID: number,
  tell: Tell | undefined,
  ask: typeof askDownload,
  open: (url: string, isPage: boolean) => unknown,
): Promise<void> {
  const work = beginWork()
  if (opening.has(FileID) && opening.get(FileID)?.window === work.window) return
  opening.set(FileID, work)
  try {
    tell?.({ state: 'opening', percent: 0 })
    const answer = await ask(FileID)
    tell?.(DONE)
    if (!answer.ok || !isInFront(work)) return
    const { ret, url: told, info } = answer.data ?? {}
    const url = told?.replace(/%25(?=[\da-f]{2})/gi, '%') // the server escapes an address as a whole, also its escapes
    const isPage = ask === askView && isCode(ret, 2)
    if (url && (isPage || isCode(ret, 1))) await open(url, isPage)
    else KivAlert(info || QUERY_FAILED)
  } finally {
    if (opening.get(FileID) === work) opening.delete(FileID)
  }
}

const ASKING = { errorInfo: QUERY_FAILED, showLoading: false } as const
const askDownload = (FileID: number) =>
  mySubmit({
    url: GetActionUrl('GetDownloadUrl', 'AttachFilesService'),
    data: { FileID },
    type: 'QueryData',
    ...ASKING,
  })
const askView = (fileID: number) =>
  mySubmit({
    url: GetActionUrl('GetViewUrl', 'AttachFilesService'),
    data: { fileID },
    failInfo: QUERY_FAILED,
    ...ASKING,
  })
