/** Master server: what lawyers may charge, by region. */
export interface CalculatorService {
  GetLefalFeeArea(ask: object): readonly LawyerFeeRegion[]
  /** The lowest bracket first, each one beginning where the last one ends. */
  GetLefalFeeAreaBl(ask: { FeeID: string }): readonly LawyerFeeBracket[] | undefined
  GetLefalFeeAreaByFeeid(ask: { FeeID: string }): LawyerFeeStandard | undefined
}

export interface LawyerFeeRegion {
  FeeID: number | string
  Name?: string
}

/** Amounts in yuan, rates as fractions. */
export interface LawyerFeeBracket {
  /** The claim is above this … */
  TargetMinAmount?: number
  /** … and at most this; 0 has no upper bound. */
  TargetMaxAmount?: number
  FeeMinPercent?: number
  FeeMaxPercent?: number
  /** The least that this part costs, at the lower and at the upper rate. */
  FeeMinAmount?: number
  FeeMaxAmount?: number
}

export interface LawyerFeeStandard {
  /** Markup. */
  Remark?: string
}

declare global {
  interface Services {
    CalculatorService: CalculatorService
  }
}
