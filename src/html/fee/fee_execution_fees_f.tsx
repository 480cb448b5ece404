import { initReady } from '../../core/page'
import { calculator } from '../../layouts/calculator'
import { executionFee } from '../../rules/litigation/applicationFees'

declare global {
  interface Pages {
    'fee/fee_execution_fees_f': object
  }
}

/** What it costs to have a judgment enforced. */
export default initReady('fee/fee_execution_fees_f', {
  plusReady: () =>
    calculator({
      values: () => ({ amount: '' }),
      fields: [{ label: '标的金额：', text: 'amount', as: 'figure', required: true, hint: '请输入标的金额（元）' }],
      compute({ amount }) {
        if (Number(amount) <= 0) return { say: '标的额必须大于零', at: 'amount' }
        return { ...executionFee(Number(amount)), source: '计算结果仅供参考，数据来源<<诉讼费用交纳办法>>' }
      },
    }),
})
