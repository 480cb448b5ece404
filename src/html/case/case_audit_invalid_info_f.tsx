import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import type { Code } from '@/records/rows'
import { voidingSheet } from './blocks/voidingSheet'

declare global {
  interface Pages {
    'case/case_audit_invalid_info_f': {
      given: {
        invalidID: number
        invalidTaskState?: Code
        /** Who has decided already; until somebody has, the request can be changed. */
        invalidTaskIDApprovePsnIds?: string
        audit?: boolean
      }
    }
  }
}

/** A request to make a case void, and how far it has come. */
export default initReady('case/case_audit_invalid_info_f', {
  plusReady: (page) => sheet(voidingSheet(page.given.invalidID)),
})
