import { CLIENT } from '../../blocks/parties'
import { askPartyRights, type PartyListPage, partyList, partyRights } from '../../blocks/partyList'
import { initReady } from '../../core/page'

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
