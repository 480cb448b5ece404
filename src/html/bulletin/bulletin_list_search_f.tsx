/*
 * Filters the bulletin list by title, publisher, time and whether it has been read. It starts from
 * blank values, not from the filter in force.
 */
import { initReady } from '@/core/page'
import { filterPanel } from '@/layouts/panel'

declare global {
  interface Pages {
    'bulletin/bulletin_list_search_f': { given: { framePage: 'bulletin/bulletin_list_f' } }
  }
}

const STATES = [
  ['', '全部'],
  ['0', '未读'],
  ['1', '已读'],
] as const

export default initReady('bulletin/bulletin_list_search_f', {
  plusReady: (page) =>
    filterPanel(page, {
      values: () => ({ keyword: '', addPerson: '', startDate: '', endDate: '', state: '' }),
      fields: [
        { label: '关键字', text: 'keyword', hint: '请输入公告标题' },
        { label: '发布人', text: 'addPerson', hint: '请输入发布人' },
        { label: '发布时间', date: 'startDate', to: 'endDate' },
        { label: '状态', choice: 'state', of: STATES, startsAtFirst: true },
      ],
      // A copy, so the conditions handed over are not the form's own object.
      conditions: (chosen) => ({ ...chosen }),
    }),
})
