import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetMasterActUrl } from '@/core/transport'
import { sheet } from '@/layouts/sheet'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'tool/tool_traffic_fees_detail_f': { given: { provinceId: string } }
  }
}

/** A province's standard for compensation after accidents. */
export default initReady('tool/tool_traffic_fees_detail_f', {
  plusReady: (page) =>
    sheet({
      load: () =>
        mySubmit({
          url: GetMasterActUrl('GetTrafficPayforModel', 'CauseAnalysisService'),
          data: { provinceId: page.given.provinceId },
        }),
      parts: [{ own: ({ Content }) => (Content ? <Markup html={Content} /> : '暂无数据') }],
    }),
})
