import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    /** `scopeOfAll`: the whole firm's, not only the person's own. */
    'public/opposite_sel_f': { given: Selecting & { scopeOfAll?: 1 }; answer: Picked }
  }
}

/** Parties that stand against the firm's clients. */
export default initReady('public/opposite_sel_f', {
  plusReady(page) {
    const { scopeOfAll, selIds } = page.given
    return selector(page, {
      url: GetActionUrl('GetOppositeControl', 'OppositeService'),
      id: 'ClientID',
      name: 'ClientFullName',
      first: { selIds, scopeOfAll },
      search: ({ keyword }) => ({ keyword, scopeOfAll }),
      keyword: '请输入对方名称',
      hasAll: true,
    })
  },
})
