import { initReady } from '@/core/page'
import { menu } from '@/layouts/menu'
import { SEAL_BIG_TYPES } from '@/rules/seals'
import { IconBriefcase2, IconBuilding, IconTargetArrow } from '@/widgets/icons'

declare global {
  interface Pages {
    'chapter/chapter_add_type_f': { offers: { close(): void } }
  }
}

const ICONS = { 1: IconBriefcase2, 2: IconTargetArrow, 0: IconBuilding }

/** What the seal is needed for: a case, a client without one yet, the firm itself. */
export default initReady('chapter/chapter_add_type_f', {
  plusReady: (page) => ({
    draw: menu(page, {
      title: '选择您需要的用章',
      entries: SEAL_BIG_TYPES.map(([TypeId, label]) => ({
        label,
        icon: ICONS[TypeId],
        open: ['chapter/chapter_simple_add_w', { TypeId }],
      })),
    }).draw,
    close: () => page.CloseWindowPage(),
  }),
})
