/*
 * Builds a selector whose rows are small case types, narrowed by a list of big ones. `caseTypes`
 * takes the wording for no big type and returns a `plusReady`, which lets another page share the
 * whole set-up.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { Page } from '@/shell/pages'
import type { Picked, Selecting } from '@/widgets/picked'
import type { Picker } from '@/widgets/pickField'

declare global {
  interface Pages {
    /** `FatherID`: the big type that was shown. */
    'public/casetype_sel_f': { given: Selecting; answer: Picked & { FatherID?: string } }
  }
}

/** Types of cases, below a big type. */
export const caseTypes = (none: string) => (page: Page<Picker>) =>
  selector(page, {
    url: GetActionUrl('GetCaseSmallType', 'CaseService'),
    id: 'ID',
    name: 'TypeName',
    first: { TypeID: '' },
    // The chosen big type takes the place of the empty `TypeID` of the first query.
    search: ({ kind }) => ({ TypeID: kind }),
    // Adds the big type to the answer, beside the value and text of what was picked.
    tells: (FatherID) => ({ FatherID }),
    kinds: {
      none,
      // A request of its own, apart from the rows: it fills the list of big types.
      load: () =>
        mySubmit({
          url: GetActionUrl('GetCaseBigType', 'CaseService'),
          data: { FatherID: 0 },
          type: 'QueryData',
          showLoading: false,
        }),
      id: 'ID',
      name: 'TypeName',
    },
  })

export default initReady('public/casetype_sel_f', { plusReady: caseTypes('--项目类型--') })
