/*
 * Shows the list of seal requests, leaving the tab it starts on to `sealList`.
 */
import { initReady } from '@/core/page'
import { type SealListPage, sealList, sealRights } from './blocks/list'

declare global {
  interface Pages {
    'chapter/chapter_list_f': SealListPage
  }
}

export default initReady('chapter/chapter_list_f', {
  rightCodes: sealRights,
  plusReady: (page) => sealList(page),
})
