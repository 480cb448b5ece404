import { shallowRef } from 'vue'
import { initReady } from '../../core/page'
import { selector } from '../../layouts/selector'
import type { Picked, Selecting } from '../../widgets/picked'
import { listPeople } from '../public/people'
import type { PersonFilter } from '../public/personFilter'

declare global {
  interface Pages {
    'task/person_sel_f': {
      given: Selecting & { caseId: number }
      offers: { queryList(filter?: PersonFilter): void }
      answer: Picked
    }
  }
}

/** Whom a comment mentions: one of the people of the case, or all of them. */
export default initReady('task/person_sel_f', {
  plusReady(page) {
    const { caseId } = page.given
    const count = shallowRef(0)
    return selector(page, {
      ...listPeople(caseId),
      openFilter: () => page.OpenFramePage('public/psn_sel_s_f', { framePage: 'task/person_sel_f' }),
      loaded: (groups) => {
        count.value = groups.flatMap(({ list }) => list).length
      },
      above: () => (
        <button type="button" class="cl-line" onClick={() => page.answer({ val: 'all', text: '所有人' })}>
          <span class="cl-words">所有人({count.value})</span>
        </button>
      ),
    })
  },
})
