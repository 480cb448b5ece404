/** Master server: what the regions publish about wages, and about compensation after accidents. */
export interface CauseAnalysisService {
  GetProvinceAll(ask: object): readonly WageProvince[]
  GetCitysByProvinceId(ask: { provinceId: string }): readonly WageCity[]
  /** The provinces that have standards for accidents. */
  GetTrafficPayforProvinceList(ask: object): readonly TrafficProvince[]
  GetTrafficPayforModel(ask: { provinceId: string; provinceName?: string }): TrafficStandard | undefined
}

export interface WageProvince {
  ProvinceId: number
  Name?: string
}
export interface WageCity {
  Id: number
  Name?: string
  /** Yuan a month, where it is known. */
  AverageWage?: number | string
}

export interface TrafficProvince {
  ProvinceId: number
  ProvinceName?: string
}
/** All figures in yuan. */
export interface TrafficStandard {
  /** What a year counts for a person registered in a city, and in the country. */
  CityDamage?: number | string
  CountryDamage?: number | string
  FuneralFee?: number | string
  /** The standard itself, with markup. */
  Content?: string
}

declare global {
  interface Services {
    CauseAnalysisService: CauseAnalysisService
  }
}
