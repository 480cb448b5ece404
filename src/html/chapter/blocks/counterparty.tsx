import './counterparty.css'
import { SealConflicts } from '@/blocks/conflict/report'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ConflictResult } from '@/records/conflict'
import { countSealConflicts } from '@/rules/conflict'
import { Fold } from '@/widgets/fold'
import { State } from '@/widgets/state'

/**
 * Looks whether the party that a paper goes to collides with the firm's clients; nothing when that isn't known.
 * An empty answer counts as `empty`.
 */
export async function checkCounterparty(client?: string, empty?: ConflictResult): Promise<ConflictResult | undefined> {
  if (!client) return undefined
  const answer = await mySubmit({ url: GetActionUrl('CheckRec', 'ChapterService'), data: { client } })
  return answer.ok ? (answer.data ?? empty) : undefined
}

export const hasConflict = (result: ConflictResult | undefined) => !!result && countSealConflicts(result) > 0
export const titleConflict = (result: ConflictResult) => `冲突结果(共${countSealConflicts(result)}项冲突)`

/** Stands beside the party's name. */
export const markConflict = (result: ConflictResult | undefined) =>
  result && <State word={hasConflict(result) ? '(有冲突)' : '(无冲突)'} />

/** What was found, among the fields of a form. */
export const drawConflict = (result: ConflictResult | undefined, canOpen: boolean) =>
  result && (
    <Fold title={titleConflict(result)} isOpen>
      <div class="cp-found">
        <SealConflicts result={result} canOpen={canOpen} />
      </div>
    </Fold>
  )
