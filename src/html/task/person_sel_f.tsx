import type { PersonFilter } from '@/blocks/people/filter'
import { mentionPicker } from '@/blocks/people/mentionPicker'
import { initReady } from '@/core/page'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'task/person_sel_f': {
      given: Selecting & { caseId?: number }
      offers: { queryList(filter?: PersonFilter): void }
      answer: Picked
    }
  }
}

/** Whom a comment mentions: one of the people of the case, or all of them. */
export default initReady('task/person_sel_f', {
  plusReady: (page) =>
    mentionPicker(page, { caseId: page.given.caseId }, () =>
      page.OpenFramePage('public/psn_sel_s_f', { framePage: 'task/person_sel_f' }),
    ),
})
