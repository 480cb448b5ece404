import type { LawyerFeeBracket } from '@/records/CalculatorService'
import type { TrafficStandard, WageCity } from '@/records/CauseAnalysisService'
import { words } from './pick'

/** What regions publish for calculators. All figures are made up. */

/** Up to so many yuan, from so many percent to so many; the least fee belongs to the first bracket. */
type Schedule = readonly (readonly [top: number, lower: number, upper: number])[]
// biome-ignore format: a table with one schedule a row
const schedules: Record<string, { least: number; of: Schedule }> = {
  江苏: { least: 2_000, of: [[100_000, 6, 8], [1_000_000, 4, 6], [10_000_000, 2, 4], [0, 0.5, 2]] },
  浙江: { least: 2_500, of: [[100_000, 5, 8], [500_000, 4, 7], [5_000_000, 3, 5], [50_000_000, 1, 3], [0, 0.5, 1]] },
  上海: { least: 3_000, of: [[100_000, 8, 12], [1_000_000, 5, 7], [10_000_000, 3, 5], [100_000_000, 1, 3], [0, 0.5, 1]] },
  广东: { least: 1_000, of: [[50_000, 8, 8], [100_000, 6, 8], [500_000, 5, 6], [1_000_000, 4, 5], [10_000_000, 2, 3], [0, 0.5, 1]] },
  湖北: { least: 1_000, of: [[100_000, 5, 6], [1_000_000, 4, 5], [0, 1, 3]] },
  四川: { least: 1_500, of: [[100_000, 5, 6], [1_000_000, 3.5, 5.5], [0, 1, 2.5]] },
}

export const lawyerRegions = Object.entries(schedules).map(([Name, { least, of }], place) => ({
  FeeID: place + 1,
  Name,
  brackets: of.map(
    ([TargetMaxAmount, lower, upper], i): LawyerFeeBracket => ({
      TargetMinAmount: of[i - 1]?.[0] ?? 0,
      TargetMaxAmount,
      FeeMinPercent: lower / 100,
      FeeMaxPercent: upper / 100,
      FeeMinAmount: i ? 0 : least,
      FeeMaxAmount: i ? 0 : least,
    }),
  ),
  Remark: `<h3>${Name}律师服务收费标准</h3><p>涉及财产关系的民事案件，按争议标的额分段累计收费，每件不低于${least}元：</p><ol>${of
    .map(([top, lower, upper]) => `<li>${top ? `${top / 10_000}万元以下` : '以上部分'}：${lower}%至${upper}%</li>`)
    .join('')}</ol>`,
}))

/** Cities with what people earn there in a month, where it is known. */
const wages = {
  江苏: '南京-9280 苏州-9510.5 无锡-9105 徐州',
  浙江: '杭州-9870 宁波-9330 温州-7980',
  上海: '上海-12180',
  广东: '广州-9710 深圳-11200 佛山-8350',
  湖北: '武汉-8720 宜昌-6890',
  四川: '成都-8460 绵阳-6500',
}
export const wageProvinces = Object.entries(wages).map(([Name, cities], place) => ({
  ProvinceId: place + 1,
  Name,
  cities: words(cities).map((city, i): WageCity => {
    const [name = '', AverageWage] = city.split('-')
    return { Id: (place + 1) * 100 + i + 1, Name: name, AverageWage }
  }),
}))

/** A year in the city and in the country, and a funeral. */
const accidents: Record<string, (number | undefined)[]> = {
  江苏: [63_000, 30_000, 58_000],
  浙江: [74_000, 40_000, 61_500],
  上海: [84_000, 42_000, 73_000],
  广东: [59_300, 23_600, 64_200],
  湖北: [45_000, 20_800, 46_500],
  四川: [45_200, 20_000.5, 49_000],
  青海: [], // listed, but without figures
}
export const trafficProvinces = Object.entries(accidents).map(
  ([ProvinceName, [CityDamage, CountryDamage, FuneralFee]], place) => ({
    ProvinceId: place + 1,
    ProvinceName,
    standard: {
      CityDamage,
      CountryDamage,
      FuneralFee,
      Content: CityDamage
        ? `<h3>${ProvinceName}交通事故赔偿标准</h3><p>城镇居民每年${CityDamage}元，农村居民每年${CountryDamage}元，丧葬费${FuneralFee}元。</p>`
        : undefined,
    } satisfies TrafficStandard,
  }),
)
