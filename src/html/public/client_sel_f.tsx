/*
 * Offers clients to pick from, narrowed by a keyword and by the three conditions of a filter
 * panel. The panel's values arrive through `queryList` and are merged into the search.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { ClientQuery } from '@/records/ClientService'
import type { Picked, Selecting } from '@/widgets/picked'

export type ClientFilter = Pick<ClientQuery, 'clientState' | 'clientLevel' | 'clientShare'>

declare global {
  interface Pages {
    /** `scopeOfAll`: the whole firm's, not only the person's own. */
    'public/client_sel_f': {
      given: Selecting & { scopeOfAll?: 1 }
      offers: { queryList(filter?: ClientFilter): void }
      answer: Picked
    }
  }
}

/**
 * Keeps the three keys in the query as empty texts as long as no filter was set.
 */
const NO_FILTER = { clientState: '', clientLevel: '', clientShare: '' }

export default initReady('public/client_sel_f', {
  plusReady(page) {
    const { scopeOfAll, selIds } = page.given
    return selector(page, {
      url: GetActionUrl('GetClientControl', 'ClientService'),
      id: 'ClientID',
      name: 'ClientFullName',
      first: { selIds, scopeOfAll },
      // The default covers a missing filter only; one that is passed is spread as it is.
      // `scopeOfAll` is repeated here so that a search keeps the scope of the first query.
      search: ({ keyword, filter = NO_FILTER }) => ({ keyword, ...filter, scopeOfAll }),
      keyword: '请输入客户名称',
      openFilter: () => page.OpenFramePage('public/client_sel_s_f', { framePage: 'public/client_sel_f' }),
      hasAll: true,
    })
  },
})
