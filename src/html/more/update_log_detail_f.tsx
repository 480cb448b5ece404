import { initReady } from '@/core/page'
import { GetMasterActUrl, readEnvelope, send } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import type { NewsContent } from '@/records/NewsService'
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
        const reply = readEnvelope<NewsContent>(await send(url, {}, JSON.stringify({ id: page.given.id })))
        return reply.ok && !reply.data ? { ok: false, why: 'no' } : reply
      },
      loaded: (news) => news && page.head({ title: `${news.NewsTitle} ${news.AddDate.split('T')[0]}` }),
      parts: [{ own: ({ NewsContent }) => <Markup html={NewsContent} /> }],
    }).draw,
})
