import { OPPOSITE } from '../../blocks/parties'
import { askPartyRights, type PartyListPage, partyList, partyRights } from '../../blocks/partyList'
import { initReady } from '../../core/page'

declare global {
  interface Pages {
    'opposite/opposite_list_f': PartyListPage
  }
}

export default initReady('opposite/opposite_list_f', {
  rightCodes: partyRights,
  before: askPartyRights,
  plusReady: (page, may) => partyList(page, OPPOSITE, may),
})
