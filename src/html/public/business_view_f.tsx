import { initReady } from '@/core/page'
import { OutsidePage } from '@/widgets/outsidePage'

declare global {
  interface Pages {
    'public/business_view_f': { given: { url: string; name: string } }
  }
}

/** What the business registry knows of a company, on its own page. */
export default initReady('public/business_view_f', {
  plusReady: (page) => () => <OutsidePage url={page.given.url} title={page.given.name} />,
})
