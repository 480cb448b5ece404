/** What the outside searches are about. Their addresses are settings, by the key of each. */
export const searches = [
  ['chinacourt', '中国法院网', '法律法规'],
  ['jiazhifaku', '价值法库', '法律法规'],
  ['wusongfagui', '无讼法规', '法律法规'],
  ['wusonganli', '无讼案例', '案例文书'],
  ['tingshenzhibo', '庭审直播', '诉讼相关'],
  ['gongsizhuti', '公司主体', '尽职调查'],
  ['zhuanlichaxun', '专利查询', '尽职调查'],
  ['shangbiaochaxun', '商标查询', '尽职调查'],
  ['juchaozixun', '巨潮资讯', '尽职调查'],
  ['xueshulunwen', '学术论文', '公开资源'],
  ['wechatsousuo', '微信搜索', '公开资源'],
  ['weibosousuo', '微博搜索', '公开资源'],
  ['zhihusousuo', '知乎搜索', '公开资源'],
  ['shekewenxian', '社科文献', '公开资源'],
] as const
/** The firm's own server knows where a company is described. */
export const COMPANY = 'gongsizhuti'

/** An address with what is looked for in its places: {keyword}, and two that one site wants in Base64. */
export function fillAddress(address: string, keyword: string): string {
  const everywhere = ['IKTE', 'IKST', 'IKET', 'IKSE'].map((field) => `${field}="${keyword}"`).join(' OR ')
  const places: Record<string, string> = {
    keyword: encodeURIComponent(keyword),
    keyword64: toBase64(keyword),
    expression64: toBase64(`(${everywhere})`),
  }
  return address.replace(/\{(\w+)\}/g, (place, name) => places[name] ?? place)
}

const toBase64 = (text: string) => btoa(String.fromCodePoint(...new TextEncoder().encode(text)))
