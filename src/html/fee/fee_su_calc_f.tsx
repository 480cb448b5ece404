/*
 * Prices a court filing through a form whose selects walk down the tree in mainData, one level per
 * step. The record holds ids only, so the small lookups turn them back into items each time a
 * field or the calculation asks. A change at one step empties the steps below it, as their ids
 * belong to another branch. The item where the path ends decides whether an amount is asked for,
 * and courtFee works out the result from both.
 */
import { initReady } from '@/core/page'
import { calculator } from '@/layouts/calculator'
import { courtFee, type FeeItem, mainData } from '@/rules/litigation/courtFee'
import type { Option } from '@/widgets/select'

declare global {
  interface Pages {
    'fee/fee_su_calc_f': object
  }
}

interface Chosen {
  first: string
  second: string
  third: string
  amount: string
}
/**
 * A missing list or an id without a match gives undefined, so the lookups below can be chained
 * before anything is chosen.
 */
const find = (items: readonly FeeItem[] | undefined, id: string) => items?.find((item) => item.id === id)
const first = (r: Chosen) => find(mainData, r.first)
const second = (r: Chosen) => find(first(r)?.childList, r.second)
const third = (r: Chosen) => find(second(r)?.childList, r.third)
const optionsOf = (item: FeeItem | undefined): readonly Option[] =>
  (item?.childList ?? []).map(({ id, name }) => [id, name])
/** The kind of cost, once it has a fee of its own. */
const chosen = (r: Chosen) => (second(r)?.childList ? third(r) : second(r))

/** What a lawsuit or an application costs at court, by its kind in up to three steps. */
export default initReady('fee/fee_su_calc_f', {
  plusReady: () =>
    calculator<Chosen>({
      values: () => ({ first: '', second: '', third: '', amount: '' }),
      fields: [
        {
          label: '',
          choice: 'first',
          of: mainData.map(({ id, name }) => [id, name] as const),
          hint: '请选择费用类型',
          required: true,
          changed: () => ({ second: '', third: '', amount: '' }),
        },
        {
          label: '',
          choice: 'second',
          of: (r) => optionsOf(first(r)),
          hint: '请选择费用类型',
          shown: (r) => !!first(r),
          required: (r) => !!first(r),
          changed: () => ({ third: '', amount: '' }),
        },
        {
          label: '',
          choice: 'third',
          of: (r) => optionsOf(second(r)),
          hint: '请选择费用类型',
          // A second-level item without a childList is priced itself: the third select stays away,
          // and chosen stops at the second item.
          shown: (r) => !!second(r)?.childList,
          required: (r) => !!second(r)?.childList,
          changed: () => ({ amount: '' }),
        },
        {
          label: '',
          text: 'amount',
          as: 'figure',
          hint: '请输入标的额（元）',
          shown: (r) => !!chosen(r)?.haveAmount,
          required: (r) => !!chosen(r)?.haveAmount,
        },
      ],
      until: [(r) => r.first, (r) => r.second, (r) => r.third, (r) => !r.amount],
      compute(r) {
        // The assertion counts on the required selects being filled by now; with an incomplete
        // path, chosen is undefined.
        const item = chosen(r)!
        // Number('') is 0, so an empty amount is turned down like 0 or -5, but only where the item
        // takes an amount.
        if (item.haveAmount && Number(r.amount) <= 0) {
          r.amount = ''
          return { say: '标的额必须大于零', at: 'amount' }
        }
        return { ...courtFee(item, Number(r.amount)), source: '计算结果仅供参考，数据来源<<诉讼费用交纳办法>>' }
      },
    }),
})
