// biome-ignore-all lint/complexity/useSimpleNumberKeys: these bounds are checked by eye against the published ones

import { type FeeResult, type FeeScale, formatMoney, line, NO_FEE, splitAmount, total } from '../fee'

/**
 * Told apart in two steps: childList marks a group, then haveAmount separates a fee that depends
 * on an amount from a fixed one. The members declared as undefined let the compiler narrow the
 * union this way.
 */
export type FeeItem = FeeGroup | FixedFee | AmountFee

interface FeeGroup {
  id: string
  name: string
  /**
   * Groups may hold groups, so whoever walks the tree has to go down until an item has no
   * childList.
   */
  childList: readonly FeeItem[]
  haveAmount?: undefined
}

interface FixedFee {
  id: string
  name: string
  childList?: undefined
  haveAmount: false
  payAmount: Pay
}

interface AmountFee {
  id: string
  name: string
  childList?: undefined
  haveAmount: true
  calcu: CourtScale
  /** Only one part in so many is charged. */
  ratio?: number
  /**
   * In yuan, and held against the fee after the ratio. A bankruptcy over 120,000,000 comes to
   * 641,800, half of that is 320,900, so 300,000 is charged.
   */
  mostAmount?: number
}

/** The fee, or the lowest and the highest that the court may ask. */
type Pay = readonly [number] | readonly [number, number]

/**
 * A base, and for each lower bound in yuan the percentage on the part above it, up to the next
 * bound. By propertyList 150,000 costs 50 + 90,000 × 2.5% + 50,000 × 2% = 3,300.
 */
export interface CourtScale {
  payAmount: Pay
  above: FeeScale
}

/** A group has no fee of its own, and neither has an amount that isn't above zero. */
export function courtFee(item: FeeItem, amount = 0): FeeResult {
  if (item.childList) return NO_FEE
  // Without bands only the base is left, so a given amount changes nothing here.
  if (!item.haveAmount) return getAmount(0, { payAmount: item.payAmount, above: {} })
  return amount > 0 ? getAmount(amount, item.calcu, item.mostAmount, item.ratio) : NO_FEE
}

function getAmount(amount: number, { payAmount, above }: CourtScale, mostAmount = Infinity, ratio = 1): FeeResult {
  const bands = splitAmount(amount, above).map(({ from, to, percent, perTenThousand }) => {
    const fee = Number(((to - from) * (perTenThousand / 10000)).toFixed(2)) // so that the steps add up to the total
    return { fee, step: line(`(${formatMoney(to)}-${formatMoney(from)})*${percent}%=`, formatMoney(fee)) }
  })
  const bandSum = bands.reduce((sum, band) => sum + band.fee, 0)
  // With two bases the steps are written out twice, once for the lowest and once for the highest
  // fee. The bands are the same in both.
  const labels = payAmount.length === 2 ? ['最小值：', '最大值：'] : ['']

  const steps = payAmount.flatMap((pay, index) => {
    // The bands are shown in full and the ratio comes in at the total: for a payment order over
    // 20,000, 50 + 250 = 300, and a third of it is 100.
    const text = ratio === 1 ? '总计：' : `总计：${formatMoney(pay + bandSum)}*1/${ratio}=`
    const end = total(text, `${formatMoney((pay + bandSum) / ratio)}元`)
    return [line(labels[index], formatMoney(pay)), ...bands.map((band) => band.step), end]
  })
  const fees = payAmount.map((pay) => (pay + bandSum) / ratio)

  // The highest figure decides, and a single capped figure then replaces the whole range. A fee
  // equal to the cap isn't capped: preserving 896,000 costs exactly 5,000 and gets no extra line.
  const isCapped = Math.max(...fees) > mostAmount
  return {
    parts: [],
    fee: { figures: (isCapped ? [mostAmount] : fees).map(formatMoney), between: '元 ~ ', unit: '元' },
    steps: isCapped ? [...steps, line(`最多不超过${mostAmount}元`)] : steps,
  }
}

/**
 * Four items of mainData share this scale, so a changed rate changes them all.
 */
const propertyList: CourtScale = {
  payAmount: [50],
  above: {
    10_000: 2.5,
    100_000: 2,
    200_000: 1.5,
    500_000: 1,
    1_000_000: 0.9,
    2_000_000: 0.8,
    5_000_000: 0.7,
    10_000_000: 0.6,
    20_000_000: 0.5,
  },
}
/**
 * Up to 200,000 only the base range applies; 300,000 adds 500 to both ends and gives 550 to 800.
 */
const divorceList: CourtScale = { payAmount: [50, 300], above: { 200_000: 0.5 } }
const personalList: CourtScale = { payAmount: [100, 500], above: { 50_000: 1, 100_000: 0.5 } }
/**
 * executionFee looks up its constants by these same lower bounds. A bound changed only here would
 * no longer find its constant, and that band would be worked out without it.
 */
export const executeList: CourtScale = {
  payAmount: [50],
  above: { 10_000: 1.5, 500_000: 1, 5_000_000: 0.5, 10_000_000: 0.1 },
}
/**
 * Caps the item for preserving property below, and also preservationFee, which works from
 * maintainList too.
 */
export const MOST_FOR_PRESERVING = 5_000
export const maintainList: CourtScale = { payAmount: [30], above: { 1_000: 1, 100_000: 0.5 } }

export const mainData: readonly FeeItem[] = [
  {
    id: '0001',
    name: '诉讼受理费',
    childList: [
      { id: '0003', name: '财产案件', haveAmount: true, calcu: propertyList },
      {
        id: '0004',
        name: '非财产案件',
        childList: [
          { id: '0005', name: '离婚案件（不涉及财产分割）', haveAmount: false, payAmount: [50, 300] },
          { id: '0006', name: '离婚案件（涉及财产分割）', haveAmount: true, calcu: divorceList },
          { id: '0007', name: '侵害人格权案件（不涉及损害赔偿）', haveAmount: false, payAmount: [100, 500] },
          { id: '0008', name: '侵害人格权案件（涉及损害赔偿）', haveAmount: true, calcu: personalList },
          { id: '0009', name: '其他非财产案件', haveAmount: false, payAmount: [50, 100] },
        ],
      },
      {
        id: '0010',
        name: '知识产权民事案件',
        childList: [
          { id: '0011', name: '没有争议金额或者价额', haveAmount: false, payAmount: [500, 1_000] },
          { id: '0012', name: '有争议金额或者价额', haveAmount: true, calcu: propertyList },
        ],
      },
      { id: '0013', name: '劳动争议案件', haveAmount: false, payAmount: [10] },
      {
        id: '0014',
        name: '行政案件',
        childList: [
          { id: '0015', name: '商标、专利、海事行政案件', haveAmount: false, payAmount: [100] },
          { id: '0016', name: '其他行政案件', haveAmount: false, payAmount: [50] },
        ],
      },
      { id: '0017', name: '管辖权异议不成立', haveAmount: false, payAmount: [50, 100] },
    ],
  },
  {
    id: '0002',
    name: '诉讼申请费',
    childList: [
      {
        id: '0018',
        name: '申请执行',
        childList: [
          { id: '0019', name: '没有执行金额或者价额', haveAmount: false, payAmount: [50, 500] },
          { id: '0020', name: '有执行金额或者价额', haveAmount: true, calcu: executeList },
        ],
      },
      {
        id: '0021',
        name: '申请保全',
        childList: [
          { id: '0022', name: '不涉及财产数额', haveAmount: false, payAmount: [30] },
          { id: '0023', name: '涉及财产数额', haveAmount: true, calcu: maintainList, mostAmount: MOST_FOR_PRESERVING },
        ],
      },
      { id: '0024', name: '申请支付令', haveAmount: true, calcu: propertyList, ratio: 3 },
      { id: '0025', name: '申请公示催告', haveAmount: false, payAmount: [100] },
      { id: '0026', name: '申请撤销仲裁裁决', haveAmount: false, payAmount: [400] },
      { id: '0027', name: '申请认定仲裁协议效力', haveAmount: false, payAmount: [400] },
      { id: '0028', name: '破产案件', haveAmount: true, calcu: propertyList, ratio: 2, mostAmount: 300_000 },
      {
        id: '0029',
        name: '海事案件',
        childList: [
          { id: '0030', name: '申请设立海事赔偿责任限制基金', haveAmount: false, payAmount: [1_000, 10_000] },
          { id: '0031', name: '申请海事强制令', haveAmount: false, payAmount: [1_000, 5_000] },
          { id: '0032', name: '申请船舶优先权催告', haveAmount: false, payAmount: [1_000, 5_000] },
          { id: '0033', name: '申请海事债权登记', haveAmount: false, payAmount: [1_000] },
          { id: '0034', name: '申请共同海损理算', haveAmount: false, payAmount: [1_000] },
        ],
      },
    ],
  },
]
