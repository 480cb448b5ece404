/*
 * Hands the case filter its page and the four choices it offers, each a code with its label, such
 * as 11 for 在办.
 */
import { initReady } from '@/core/page'
import type { ListFor } from '@/layouts/panel'
import type { CaseConditions } from '@/records/CaseService'
import { caseFilter } from './blocks/filter'

declare global {
  interface Pages {
    'case/case_search_f': { given: { framePage: ListFor<CaseConditions> } }
  }
}

/** Narrows the lists of the three case flows. */
export default initReady('case/case_search_f', {
  plusReady: (page) =>
    caseFilter(page, [
      ['', '全部'],
      ['11', '在办'],
      ['12', '待结'],
      ['13', '已结'],
    ]),
})
