import type { PersonFilter } from '@/blocks/people/filter'
import { listPeople } from '@/blocks/people/list'
import { initReady } from '@/core/page'
import { selector } from '@/layouts/selector'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'public/psn_sel_f': {
      given: Selecting & {
        /** 1: who is chosen already stays chosen. */
        disable?: 0 | 1
        /** 1: without "select all". */
        IsAll?: 0 | 1
        /** Only the people of this case. */
        caseId?: number | string
      }
      offers: { queryList(filter?: PersonFilter): void }
      answer: Picked
    }
  }
}

/** The people of the firm. */
export default initReady('public/psn_sel_f', {
  plusReady(page) {
    const { caseId = '0', disable, IsAll } = page.given
    return selector(page, {
      ...listPeople({ caseId }),
      openFilter: () => page.OpenFramePage('public/psn_sel_s_f', { framePage: 'public/psn_sel_f' }),
      hasAll: Number(IsAll) !== 1,
      isLocked: Number(disable) === 1,
    })
  },
})
