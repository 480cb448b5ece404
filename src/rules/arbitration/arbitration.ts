// biome-ignore-all lint/complexity/useSimpleNumberKeys: these bounds are checked by eye against the published ones

import { type FeeResult, line, NO_FEE } from '../fee'
import { banded, type Charge, shareOfAcceptance } from './charge'
import { type DomesticSchedule, domesticFee } from './domestic'
import { type InternationalSchedule, internationalFee } from './international'

/**
 * One row of the fee table: the domestic schedule, inherited, plus what identifies the commission.
 * The whole row is handed to `domesticFee`, so a domestic rule belongs directly on it and not in a
 * nested object.
 */
export interface Commission extends DomesticSchedule {
  /**
   * Compared as text with `===`, so a number would find nothing. It must be unique: the lookup
   * stops at the first match and would hide a second row.
   */
  code: string
  name: string
  /** Only some commissions have a schedule of their own for 国际案件. */
  international?: InternationalSchedule
}

/** `type` is 1 for 国内案件 and 2 for 国际案件, `amount` the text as typed: the steps show its decimals. */
export function arbitraCalc(code: string, type: '1' | '2', amount: string): FeeResult {
  // The table stands further down as a `const`. That works because it is read only when the
  // function runs, so nothing may call this while the module is still loading.
  const commission = commissions.find((row) => row.code === code)
  // Written as "not greater than 0" because NaN fails every comparison: "abc" and "1,000" end here
  // just as "", "0" and "-1" do, whereas `<= 0` would let NaN through. An unknown code gets the
  // same empty answer.
  if (!commission || !(Number(amount) > 0)) return NO_FEE

  // Only commissions 1 to 4 have an international schedule. For the others type "2" falls back to
  // the domestic one, so commission 5 gives the same fee for both types. `amount` is passed on as
  // text, not as the number tested above.
  return type === '2' && commission.international
    ? internationalFee(commission.international, amount)
    : domesticFee(commission, amount)
}

/**
 * The first argument is the fee up to the lowest bound; each pair is a bound and the percentage
 * taken of the part above it, as far as the next bound. For 300,000 that is 100 + 5% of 49,000 +
 * 4% of 50,000 + 3% of 100,000 + 2% of 100,000 = 9,550. Many rows share this schedule, so a
 * commission that changes its rates needs one of its own.
 */
const usualAcceptance = banded(100, { 1_000: 5, 50_000: 4, 100_000: 3, 200_000: 2, 500_000: 1, 1_000_000: 0.5 })

/**
 * Bounds and percentages for commissions 2, 3 and 4. Only the table is shared, since commission 4
 * passes `banded` a further argument. With their base of 5,000, an amount of 600,000 gives 5,000 +
 * 2% of 300,000 + 1.5% of 100,000 = 12,500. JavaScript lists whole-number keys like these in
 * ascending order, however they are written down.
 */
const shanghaiHandling = {
  200_000: 2,
  500_000: 1.5,
  1_000_000: 0.5,
  3_000_000: 0.45,
  6_000_000: 0.4,
  10_000_000: 0.3,
  20_000_000: 0.2,
  40_000_000: 0.15,
}

/**
 * Shared by commissions 2 and 4; commission 3 repeats it because its rate above 50,000,000 is 0.65
 * and not 0.5. Base and first bound are 0, so the percentage counts from the start: 2,000,000
 * gives 35,000 + 25,000 = 60,000. At `smallUpTo` 3.5% comes to just under 10,000, the sum that
 * commission 1 reaches with 4% of 250,000; a new first rate therefore calls for a new limit.
 */
const shanghaiInternational: InternationalSchedule = {
  arbitration: banded(0, { 0: 3.5, 1_000_000: 2.5, 5_000_000: 1.5, 10_000_000: 1, 50_000_000: 0.5 }),
  smallUpTo: 285_714.28,
}

/**
 * Built while the module loads, so the shared schedules have to stand above it. Rows 17 to 19
 * state their handling fee in words, which are not calculated, and row 8 has none. Row 4 starts at
 * 4,550 because that is what `usualAcceptance` yields at 100,000; `small` holds its sums for lower
 * amounts. Where `shareOfAcceptance` is used, the percentage stands there twice, as a number and
 * inside the function, and both must change together.
 */
export const commissions: readonly Commission[] = [
  {
    code: '1',
    name: '中国国际经济贸易仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(
      6_000,
      {
        200_000: 2,
        500_000: 1.5,
        1_000_000: 0.5,
        2_000_000: 0.45,
        5_000_000: 0.4,
        10_000_000: 0.3,
        20_000_000: 0.2,
        40_000_000: 0.15,
        100_000_000: 0.13,
        500_000_000: 0.12,
      },
      'divide first',
    ),
    international: {
      arbitration: banded(0, {
        0: 4,
        1_000_000: 3.5,
        2_000_000: 2.5,
        5_000_000: 1.5,
        10_000_000: 1,
        50_000_000: 0.5,
        100_000_000: 0.48,
        500_000_000: 0.47,
        1_000_000_000: 0.46,
        2_000_000_000: 0.45,
      }),
      mostAmount: 15_000_000,
      smallUpTo: 250_000,
      smallNote: '争议金额小于等于250,000，取最小值',
    },
  },
  {
    code: '2',
    name: '上海国际贸易仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(5_000, shanghaiHandling),
    international: shanghaiInternational,
  },
  {
    code: '3',
    name: '华南国际贸易仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(5_000, shanghaiHandling),
    international: {
      arbitration: banded(0, { 0: 3.5, 1_000_000: 2.5, 5_000_000: 1.5, 10_000_000: 1, 50_000_000: 0.65 }),
      smallUpTo: 285_714.28,
    },
  },
  {
    code: '4',
    name: '中国(上海)自由贸易试验区仲裁院',
    acceptance: banded(4_550, { 100_000: 3, 200_000: 2, 500_000: 1, 1_000_000: 0.5 }),
    handling: banded(5_000, shanghaiHandling, 'divide first'),
    small: { upTo: 100_000, acceptance: 100, handling: 1_250 },
    international: shanghaiInternational,
  },
  {
    code: '5',
    name: '北京仲裁委员会',
    acceptance: banded(100, { 1_000: 5, 50_000: 4, 100_000: 3, 200_000: 2, 500_000: 1, 1_000_000: 0.3 }),
    handling: banded(5_000, {
      200_000: 2,
      500_000: 1,
      1_000_000: 0.4,
      5_000_000: 0.3,
      10_000_000: 0.25,
      20_000_000: 0.2,
      40_000_000: 0.1,
    }),
  },
  {
    code: '6',
    name: '珠海仲裁委员会',
    acceptance: banded(70, { 1_000: 4.5, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.75, 1_000_000: 0.4 }),
    handling: banded(1_000, {
      100_000: 1,
      200_000: 0.6,
      500_000: 0.4,
      1_000_000: 0.2,
      5_000_000: 0.1,
      10_000_000: 0.08,
      30_000_000: 0.05,
    }),
  },
  {
    code: '7',
    name: '广州仲裁委员会',
    acceptance: usualAcceptance,
    handling: shareOfAcceptance(100, 30, (fee) => fee * 0.3, roundToTens),
    small: { acceptanceTotalText: '100.00' },
  },
  {
    code: '8',
    name: '杭州仲裁委员会',
    acceptance: usualAcceptance,
    small: { acceptanceTotalText: '100.00' },
  },
  {
    code: '9',
    name: '南京仲裁委员会',
    acceptance: banded(70, { 1_000: 4.5, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.7, 1_000_000: 0.4 }),
    handling: shareOfAcceptance(500, 10, (fee) => fee / 10),
  },
  {
    code: '10',
    name: '南宁仲裁委员会',
    acceptance: banded(40, { 1_000: 4, 50_000: 3, 100_000: 2, 200_000: 1, 500_000: 0.5, 1_000_000: 0.25 }),
    handling: banded(40, { 1_000: 0.8, 50_000: 0.6, 100_000: 0.4, 200_000: 0.2, 500_000: 0.1, 1_000_000: 0.05 }),
  },
  {
    code: '11',
    name: '上海仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(3_000, {
      200_000: 1.2,
      500_000: 1,
      1_000_000: 0.4,
      5_000_000: 0.3,
      10_000_000: 0.2,
      20_000_000: 0.1,
      40_000_000: 0.05,
    }),
  },
  {
    code: '12',
    name: '深圳仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(5_000, {
      400_000: 0.8,
      1_000_000: 0.5,
      3_000_000: 0.4,
      5_000_000: 0.3,
      10_000_000: 0.2,
      30_000_000: 0.15,
      50_000_000: 0.1,
    }),
  },
  {
    code: '13',
    name: '石家庄仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(1_000, {
      50_000: 0.9,
      200_000: 0.7,
      500_000: 0.5,
      1_000_000: 0.2,
      3_000_000: 0.18,
      6_000_000: 0.15,
      10_000_000: 0.12,
      20_000_000: 0.08,
      40_000_000: 0.05,
    }),
  },
  {
    code: '14',
    name: '太原仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(1_000, {
      50_000: 2,
      200_000: 1.5,
      500_000: 1,
      1_000_000: 0.5,
      3_000_000: 0.4,
      6_000_000: 0.3,
      10_000_000: 0.2,
      20_000_000: 0.1,
      40_000_000: 0.05,
    }),
  },
  {
    code: '15',
    name: '天津仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(1_000, { 100_000: 0.4, 200_000: 0.3, 500_000: 0.25, 1_000_000: 0.15 }),
  },
  {
    code: '16',
    name: '武汉仲裁委员会',
    acceptance: banded(40, { 1_000: 4, 50_000: 3, 100_000: 2, 200_000: 1.4, 500_000: 0.9, 1_000_000: 0.4 }),
    handling: banded(1_000, {
      50_000: 1.5,
      100_000: 1.4,
      200_000: 1.3,
      500_000: 1.2,
      1_000_000: 0.5,
      5_000_000: 0.3,
      10_000_000: 0.2,
      30_000_000: 0.1,
    }),
  },
  {
    code: '17',
    name: '西安仲裁委员会',
    acceptance: usualAcceptance,
    handlingRule: [
      '根据案件的实际成本核算和本会处理费收费办法在立案时收取。',
      '双方当事人是本省内的一般预收受理费的30%，最低500元。',
      '一方或双方当事人是省外的预收受理费的45%，最低650元。',
    ],
  },
  {
    code: '18',
    name: '长春仲裁委员会',
    acceptance: banded(80, { 1_000: 4.5, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.75, 1_000_000: 0.35 }),
    handlingRule: [
      '（一）争议标的额为200万元的，常规处理费按3000元收取。',
      '（二）争议标的额在200万元以上的，标的每增加100万元，常规处理费加收200元，标的超过5亿元的，不再加收。',
      '（三）争议标的额在200万元以下的，标的每减少50万元，常规处理费减收500元。争议标的额低于30万元的，常规处理费按500元收取。',
    ],
  },
  {
    code: '19',
    name: '长沙仲裁委员会',
    acceptance: banded(50, { 1_000: 4, 50_000: 3, 100_000: 2, 200_000: 1.5, 500_000: 1, 1_000_000: 0.5 }),
    handlingRule: [
      '（一）若双方当事人住所均在长沙市的，案件处理费为受理费的15%。',
      '（二）若当事人一方或双方住所在长沙市外的，案件处理费为受理费的20%。',
      '（三）按照（一）（二）项标准收取处理费低于500元的，按500元收取。',
    ],
  },
  {
    code: '20',
    name: '郑州仲裁委员会',
    acceptance: usualAcceptance,
    handling: shareOfAcceptance(2_000, 30, (fee) => fee * 0.3),
  },
  {
    code: '21',
    name: '赣州仲裁委员会',
    acceptance: banded(80, { 1_000: 4, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.5, 1_000_000: 0.3 }),
    handling: banded(500, {
      50_000: 0.8,
      200_000: 0.5,
      500_000: 0.3,
      1_000_000: 0.2,
      3_000_000: 0.1,
      6_000_000: 0.05,
      10_000_000: 0.02,
    }),
  },
  {
    code: '22',
    name: '贵阳仲裁委员会',
    acceptance: banded(70, { 1_000: 4.5, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.75, 1_000_000: 0.375 }),
    handling: banded(1_000, {
      50_000: 0.75,
      200_000: 0.6,
      500_000: 0.45,
      1_000_000: 0.15,
      3_000_000: 0.135,
      6_000_000: 0.12,
      10_000_000: 0.09,
      20_000_000: 0.06,
      40_000_000: 0.045,
    }),
  },
  {
    code: '23',
    name: '惠州仲裁委员会',
    acceptance: banded(40, { 1_000: 4, 50_000: 3, 100_000: 2, 200_000: 1.5, 500_000: 1, 1_000_000: 0.5 }),
    handling: banded(1_000, {
      200_000: 1,
      500_000: 0.5,
      1_000_000: 0.25,
      3_000_000: 0.2,
      5_000_000: 0.15,
      10_000_000: 0.1,
    }),
  },
  {
    code: '24',
    name: '吉林市仲裁委员会',
    acceptance: banded(80, { 1_000: 4.5, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.75, 1_000_000: 0.5 }),
    handling: banded(200, {
      50_000: 2,
      100_000: 1.5,
      200_000: 0.8,
      1_000_000: 0.5,
      3_000_000: 0.4,
      5_000_000: 0.3,
      10_000_000: 0.15,
      30_000_000: 0.1,
      50_000_000: 0.05,
    }),
  },
  {
    code: '25',
    name: '常州市仲裁委员会',
    acceptance: banded(70, { 1_000: 4.5, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.7, 1_000_000: 0.4 }),
    handling: banded(500, { 1_000: 0.8, 500_000: 0.5, 1_000_000: 0.2 }),
  },
  {
    code: '26',
    name: '廊坊仲裁委员会',
    acceptance: banded(100, { 1_000: 5, 50_000: 4, 100_000: 3, 200_000: 2, 500_000: 1, 1_000_000: 0.3 }),
    handling: banded(5_000, {
      200_000: 2,
      500_000: 1,
      1_000_000: 0.4,
      5_000_000: 0.3,
      10_000_000: 0.25,
      20_000_000: 0.2,
      40_000_000: 0.1,
    }),
    small: { handlingText: '5000' },
  },
  {
    code: '27',
    name: '钦州仲裁委员会',
    acceptance: banded(40, { 1_000: 4, 50_000: 3, 100_000: 2, 200_000: 1, 500_000: 0.5, 1_000_000: 0.25 }),
    handling: banded(40, { 1_000: 0.8, 50_000: 0.6, 100_000: 0.4, 200_000: 0.2, 500_000: 0.1, 1_000_000: 0.05 }),
  },
  {
    code: '28',
    name: '厦门仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(1_250, { 200_000: 1, 500_000: 0.5, 1_000_000: 0.25, 10_000_000: 0.15 }),
  },
  {
    code: '29',
    name: '台州仲裁委员会',
    acceptance: banded(100, { 1_000: 4, 50_000: 3, 100_000: 2, 200_000: 1.5, 500_000: 0.75, 1_000_000: 0.35 }),
    handling: banded(300, { 100_000: 1, 200_000: 0.5, 500_000: 0.25, 1_000_000: 0.2, 3_000_000: 0.15, 5_000_000: 0.1 }),
  },
  {
    code: '30',
    name: '渭南仲裁委员会',
    acceptance: usualAcceptance,
    handling: banded(1_000, {
      5_000: 3,
      20_000: 1.5,
      100_000: 1,
      200_000: 0.5,
      500_000: 0.4,
      1_000_000: 0.3,
      2_000_000: 0.2,
      5_000_000: 0.1,
    }),
  },
  {
    code: '31',
    name: '福州仲裁委员会',
    acceptance: banded(80, { 1_000: 4.5, 50_000: 3.5, 100_000: 2.5, 200_000: 1.5, 500_000: 0.8, 1_000_000: 0.3 }),
    handling: steppedUpTo5000,
  },
]

/**
 * Has to stay a function declaration: the table above refers to it while the module loads, when a
 * `const` down here would not be initialised yet.
 */
function roundToTens(fee: number): number {
  // Halves go up: 2,865 becomes 2,870 and 2,864 becomes 2,860. Anything below 5 becomes 0.
  return Math.round(fee / 10) * 10
}

/**
 * Takes the amount and returns a `Charge`, like the functions that `banded` makes, so it can stand
 * in the table in their place. It adds what bands alone can't express: a lower flat fee at the
 * bottom and a ceiling at the top. It is hoisted for the table's sake, too.
 */
function steppedUpTo5000(amount: string): Charge {
  // 50,000 itself still costs 1,000; anything above it jumps to the 2,000 with which the bands
  // start. There are no bands to explain here, hence no steps.
  if (Number(amount) <= 50_000) return { base: 1_000, fee: 1_000, steps: [] }

  // Up to 200,000 the fee stays at 2,000. 800,000 gives 2,000 + 1,500 + 900 = 4,400, and 1,000,000
  // gives exactly 5,000. Every amount in the last band is thus over the ceiling, and its rate has
  // no effect on the final fee.
  const charge = banded(2_000, { 200_000: 0.5, 500_000: 0.3, 1_000_000: 0.3 }, 'divide first')(amount)
  // 2,000,000 would come to 8,000 and is cut to 5,000. The last step then gives way to the line
  // that names the ceiling, while the earlier ones stay. The spread makes a new object and leaves
  // the charge from `banded` unchanged. Exactly 5,000 is not cut and keeps its own steps.
  return charge.fee > 5_000
    ? { ...charge, fee: 5_000, steps: [...charge.steps.slice(0, -1), line('最高限价5,000元')] }
    : charge
}
