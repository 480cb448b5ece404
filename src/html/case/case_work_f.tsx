/*
 * Loads the work logged on one case and draws it through the shared loader. An entry opens in the
 * audit window with `audit` false, so it is asked for to be read and not decided.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { loadable } from '@/layouts/loadable'
import { CaseHours } from './blocks/doings'

declare global {
  interface Pages {
    'case/case_work_f': { given: { id: number } }
  }
}

/** The hours that were logged on a case. */
export default initReady('case/case_work_f', {
  plusReady(page) {
    const { draw } = loadable(() =>
      mySubmit({ url: GetActionUrl('GetCaseWork', 'WorkService'), data: { caseId: page.given.id } }),
    )
    const open = (id: number) => page.OpenWindowPage('work/work_audit_w', { id, audit: false })
    return () => draw((work) => <CaseHours work={work} onOpen={open} />)
  },
})
