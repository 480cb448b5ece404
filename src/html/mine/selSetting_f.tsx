/*
 * Shows the block that `profile` builds for this page, by its `draw`.
 */
import { initReady } from '@/core/page'
import { profile } from './blocks/profile'

declare global {
  interface Pages {
    'mine/selSetting_f': object
  }
}

export default initReady('mine/selSetting_f', { plusReady: (page) => profile(page).draw })
