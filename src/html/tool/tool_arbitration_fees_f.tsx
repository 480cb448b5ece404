/*
 * Works out the fee of an arbitration commission from the commission, the type of case and the
 * amount in dispute. The answers build on each other: changing an earlier one clears the amount,
 * and `compute` passes all three to the arbitration rules and adds a note naming the commission.
 */
import { initReady } from '@/core/page'
import { calculator } from '@/layouts/calculator'
import { arbitraCalc, commissions } from '@/rules/arbitration/arbitration'

declare global {
  interface Pages {
    'tool/tool_arbitration_fees_f': object
  }
}

const DOMESTIC = ['1', '国内案件'] as const
const INTERNATIONAL = ['2', '国际案件'] as const
/**
 * Finds nothing as long as no commission is chosen, which is why its callers use `?.`.
 */
const find = (code: string) => commissions.find((commission) => commission.code === code)

/** What an arbitration commission charges for a case. */
export default initReady('tool/tool_arbitration_fees_f', {
  plusReady: () =>
    calculator({
      values: () => ({ code: '', type: '', amount: '' }),
      fields: [
        {
          label: '',
          choice: 'code',
          of: commissions.map(({ code, name }) => [code, name] as const),
          hint: '请选择仲裁机构',
          required: true,
          // another commission has rules of its own for cases from abroad
          changed: ({ type }) => ({ type: type === DOMESTIC[0] ? type : '', amount: '' }),
        },
        {
          label: '',
          choice: 'type',
          // Cases from abroad are offered only if the commission has an `international` entry;
          // before a choice the list holds the domestic type alone.
          of: ({ code }) => (find(code)?.international ? [DOMESTIC, INTERNATIONAL] : [DOMESTIC]),
          hint: '请选择案件类型',
          required: true,
          changed: () => ({ amount: '' }),
        },
        { label: '', text: 'amount', as: 'figure', hint: '请填写争议金额（元）', required: true },
      ],
      until: [(r) => r.code, (r) => r.type, (r) => !r.amount],
      compute(r) {
        // `Number('')` is 0, so an empty amount is turned down here along with zero and negative
        // ones. The field is cleared and the message is tied to it through `at`.
        if (Number(r.amount) <= 0) {
          r.amount = ''
          return { say: '争议金额应大于0', at: 'amount' }
        }
        return {
          ...arbitraCalc(r.code, r.type === INTERNATIONAL[0] ? '2' : '1', r.amount),
          source: `计算结果仅供参考,数据来源于${find(r.code)?.name}`,
        }
      },
    }),
})
