import { initReady } from '@/core/page'
import { enumRightCode } from '@/records/rights'
import { type SealListPage, sealList, sealRights } from './blocks/list'

declare global {
  interface Pages {
    'chapter/chapter_audit_list_f': SealListPage
  }
}

/** The same list as the applicants', opened where something waits for the approver. */
export default initReady('chapter/chapter_audit_list_f', {
  rightCodes: sealRights,
  plusReady: (page) => sealList(page, page.has(enumRightCode.DaiPiYongZhang_Access) ? 1 : 0),
})
