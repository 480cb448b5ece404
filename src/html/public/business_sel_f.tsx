/*
 * Searches companies by keyword and answers with the one picked, showing its legal person and
 * founding date as a help in telling similar names apart.
 */
import { initReady } from '@/core/page'
import { GetActionUrl } from '@/core/transport'
import { selector } from '@/layouts/selector'
import { DateFormat } from '@/rules/dates'
import type { Picked, Selecting } from '@/widgets/picked'

declare global {
  interface Pages {
    /** `name`: the company to search for at once. */
    'public/business_sel_f': { given: Selecting & { name?: string }; answer: Picked }
  }
}

/** Companies of the business registry. */
export default initReady('public/business_sel_f', {
  plusReady(page) {
    // Used twice below, in `first` for the opening query and in `typed` for the search box, so
    // that the two agree. With no name given both are empty texts.
    const { name = '' } = page.given
    return selector(page, {
      url: GetActionUrl('GetCompanyList', 'ClientService'),
      id: 'EntId',
      name: 'EntName',
      fact: ({ LegalPerson, EsDate }) => (
        <>
          法人代表：{LegalPerson}
          <br />
          成立时间：{DateFormat.format(EsDate, 'yyyy年MM月dd日')}
        </>
      ),
      first: { keyword: name },
      search: ({ keyword }) => ({ keyword }),
      keyword: '请输入关键字',
      typed: name,
      isWhole: true,
    })
  },
})
