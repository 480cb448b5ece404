import { shallowRef } from 'vue'
import { latest } from '@/core/latest'
import { mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { isSame } from '@/rules/values'
import { toOption } from '@/widgets/select'

/** What every case knows; stages of a lawsuit have roles of their own. */
const USUAL = ['我方', '对方', '我方关联公司', '对方关联公司', '其他']

export type PartyRoles = ReturnType<typeof partyRoles>
export function partyRoles() {
  const names = shallowRef(USUAL)
  const ask = latest(listRoles)

  /** Whether the parties need other roles now. After a failure all stays as it was. */
  async function load(stage: string): Promise<boolean> {
    const own = await ask(stage)
    const before = names.value
    if (own) names.value = own.length ? own : USUAL
    return !!own?.length && !isSame(own, before)
  }
  return { load, options: () => names.value.map((name) => toOption(name, name)) }
}

async function listRoles(involveIds: string): Promise<string[] | undefined> {
  if (!involveIds) return []
  const url = GetActionUrl('LoadInvolveList', 'CaseService')
  const answer = await mySubmit({ url, data: { involveIds }, type: 'QueryData', errorInfo: QUERY_FAILED })
  return answer.ok ? rowsOf(answer).flatMap(({ InvolveName }) => InvolveName || []) : undefined
}
