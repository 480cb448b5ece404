import { shallowRef } from 'vue'
import { latest } from '@/core/latest'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { Option } from '@/widgets/select'

/** What every case knows; stages of a lawsuit have roles of their own. */
const USUAL = ['我方', '对方', '我方关联公司', '对方关联公司', '其他']

export type PartyRoles = ReturnType<typeof partyRoles>
export function partyRoles() {
  const names = shallowRef(USUAL)
  const ask = latest((involveIds: string) =>
    mySubmit({ url: GetActionUrl('LoadInvolveList', 'CaseService'), data: { involveIds }, type: 'QueryData' }),
  )

  /** Whether the parties need other roles now. */
  async function load(stage: string): Promise<boolean> {
    const answer = stage ? await ask(stage) : undefined
    const own = answer?.ok ? (answer.data ?? []).map(({ InvolveName }) => InvolveName) : []
    names.value = own.length ? own : USUAL
    return own.length > 0
  }
  const options = () => names.value.map((name): Option => [name, name])
  return { load, options }
}
