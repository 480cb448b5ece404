import type { Serves } from '../service'

export default {
  GetAuditCount: () => ({
    CaseCount: 2,
    CloseCaseCount: 0,
    CancelCaseCount: 0,
    ChapterCount: 1,
    WorkCount: 0,
    InvoiceCount: 0,
    PersonCostCount: 0,
    ApplyCount: 0,
    LeaveCount: 0,
    DocumentCount: 0,
    FenPeiCount: 0,
  }),
} satisfies Serves<'AuditService'>
