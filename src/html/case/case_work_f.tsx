import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { CaseHours } from './blocks/doings'

declare global {
  interface Pages {
    'case/case_work_f': { given: { id: number } }
  }
}

/** The hours that were logged on a case. */
export default initReady('case/case_work_f', {
  plusReady: (page) =>
    sheet({
      load: () => mySubmit({ url: GetActionUrl('GetCaseWork', 'WorkService'), data: { caseId: page.given.id } }),
      parts: [
        {
          isWide: true,
          own: (work) => (
            <CaseHours work={work} onOpen={(id) => page.OpenWindowPage('work/work_audit_w', { id, audit: false })} />
          ),
        },
      ],
    }),
})
