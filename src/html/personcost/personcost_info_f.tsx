/*
 * Shows one claim in a plain sheet. Only its CostID is used here; the states serve the window's
 * edit tool.
 */
import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import type { OpenedClaim } from './blocks/list'
import { claimSheet } from './blocks/sheet'

declare global {
  interface Pages {
    'personcost/personcost_info_f': { given: OpenedClaim }
  }
}

export default initReady('personcost/personcost_info_f', {
  plusReady: (page) => sheet(claimSheet(page.given.CostID)),
})
