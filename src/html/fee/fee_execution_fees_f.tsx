import { initReady } from '@/core/page'
import { executionFee } from '@/rules/litigation/applicationFees'
import { applicationFee } from './blocks/applicationFee'

declare global {
  interface Pages {
    'fee/fee_execution_fees_f': object
  }
}

/** What it costs to have a judgment enforced. */
export default initReady('fee/fee_execution_fees_f', { plusReady: () => applicationFee(executionFee) })
