/*
 * Draws the contacts that the opening page passed along in data; it loads nothing itself, and data
 * may be left out.
 */
import { initReady } from '@/core/page'
import type { ClientLink } from '@/records/client'
import { drawContacts } from './blocks/contacts'

declare global {
  interface Pages {
    'case/case_client_link_list_f': { given: { data?: readonly ClientLink[] } }
  }
}

/** The contacts that were handed over. */
export default initReady('case/case_client_link_list_f', {
  plusReady: (page) => () => drawContacts(page.given.data),
})
