/*
 * Shows the compensation standard of the province given to the page; the request goes through
 * loadable, which draws the answer.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetMasterActUrl } from '@/core/transport'
import { drawInset } from '@/layouts/article'
import { loadable } from '@/layouts/loadable'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'tool/tool_traffic_fees_detail_f': { given: { provinceId: string } }
  }
}

/** A province's standard for compensation after accidents. */
export default initReady('tool/tool_traffic_fees_detail_f', {
  plusReady(page) {
    const standard = loadable(() =>
      mySubmit({
        url: GetMasterActUrl('GetTrafficPayforModel', 'CauseAnalysisService'),
        data: { provinceId: page.given.provinceId },
      }),
    )
    // Content is passed on as HTML; an answer without it gives 暂无数据.
    return () => standard.draw(({ Content }) => drawInset(Content ? <Markup html={Content} /> : '暂无数据'))
  },
})
