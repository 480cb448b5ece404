/*
 * Offers courts by keyword and answers with what was picked.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/court_sel_f': { given: Selecting; answer: Picked }
  }
}

/** Courts and arbitration commissions. */
export default initReady('public/court_sel_f', {
  plusReady: (page) =>
    selector(page, {
      url: GetActionUrl('GetCourtList', 'CaseService'),
      id: 'id',
      name: 'text',
      first: { selIds: page.given.selIds },
      // Sends the keyword alone; the ids already chosen went out with the first query.
      search: ({ keyword }) => ({ keyword }),
      keyword: '请输入关键词',
      ok: 'always',
    }),
})
