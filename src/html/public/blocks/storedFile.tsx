/*
 * Draws one stored attachment as a row that can be swiped. Opening it, by the action or by the
 * line itself, runs one download function, whose reports land in `transfer`; that ref drives both
 * the progress on the line and the choice of actions.
 */
import { defineComponent, shallowRef } from 'vue'
import './storedFile.css'
import type { AttachmentFile } from '@/records/AttachFilesService'
import { DateFormat } from '@/rules/dates'
import { DownloadFile2, type Transfer } from '@/services/downloads'
import { FileLine, wayDown } from '@/widgets/fileRow'
import { IconChevronDown } from '@/widgets/icons'
import { facts } from '@/widgets/row'
import { SwipeRow } from '@/widgets/swipe'

interface StoredFileProps {
  file: AttachmentFile
  /** Its kind of document, where it has one. */
  type?: string
  /**
   * Without it the type button is disabled and loses its arrow; a missing `type` then shows
   * nothing at all.
   */
  onChooseType?: () => void
  /**
   * Without it the row has no delete action.
   */
  onRemove?: () => void
}

/** A stored file with its kind of document; pushed aside, it can be opened and deleted. */
export const StoredFile = defineComponent(
  (props: StoredFileProps) => {
    const transfer = shallowRef<Transfer>()
    const open = () =>
      DownloadFile2(props.file, (next) => {
        // A new object replaces the old one at each report, which a `shallowRef` needs to notice
        // the change.
        transfer.value = next
      })
    const actions = () => {
      const { onRemove } = props
      // Deleting is withheld while the file is on its way, and comes back once the state is no
      // longer `running`.
      const isFree = transfer.value?.state !== 'running'
      return [{ label: '打开', run: open }, ...(onRemove && isFree ? [{ label: '删除', run: onRemove }] : [])]
    }

    return () => {
      // Read at each draw, since props taken out once in the set-up would keep their first values.
      const { file, type, onChooseType } = props
      const fact = facts(DateFormat.format(file.AddTime, 'yyyy年MM月dd日'), file.PersonName)
      return (
        <SwipeRow actions={actions()}>
          <FileLine name={file.FileName} fact={fact} way={wayDown(transfer.value)} onOpen={open} wide>
            <button type="button" class="sf-type" disabled={!onChooseType} onClick={onChooseType}>
              {type ?? (onChooseType && <span class="none">类型</span>)}
              {onChooseType && <IconChevronDown />}
            </button>
          </FileLine>
        </SwipeRow>
      )
    }
  },
  { props: ['file', 'type', 'onChooseType', 'onRemove'] },
)
