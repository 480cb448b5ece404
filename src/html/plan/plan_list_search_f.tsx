/*
 * Collects a plan's name, its content and a person, and turns them into the conditions of the plan
 * list.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'
import { NOTHING } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'

declare global {
  interface Pages {
    'plan/plan_list_search_f': { given: { framePage: 'plan/plan_list_f' } }
  }
}

export default initReady('plan/plan_list_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ txtPlanName: '', txtPlanContent: '', person: NOTHING }),
      fields: [
        { label: '计划名称：', text: 'txtPlanName' },
        { label: '计划内容:', text: 'txtPlanContent' },
        { label: '律师:', pick: 'person', from: 'public/psn_sel_w' },
      ],
      // `person` is a picked value, not a text, so it is taken out and spread into keys by
      // `threeKeys`. `selPlanType` goes out empty, as the panel has no field for it.
      conditions: ({ person, ...typed }) => ({
        ...typed,
        ...threeKeys('txtPsnId', person, 'public/psn_sel_w'),
        selPlanType: '',
      }),
    }),
})
