/*
 * Gives the shared people filter a page of its own; `framePage` names the list it serves.
 */
import { type PersonFilter, personFilter } from '@/blocks/people/filter'
import { initReady } from '@/core/page'
import type { ListFor } from '@/layouts/panel'

declare global {
  interface Pages {
    'public/psn_sel_s_f': { given: { framePage: ListFor<PersonFilter> } }
  }
}

export default initReady('public/psn_sel_s_f', { plusReady: personFilter })
