import { initReady } from '@/core/page'
import { menu } from '@/layouts/menu'
import { IconBriefcase2, IconBuilding, IconTargetArrow } from '@/widgets/icons'

declare global {
  interface Pages {
    'work/work_type_list_f': object
  }
}

/** What was worked on: a case, a case to come, or the firm itself. */
export default initReady('work/work_type_list_f', {
  plusReady(page) {
    const log = (typeId: number) => ['work/work_simple_add_w', { typeId, reload: true }] as const
    return menu(page, {
      title: '请选择您需要登记的工作日志',
      entries: [
        { label: '业务工作', icon: IconBriefcase2, open: log(0) },
        { label: '业务开拓', icon: IconTargetArrow, open: log(1) },
        { label: '所务工作', icon: IconBuilding, open: log(2) },
      ],
    }).draw
  },
})
