import { CLIENT } from '../../blocks/parties'
import { partyFilter } from '../../blocks/partyFilter'
import { initReady } from '../../core/page'

declare global {
  interface Pages {
    'client/client_search_f': { given: { framePage: 'client/client_list_f' } }
  }
}

export default initReady('client/client_search_f', { plusReady: (page) => partyFilter(page, CLIENT) })
