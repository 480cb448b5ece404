/*
 * Offers the people of `listPeople` in a selector, with a row above them that answers `all`
 * instead of a person. The number in that row comes from the loaded groups.
 */
import { shallowRef } from 'vue'
import { selector } from '@/layouts/selector'
import type { Page } from '@/shell/pages'
import type { Picker } from '@/widgets/pickField'
import { type Among, listPeople } from './list'

/** Whom an at sign means: one of these people, or all of them. */
export function mentionPicker(page: Page<Picker>, among: Among, openFilter: () => void) {
  const count = shallowRef(0)
  return selector(page, {
    ...listPeople(among),
    openFilter,
    // A group without a `list` adds nothing.
    loaded: (groups) => {
      count.value = groups.flatMap(({ list = [] }) => list).length
    },
    above: () => (
      <button type="button" class="cl-line" onClick={() => page.answer({ val: 'all', text: '所有人' })}>
        <span class="cl-words">所有人({count.value})</span>
      </button>
    ),
  })
}
