/*
 * Shows one bulletin: its title, who published it and when, its text as markup, and its
 * attachments. Opening it also reports it as read.
 */
import { initReady } from '@/core/page'
import { askRecord, mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { DateFormat } from '@/rules/dates'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'bulletin/bulletin_info_f': { given: { id: number } }
  }
}

/** What the firm tells its people. Who opens it has read it. */
export default initReady('bulletin/bulletin_info_f', {
  plusReady(page) {
    const { id } = page.given
    // Not waited for, and its answer is not used: the bulletin loads alongside, whether or not the
    // mark could be set.
    mySubmit({ url: GetActionUrl('UpdReadFlag', 'BulletinService'), data: { id }, isSave: true })
    return sheet({
      load: () => askRecord(GetActionUrl('GetBulletinModel', 'BulletinService'), { id }),
      parts: [
        {
          title: ({ BulletinTitle }) => BulletinTitle,
          lines: [
            ['发布人：', ({ BulletinPerson }) => BulletinPerson],
            ['发布时间：', ({ BulletinWorkDate }) => DateFormat.format(BulletinWorkDate)],
          ],
        },
        { own: ({ BulletinContext }) => <Markup html={BulletinContext} /> },
        { title: '附件', files: () => ({ relTable: 'Bulletin', relID: id }) },
      ],
    })
  },
})
