/*
 * Lists case divisions through the shared tabbed list, which gets the address to ask, a way to
 * draw a row and what to open. The queryList entry declared for the page takes the conditions by
 * which the list can be narrowed.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { DivisionConditions } from '@/records/caseDivision'
import { DateFormat } from '@/rules/dates'
import { spell } from '@/rules/values'
import { Row } from '@/widgets/row'

declare global {
  interface Pages {
    'case/case_allot_list_f': { offers: { queryList(conditions?: DivisionConditions): void } }
  }
}

/** The allotments of cases that wait for the person. */
export default initReady('case/case_allot_list_f', {
  plusReady: (page) =>
    tabbedList(page, {
      url: GetActionUrl('GetCaseDivisionList', 'CaseService'),
      // A division without a CaseName gets no title, rather than a pair of empty brackets.
      row: ({ DivId, CaseName, AddTime, AddPersonName, NowStepName }) => (
        <Row
          key={DivId}
          title={CaseName && `[${CaseName}]`}
          lines={[[DateFormat.format(AddTime)], [AddPersonName]]}
          state={spell`待${NowStepName}`}
        />
      ),
      // The DivId is handed on as id, the name under which the approval page expects it.
      open: ({ DivId: id }) => page.OpenWindowPage('case/case_allot_audit_w', { id }),
    }),
})
