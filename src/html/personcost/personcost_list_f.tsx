/*
 * Shows the claim list with isOwn set, so claims can be changed or deleted while their state
 * allows.
 */
import { initReady } from '@/core/page'
import { type ClaimListPage, claimList, claimRights } from './blocks/list'

declare global {
  interface Pages {
    'personcost/personcost_list_f': ClaimListPage
  }
}

export default initReady('personcost/personcost_list_f', {
  rightCodes: claimRights,
  plusReady: (page) => claimList(page, { isOwn: true }),
})
