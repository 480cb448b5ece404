/*
 * Lists the regions for lawyers' fees and looks up the brackets or remark of one.
 */
import type { Serves } from '../service'
import { lawyerRegions } from '../world/standards'

export default {
  GetLefalFeeArea: () => lawyerRegions.map(({ FeeID, Name }) => ({ FeeID, Name })),
  GetLefalFeeAreaBl: ({ FeeID }) => find(FeeID)?.brackets,
  GetLefalFeeAreaByFeeid({ FeeID }) {
    const region = find(FeeID)
    // An unknown region gives undefined, not an empty remark.
    return region && { Remark: region.Remark }
  },
} satisfies Serves<'CalculatorService'>

const find = (id: string) => lawyerRegions.find(({ FeeID }) => FeeID === Number(id))
