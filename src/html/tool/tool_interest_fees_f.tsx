/*
 * Calculates interest for loans and deposits, on two tabs that share one form component. The tab's
 * entry is passed down as the prop of, with the first day and the limit for the multiple. compute
 * checks the amount, the start, the order of the days and the rate in turn, then hands numbers to
 * interestCalcL or interestCalcR.
 */
import { defineComponent, shallowRef } from 'vue'
import { initReady } from '@/core/page'
import { calculator } from '@/layouts/calculator'
import { DateDiff } from '@/rules/days'
import { interestCalcL, interestCalcR } from '@/rules/interest/interest'
import { Tabs } from '@/widgets/tabs'

declare global {
  interface Pages {
    'tool/tool_interest_fees_f': { given: { psnid?: number } }
  }
}

const tabs = [
  { label: '贷款', firstDay: '1989-02-01', most: 500 },
  { label: '存款', firstDay: '1990-04-15', most: Infinity },
] as const
const [loans] = tabs

const MODES = [
  ['1', '按基准利率'],
  ['2', '按分段基准利率'],
  ['3', '约定年利率'],
  ['4', '约定月利率'],
  ['5', '约定日利率'],
] as const
/**
 * Modes are compared as text: '3' to '5' come after '2', while '' comes before it, so an unchosen
 * mode counts as not agreed.
 */
const isAgreed = ({ mode }: { mode: string }) => mode > '2'
const RATE = { label: '', text: 'rate', as: 'number', starred: true } as const

/** What a loan costs or a deposit brings between two days. */
export default initReady('tool/tool_interest_fees_f', {
  plusReady() {
    // Shallow, so that the entry stays the same object; a deep ref would give a proxy, and of ===
    // loans would fail.
    const open = shallowRef<(typeof tabs)[number]>(loans)
    return () => (
      <>
        <Tabs
          tabs={tabs}
          open={open.value}
          onOpen={(tab) => {
            open.value = tab
          }}
        />
        <Interest key={open.value.label} of={open.value} />
      </>
    )
  },
})

/** Each tab starts anew when it is opened. */
const Interest = defineComponent(
  ({ of }: { of: (typeof tabs)[number] }) => {
    // Read once in setup, which is enough because the key on Interest makes a new instance when
    // the tab changes.
    const isLoan = of === loans
    const { draw, focus } = calculator({
      values: () => ({ amount: '', type: '', from: '', to: '', mode: '', rate: '' }),
      fields: [
        { label: '', text: 'amount', as: 'figure', hint: '本金（元）', required: true },
        {
          label: '',
          choice: 'type',
          of: [
            ['1', '活期'],
            ['2', '定期'],
          ],
          hint: '请选择存款类型',
          shown: () => !isLoan,
          required: !isLoan,
        },
        { label: '', date: 'from', to: 'to', hint: '请选择起算日期', toHint: '请选择截止日期', required: true },
        {
          label: '',
          choice: 'mode',
          of: MODES,
          hint: '请选择利率类型',
          required: true,
          // A multiple typed before must not be read as a percentage afterwards, so a new mode
          // empties it.
          changed() {
            focus('rate')
            return { rate: '' }
          },
        },
        { ...RATE, unit: '倍', hint: '倍率（默认为1倍）', shown: (r) => !r.mode },
        { ...RATE, unit: '倍', hint: '倍率(默认为1倍)', shown: (r) => !!r.mode && !isAgreed(r) },
        { ...RATE, unit: '%', hint: '约定利率(默认为1%)', shown: isAgreed },
      ],
      until: [(r) => r.mode],
      compute(r) {
        // An empty rate counts as 1, be it a multiple or a percentage; a typed '0' stays 0 and is
        // refused below.
        const rate = Number(r.rate || 1)
        if (!(Number(r.amount) > 0)) {
          r.amount = ''
          return { say: '本金应大于0', at: 'amount' }
        }
        // Dates written this way sort as text. For loans, 1989-01-15 comes before 1989-02-01 and
        // is replaced by it, with a message in place of a result.
        if (r.from < of.firstDay) {
          r.from = of.firstDay
          return { say: `${of.label}起算日期开始于${of.firstDay}`, at: 'from' }
        }
        if (DateDiff(r.from, r.to) <= 0) return { say: '截止日期应大于起算日期' }
        // The negated test catches NaN too. The limit is for multiples: for loans 499 passes and
        // 500 doesn't, while an agreed rate isn't held to it.
        if (!(rate > 0) || (!isAgreed(r) && rate >= of.most)) {
          r.rate = ''
          const say = rate > 0 ? '请填写正确倍率' : isAgreed(r) ? '约定利率(%)应大于0' : '倍率应大于0'
          return { say, at: 'rate' }
        }
        const principal = { ...r, amount: Number(r.amount), rate }
        return {
          ...(isLoan ? interestCalcL(principal) : interestCalcR(r.type, principal)),
          source: '计算结果仅供参考,数据来源于《央行基准利率表》',
        }
      },
    })
    return draw
  },
  { props: ['of'] },
)
