/*
 * Draws one document as a row whose first line shows either its time or the word for its download,
 * with a bar below while a percentage is known.
 */
import type { FunctionalComponent } from 'vue'
import './line.css'
import type { DocumentListRow } from '@/records/DocumentService'
import { wordState } from '@/rules/approvals'
import { toMinute } from '@/rules/dates'
import type { Transfer } from '@/services/downloads'
import { wayDown } from '@/widgets/fileRow'
import { Row } from '@/widgets/row'

interface LineProps {
  document: DocumentListRow
  /** Says how its approval stands. */
  hasState?: boolean
  /** How far its downloads are, by the ids of the files. */
  transfers?: ReadonlyMap<number, Transfer>
}
/** A document of the firm. */
export const DocumentLine: FunctionalComponent<LineProps> = ({ document, hasState, transfers }) => {
  const { FileID, FileName, AddTime, CaseName, TaskState } = document
  // When wayDown gives nothing, word falls back to AddTime and percent stays undefined, so no bar
  // is drawn. A percent of 0 still draws one, with no width.
  const { word = toMinute(AddTime), percent } = wayDown(transfers?.get(FileID)) ?? {}
  return (
    <div class="dc-line">
      <Row
        title={FileName}
        lines={CaseName ? [[word], [CaseName]] : [[word]]}
        state={hasState ? wordState(TaskState) : undefined}
      />
      {percent !== undefined && <i class="dc-bar" style={{ width: `${percent}%` }} />}
    </div>
  )
}
// Vue takes just these names as props; a new field of LineProps must be added here too, or it
// lands among the attributes.
DocumentLine.props = ['document', 'hasState', 'transfers']
