import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    /** `qryType`: the type of the case. */
    'public/agentstage_sel_f': { given: Selecting & { qryType?: number | string }; answer: Picked }
  }
}

/** The stages of a case that the firm may act in. */
export default initReady('public/agentstage_sel_f', {
  plusReady: (page) =>
    selector(page, {
      url: GetActionUrl('LoadInterventionProgram', 'CaseService'),
      id: 'CommonDataID',
      name: 'CommonDataName',
      first: { caseTypeId: page.given.qryType },
      isMany: true,
      ok: 'always above',
    }),
})
