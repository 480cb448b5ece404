import type { ApproveRecord } from './approval'
import type { CommonData } from './rows'

/** The firm's seals and their use. */
export interface ChapterService {
  GetStamperTypeList(ask: { caseTypeId?: number | string }): readonly CommonData[]
  /** The legal entities that a seal belongs to. */
  GetCorporateList(ask: { caseTypeId?: number | string }): readonly CommonData[]
  /** The decisions on a request of any flow. */
  GetApproveList(ask: { taskId: number }): readonly ApproveRecord[]
}

declare global {
  interface Services {
    ChapterService: ChapterService
  }
}
