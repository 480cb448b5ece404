/*
 * Hands the preservationFee rule to the shared applicationFee block, whose result is all that this
 * page sets up.
 */
import { initReady } from '@/core/page'
import { preservationFee } from '@/rules/litigation/applicationFees'
import { applicationFee } from './blocks/applicationFee'

declare global {
  interface Pages {
    'fee/fee_tosave_fees_f': object
  }
}

/** What it costs to have property preserved. */
export default initReady('fee/fee_tosave_fees_f', { plusReady: () => applicationFee(preservationFee) })
