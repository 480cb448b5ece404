import type { CommonData } from './rows'

/** What the firm and its people spend. */
export interface FinancialService {
  /** The kinds of costs, by their group: its id and its name, joined by "|". */
  GetFeeTypeList(ask: object): Readonly<Record<string, readonly CommonData[]>>
}

declare global {
  interface Services {
    FinancialService: FinancialService
  }
}
