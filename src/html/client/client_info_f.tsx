/*
 * Binds the shared party sheet to the client kind, with no step of its own before it opens.
 */
import { CLIENT } from '@/blocks/parties/kinds'
import { type PartySheetPage, partySheet } from '@/blocks/parties/sheet'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'client/client_info_f': PartySheetPage
  }
}

export default initReady('client/client_info_f', { plusReady: (page) => partySheet(page, CLIENT) })
