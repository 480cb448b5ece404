import type { Serves } from '../service'
import { feeTypes } from '../world/codes'

export default {
  GetFeeTypeList: () => feeTypes,
} satisfies Serves<'FinancialService'>
