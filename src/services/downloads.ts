import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { settings } from '@/core/settings'
import { GetActionUrl } from '@/core/transport'
import type { AttachmentFile } from '@/records/AttachFilesService'
import { download, getEnding, type Kept, readDownload } from '@/shell/device/downloads'
import { openFile } from '@/shell/device/openFile'
import { ImageBrowser } from '@/shell/device/photoViewer'
import { KivAlert, KivTips } from '@/shell/dialogs'
import { isApi } from '@/shell/mode'
import type { Page } from '@/shell/pages'

/** How a download stands; the row of a file shows the last one that it was told. */
export interface Transfer {
  state: 'running' | 'done' | 'failed'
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
export async function DownloadFileByFileId(
  page: Pick<Page<'public/file_view_w'>, 'OpenWindowPage'>,
  { FileID, FileName = '', msgId }: Attachment & { msgId?: number },
  tell?: Tell,
): Promise<void> {
  const answer = VIEWED.has(getEnding(FileName).slice(1))
    ? await mySubmit({
        url: GetActionUrl('GetViewUrl', 'AttachFilesService'),
        data: { fileID: FileID },
        errorInfo: QUERY_FAILED,
        showLoading: false,
      })
    : await askAddress(FileID)
  if (!answer.ok || !answer.data) return
  const { ret, url = '', info = QUERY_FAILED } = answer.data
  if (Number(ret) === 2) page.OpenWindowPage('public/file_view_w', { url, fileId: FileID, fileName: FileName, msgId })
  else if (Number(ret) === 1) await DownloadFile(url, FileName, { opens: true, tell })
  else KivAlert(info)
}

/** Downloads an attachment whatever it is, and opens it. Says so when nothing else shows how far it is. */
export async function DownloadFile2({ FileID, FileName = '' }: Attachment, tell?: Tell): Promise<void> {
  const url = await findAddress(FileID)
  if (!url) return
  if (!tell) KivTips('文件下载中')
  await DownloadFile(url, FileName, { opens: true, tell })
}

/** Shows a picture among the attachments. */
export async function openImageBrowser(FileID: number): Promise<void> {
  const url = await findAddress(FileID)
  if (url) ImageBrowser([url])
}

/** Downloads from an address as the server has answered it. The answer is the file, or nothing when that failed. */
export async function DownloadFile(
  url: string,
  fileName: string,
  { opens, tell = tellFailure }: { opens?: boolean; tell?: Tell } = {},
) {
  if (!isApi) return
  const name = fileName || url.split(/[?#]/)[0]!.split('/').at(-1)!
  tell({ state: 'running', percent: 0 })
  const file = await download(url, name, (percent) => tell({ state: 'running', percent }))
  tell(file ? { state: 'done', percent: 100 } : { state: 'failed', percent: 0 })
  if (file && opens) openFile(file, name)
  return file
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

const askAddress = (FileID: number) =>
  mySubmit({
    url: GetActionUrl('GetDownloadUrl', 'AttachFilesService'),
    data: { FileID },
    type: 'QueryData',
    errorInfo: QUERY_FAILED,
    showLoading: false,
  })

/** Nothing when the server has none; why has been said. */
async function findAddress(FileID: number): Promise<string | undefined> {
  const answer = await askAddress(FileID)
  if (!answer.ok || !answer.data) return
  if (Number(answer.data.ret) === 1) return answer.data.url
  KivAlert(answer.data.info ?? QUERY_FAILED)
}

const tellFailure: Tell = ({ state }) => {
  if (state === 'failed') KivAlert('下载失败')
}
