/*
 * Reuses the selector of `casetype_sel_f` through `caseTypes`, with its own wording for no big
 * type.
 */
import { initReady } from '@/core/page'
import type { Picked, Selecting } from '@/widgets/picked'
import { caseTypes } from './casetype_sel_f'

declare global {
  interface Pages {
    'public/caselevel_sel_f': { given: Selecting; answer: Picked }
  }
}

export default initReady('public/caselevel_sel_f', { plusReady: caseTypes('--项目等级--') })
