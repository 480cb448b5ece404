import { defineComponent, watch } from 'vue'
import './fileList.css'
import { mustBeComplete } from '@/core/completeness'
import type { AttachmentFile, FileQuery } from '@/records/AttachFilesService'
import { attachments, type FileLister } from '@/services/attachments'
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
    const { files, state, load, isComplete } = attachments(of, by)
    mustBeComplete(isComplete)
    watch(files, (now) => onListed?.(now))

    return () => {
      if (state.value === 'loading') return <Ghost rows={1} />
      if (state.value === 'failed')
        return (
          <button type="button" class="fi-none" onClick={load}>
            附件没有加载成功，点此重试
          </button>
        )
      if (!files.value.length) return none && <p class="fi-none">{none}</p>
      return files.value.map((file) => <FileRow key={file.FileID} file={file} />)
    }
  },
  { props: ['of', 'by', 'none', 'onListed'] },
)
