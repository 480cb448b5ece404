import { initReady } from '@/core/page'
import { enumRightCode } from '@/records/rights'
import { type ClaimListPage, claimList, claimRights } from './blocks/list'

declare global {
  interface Pages {
    'personcost/personcost_audit_list_f': ClaimListPage
  }
}

/** The same list, opened where something waits for the approver. */
export default initReady('personcost/personcost_audit_list_f', {
  rightCodes: claimRights,
  plusReady: (page) => claimList(page, { first: page.has(enumRightCode.MyPersonalCost_YiPiBaoXiao) ? 1 : 0 }),
})
