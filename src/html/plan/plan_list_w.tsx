/*
 * Sets the plan list in a window with a title, a count, a filter page and a footer that leads to
 * `holdcourt/opening_list_w`.
 */
import { olderFooter } from '@/layouts/olderFooter'
import { plainWindow } from '@/layouts/window'
import { IconCalendar } from '@/widgets/icons'

declare global {
  interface Pages {
    'plan/plan_list_w': object
  }
}

export default plainWindow('plan/plan_list_w', {
  title: '工作计划',
  content: 'plan/plan_list_f',
  count: true,
  filter: 'plan/plan_list_search_f',
  footer: olderFooter({ label: '日程', page: 'holdcourt/opening_list_w', icon: IconCalendar }),
})
