import { defineComponent, type FunctionalComponent, shallowRef, type VNodeChild } from 'vue'
import { spell, toNumber } from '@/rules/values'
import './fileRow.css'
import type { AttachmentFile } from '@/records/AttachFilesService'
import { DateFormat } from '@/rules/dates'
import { bytesToSize } from '@/rules/texts'
import type { Upload } from '@/services/attachments'
import { DownloadFileByFileId, openImageBrowser, type Transfer } from '@/services/downloads'
import { usePage } from '@/shell/page'
import type { Icon } from '@/shell/pages'
import {
  IconFile,
  IconFileMusic,
  IconFileSpreadsheet,
  IconFileText,
  IconFileTypePdf,
  IconFileTypePpt,
  IconFileZip,
  IconMovie,
  IconPhoto,
} from './icons'
import { facts } from './row'

/** A stored file. A tap shows it: pictures on black, documents in the viewer, all else once it is downloaded. */
export const FileRow = defineComponent(
  (props: { file: AttachmentFile }, { slots }) => {
    const page = usePage()
    const transfer = shallowRef<Transfer>()
    const tell = (next: Transfer) => {
      transfer.value = next
    }
    function open() {
      const { file } = props
      return isPicture(file) ? openImageBrowser(file.FileID, tell) : DownloadFileByFileId(page, file, tell)
    }
    return () => (
      <FileLine name={nameOf(props.file)} fact={factsOf(props.file)} way={wayDown(transfer.value)} onOpen={open}>
        {slots.default?.()}
      </FileLine>
    )
  },
  { props: ['file'] },
)

/** A file that is being sent. One that didn't arrive is sent again with a tap. */
export const UploadRow: FunctionalComponent<{ upload: Upload; onRetry: () => void; wide?: boolean }> = (
  { upload: { file, percent, hasFailed }, onRetry, wide },
  { slots },
) => (
  <FileLine
    wide={wide}
    name={file.name}
    way={
      hasFailed
        ? { word: '上传失败，点此重试', hasFailed }
        : { word: facts(`正在上传 ${percent}%`, bytesToSize(file.size)), percent }
    }
    onOpen={hasFailed ? onRetry : undefined}
  >
    {slots.default?.()}
  </FileLine>
)
UploadRow.props = ['upload', 'onRetry', 'wide']

interface LineProps {
  name?: string
  fact?: VNodeChild
  way?: Way
  onOpen?: () => void
  /** From one side of the window to the other. */
  wide?: boolean
}
/** How a file stands that is on its way; its word takes the place of the facts. */
interface Way {
  word: VNodeChild
  percent?: number
  hasFailed?: boolean
}

/** A file by its name and kind. The slot holds what else can be done with it. */
export const FileLine: FunctionalComponent<LineProps> = ({ name = '', fact, way, onOpen, wide }, { slots }) => {
  const Kind = ICONS.find(([endings]) => endings.test(name))?.[1] ?? IconFile
  return (
    <div class={['fr-row', { wide }]}>
      <button type="button" class="fr-open" disabled={!onOpen} onClick={onOpen}>
        <Kind />
        <span>
          <span>{name}</span>
          <small class={{ failed: way?.hasFailed }}>{way ? way.word : fact}</small>
        </span>
      </button>
      {slots.default?.()}
      {way?.percent !== undefined && <i class="fr-bar" style={{ width: `${way.percent}%` }} />}
    </div>
  )
}
FileLine.props = ['name', 'fact', 'way', 'onOpen', 'wide']

export function wayDown(transfer: Transfer | undefined): Way | undefined {
  if (transfer?.state === 'opening') return { word: '正在打开' }
  if (transfer?.state === 'running') return { word: `正在下载 ${transfer.percent}%`, percent: transfer.percent }
  return transfer?.state === 'failed' ? { word: '下载失败', hasFailed: true } : undefined
}

/** The server's own pictures end like this; others are opened as documents are. */
const isPicture = ({ FileUrl = '' }: AttachmentFile) => /(jpg|png|bmp|gif)$/.test(FileUrl)
const nameOf = (file: AttachmentFile) =>
  !isPicture(file) && toNumber(file.ModelID) ? spell`[模版生成]${file.FileName}` : file.FileName
const factsOf = ({ AddTime, PersonName }: AttachmentFile) => facts(DateFormat.format(AddTime), PersonName)

const ICONS: readonly (readonly [endings: RegExp, icon: Icon])[] = [
  [/\.(jpe?g|png|bmp|gif|webp|heic)$/i, IconPhoto],
  [/\.pdf$/i, IconFileTypePdf],
  [/\.(docx?|txt|rtf|wps)$/i, IconFileText],
  [/\.(xlsx?|csv|et)$/i, IconFileSpreadsheet],
  [/\.(pptx?|dps)$/i, IconFileTypePpt],
  [/\.(mp3|wav|m4a|amr|aac)$/i, IconFileMusic],
  [/\.(mp4|mov|avi)$/i, IconMovie],
  [/\.(zip|rar|7z|tar)$/i, IconFileZip],
]
