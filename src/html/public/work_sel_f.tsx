/*
 * Lets the user choose entries by keyword and by a filter that its panel hands over through
 * `queryList`. Until then `NO_FILTER` fills the same four keys, so that each search has the same
 * shape.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import type { WorkControlQuery } from '@/records/WorkService'
import type { Picked, Selecting } from '@/widgets/picked'

export type WorkFilter = Pick<WorkControlQuery, 'caseName' | 'clientName' | 'bigType' | 'workPerson'>

declare global {
  interface Pages {
    'public/work_sel_f': { given: Selecting; offers: { queryList(filter?: WorkFilter): void }; answer: Picked }
  }
}

const NO_FILTER = { caseName: '', clientName: '', bigType: '', workPerson: '' }

/** Entries of the work log. */
export default initReady('public/work_sel_f', {
  plusReady: (page) =>
    selector(page, {
      url: GetActionUrl('GetWorkControl', 'WorkService'),
      id: 'WorkID',
      name: 'WorkContent',
      first: { selIds: page.given.selIds },
      // The default steps in only for `undefined`; a filter that is given replaces all four
      // values.
      search: ({ keyword, filter = NO_FILTER }) => ({ keyword, ...filter }),
      keyword: '请输入客户名称',
      // `framePage` tells the panel which list it works for.
      openFilter: () => page.OpenFramePage('public/work_sel_s_f', { framePage: 'public/work_sel_f' }),
      hasAll: true,
      hasBar: true,
      ok: 'always',
    }),
})
