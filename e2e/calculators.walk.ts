/*
 * Taps through the calculators the way a lawyer would and compares the sums on screen with ones
 * worked out beforehand. Each test signs in on its own phone and moves by visible text, with see
 * waiting for what should appear. Where an answer should be refused, fail or come late, practice
 * arranges it for the next request of that action, so it has to stand before the tap that sends
 * the request.
 */
import { expect, test } from 'vitest'
import { practice, see, signIn, tap } from './phone'

test('a lawyer works out his fee, reads the standard, and finds his region again', async () => {
  const phone = await signIn()
  await tap(phone, '工作台')
  await tap(phone, '律师费')
  await tap(phone, '请选择地区')
  await tap(phone, '浙江')
  await tap(phone, '区间')
  await phone.getByLabel('标的金额').fill('150000.60')
  await practice('next', { action: 'CalculatorService/GetLefalFeeAreaBl', as: 'refuse', reason: '收费标准正在更新' })
  await tap(phone, '计算')
  await see(phone, '收费标准正在更新')
  await tap(phone, '计算')
  // 5% to 8% of 100,000, then 4% to 7%
  await see(phone, '7,000.02')
  // 50,000.60 lies above the first 100,000: 5,000 + 2,000.024 gives the lower end, 8,000 +
  // 3,500.042 the upper, both rounded to cents.
  await see(phone, '11,500.04元')
  await tap(phone, '《浙江律师收费标准》')
  await see(phone, '浙江律师服务收费标准')

  // A full page load, so the region has to come from something that outlives the page.
  await phone.goto('?open=fee/fee_law_calc_w')
  await see(phone, '浙江')
})

test('a result belongs to the province that is chosen, and to nothing that was changed since', async () => {
  const STANDARD = 'CauseAnalysisService/GetTrafficPayforModel'
  const phone = await signIn()
  await tap(phone, '工作台')
  await tap(phone, '交通事故赔偿')
  // Starts listening before the tap; the other way round a quick answer could be missed.
  const choose = (choice: string) => Promise.all([phone.waitForResponse(/GetTrafficPayforModel/), tap(phone, choice)])
  await tap(phone, '请选择地区')
  await choose('江苏')
  await practice('next', { action: STANDARD, as: 'fail' })
  await tap(phone, '江苏')
  await choose('四川')
  await tap(phone, '农村户口')
  const [disability, death] = await phone.getByRole('switch').all()
  await death!.tap()
  expect(await disability!.isDisabled()).toBe(true)
  // Twenty years less one for each year past 60 would leave four at 76, but the sum at the end
  // counts five.
  await phone.getByPlaceholder('请填写年龄').fill('76')

  await practice('next', { action: STANDARD, as: 'fail' })
  await tap(phone, '计算')
  await see(phone, '查询失败，请检查设备网络信号，或联系管理员！')
  // Holds the answer back for a second, so that the household type can change while it is under
  // way.
  await practice('next', { action: STANDARD, wait: 1000 })
  await tap(phone, '计算')
  await phone.getByRole('progressbar').last().waitFor()
  await choose('城市户口') // before the answer is there
  await phone.getByRole('progressbar').last().waitFor({ state: 'detached' })
  // count doesn't wait, so only the vanished progress bar before it makes this zero mean that the
  // late answer was dropped.
  expect(await phone.getByText('计算结果').count()).toBe(0)
  await tap(phone, '农村户口')
  await tap(phone, '计算')
  await see(phone, '100,002.5元') // 20,000.5 for five years
})

// The dates are today's, on which the wheels open.
const TODAY = (hint: string) => [hint, '确定']
// Each row holds the tile, the taps after it, the amount and the expected text. The court fee adds
// up by bands: 50 + 2,250 + 2,000 + 4,500 + 5,000 = 13,800 for 1,000,000. The preservation fee for
// 2,000,000 shows the cap of 5,000.
test.each([
  ['诉讼费', ['诉讼受理费', '请选择费用类型', '财产案件'], '1000000', '13,800元'],
  ['执行费', [], '600000', '8,400 元'],
  ['保全费', [], '2000000', '5,000元'],
  ['仲裁费', ['请选择仲裁机构', '西安仲裁委员会', '国内案件'], '50000', '总计:2,550元'],
  [
    '利息计算',
    [...TODAY('请选择起算日期'), ...TODAY('请选择截止日期'), '请选择利率类型', '约定日利率'],
    '100000',
    '还款总额:101,000 元',
  ],
  [
    '经济补偿金',
    ['请选择省份', '浙江', '杭州', '请选择入职日期', '2025年', '确定', ...TODAY('请选择离职日期')],
    '8000',
    '赔偿金额为:1 × 8,000 = 8,000元',
  ],
])('%s is worked out', async (tile, taps, amount, fee) => {
  const phone = await signIn()
  for (const word of ['工作台', tile, ...taps]) {
    await tap(phone, word)
    // A sheet that is still closing could take the next tap.
    if (word === '确定') await phone.getByRole('dialog').waitFor({ state: 'detached' })
  }
  await phone.locator('.figure').fill(amount)
  await tap(phone, '计算')
  // Line breaks and special spaces between the parts become plain spaces before the comparison.
  expect((await phone.locator('.fee').innerText()).replace(/\s/g, ' ').trim()).toBe(fee)
})

test('a keyword reaches an outside site as it was typed', async () => {
  const phone = await signIn()
  // Answers for the outside site, so the test needs no connection to it.
  await phone.context().route(/example\.com/, (route) => route.fulfill({ body: '' }))
  await tap(phone, '工作台')
  await tap(phone, '大数据')
  await phone.getByPlaceholder('请输入搜索关键词').fill('租金&押金 100%')
  await tap(phone, '中国法院网')
  await tap(phone, '无讼案例')
  const [site] = await Promise.all([
    phone.waitForEvent('popup'),
    phone.getByPlaceholder('请输入搜索关键词').press('Enter'),
  ])
  await site.waitForLoadState()
  // Unescaped, the & would end the parameter after 租金 and each + would come back as a space.
  expect(new URL(site.url()).searchParams.get('conditions')).toBe('searchWord+租金&押金 100%+1+租金&押金 100%')
})
