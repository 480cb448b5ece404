import { Contacts } from '@/blocks/parties/contacts'
import { CLIENT } from '@/blocks/parties/kinds'
import { partyParts } from '@/blocks/parties/sheet'
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'

declare global {
  interface Pages {
    'case/case_client_f': { given: { id: number } }
  }
}

/** The client of a case. */
export default initReady('case/case_client_f', {
  plusReady: (page) =>
    sheet({
      async load() {
        const url = GetActionUrl('GetCaseInfo', 'CaseService')
        const answer = await mySubmit({ url, data: { CaseID: page.given.id } })
        if (!answer.ok) return answer
        const { ClientData, LinkList = [] } = answer.data ?? {}
        return { ok: true, data: ClientData && { ...ClientData, ClientLinkList: LinkList } }
      },
      parts: partyParts(page, CLIENT, ({ ClientLinkList }) =>
        ClientLinkList?.length ? <Contacts contacts={ClientLinkList} /> : '暂无联系人',
      ),
    }),
})
