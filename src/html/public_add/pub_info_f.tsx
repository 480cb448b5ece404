/*
 * Shows a request through the shared sheet, and once it has loaded, names the page after its type
 * and adds the edit button.
 */
import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import { IconEdit } from '@/widgets/icons'
import { pubSheet } from './blocks/sheet'
import { typeOf } from './blocks/types'

declare global {
  interface Pages {
    'public_add/pub_info_f': { given: { dataId: number } }
  }
}

/** A general request; it can be changed from here. */
export default initReady('public_add/pub_info_f', {
  plusReady(page) {
    const { dataId: id } = page.given
    return sheet({
      ...pubSheet(id),
      loaded(request) {
        if (!request) return
        const type = typeOf(request)
        // The type goes along with the id because the form does not look up type names for an
        // existing request.
        const run = () => page.OpenWindowPage('public_add/pub_add_w', { id, ...type })
        page.head({ title: type.appName || undefined, tools: [{ icon: IconEdit, label: '修改', run }] })
      },
    })
  },
})
