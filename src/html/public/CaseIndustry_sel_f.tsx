/*
 * Hands the page and an address to `codeSelector`, which sends the given `qryType` along and lets
 * several industries be chosen.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { type CodeSelecting, codeSelector } from './blocks/codeSelector'

declare global {
  interface Pages {
    'public/CaseIndustry_sel_f': CodeSelecting
  }
}

/** Industries of a case. */
export default initReady('public/CaseIndustry_sel_f', {
  plusReady: (page) => codeSelector(page, GetActionUrl('GetIndustryOfTypeList', 'CaseService')),
})
