/*
 * Leaves the whole panel to `personFilter`, which is shared with other code.
 */
import { personFilter } from '@/blocks/people/filter'
import { initReady } from '@/core/page'

declare global {
  interface Pages {
    'public/contact_sel_s_f': { given: { framePage: 'public/contact_sel_f' } }
  }
}

export default initReady('public/contact_sel_s_f', { plusReady: personFilter })
