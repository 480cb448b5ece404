/*
 * Lists the parties of the `OPPOSITE` kind. The rights are asked in `before`, because `partyList`
 * needs the result, `may`, when it starts.
 */
import { OPPOSITE } from '@/blocks/parties/kinds'
import { askPartyRights, type PartyListPage, partyList, partyRights } from '@/blocks/parties/list'
import { initReady } from '@/core/page'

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
