import { initReady } from '@/core/page'
import { sheet } from '@/layouts/sheet'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'public/content_f': { given: { content: string } }
  }
}

/** A text with markup on a whole screen. */
export default initReady('public/content_f', {
  plusReady: (page) =>
    sheet({
      load: async () => ({ ok: true, data: page.given.content }),
      parts: [{ own: (content) => <Markup html={content} /> }],
    }).draw,
})
