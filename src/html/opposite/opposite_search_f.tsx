import { OPPOSITE } from '../../blocks/parties'
import { partyFilter } from '../../blocks/partyFilter'
import { initReady } from '../../core/page'

declare global {
  interface Pages {
    'opposite/opposite_search_f': { given: { framePage: 'opposite/opposite_list_f' } }
  }
}

export default initReady('opposite/opposite_search_f', { plusReady: (page) => partyFilter(page, OPPOSITE) })
