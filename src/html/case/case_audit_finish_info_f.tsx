import { initReady } from '@/core/page'
import { GetSysSwitchs } from '@/core/rights'
import { sheet } from '@/layouts/sheet'
import { closingSheet } from './blocks/closingSheet'

declare global {
  interface Pages {
    'case/case_audit_finish_info_f': { given: { id: number; audit?: boolean } }
  }
}

/** A request to close a case, and how far it has come. */
export default initReady('case/case_audit_finish_info_f', {
  before: GetSysSwitchs,
  plusReady: (page, switches) => sheet(closingSheet(page.given.id, switches, true)),
})
