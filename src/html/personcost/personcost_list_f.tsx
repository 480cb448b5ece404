import { type ClaimListPage, claimList, claimRights } from '../../blocks/claimList'
import { initReady } from '../../core/page'

declare global {
  interface Pages {
    'personcost/personcost_list_f': ClaimListPage
  }
}

export default initReady('personcost/personcost_list_f', {
  rightCodes: claimRights,
  plusReady: (page) => claimList(page, { isOwn: true }),
})
