/*
 * Filters the list of `OPPOSITE` parties; its type accepts `opposite_list_f` alone as the page to
 * filter.
 */
import { partyFilter } from '@/blocks/parties/filter'
import { OPPOSITE } from '@/blocks/parties/kinds'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'opposite/opposite_search_f': { given: { framePage: 'opposite/opposite_list_f' } }
  }
}

export default initReady('opposite/opposite_search_f', { plusReady: (page) => partyFilter(page, OPPOSITE) })
