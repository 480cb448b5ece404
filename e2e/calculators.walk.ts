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
  await see(phone, '11,500.04元')
  await tap(phone, '《浙江律师收费标准》')
  await see(phone, '浙江律师服务收费标准')

  await phone.goto('?open=fee/fee_law_calc_w')
  await see(phone, '浙江')
})

test('a result belongs to the province that is chosen, and to nothing that was changed since', async () => {
  const STANDARD = 'CauseAnalysisService/GetTrafficPayforModel'
  const phone = await signIn()
  await tap(phone, '工作台')
  await tap(phone, '交通事故赔偿')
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
  await phone.getByPlaceholder('请填写年龄').fill('76')

  await practice('next', { action: STANDARD, as: 'fail' })
  await tap(phone, '计算')
  await see(phone, '查询失败，请检查设备网络信号，或联系管理员！')
  await practice('next', { action: STANDARD, wait: 1000 })
  await tap(phone, '计算')
  await choose('城市户口') // before the answer is there
  await phone.waitForTimeout(300)
  expect(await phone.getByText('计算结果').count()).toBe(0)
  await tap(phone, '农村户口')
  await tap(phone, '计算')
  await see(phone, '100,002.5元') // 20,000.5 for five years
})

test('a keyword reaches an outside site as it was typed', async () => {
  const phone = await signIn()
  await phone.context().route(/example\.com/, (route) => route.fulfill({ body: '' }))
  await tap(phone, '工作台')
  await tap(phone, '大数据')
  await phone.getByPlaceholder('请输入搜索关键词').fill('租金&押金 100%')
  await tap(phone, '中国法院网')
  await tap(phone, '无讼案例')
  const [site] = await Promise.all([phone.waitForEvent('popup'), tap(phone, '搜索')])
  await site.waitForLoadState()
  expect(new URL(site.url()).searchParams.get('conditions')).toBe('searchWord+租金&押金 100%+1+租金&押金 100%')
})
