/*
 * First step of the wizard: picks a client and shows what the server knows of him. Picking runs
 * askClient, whose answer fills the lines below, and check lets the user go on only with a client
 * and his details.
 */
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { EmptyOrNullFull } from '@/rules/texts'
import { drawContacts } from '../contacts'
import type { Steps } from './record'
import { type Step, stop } from './step'

export const clientStep: Step = {
  title: '第一步:选择客户',
  fields: () => [
    { label: '客户：', pick: 'client', from: 'public/client_sel_w', hint: '请点击选择客户', changed: askClient },
    { label: '法人代表：', read: ({ clientData }) => EmptyOrNullFull(clientData?.ClientLegal) },
    { label: '客户性质：', read: ({ clientData }) => EmptyOrNullFull(clientData?.ClientTypeName) },
    { label: '客户状态：', read: ({ clientData }) => EmptyOrNullFull(clientData?.ClientStateName) },
    { label: '联系电话：', read: ({ clientData }) => EmptyOrNullFull(clientData?.ClientTelephone) },
    { label: '', own: ({ clientData }) => drawContacts(clientData?.ClientLinkList), wide: true },
  ],
  async check(r) {
    if (!r.client.val) return stop('请点击选择客户！', 'client')
    // The query made on picking may have failed or still be under way, so it is asked once more
    // before the step is refused.
    if (!r.clientData) Object.assign(r, await askClient(r))
    return r.clientData ? undefined : { say: QUERY_FAILED }
  },
}
/** What is known of an earlier client never stays with the next one. */
async function askClient(r: Steps): Promise<Partial<Steps>> {
  // Cleared before the query, so a failure, which returns nothing to merge, leaves no details of
  // the client before.
  r.clientData = undefined
  if (!r.client.val) return {}
  const url = GetActionUrl('GetClientInfo', 'ClientService')
  const answer = await mySubmit({ url, data: { ClientID: Number(r.client.val) } })
  return answer.ok ? { clientData: answer.data } : {}
}
