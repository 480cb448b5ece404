/*
 * Holds the fixed code lists that the sample records and forms draw on: positions, kinds of leave,
 * fees, case types, stages, causes and courts. Most are written as one text of names, split by
 * words and numbered in order. Other lists and modules refer to those numbers, so the order of the
 * names matters as much as the names.
 */
import type { CommonData, TypeRow } from '@/records/rows'
import { words } from './pick'

/**
 * Ids follow the position: list(301, …) gives 年假 301 and 事假 302. Add new names at the end, since
 * one put in the middle shifts the ids after it, and keep each list short of the start of the
 * next.
 */
const list = (from: number, names: string): CommonData[] =>
  words(names).map((CommonDataName, i) => ({ CommonDataID: from + i, CommonDataName }))

export const positions = list(101, '执业律师 律师助理 合伙人 财务专员 实习律师 行政专员')
export const memberTypes = list(201, '承接律师 承办律师 协办律师 助理')
export const leaveTypes = list(301, '年假 事假 病假 婚假 产假 陪产假 丧假 调休')
export const documentTypes = list(401, '合同 起诉状 答辩状 证据材料 代理词 判决书 裁定书 授权委托书 律师函 其他')
export const sealTypes = list(501, '公章 合同专用章 财务专用章 发票专用章 法定代表人名章')
export const entities = list(601, '总所 苏州分所 成都分所')
export const caseLevels = list(651, '一般 重要 重大')
/** How a trial ended, by its code from 0. */
export const trialResults = words(
  '全部胜诉 部分胜诉 全部败诉 驳回起诉 驳回上诉 维持原判 依法改判 发回重审 调解 撤诉 其它',
)
/**
 * Each key joins a number and a name with a bar. The ids of the two groups do not overlap, so they
 * can be flattened into one list and searched by id alone.
 */
export const feeTypes = {
  '1|办案费用': list(661, '差旅费 交通费 住宿费 调查取证费'),
  '2|行政费用': list(671, '办公用品 打印复印 快递费'),
}
export const nameFeeType = (id: number) =>
  Object.values(feeTypes)
    .flat()
    .find(({ CommonDataID }) => CommonDataID === id)?.CommonDataName ?? ''

/** Lists that a form names by their key. */
export const commonData: Record<string, CommonData[]> = {
  ClientType: list(701, '国有企业 民营企业 外资企业 合资企业 上市公司 政府机关 事业单位 社会团体 个体工商户 自然人'),
  IndustryType: list(
    721,
    '农林牧渔 采矿业 制造业 电力热力 建筑业 批发零售 交通运输 仓储物流 住宿餐饮 信息技术 软件开发 金融业 保险业 房地产 租赁服务 商务服务 科学研究 水利环境 居民服务 教育 卫生医疗 文化体育 娱乐业 公共管理 国际组织',
  ),
}

/** The big types of cases, and the types below each. */
export const caseTypes: (TypeRow & { types: TypeRow[] })[] = Object.entries({
  法律顾问: '常年法律顾问 专项法律顾问 政府法律顾问',
  非诉讼: '公司并购 股权融资 尽职调查 破产清算 知识产权代理 合规审查',
  民事诉讼: '合同纠纷 侵权责任纠纷 婚姻家庭纠纷 劳动争议 知识产权纠纷 公司纠纷 建设工程纠纷',
  刑事诉讼: '侦查阶段辩护 审查起诉阶段辩护 一审辩护 二审辩护 刑事控告',
  行政诉讼: '行政处罚 行政许可 行政征收 工伤认定',
  仲裁: '商事仲裁 劳动仲裁 国际仲裁',
}).map(([TypeName, types], i) => ({
  ID: i + 1,
  TypeName,
  types: words(types).map((name, j) => ({ ID: (i + 1) * 100 + j + 1, TypeName: name })),
}))

/** The big type that an id belongs to, be it one or a type below it. */
export const bigTypeOf = (id: number) => (id > 100 ? Math.floor(id / 100) : id)

/**
 * Keyed by the big type's ID from caseTypes. Types 1 and 2 have no entry, so looking them up gives
 * undefined although the type does not say so. The ids are also the keys of rolesAt, so
 * renumbering a stage means changing both.
 */
export const stages: Record<number, CommonData[]> = {
  3: list(801, '一审 二审 再审 执行 财产保全'),
  4: list(811, '侦查阶段 审查起诉 一审 二审 死刑复核 申诉'),
  5: list(821, '复议 一审 二审 再审'),
  6: list(831, '仲裁 撤销仲裁裁决 仲裁执行'),
}

/** What parties are called at a stage; where nothing is said, they have the roles that every case knows. */
export const rolesAt: Record<string, string> = {
  801: '原告 被告 第三人',
  802: '上诉人 被上诉人 原审第三人',
  803: '再审申请人 被申请人',
  804: '申请执行人 被执行人',
  811: '犯罪嫌疑人 被告人 被害人',
  813: '被告人 被害人',
  821: '原告 被告 第三人',
  822: '原告 被告 第三人',
  831: '申请人 被申请人',
}

const civil =
  '买卖合同纠纷 船舶建造合同纠纷 建设工程施工合同纠纷 房屋租赁合同纠纷 民间借贷纠纷 金融借款合同纠纷 保证合同纠纷 承揽合同纠纷 运输合同纠纷 仓储合同纠纷 委托合同纠纷 居间合同纠纷 技术服务合同纠纷 特许经营合同纠纷 融资租赁合同纠纷 保险合同纠纷 机动车交通事故责任纠纷 医疗损害责任纠纷 产品责任纠纷 名誉权纠纷 侵害作品信息网络传播权纠纷 著作权权属纠纷 侵害商标权纠纷 侵害发明专利权纠纷 不正当竞争纠纷 离婚纠纷 抚养费纠纷 法定继承纠纷 遗嘱继承纠纷 劳动合同纠纷 追索劳动报酬纠纷 竞业限制纠纷 股东资格确认纠纷 股权转让纠纷 公司决议纠纷 损害公司利益责任纠纷 公司解散纠纷 破产债权确认纠纷 票据追索权纠纷 信用证纠纷 物业服务合同纠纷 相邻关系纠纷 所有权确认纠纷 排除妨害纠纷'
const criminal =
  '危险驾驶罪 交通肇事罪 故意伤害罪 寻衅滋事罪 聚众斗殴罪 盗窃罪 诈骗罪 合同诈骗罪 职务侵占罪 挪用资金罪 非法经营罪 虚开增值税专用发票罪 非国家工作人员受贿罪 行贿罪 受贿罪 侵犯公民个人信息罪 帮助信息网络犯罪活动罪 开设赌场罪 污染环境罪 拒不执行判决、裁定罪 集资诈骗罪 非法吸收公众存款罪'
/**
 * The big type leads the id, which keeps the civil causes apart though litigation and arbitration
 * share them: 买卖合同纠纷 is 3001 under type 3 and 6001 under type 6.
 */
export const causes: Record<number, { id: number; text: string }[]> = Object.fromEntries(
  Object.entries({
    3: civil,
    4: criminal,
    5: '行政处罚 行政许可 行政强制 行政征收 行政确认 工伤认定 政府信息公开',
    6: civil,
  }).map(([type, names]) => [type, words(names).map((text, i) => ({ id: Number(type) * 1000 + i + 1, text }))]),
)

const cities = words('云栖 澜州 砚山 汀江 栖霞川 岫川 临沔 沅口 渡阳 白苇 青泽 棠浦')
const benches = words('市中级人民法院 市东城区人民法院 市西城区人民法院 市高新区人民法院 仲裁委员会')
/**
 * 云栖 has the courts 11 to 15 and 棠浦, the twelfth city, 121 to 125. An eleventh bench would take
 * the id of the next city's first.
 */
export const courts = cities.flatMap((city, i) =>
  benches.map((bench, j) => ({ id: (i + 1) * 10 + j + 1, text: city + bench })),
)
