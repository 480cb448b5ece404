import { initReady } from '@/core/page'
import { GetSysSwitchs } from '@/core/rights'
import { sheet } from '@/layouts/sheet'
import { loadCase } from './blocks/records'
import { caseParts } from './blocks/sheet'

declare global {
  interface Pages {
    'case/case_info_f': { given: { id: number } }
  }
}

/** What a case is about, who works on it, and how far its trials and executions are. */
export default initReady('case/case_info_f', {
  before: GetSysSwitchs,
  plusReady: (page, switches) =>
    sheet({
      load: () => loadCase(page.given.id),
      parts: caseParts(switches),
    }),
})
