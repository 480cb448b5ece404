import { type SealListPage, sealList, sealRights } from '../../blocks/sealList'
import { initReady } from '../../core/page'

declare global {
  interface Pages {
    'chapter/chapter_list_f': SealListPage
  }
}

export default initReady('chapter/chapter_list_f', {
  rightCodes: sealRights,
  plusReady: (page) => sealList(page),
})
