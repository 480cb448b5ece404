import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { ConflictQuestion, ConflictResult } from '@/records/conflict'
import { KivTips } from '@/shell/dialogs'

/** What collides with the names. A search without a result has failed, and says so: silence would pass for all clear. */
export async function searchConflicts(data: ConflictQuestion): Promise<ConflictResult | undefined> {
  const url = GetActionUrl('ConflictSearch', 'CaseService')
  const answer = await mySubmit({ url, data, type: 'QueryData', errorInfo: QUERY_FAILED })
  if (!answer.ok) return
  if (typeof answer.data === 'object') return answer.data
  KivTips(QUERY_FAILED)
}
