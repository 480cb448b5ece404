/*
 * Invents a small business registry. The list keeps a short record per company, and
 * describeCompany works out the remaining details from the company's place in that list, so
 * nothing more is stored and the same company gets the same details on each call. Reordering the
 * names therefore changes ids and details alike.
 */
import type { CompanyInfo } from '@/records/client'
import { commonData } from './codes'
import { inventName } from './people'
import { at, words } from './pick'

/** Invented companies: where they are, and how people speak of them. */
const names = words(`
江苏-恒屿重工 -澜洲海运 -云栖湾置业 苏州-启禾生物科技 成都-沐川文化传播 -光屿网络 -青禾农业发展 -禾沃化肥
-东岬船舶融资租赁 浙江-汀澜纺织 苏州-砚池精密仪器 宁波-潮栖仓储 杭州-拾穗软件 厦门-屿白食品 青岛-砺汀建材
武汉-江棠医药 长沙-岫云旅行 合肥-量川半导体 西安-朔望光电 重庆-麓鸣汽车零部件 南京-栖禾餐饮管理 无锡-汀洲环保
福州-榕岸港务 济南-泉溪新能源 郑州-塬上物流 昆明-云麓花卉 南昌-赣澜电子 石家庄-冀岭制药 沈阳-辽汀机床
大连-渤屿水产 广州-珠汀贸易 深圳-鹏砚通信 珠海-澳澜游艇 东莞-莞砺模具 佛山-岭窑陶瓷 海口-琼屿酒店
贵阳-黔岫数据 兰州-陇汀化工 太原-晋砺机械 天津-津栖融资担保`)

/** The business registry, the same for every firm. */
export const companies = names.map((name, i) => ({
  EntId: `E${String(i + 1).padStart(4, '0')}`,
  EntName: `${name.replace('-', '')}有限公司`,
  shortName: name.split('-')[1],
  LegalPerson: inventName(i * 3 + 1),
  EsDate: `/Date(${Date.UTC(1996 + (i % 27), i % 12, at([3, 12, 21, 27], i), 4)})/`,
}))
/**
 * A name that is not in the registry, such as a person's, comes back as it is.
 */
export const shortName = (name: string) => companies.find(({ EntName }) => EntName === name)?.shortName ?? name

/** All that the registry knows of a company. */
export function describeCompany({ shortName, ...company }: (typeof companies)[number]): CompanyInfo {
  // The place is looked up again by EntId because the details below are computed from it.
  const i = companies.findIndex(({ EntId }) => EntId === company.EntId)
  const city = at(['云栖', '澜州', '汀江', '临沔'], i)
  // For i = 10 the capital is 2000万, as 10 % 9 + 1 is 2; the change record repeats the formula and
  // must agree with it. EsDate and OpFrom keep the /Date(…)/ form while the other dates are plain
  // text.
  return {
    ...company,
    OpLoc: `${city}市高新区望江路${100 + i}号`,
    Industry: at(commonData.IndustryType, i).CommonDataName,
    EntType: '有限责任公司(自然人投资或控股)',
    WebSiteUrl: `https://company${i + 1}.example.com`,
    CreditCode: `9132000000000${String(1000 + i)}X`,
    RegCap: `${(i % 9) + 1}000万人民币`,
    RegNo: `3200000000${String(1000 + i)}`,
    RegOrg: `${city}市市场监督管理局`,
    OpScope: `${shortName}相关产品的研发、生产、销售及技术服务。`,
    OpFrom: company.EsDate,
    ApprDate: '2023-06-01 00:00:00',
    Persons: [
      { Name: company.LegalPerson, Position: '董事长' },
      { Name: inventName(i * 3 + 2), Position: '总经理' },
      { Name: inventName(i * 3 + 3), Position: '监事' },
    ],
    Invests: [
      { StockName: `${shortName}控股有限公司`, StockType: '企业法人' },
      { StockName: inventName(i * 3 + 2), StockType: '自然人股东' },
    ],
    ChangeRecords: [
      {
        ProjectName: '注册资本变更',
        ChangeDate: '2021-03-15 00:00:00',
        BeforeContent: '500万人民币',
        AfterContent: `${(i % 9) + 1}000万人民币`,
      },
    ],
    Branches: [{ Name: `${shortName}${city}分公司` }, { Name: `${shortName}${city}分公司` }],
  }
}
