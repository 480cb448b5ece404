/*
 * Hands the choice of people to mentionPicker, together with the group's id. The last argument
 * opens the shared filter panel, and framePage names this page as the list which that panel works
 * on.
 */
import type { PersonFilter } from '@/blocks/people/filter'
import { mentionPicker } from '@/blocks/people/mentionPicker'
import { initReady } from '@/core/page'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    'message/person_sel_f': {
      given: Selecting & { groupId: number }
      offers: { queryList(filter?: PersonFilter): void }
      answer: Picked
    }
  }
}

/** Whom a chat message mentions. */
export default initReady('message/person_sel_f', {
  plusReady: (page) =>
    mentionPicker(page, { groupId: page.given.groupId }, () =>
      page.OpenFramePage('public/psn_sel_s_f', { framePage: 'message/person_sel_f' }),
    ),
})
