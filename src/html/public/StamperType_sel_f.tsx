/*
 * Lets several stamper types be chosen, with `codeSelector` doing the work and this page supplying
 * the address.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { type CodeSelecting, codeSelector } from './blocks/codeSelector'

declare global {
  interface Pages {
    'public/StamperType_sel_f': CodeSelecting
  }
}

/** Kinds of seals. */
export default initReady('public/StamperType_sel_f', {
  plusReady: (page) => codeSelector(page, GetActionUrl('GetStamperTypeList', 'ChapterService')),
})
