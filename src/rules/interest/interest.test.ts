/*
 * Runs the loan and the deposit calculator on a table of worked cases and compares the texts they
 * give. Each row becomes a principal, its name picks the calculator, and read turns the result
 * into plain result lines and steps. The table test looks at the interest line and at every step;
 * the last test pins all four result lines for one loan and one deposit.
 */
import { expect, test } from 'vitest'
import { keepTogether } from '../fee'
import { read } from '../fee.cases'
import { interestCalcL, interestCalcR } from './interest'

/**
 * LOAN leads to interestCalcL. DEMAND and FIXED both lead to interestCalcR, as its types 1 and 2.
 * The names also show in the title of each test.
 */
const [LOAN, DEMAND, FIXED] = ['贷款', '活期', '定期']
interface Case {
  of: string
  amount: number
  from: string
  /**
   * The last day counts too: 2015-01-01 to 2015-12-31 makes 365 days, and one day more makes 366,
   * which already falls into the next term with its higher rate.
   */
  to: string
  /**
   * Mode 1 makes one part at one current rate, and mode 2 a part for each period of the history
   * that the time touches. Modes 3, 4 and 5 divide the agreed rate by 360, 30 and 1 days.
   */
  mode: string
  /**
   * A multiplier in modes 1 and 2, a percentage in modes 3 to 5: 1.5 is one and a half times the
   * benchmark in the first, and 1.5% a month in mode 4. Left out, it counts as 1.
   */
  rate?: number
  /**
   * The parts are added up before they are rounded, so this may differ by a fen from the sum of
   * the steps: 204.444 and 48.333 give 252.78, though the steps show 204.44 and 48.33.
   */
  interest: string
  /** One for each part of the time, with the words that follow its days. */
  steps: readonly string[]
}

// Worked out by hand from the tables of rates; a year of interest has 360 days. Where a third doesn't divide evenly, a
// whole amount shows its decimals: 680.00.
// biome-ignore format: a table with one case a row
const cases: readonly Case[] = [
  { of: LOAN, amount: 100000, from: '2015-01-01', to: '2015-12-31', mode: '1', interest: '4,410.42', steps: [
      '100,000 × 4.35% ÷ 360 × 365 × 1 = 4,410.42元',
      '2015-01-01至2015-12-31共 365 天,按一年以内(含一年)计算,年利率:4.35%,倍率:1,利息为:4,410.42元',
    ] },
  { of: LOAN, amount: 100000, from: '2015-01-01', to: '2016-01-01', mode: '1', rate: 1.5, interest: '7,243.75', steps: [
      '100,000 × 4.75 % ÷ 360 × 366 × 1.5 = 7,243.75元',
      '2015-01-01至2016-01-01共 366 天,按一至五年(含五年)计算,年利率:4.75%,倍率:1.5,利息为:7,243.75元',
    ] },
  { of: LOAN, amount: 100000, from: '2011-01-01', to: '2015-12-31', mode: '1', interest: '24,853.89', steps: [
      '100,000 × 4.90% ÷ 360 × 1826 × 1 = 24,853.89元',
      '2011-01-01至2015-12-31共 1826 天,按五年以上计算,年利率:4.90%,倍率:1,利息为:24,853.89元',
    ] },
  { of: DEMAND, amount: 50000, from: '2016-01-01', to: '2016-03-30', mode: '1', interest: '43.75', steps: [
      '50,000 × 0.35% ÷ 360 × 90 × 1 = 43.75元',
      '2016-01-01至2016-03-30共 90 天,年利率:0.35%,倍率:1,利息为:43.75元',
    ] },
  // 90 days are three months at today's rates, and more than that in the history
  { of: FIXED, amount: 50000, from: '2016-01-01', to: '2016-03-30', mode: '1', interest: '137.5', steps: [
      '50,000 × 1.10% ÷ 360 × 90 × 1 = 137.5元',
      '2016-01-01至2016-03-30共 90 天,年利率:1.10%,倍率:1,利息为:137.5元',
    ] },
  { of: FIXED, amount: 50000, from: '2016-01-01', to: '2016-03-30', mode: '2', interest: '162.5', steps: [
      '50,000 × 1.3% ÷ 360 × 90 × 1 = 162.5元',
      '2016-01-01至2016-03-30共 90 天,年利率:1.3%,倍率:1,利息为:162.5元',
    ] },

  { of: LOAN, amount: 100000, from: '2015-01-01', to: '2015-12-31', mode: '2', interest: '5,035.42', steps: [
      '100,000 × 5.6% ÷ 360 × 59 × 1 = 917.78元', '2015-01-01至2015-02-28共 59 天,年利率:5.6%,倍率:1,利息为:917.78元',
      '100,000 × 5.35% ÷ 360 × 71 × 1 = 1,055.14元', '2015-03-01至2015-05-10共 71 天,年利率:5.35%,倍率:1,利息为:1,055.14元',
      '100,000 × 5.1% ÷ 360 × 48 × 1 = 680.00元', '2015-05-11至2015-06-27共 48 天,年利率:5.1%,倍率:1,利息为:680.00元',
      '100,000 × 4.85% ÷ 360 × 59 × 1 = 794.86元', '2015-06-28至2015-08-25共 59 天,年利率:4.85%,倍率:1,利息为:794.86元',
      '100,000 × 4.6% ÷ 360 × 59 × 1 = 753.89元', '2015-08-26至2015-10-23共 59 天,年利率:4.6%,倍率:1,利息为:753.89元',
      '100,000 × 4.35% ÷ 360 × 69 × 1 = 833.75元', '2015-10-24至2015-12-31共 69 天,年利率:4.35%,倍率:1,利息为:833.75元',
    ] },
  // half a year counts as more than that
  { of: LOAN, amount: 100000, from: '2011-08-01', to: '2012-01-27', mode: '2', interest: '3,280', steps: [
      '100,000 × 6.56% ÷ 360 × 180 × 1 = 3,280元', '2011-08-01至2012-01-27共 180 天,年利率:6.56%,倍率:1,利息为:3,280元',
    ] },
  { of: LOAN, amount: 100000, from: '2015-10-20', to: '2015-10-24', mode: '2', rate: 4, interest: '252.78', steps: [
      '100,000 × 4.6% ÷ 360 × 4 × 4 = 204.44元', '2015-10-20至2015-10-23共 4 天,年利率:4.6%,倍率:4,利息为:204.44元',
      '100,000 × 4.35% ÷ 360 × 1 × 4 = 48.33元', '2015-10-24至2015-10-24共 1 天,年利率:4.35%,倍率:4,利息为:48.33元',
    ] },
  // some periods begin with a day that bears no interest
  { of: LOAN, amount: 100000, from: '1991-03-20', to: '1991-03-31', mode: '2', interest: '274', steps: [
      '100,000 × 8.64% ÷ 360 × 1 × 1 = 24元', '1991-03-20至1991-03-20共 1 天,年利率:8.64%,倍率:1,利息为:24元',
      '100,000 × 9% ÷ 360 × 10 × 1 = 250元', '1991-03-21至1991-03-31共 10 天,年利率:9%,倍率:1,利息为:250元',
    ] },
  { of: FIXED, amount: 50000, from: '2012-07-01', to: '2012-09-01', mode: '2', interest: '229.24', steps: [
      '50,000 × 2.85% ÷ 360 × 5 × 1 = 19.79元', '2012-07-01至2012-07-05共 5 天,年利率:2.85%,倍率:1,利息为:19.79元',
      '50,000 × 2.6% ÷ 360 × 58 × 1 = 209.44元', '2012-07-06至2012-09-01共 58 天,年利率:2.6%,倍率:1,利息为:209.44元',
    ] },

  { of: LOAN, amount: 100000, from: '2015-01-01', to: '2015-12-31', mode: '3', rate: 6, interest: '6,083.33',
    steps: ['100,000 × 6% ÷ 360 × 365 = 6,083.33元', '2015-01-01至2015-12-31共 365 天,约定利率:6%,利息为:6,083.33元'] },
  { of: LOAN, amount: 100000, from: '2015-01-01', to: '2015-12-31', mode: '4', rate: 1.5, interest: '18,250',
    steps: ['100,000 × 1.5% ÷ 30 × 365 = 18,250元', '2015-01-01至2015-12-31共 365 天,约定利率:1.5%,利息为:18,250元'] },
  { of: LOAN, amount: 100000, from: '2015-01-01', to: '2015-12-31', mode: '5', rate: 0.05, interest: '18,250',
    steps: ['100,000 × 0.05% × 365 = 18,250元', '2015-01-01至2015-12-31共 365 天,约定利率:0.05%,利息为:18,250元'] },
]

test.each(cases)('$of $amount, $from to $to, mode $mode', ({ of, interest, steps, rate = 1, ...time }) => {
  // The rate was taken out of the row for its default, so it has to be put back beside the amount,
  // days and mode.
  const principal = { ...time, rate }
  const made = read(of === LOAN ? interestCalcL(principal) : interestCalcR(of === DEMAND ? '1' : '2', principal))
  // The third result line holds the interest, after the amount and the days.
  expect(made.results[2]).toBe(`${of === LOAN ? '支付利息' : '所得利息'}:${interest}元`)
  // The calculator passes its wording through keepTogether, so the plain texts of the table need
  // the same before they can be equal.
  expect(made.steps).toEqual(steps.map(keepTogether))
})

test('the result names the amount, the days, the interest and the sum', () => {
  const time = { from: '2015-01-01', to: '2015-12-31', mode: '1', rate: 1 }
  expect(read(interestCalcL({ amount: 100000, ...time })).results).toEqual([
    '贷款金额:100,000元',
    '贷款时长:365天',
    '支付利息:4,410.42元',
    '还款总额:104,410.42 元 ',
  ])
  // A principal with a fraction keeps it in the amount and in the sum: 100,000.5 × 1.5% ÷ 360 ×
  // 365 = 1,520.84, and together 101,521.34.
  expect(read(interestCalcR('2', { amount: 100000.5, ...time })).results).toEqual([
    '存款金额:100,000.5元',
    '存款时长:365天',
    '所得利息:1,520.84元',
    '本息总额:101,521.34 元 ',
  ])
})
