/*
 * Shows one party on the shared sheet, set to the `OPPOSITE` kind.
 */
import { OPPOSITE } from '@/blocks/parties/kinds'
import { type PartySheetPage, partySheet } from '@/blocks/parties/sheet'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'opposite/opposite_info_f': PartySheetPage
  }
}

export default initReady('opposite/opposite_info_f', { plusReady: (page) => partySheet(page, OPPOSITE) })
