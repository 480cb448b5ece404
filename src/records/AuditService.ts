/** What waits for a person's approval. */
export interface AuditService {
  GetAuditCount(ask: object): AuditCounts
  /** Whether the person may still open a record that a notice or a link names. */
  CheckFlowStatus(ask: {
    relId: number
    relTable: string
    corpId: string
    roleId: string
    userId: number
    /** A file of the record that must still be there. */
    objId?: number
  }): { flag?: boolean; msg?: string }
}

export interface AuditCounts {
  CaseCount?: number
  CloseCaseCount?: number
  CancelCaseCount?: number
  ChapterCount?: number
  WorkCount?: number
  InvoiceCount?: number
  PersonCostCount?: number
  ApplyCount?: number
  LeaveCount?: number
  DocumentCount?: number
  FenPeiCount?: number
  AllotCount?: number
  CommonCount?: number
}

declare global {
  interface Services {
    AuditService: AuditService
  }
}
