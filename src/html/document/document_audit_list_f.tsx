/*
 * Shows one of two lists, the documents to decide on or one's own applications. The switches are
 * asked first, since DocumentAuditFlag decides whether the page gives way to the approval centre.
 * The right to approve then picks the list to start with, and tapping a row opens its approval
 * window.
 */
import { initReady } from '@/core/page'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { DocumentConditions } from '@/records/DocumentService'
import { enumRightCode as right } from '@/records/rights'
import { DocumentLine } from './blocks/line'

declare global {
  interface Pages {
    'document/document_audit_list_f': { offers: { queryList(conditions?: DocumentConditions): void } }
  }
}

/**
 * The order matters: first below picks a scope by its position. rightCodes is gathered from here,
 * so a new scope brings its rights along.
 */
const scopes = [
  { label: '待我审批', rights: [right.DaiPiWenDang_Access], query: { QueryType: '30030' } },
  { label: '我的申请', rights: [right.WoDeWenDang_Access], query: { QueryType: '30032' } },
] as const

/** The documents that wait for the approver; whoever approves none finds his own. */
export default initReady('document/document_audit_list_f', {
  rightCodes: scopes.flatMap(({ rights }) => rights),
  before: GetSysSwitchs,
  plusReady(page, { DocumentAuditFlag }) {
    if (DocumentAuditFlag !== '1') page.leaveFor('audit/audit_page_w') // the firm approves no documents
    // An approver starts at position 0 with Pass 0 in the query; anyone else starts at position 1
    // without it.
    const isApprover = page.has(right.DaiPiWenDang_Access)
    const list = tabbedList(page, {
      url: GetActionUrl('GetPageList', 'DocumentService'),
      tabs: scopes,
      barRights: [], // never a bar
      first: isApprover ? 0 : 1,
      query: isApprover ? { Pass: 0 } : {},
      row: (row) => <DocumentLine key={row.FileID} document={row} />,
      open: ({ AttachID: attachID = 0 }) => page.OpenWindowPage('document/files_approval_w', { attachID }),
    })
    // Pass is put last and so overrides one in the conditions; a call without conditions hands
    // undefined on.
    return { draw: list.draw, queryList: (conditions) => list.queryList(conditions && { ...conditions, Pass: '0' }) }
  },
})
