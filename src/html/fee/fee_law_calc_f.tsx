/*
 * Works out a lawyer's fee from a region, a way of reckoning and an amount. The regions come from
 * the server and fill the first choice; compute then asks for the rates of the chosen one and
 * lawyerFee turns them into the result. The chosen region is kept in CD, from where it is
 * preselected when regions arrive.
 */
import { watch } from 'vue'
import { regionList } from '@/blocks/calculators/regionList'
import { CD } from '@/core/context'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetMasterActUrl } from '@/core/transport'
import { calculator } from '@/layouts/calculator'
import { lawyerFee } from '@/rules/litigation/lawyerFee'
import { toOption } from '@/widgets/select'

declare global {
  interface Pages {
    'fee/fee_law_calc_f': object
  }
}

/** What a lawyer may charge for a claim, by the standard of a region. */
export default initReady('fee/fee_law_calc_f', {
  plusReady(page) {
    const { regions, orRetry } = regionList(GetMasterActUrl('GetLefalFeeArea', 'CalculatorService'))
    const { draw, record } = calculator({
      values: () => ({ region: '', mode: '', amount: '' }),
      fields: [
        {
          label: '地区：',
          choice: 'region',
          // A function, because the regions can arrive after the form is built.
          of: () => regions.value.map(({ FeeID, Name }) => toOption(FeeID, Name)),
          hint: '请选择地区',
          required: true,
        },
        {
          label: '计算方式：',
          choice: 'mode',
          of: [
            ['0', '区间'],
            ['1', '下限'],
            ['2', '上限'],
          ],
          hint: '请选择计算方式',
          required: true,
        },
        {
          label: '标的金额：',
          text: 'amount',
          as: 'figure',
          hint: '请输入标的金额（元）',
          // The amount stays hidden while region is ''.
          shown: ({ region }) => !!region,
          required: true,
        },
      ],
      // Keeps the choice outside the page's own record, for the watch below to read.
      pressed({ region }) {
        CD.SelArea = region
      },
      async compute({ region: FeeID, mode, amount }) {
        // The form holds the id as text, so the region's id is made text as well: 5 === '5' would
        // find nothing.
        const name = regions.value.find((region) => `${region.FeeID}` === FeeID)?.Name
        const url = GetMasterActUrl('GetLefalFeeAreaBl', 'CalculatorService')
        const errorInfo = QUERY_FAILED
        const answer = await mySubmit({ url, data: { FeeID }, errorInfo })
        if (!answer.ok) return
        // An answer that succeeds but holds no list gets a message of its own; a failed request
        // has already ended above without a result.
        if (!Array.isArray(answer.data)) return { say: '无任何信息' }
        const source = (
          <>
            计算结果仅供参考,数据来源
            <button type="button" onClick={() => page.OpenWindowPage('fee/fee_detail_w', { FeeID })}>
              《{name}律师收费标准》
            </button>
          </>
        )
        // source comes after the spread, so it stands whatever lawyerFee returns.
        return { ...lawyerFee(amount, mode, answer.data), source }
      },
    })
    // Runs when regions is replaced, not at the start, so the remembered region is set once its
    // option exists. Without one, '' leaves the choice open.
    watch(regions, () => {
      record.region = CD.SelArea ?? ''
    })
    return orRetry(draw)
  },
})
