/*
 * Lists bulletins and opens the tapped one in its own window. What `tabbedList` returns is passed
 * on whole as the page, and has to include the offered `queryList`.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { tabbedList } from '@/layouts/tabbedList'
import type { BulletinConditions } from '@/records/BulletinService'
import { DateFormat } from '@/rules/dates'
import { named, Row } from '@/widgets/row'

declare global {
  interface Pages {
    'bulletin/bulletin_list_f': { offers: { queryList(conditions?: BulletinConditions): void } }
  }
}

export default initReady('bulletin/bulletin_list_f', {
  plusReady: (page) =>
    tabbedList(page, {
      url: GetActionUrl('GetPageList', 'BulletinService'),
      row: ({ BulletinID, BulletinTitle, BulletinPerson, BulletinWorkDate }) => (
        <Row
          key={BulletinID}
          title={BulletinTitle}
          lines={[[named('发布人:', BulletinPerson), named('发布时间:', DateFormat.format(BulletinWorkDate))]]}
        />
      ),
      // The row's `BulletinID` is handed over as `id`, the name under which the detail page
      // expects it.
      open: ({ BulletinID: id }) => page.OpenWindowPage('bulletin/bulletin_info_w', { id }),
    }),
})
