/*
 * Shows the shared party list for clients. What askPartyRights yields before the page starts
 * reaches the list as its last argument.
 */
import { CLIENT } from '@/blocks/parties/kinds'
import { askPartyRights, type PartyListPage, partyList, partyRights } from '@/blocks/parties/list'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'client/client_list_f': PartyListPage
  }
}

export default initReady('client/client_list_f', {
  rightCodes: partyRights,
  before: askPartyRights,
  plusReady: (page, may) => partyList(page, CLIENT, may),
})
