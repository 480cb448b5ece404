/*
 * Builds the filter panel for lists of people and fetches the positions to choose from. The panel
 * is returned at once without waiting for them, so its choice holds only 全部 until the answer has
 * filled `positions`.
 */
import { shallowRef } from 'vue'
import { mySubmit, rowsOf } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { filterPanel, type Panel } from '@/layouts/panel'
import type { PersonQuery } from '@/records/PersonService'
import type { PageName } from '@/shell/pages'
import { type Option, toOptions } from '@/widgets/select'

export type PersonFilter = Pick<PersonQuery, 'name' | 'position' | 'mobile'>

/** The conditions for lists of people. */
export function personFilter<L extends PageName>(page: Panel<PersonFilter, L>) {
  const positions = shallowRef<readonly Option[]>([])
  mySubmit({
    url: GetActionUrl('GetPersonPostionList', 'PersonService'),
    data: {},
    type: 'QueryData',
    showLoading: false,
  }).then((answer) => {
    positions.value = toOptions(rowsOf(answer))
  })
  return filterPanel(page, {
    // An empty position is the value of 全部, so a fresh panel starts with that choice.
    values: () => ({ position: '', name: '', mobile: '' }),
    fields: [
      { label: '岗位：', choice: 'position', of: () => [['', '全部'], ...positions.value] },
      { label: '人员姓名：', text: 'name' },
      { label: '联系电话：', text: 'mobile' },
    ],
    // Hands on a copy, so the list's conditions are not the panel's own object.
    conditions: (typed) => ({ ...typed }),
  })
}
