import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    /** `qryType`: the type of the case. */
    'public/CaseIndustry_sel_f': { given: Selecting & { qryType?: number | string }; answer: Picked }
  }
}

/** Industries of a case. */
export default initReady('public/CaseIndustry_sel_f', {
  plusReady: (page) =>
    selector(page, {
      url: GetActionUrl('GetIndustryOfTypeList', 'CaseService'),
      id: 'CommonDataID',
      name: 'CommonDataName',
      first: { caseTypeId: page.given.qryType },
      isMany: true,
      ok: 'always above',
    }),
})
