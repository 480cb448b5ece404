/*
 * Shows one piece of news, found by the `id` that the page was given. `sheet` gets a `load` that
 * sends the question and reads the envelope, a `loaded` that puts the record's day and name into
 * the window's title, and one part that draws the text as markup.
 */
import { initReady } from '@/core/page'
import { GetMasterActUrl, readEnvelope, send } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import type { NewsContent } from '@/records/NewsService'
import { spell } from '@/rules/values'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'more/update_log_detail_f': { given: { id: number } }
  }
}

export default initReady('more/update_log_detail_f', {
  plusReady: (page) =>
    sheet<NewsContent>({
      async load() {
        const url = await GetMasterActUrl('GetNewsContent', 'NewsService')
        return readEnvelope<NewsContent>(await send(url, {}, JSON.stringify({ id: page.given.id })))
      },
      loaded: (news) => {
        // The day is what stands before the T: '2024-05-06T10:20:00' gives '2024-05-06'. If the
        // title comes out empty, the head is left as it is.
        const title = spell`${news?.AddDate?.split('T')[0]} ${news?.NewsTitle}`.trim()
        if (title) page.head({ title })
      },
      parts: [
        { own: ({ NewsContent }) => (NewsContent ? <Markup html={NewsContent} /> : <p class="wn-none">暂无数据</p>) },
      ],
    }).draw,
})
