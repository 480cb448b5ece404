/*
 * Shows the shared person filter; whoever opens it must give the contact list as framePage.
 */
import { personFilter } from '@/blocks/people/filter'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'contact/contact_list_search_f': { given: { framePage: 'contact/contact_list_f' } }
  }
}

export default initReady('contact/contact_list_search_f', { plusReady: personFilter })
