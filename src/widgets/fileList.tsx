import { defineComponent, type FunctionalComponent, shallowRef, watch } from 'vue'
import './fileList.css'
import { mustBeComplete } from '@/core/completeness'
import { latest } from '@/core/latest'
import type { AttachmentFile, FileQuery } from '@/records/AttachFilesService'
import { attachments, type FileLister } from '@/services/attachments'
import { Retry } from '@/shell/mistakes'
import { whenOutdated } from '@/shell/outdated'
import { Ghost } from '@/shell/page'
import { FileRow } from './fileRow'

interface ListProps {
  of: FileQuery
  by?: FileLister
  /** Stands where there are none; an empty text leaves no room. */
  none?: string
  onListed?: (files: readonly AttachmentFile[]) => void
}

/** The files of a record, to be read. What a page sends about the record waits for them. */
export const FileList = defineComponent(
  ({ of, by, none = '暂无附件', onListed }: ListProps) => {
    const shown = shallowRef(attachments(of, by))
    mustBeComplete(() => shown.value.isComplete())
    watch(
      () => shown.value.files.value,
      (now) => shown.value.state.value === 'listed' && onListed?.(now),
    )
    const askAgain = latest(async () => {
      const next = attachments(of, by)
      await next.load()
      return next
    })
    whenOutdated(async () => {
      const next = await askAgain.quietly()
      const hasCome = next?.state.value === 'listed'
      if (hasCome) shown.value = next
      return hasCome
    })

    return () => {
      const { files, state, load } = shown.value
      return <FileRows files={files.value} state={state.value} none={none} retry={load} />
    }
  },
  { props: ['of', 'by', 'none', 'onListed'] },
)

interface RowsProps {
  files: readonly AttachmentFile[]
  state: 'loading' | 'listed' | 'failed'
  none: string
  retry: () => void
}

/** Files to be read, however they are listed. */
export const FileRows: FunctionalComponent<RowsProps> = ({ files, state, none, retry }) => {
  if (state === 'loading') return <Ghost rows={1} />
  if (state === 'failed')
    return (
      <div class="fi-none">
        <FilesFailed run={retry} />
      </div>
    )
  if (!files.length) return none && <p class="fi-none">{none}</p>
  return files.map((file) => <FileRow key={file.FileID} file={file} />)
}
FileRows.props = ['files', 'state', 'none', 'retry']

/** Stands in place of a list of files that didn't come. */
export const FilesFailed: FunctionalComponent<{ run: () => void }> = ({ run }) => (
  <Retry run={run}>附件没有加载成功，点此重试</Retry>
)
FilesFailed.props = ['run']
