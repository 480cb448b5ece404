import { defineComponent, watch } from 'vue'
import { spell } from '@/rules/values'
import './uploader.css'
import { mustBeComplete } from '@/core/completeness'
import type { AttachmentFile, FileQuery } from '@/records/AttachFilesService'
import { attachments, isStored } from '@/services/attachments'
import { usePage } from '@/shell/page'
import { FilesFailed } from './fileList'
import { FileRow, UploadRow } from './fileRow'
import { IconPaperclip, IconX } from './icons'

interface UploaderProps {
  /** The ids of the files, joined by commas. */
  value: string
  onChange: (value: string) => void
  /** The user has added or deleted a file. */
  callback?: () => void
  /** All that the server has of them, whenever that changes. */
  onListed?: (files: readonly AttachmentFile[]) => void
  /** The record that they belong to. */
  of: FileQuery
  /** All that the record has at first, where no question would tell. Taken out here, they stay on the server. */
  lent?: readonly AttachmentFile[]
  /** They can be read, but none added or deleted. */
  locked?: boolean
  /** More can be added, but those that are stored can't be deleted here. */
  kept?: boolean
  hint?: string
  id?: string
}

/** The files of a record in its form. They are added in a window of their own; the page sends nothing before all are there. */
export const KivUploader = defineComponent(
  (props: UploaderProps) => {
    const page = usePage()
    const { of, lent, value } = props
    const left = lent?.filter(({ FileID }) => value.split(',').includes(`${FileID}`))
    const all = attachments(of, undefined, left)
    const { rows, files, ids, state, load, isComplete, send, remove } = all
    mustBeComplete(isComplete)
    watch(
      () => state.value === 'listed' && ids.value,
      (now, before) => {
        if (now === false) return
        props.onChange(now)
        if (before !== false) props.callback?.()
      },
    )
    watch(files, (now) => props.onListed?.(now))

    const drawRow = (row: (typeof rows.value)[number], place: number) => {
      const name = isStored(row) ? row.FileName : row.file.name
      const end = !props.locked && !(isStored(row) && props.kept) && (
        <button type="button" class="up-remove" aria-label={spell`删除${name}`} onClick={() => remove(row)}>
          <IconX />
        </button>
      )
      if (!isStored(row))
        return (
          <UploadRow key={`new ${place}`} upload={row} onRetry={() => send(row)}>
            {end}
          </UploadRow>
        )
      return (
        <FileRow key={row.FileID} file={row}>
          {end}
        </FileRow>
      )
    }
    return () => {
      const { locked, hint = '添加文件', id } = props
      const count = files.value.length
      const none = state.value === 'loading' ? '加载中' : locked ? '暂无附件' : hint
      return (
        <div class="up-field">
          <button
            id={id}
            type="button"
            class="up-open"
            disabled={locked}
            onClick={() => page.choose('public/file_manage_w', { files: all })}
          >
            {count ? `${count}个文件` : <span class="up-hint">{none}</span>}
            {!locked && <IconPaperclip />}
          </button>
          <div class="up-files">
            {state.value === 'failed' && <FilesFailed run={load} />}
            {rows.value.map(drawRow)}
          </div>
        </div>
      )
    }
  },
  { props: ['value', 'onChange', 'callback', 'onListed', 'of', 'lent', 'locked', 'kept', 'hint', 'id'] },
)
