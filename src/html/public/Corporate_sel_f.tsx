import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/Corporate_sel_f': { given: Selecting & { qryType?: number | string }; answer: Picked }
  }
}

/** The legal entities that seals belong to. */
export default initReady('public/Corporate_sel_f', {
  plusReady: (page) =>
    selector(page, {
      url: GetActionUrl('GetCorporateList', 'ChapterService'),
      id: 'CommonDataID',
      name: 'CommonDataName',
      first: { caseTypeId: page.given.qryType },
      isMany: true,
      ok: 'always above',
    }),
})
