import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { type CodeSelecting, codeSelector } from './blocks/codeSelector'

declare global {
  interface Pages {
    'public/agentstage_sel_f': CodeSelecting
  }
}

/** The stages of a case that the firm may act in. */
export default initReady('public/agentstage_sel_f', {
  plusReady: (page) => codeSelector(page, GetActionUrl('LoadInterventionProgram', 'CaseService')),
})
