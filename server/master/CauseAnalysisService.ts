/*
 * Serves the wage and traffic standards by province: short lists to choose from, then the details
 * of one.
 */
import type { Serves } from '../service'
import { trafficProvinces, wageProvinces } from '../world/standards'

export default {
  GetProvinceAll: () => wageProvinces.map(({ ProvinceId, Name }) => ({ ProvinceId, Name })),
  // An unknown province has an empty list of cities.
  GetCitysByProvinceId: ({ provinceId }) =>
    wageProvinces.find(({ ProvinceId }) => ProvinceId === Number(provinceId))?.cities ?? [],
  GetTrafficPayforProvinceList: () =>
    trafficProvinces.map(({ ProvinceId, ProvinceName }) => ({ ProvinceId, ProvinceName })),
  // Here an unknown province gives undefined instead.
  GetTrafficPayforModel: ({ provinceId }) =>
    trafficProvinces.find(({ ProvinceId }) => ProvinceId === Number(provinceId))?.standard,
} satisfies Serves<'CauseAnalysisService'>
