import { initReady } from '@/core/page'
import { settings } from '@/core/settings'
import { form } from '@/layouts/form'
import { COMPANY, fillAddress, searches } from '@/rules/legalSearch'
import { ViewBigData } from '@/services/openers'
import { ApiOpenApp } from '@/shell/device/apps'
import { SearchBox } from '@/widgets/searchBox'
import { KivSelect } from '@/widgets/select'

declare global {
  interface Pages {
    'tool/tool_bigdata_f': object
  }
}

interface Search {
  keyword: string
  site: string
}

/** Looks for a keyword on one of the outside sites that lawyers use. */
export default initReady('tool/tool_bigdata_f', {
  before: settings,
  plusReady: (page, { SearchSites = {} }) =>
    form<Search>({
      label: '搜索',
      values: () => ({ keyword: '', site: '' }),
      fields: [
        {
          label: '',
          fills: 'keyword',
          own: (r) => (
            <SearchBox
              value={r.keyword}
              hint="请输入搜索关键词"
              onInput={(typed) => {
                r.keyword = typed
              }}
            />
          ),
        },
        {
          label: '',
          own: (r) => (
            <KivSelect
              open
              value={r.site}
              of={searches.filter(([key]) => key === COMPANY || SearchSites[key])}
              onChange={(site) => {
                r.site = site
              }}
            />
          ),
        },
      ],
      checks: [
        ({ keyword }) => (keyword ? undefined : { say: '请输入关键字', alert: true, at: 'keyword' }),
        ({ site }) => (site ? undefined : { say: '请选择搜索项', alert: true }),
      ],
      async save({ keyword, site }) {
        if (site === COMPANY) await ViewBigData(page, { name: keyword })
        else ApiOpenApp(fillAddress(SearchSites[site] ?? '', keyword))
        return undefined
      },
      saved() {},
    }),
})
