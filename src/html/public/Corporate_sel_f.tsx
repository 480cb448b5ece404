/*
 * Binds the shared `codeSelector` to the list of corporate entities; how rows are read and chosen
 * is settled there.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { type CodeSelecting, codeSelector } from './blocks/codeSelector'

declare global {
  interface Pages {
    'public/Corporate_sel_f': CodeSelecting
  }
}

/** The legal entities that seals belong to. */
export default initReady('public/Corporate_sel_f', {
  plusReady: (page) => codeSelector(page, GetActionUrl('GetCorporateList', 'ChapterService')),
})
