/*
 * Offers the causes that belong to one type of case, with a search by keyword.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    /** `typeId`: the type of the case, whose causes are shown. */
    'public/cause_sel_f': { given: Selecting & { typeId?: number | string }; answer: Picked }
  }
}

/** Causes of action. */
export default initReady('public/cause_sel_f', {
  plusReady(page) {
    // Without a type the query carries an empty text. `selIds` is sent with the first query alone.
    const { typeId = '', selIds } = page.given
    return selector(page, {
      url: GetActionUrl('GetCauseOfTypeList', 'CaseService'),
      id: 'id',
      name: 'text',
      first: { typeId, selIds },
      // The type is sent again with the keyword; left out, a search would no longer be bound to
      // that type.
      search: ({ keyword }) => ({ typeId, keyword }),
      keyword: '请输入关键词',
      ok: 'always',
    })
  },
})
