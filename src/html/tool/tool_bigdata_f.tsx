/*
 * Draws a keyword box, an open list of sites and a search button, and sends the keyword to the
 * chosen site. The keyword and site refs hold what was entered, and search reads them whether
 * Enter or the button calls it. For COMPANY it waits for ViewBigData; for another site it fills
 * the address from SearchSites and hands it to ApiOpenApp.
 */
import { initReady } from '@/core/page'
import { settings } from '@/core/settings'
import { drawInset } from '@/layouts/article'
import '@/layouts/buttons.css'
import { ref, shallowRef } from 'vue'
import { COMPANY, fillAddress, searches } from '@/rules/legalSearch'
import { ViewBigData } from '@/services/openers'
import { ApiOpenApp } from '@/shell/device/apps'
import { KivAlert } from '@/shell/dialogs'
import { FindBar } from '@/widgets/findBar'
import { SearchBox, type SearchBoxHandle } from '@/widgets/searchBox'
import { KivSelect } from '@/widgets/select'

declare global {
  interface Pages {
    'tool/tool_bigdata_f': object
  }
}

/** Looks for a keyword on one of the outside sites that lawyers use. */
export default initReady('tool/tool_bigdata_f', {
  before: settings,
  plusReady(page, { SearchSites = {} }) {
    // COMPANY needs no address in the settings; another site without one is left out, as search
    // would have nothing to open.
    const sites = searches.filter(([key]) => key === COMPANY || SearchSites[key])
    const keyword = ref('')
    const site = ref('')
    const box = shallowRef<SearchBoxHandle>()
    const isAsking = ref(false)

    async function search() {
      // Enter calls this too, and the button's disabled state doesn't hold that back.
      if (isAsking.value) return
      if (!keyword.value) return KivAlert('请输入关键字').then(() => box.value?.focus())
      if (!site.value) return KivAlert('请选择搜索项')
      if (site.value !== COMPANY) return ApiOpenApp(fillAddress(SearchSites[site.value] ?? '', keyword.value))
      isAsking.value = true
      // The flag is cleared on failure as well; otherwise the button would stay disabled.
      await ViewBigData(page, { name: keyword.value }).finally(() => (isAsking.value = false))
    }

    return () => (
      <>
        <FindBar>
          <SearchBox
            ref={box}
            value={keyword.value}
            hint="请输入搜索关键词"
            onInput={(typed) => (keyword.value = typed)}
            onEnter={search}
          />
        </FindBar>
        {drawInset(<KivSelect open value={site.value} of={sites} onChange={(chosen) => (site.value = chosen)} />)}
        <footer class="bt-bar">
          <button type="button" class="go" disabled={isAsking.value} onClick={search}>
            搜索
          </button>
        </footer>
      </>
    )
  },
})
