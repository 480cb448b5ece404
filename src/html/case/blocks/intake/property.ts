/*
 * Describes the form section for a debtor's properties, one group of fields per property with a
 * nested list of seal renewals. The blank property at the end gives the type its shape, and the
 * field helpers take their keys from that type, so a new field starts there. The section reads the
 * field list only when it is called, which must be after the module has loaded, as the list is a
 * constant defined further down.
 */
import type { Field, KeyOf } from '@/layouts/field'
import { NumberToChinese } from '@/rules/intake/numerals'
import { NO_YES, numbered } from './options'

/** Something that a debtor owns, from its sealing to the payment. */
type Property = ReturnType<typeof newProperty>

/** What the debtor owns. The form of a case has no such section yet, and the server takes none with it. */
export const propertySection = (): Field<{ properties: Property[] }> => ({
  label: '财产信息',
  isOpen: true,
  fold: [
    {
      label: '',
      lines: 'properties',
      each: {
        // Places count from 0, so the first is 财产信息1, and it has its number even when it stands
        // alone.
        title: (_, place) => `财产信息${place + 1}`,
        fields,
        add: '新增财产信息',
        removes: '确定删除这个财产信息吗',
        empty: newProperty,
      },
    },
  ],
})

const text = (label: string, key: KeyOf<Property, string>): Field<Property> => ({ label, text: key, hint: '请填写' })
/**
 * Every date here may stay blank, as a property is followed over time and later steps have no date
 * yet.
 */
const date = (label: string, key: KeyOf<Property, string>): Field<Property> => ({
  label,
  date: key,
  optional: true,
  hint: '请选择',
})
/** Here 0 is a yes. */
const MORTGAGED = numbered('是 否', 0)

/**
 * The choices are sent by their position in the words, so a new word belongs at the end: 土地 is 1
 * and 其他 is 12, and one put in between would shift the meaning of those after it. For the rounds
 * of sealing, 首封 is 1 and 第一轮候查封 is 2. Mind the flags: the two about mortgages take 0 for yes,
 * those with NO_YES take 1.
 */
const fields: readonly Field<Property>[] = [
  {
    label: '类型',
    choice: 'EstateType',
    optional: true,
    of: numbered('土地 房地产 车辆 银行存款 股权 基金 股票 机器设备 著作权 专利权 商标权 其他'),
  },
  text('权证号/银行账号', 'EstateBankcode'),
  text('财产信息', 'EstateInfo'),
  { label: '是否有抵押', choice: 'EstateGuarantyFlag', optional: true, of: MORTGAGED },
  { label: '委托人是否为抵押权人', choice: 'EstateGuarantyPersonFlag', optional: true, of: MORTGAGED },
  { label: '查封阶段', choice: 'EstateSealUpProgress', optional: true, of: numbered('诉保查封 执行查封') },
  {
    label: '第几轮查封',
    choice: 'EstateSealUpTimes',
    optional: true,
    of: numbered('首封 第一轮候查封 第二轮候查封 第三轮候查封 第四轮候查封 第五轮候查封'),
  },
  text('首封法院', 'EstateSealUpCourt'),
  date('查封起始时间', 'EstateSealUpFirstBeginDate'),
  date('首次到期时间', 'EstateSealUpFirstEndDate'),
  {
    label: '',
    lines: 'SealUpDate',
    each: {
      // The first renewal has place 0 and is counted as 1.
      title: (_, place) => `第${NumberToChinese(place + 1)}次续封到期日期`,
      fields: [{ label: '', date: 'ends', optional: true, hint: '请选择' }],
      add: '添加续封到期日期',
      empty: () => ({ ends: '' }),
    },
  },
  { label: '是否由本案执行处置', choice: 'EstateCaseActFlag', optional: true, of: NO_YES },
  text('处置财产执行案号', 'EstateCaseCode'),
  date('评估日期', 'EstimateDate'),
  text('评估金额', 'EstimateMoney'),
  date('第一次拍卖日期', 'EstimateFirstAuctionDate'),
  date('第二次拍卖日期', 'EstimateSecondAuctionDate'),
  date('变卖日期', 'EstimateSaleDate'),
  { label: '是否成交', choice: 'EstimateSaleFlag', optional: true, of: NO_YES },
  date('成交日期', 'EstimateSaledDate'),
  text('成交金额', 'EstimateSaledMoney'),
  date('交债权申报时间', 'PayRoleDate'),
  text('申报金额', 'PayRoleMoney'),
  date('收分配方案时间', 'PayAllocationDate'),
  text('分配金额', 'PayAllocationMoney'),
  date('交收款收据时间', 'PayBillDate'),
  text('收据金额', 'PayBillMoney'),
  date('执行款到账时间', 'PayReciveDate'),
  { label: '是否有执行异议', choice: 'AdministerDissentFlag', optional: true, of: NO_YES },
  { label: '执行异议情况', text: 'AdministerDissentInfo', as: 'long', hint: '请填写' },
  { label: '财产跟进其它情况', text: 'OtherInfomation', as: 'long', hint: '请填写' },
]

/**
 * A function, so that each added property gets its own object and its own list of renewals. The
 * cast on SealUpDate gives the empty list its row type, which Property takes over.
 */
const newProperty = () => ({
  EstateType: '',
  EstateBankcode: '',
  EstateInfo: '',
  EstateGuarantyFlag: '',
  EstateGuarantyPersonFlag: '',
  EstateSealUpProgress: '',
  EstateSealUpTimes: '',
  EstateSealUpCourt: '',
  EstateSealUpFirstBeginDate: '',
  EstateSealUpFirstEndDate: '',
  EstateCaseCode: '',
  EstateCaseActFlag: '',
  EstimateDate: '',
  EstimateMoney: '',
  EstimateFirstAuctionDate: '',
  EstimateSecondAuctionDate: '',
  EstimateSaleDate: '',
  EstimateSaledDate: '',
  EstimateSaledMoney: '',
  PayRoleDate: '',
  PayRoleMoney: '',
  PayAllocationDate: '',
  PayAllocationMoney: '',
  PayBillDate: '',
  PayBillMoney: '',
  PayReciveDate: '',
  AdministerDissentFlag: '',
  AdministerDissentInfo: '',
  OtherInfomation: '',
  EstimateSaleFlag: '',
  /** When each renewal of the seal ends. */
  SealUpDate: [] as { ends: string }[],
})

/** As it would be sent. */
export const toPropertyEntry = ({ EstimateSaleFlag, SealUpDate, ...entry }: Property) => entry
