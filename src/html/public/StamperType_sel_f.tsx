import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/StamperType_sel_f': { given: Selecting & { qryType?: number | string }; answer: Picked }
  }
}

/** Kinds of seals. */
export default initReady('public/StamperType_sel_f', {
  plusReady: (page) =>
    selector(page, {
      url: GetActionUrl('GetStamperTypeList', 'ChapterService'),
      id: 'CommonDataID',
      name: 'CommonDataName',
      first: { caseTypeId: page.given.qryType },
      isMany: true,
      ok: 'always above',
    }),
})
