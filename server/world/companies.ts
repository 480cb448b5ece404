import { inventName } from './people'
import { at } from './pick'

/** The business registry: invented companies, the same for every firm. */
export const companies =
  `江苏恒屿重工 澜洲海运 云栖湾置业 启禾生物科技（苏州） 成都沐川文化传播 光屿网络 青禾农业发展 禾沃化肥 东岬船舶融资租赁 浙江汀澜纺织
  苏州砚池精密仪器 宁波潮栖仓储 杭州拾穗软件 厦门屿白食品 青岛砺汀建材 武汉江棠医药 长沙岫云旅行 合肥量川半导体 西安朔望光电 重庆麓鸣汽车零部件
  南京栖禾餐饮管理 无锡汀洲环保 福州榕岸港务 济南泉溪新能源 郑州塬上物流 昆明云麓花卉 南昌赣澜电子 石家庄冀岭制药 沈阳辽汀机床 大连渤屿水产
  广州珠汀贸易 深圳鹏砚通信 珠海澳澜游艇 东莞莞砺模具 佛山岭窑陶瓷 海口琼屿酒店 贵阳黔岫数据 兰州陇汀化工 太原晋砺机械 天津津栖融资担保`
    .split(/\s+/)
    .map((name, i) => ({
      EntId: `E${String(i + 1).padStart(4, '0')}`,
      EntName: `${name}有限公司`,
      LegalPerson: inventName(i * 3 + 1),
      EsDate: `/Date(${Date.UTC(1996 + (i % 27), i % 12, at([3, 12, 21, 27], i), 4)})/`,
    }))
/** How people speak of a company: without its place and its form. */
export const shortName = (name: string) =>
  name
    .replace(/有限公司$|（.*?）/g, '')
    .replace(
      /^(江苏|成都|浙江|苏州|宁波|杭州|厦门|青岛|武汉|长沙|合肥|西安|重庆|南京|无锡|福州|济南|郑州|昆明|南昌|石家庄|沈阳|大连|广州|深圳|珠海|东莞|佛山|海口|贵阳|兰州|太原|天津)/,
      '',
    )
