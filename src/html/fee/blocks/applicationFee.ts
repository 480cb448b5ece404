import { calculator } from '@/layouts/calculator'
import type { FeeResult } from '@/rules/fee'

/** What an application to a court costs, worked out from its amount alone. */
export const applicationFee = (fee: (amount: number) => FeeResult) =>
  calculator({
    values: () => ({ amount: '' }),
    fields: [{ label: '标的金额：', text: 'amount', as: 'figure', required: true, hint: '请输入标的金额（元）' }],
    compute({ amount }) {
      if (Number(amount) <= 0) return { say: '标的额必须大于零', at: 'amount' }
      return { ...fee(Number(amount)), source: '计算结果仅供参考，数据来源<<诉讼费用交纳办法>>' }
    },
  })
