import { initReady } from '@/core/page'
import { drawInset } from '@/layouts/article'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'public/content_f': { given: { content: string } }
  }
}

/** A text with markup on a whole screen. */
export default initReady('public/content_f', {
  plusReady: (page) => () => drawInset(<Markup html={page.given.content} />),
})
