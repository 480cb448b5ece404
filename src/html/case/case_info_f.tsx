import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetSysSwitchs } from '@/core/rights'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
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
      load: () => mySubmit({ url: GetActionUrl('GetCaseInfo', 'CaseService'), data: { CaseID: page.given.id } }),
      parts: caseParts(switches),
    }),
})
