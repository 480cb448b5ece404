/*
 * Builds the filter panel for the lists of logs. The kinds of work on offer live in types, which
 * offerTypes refills when a category is chosen; fields is a function, so it reads that list anew
 * when it is called. What was filled in leaves through conditions, as the query of the list.
 */
import { shallowRef } from 'vue'
import { latest } from '@/core/latest'
import { initReady } from '@/core/page'
import { filterPanel, type ListFor } from '@/layouts/panel'
import type { WorkConditions } from '@/records/WorkService'
import { workCategoryOptions } from '@/rules/works'
import { NOTHING } from '@/widgets/picked'
import { threeKeys } from '@/widgets/pickField'
import type { Option } from '@/widgets/select'
import { loadWorkTypes } from './blocks/record'

declare global {
  interface Pages {
    'work/work_search_f': { given: { framePage: ListFor<WorkConditions> } }
  }
}

/** Narrows the logs and their reviews. */
export default initReady('work/work_search_f', {
  plusReady(page) {
    const types = shallowRef<readonly Option[]>([])
    // Categories can be changed faster than answers come, so the loads go through latest.
    const load = latest(loadWorkTypes)
    // When load gives undefined, as it does after a failed request, the list stays as it is at
    // that moment: the fallback is read after the await, so it can't bring back a list from
    // before.
    async function offerTypes(category: string) {
      types.value = [] // they were of another category
      types.value = (await load(category)) ?? types.value
    }
    // Not awaited: the panel is there at once, and the types follow when they come.
    offerTypes('0')

    return filterPanel(page, {
      values: () => ({
        txtKeyWord: '',
        txtCaseName: '',
        txtClientName: '',
        txtBeginDate: '',
        txtEndDate: '',
        selBigType: '',
        selWorkType: '',
        person: NOTHING,
        txtWorkContent: '',
      }),
      fields: () => [
        { label: '关键字：', text: 'txtKeyWord', hint: '请输入项目名称或客户名称或工作内容或合作律师' },
        { label: '项目名称：', text: 'txtCaseName', hint: '请输入项目名称' },
        { label: '客户名称：', text: 'txtClientName', hint: '请输入客户名称' },
        { label: '查询期限：', date: 'txtBeginDate', hint: '开始日期', to: 'txtEndDate', toHint: '结束日期' },
        {
          label: '工作对象：',
          choice: 'selBigType',
          of: workCategoryOptions,
          // The chosen type belonged to the former category, so it is cleared along with the list.
          // Otherwise the query would join the new category with a type that is no longer on
          // offer.
          changed({ selBigType }) {
            offerTypes(selBigType)
            return { selWorkType: '' }
          },
        },
        {
          label: '工作类型：',
          choice: 'selWorkType',
          optional: true,
          of: types.value,
          hint: types.value.length ? '请选择' : '请选择工作对象',
        },
        { label: '工作人员：', pick: 'person', from: 'public/psn_sel_w', hint: '请选择工作人员' },
        { label: '工作内容：', text: 'txtWorkContent', hint: '请输入工作内容' },
      ],
      // The person is a value of the picker and not a plain text, so it is taken out and written
      // as the keys of txtWorkPerson.
      conditions: ({ person, ...chosen }) => ({
        ...chosen,
        ...threeKeys('txtWorkPerson', person, 'public/psn_sel_w'),
      }),
    })
  },
})
