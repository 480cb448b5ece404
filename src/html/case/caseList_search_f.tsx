/*
 * Hands the page to the shared case filter with the states to choose from, where the empty code
 * stands for all states.
 */
import { initReady } from '@/core/page'
import { caseFilter } from './blocks/filter'

declare global {
  interface Pages {
    'case/caseList_search_f': { given: { framePage: 'case/case_list_f' } }
  }
}

/** Narrows the register. */
export default initReady('case/caseList_search_f', {
  plusReady: (page) =>
    caseFilter(page, [
      ['', '全部'],
      ['21', '前期'],
      ['22', '在办'],
      ['23', '作废'],
      ['24', '结案'],
    ]),
})
