import { expect, test } from 'vitest'
import { keepTogether } from '../fee'
import { read } from '../fee.cases'
import { compensateCalc } from './severance'
import { trafficCalc } from './trafficFee'

// biome-ignore format: a table with one case a row
test.each([
  ['2020-05-06', '2020-05-06', '8000', ['工作年限为:0.00年(1天)', '赔偿按照 0 个月计算', '赔偿金额为:0 × 8,000 = 0元']],
  ['2019-01-01', '2020-01-01', '8000', ['工作年限为:1.00年(366天)', '赔偿按照 1 个月计算', '赔偿金额为:1 × 8,000 = 8,000元']],
  ['2019-01-01', '2020-01-02', '8000', ['工作年限为:1.01年(367天)', '赔偿按照 1.5 个月计算', '赔偿金额为:1.5 × 8,000 = 12,000元']],
  ['2019-01-01', '2020-06-28', '8000', ['工作年限为:1.49年(545天)', '赔偿按照 1.5 个月计算', '赔偿金额为:1.5 × 8,000 = 12,000元']],
  ['2019-01-01', '2020-06-29', '8000', ['工作年限为:1.50年(546天)', '赔偿按照 2 个月计算', '赔偿金额为:2 × 8,000 = 16,000元']],
  ['2016-03-01', '2019-08-20', '8000.50', ['工作年限为:3.47年(1268天)', '赔偿按照 3.5 个月计算', '赔偿金额为:3.5 × 8,000.50 = 28,001.75元']],
  ['2015-01-01', '2024-12-31', '10000', ['工作年限为:10.00年(3653天)', '赔偿按照 10 个月计算', '赔偿金额为:10 × 10,000 = 100,000元']],
  ['2015-01-01', '2025-01-01', '10000', ['工作年限为:10.01年(3654天)', '赔偿按照 10.5 个月计算', '赔偿金额为:10.5 × 10,000 = 105,000元']],
])('severance from %s to %s at %s', (entry, leave, wage, results) => {
  expect(read(compensateCalc({ entry, leave, wage })).results).toEqual(results.map(keepTogether))
})

test('severance shows what people earn in the city, and charges the own wage', () => {
  const { results } = read(compensateCalc({ entry: '2019-01-01', leave: '2019-12-31', wage: '8000', cityWage: 6500 }))
  expect(results.slice(2)).toEqual(['月平均工资标准为: 6500元/月', '赔偿金额为:1 × 8,000 = 8,000元'].map(keepTogether))
})

const standard = { CityDamage: 40_000, CountryDamage: 18_000.5, FuneralFee: '36000' } // a figure may come as a text
const [CITY, COUNTRY] = ['1', '2']
const disabilityTitle = '残疾赔偿金(年收入 × 伤残等级系数 × 年数)计算如下:'
const deathTitle = '死亡赔偿金计算如下:'

// biome-ignore format: a table with one case a row
test.each([
  [{ household: CITY, disability: { grade: '0.1', age: '30' } }, ['残疾赔偿金:80,000元'], '共计:80,000元',
    [disabilityTitle, '40,000 × 0.1 × 20 = 80,000元']],
  [{ household: COUNTRY, disability: { grade: '1.0', age: '61' } }, ['残疾赔偿金:342,009.5元'], '共计:342,009.5元',
    [disabilityTitle, '18,000.5 × 1.0 × ( 20 - ( 61 - 60 ) ) = 342,009.5']],
  [{ household: CITY, death: { age: '60' } }, ['死亡赔偿金:800,000元'], '共计:800,000元',
    [deathTitle, '40,000 × 20 = 800,000元']],
  [{ household: CITY, death: { age: '75' }, hasFuneral: true }, ['死亡赔偿金:200,000元', '丧葬费:36,000元'], '共计:236,000元',
    [deathTitle, '40,000 × ( 20 - ( 75 - 60 ) ) = 200,000', '丧葬费如下:', '36,000元']],
  [{ household: CITY, death: { age: '76' } }, ['死亡赔偿金:200,000元'], '共计:200,000元',
    [deathTitle, '40,000 × 5 = 200,000元']],
  [{ household: CITY, lostWork: { income: '6500.50', months: '2.5' } }, ['误工费:16,251.25元'], '共计:16,251.25元',
    ['误工费(月收入 × 误工月数)计算如下:', '6,500.5 × 2.5 = 16,251.25元']],
])('after an accident: %o', (claim, items, total, steps) => {
  expect(read(trafficCalc(claim, standard))).toEqual({
    results: [...items, total],
    steps: steps.map(keepTogether),
  })
})
