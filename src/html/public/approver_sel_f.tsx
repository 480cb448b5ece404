/*
 * Offers the persons the server names for a given step and flow, passing what the opener gave
 * straight into the first query.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { ApproverQuery } from '@/records/PersonService'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/approver_sel_f': { given: Selecting & ApproverQuery; answer: Picked }
  }
}

/** Who may approve the next step of a flow. */
export default initReady('public/approver_sel_f', {
  plusReady(page) {
    // The two defaults make a key left out by the opener travel as an empty text. The other values
    // go out as given, `undefined` included.
    const { stepId, flowType, isTheFirm, selIds, menuRightCode, appPersonTypeID = '', relationID = '' } = page.given
    return selector(page, {
      url: GetActionUrl('LoadCheckPerson', 'PersonService'),
      id: 'PersonID',
      name: 'PersonName',
      first: { stepId, flowType, isTheFirm, selIds, menuRightCode, appPersonTypeID, relationID },
      isWhole: true,
      hasAll: true,
      ok: 'always',
    })
  },
})
