/*
 * Opens the shared party form for the `OPPOSITE` kind. `wantsWholeForm` runs before it, and its
 * result reaches the form as `startsWhole`.
 */
import { type PartyFormPage, partyForm, wantsWholeForm } from '@/blocks/parties/form'
import { OPPOSITE } from '@/blocks/parties/kinds'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'opposite/opposite_add_complete_f': PartyFormPage
  }
}

export default initReady('opposite/opposite_add_complete_f', {
  before: wantsWholeForm,
  plusReady: (page, startsWhole) => partyForm(page, OPPOSITE, startsWhole),
})
