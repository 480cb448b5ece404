import { CLIENT } from '../../blocks/parties'
import { type PartySheetPage, partySheet } from '../../blocks/partySheet'
import { initReady } from '../../core/page'

declare global {
  interface Pages {
    'client/client_info_f': PartySheetPage
  }
}

export default initReady('client/client_info_f', { plusReady: (page) => partySheet(page, CLIENT) })
