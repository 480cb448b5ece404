/*
 * Serves several lists with one page: `dataType` tells the server which one to return.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    /** `dataType`: which of the firm's own lists. */
    'public/common_sel_f': { given: Selecting & { dataType?: 'ClientType' | 'IndustryType' }; answer: Picked }
  }
}

/** The firm's own lists. */
export default initReady('public/common_sel_f', {
  plusReady(page) {
    // A missing `dataType` is sent as an empty text, in the first query and in searches alike.
    const { dataType = '', selIds } = page.given
    return selector(page, {
      url: GetActionUrl('GetCommonDataControl', 'AccountService'),
      id: 'CommonDataID',
      name: 'CommonDataName',
      first: { dataType, selIds },
      // Carries `dataType` along, so that a keyword searches within the list on show.
      search: ({ keyword }) => ({ keyword, dataType }),
      keyword: '请输入关键字',
      hasAll: true,
      ok: 'always',
    })
  },
})
