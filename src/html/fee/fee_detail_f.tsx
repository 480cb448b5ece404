/*
 * Fetches one fee standard by its FeeID and draws its Remark as markup, or a line saying there is
 * nothing.
 */
import { initReady } from '@/core/page'
import { mySubmit } from '@/core/requests'
import { GetMasterActUrl } from '@/core/transport'
import { drawInset } from '@/layouts/article'
import { loadable } from '@/layouts/loadable'
import { Markup } from '@/widgets/markup'

declare global {
  interface Pages {
    'fee/fee_detail_f': { given: { FeeID: string } }
  }
}

/** What a region's standard says about the fees of lawyers. */
export default initReady('fee/fee_detail_f', {
  plusReady(page) {
    // Given as a function, so loadable can start the request itself.
    const standard = loadable(() =>
      mySubmit({
        url: GetMasterActUrl('GetLefalFeeAreaByFeeid', 'CalculatorService'),
        data: { FeeID: page.given.FeeID },
      }),
    )
    // An empty Remark counts as missing and gets the plain text.
    return () => standard.draw(({ Remark }) => drawInset(Remark ? <Markup html={Remark} /> : '无任何信息'))
  },
})
