/*
 * Opens the shared party form set up for clients, with `wantsWholeForm` settling beforehand
 * whether it starts whole.
 */
import { type PartyFormPage, partyForm, wantsWholeForm } from '@/blocks/parties/form'
import { CLIENT } from '@/blocks/parties/kinds'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'client/client_add_complete_f': PartyFormPage
  }
}

export default initReady('client/client_add_complete_f', {
  before: wantsWholeForm,
  plusReady: (page, startsWhole) => partyForm(page, CLIENT, startsWhole),
})
