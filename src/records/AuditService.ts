/** What waits for a person's approval. */
export interface AuditService {
  GetAuditCount(ask: object): AuditCounts
}

export interface AuditCounts {
  CaseCount: number
  CloseCaseCount: number
  CancelCaseCount: number
  ChapterCount: number
  WorkCount: number
  InvoiceCount: number
  PersonCostCount: number
  ApplyCount: number
  LeaveCount: number
  DocumentCount: number
  FenPeiCount: number
  AllotCount?: number | null
  CommonCount?: number | null
}

declare global {
  interface Services {
    AuditService: AuditService
  }
}
