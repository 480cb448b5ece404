import { initReady } from '@/core/page'
import { menu } from '@/layouts/menu'
import { WORK_CATEGORIES } from '@/rules/works'
import { IconBriefcase2, IconBuilding, IconTargetArrow } from '@/widgets/icons'

declare global {
  interface Pages {
    'work/work_type_list_f': object
  }
}

const ICONS = [IconBriefcase2, IconTargetArrow, IconBuilding]

/** What was worked on: a case, a case to come, or the firm itself. */
export default initReady('work/work_type_list_f', {
  plusReady(page) {
    return menu(page, {
      title: '请选择您需要登记的工作日志',
      entries: WORK_CATEGORIES.map(({ name }, typeId) => ({
        label: name,
        icon: ICONS[typeId],
        open: ['work/work_simple_add_w', { typeId, reload: true }] as const,
      })),
    }).draw
  },
})
