/*
 * Shows the shared party filter for clients; whoever opens it must give the client list as
 * framePage.
 */
import { partyFilter } from '@/blocks/parties/filter'
import { CLIENT } from '@/blocks/parties/kinds'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'client/client_search_f': { given: { framePage: 'client/client_list_f' } }
  }
}

export default initReady('client/client_search_f', { plusReady: (page) => partyFilter(page, CLIENT) })
