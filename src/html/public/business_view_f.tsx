import { initReady } from '@/core/page'
import { ApiOpenApp } from '@/shell/device/apps'
import { OutsidePage } from '@/widgets/outsidePage'

declare global {
  interface Pages {
    'public/business_view_f': { given: { url: string; name: string }; offers: { openOutside(): void } }
  }
}

/** What the business registry knows of a company, on its own page. One that allows no frame around it opens outside. */
export default initReady('public/business_view_f', {
  plusReady: (page) => ({
    draw: () => <OutsidePage url={page.given.url} title={page.given.name} />,
    openOutside: () => ApiOpenApp(page.given.url),
  }),
})
