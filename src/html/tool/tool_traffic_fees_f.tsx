/*
 * Works out accident compensation from the standards of a province. Choosing a province starts
 * loadStandard, which keeps the answer in the standards map; compute takes it from there, or asks
 * again and waits if it is missing. The switches decide which further fields are shown and
 * required, and disability excludes death and funeral costs. compute turns the chosen items into a
 * claim and passes it to trafficCalc with the standard.
 */
import { regionList } from '@/blocks/calculators/regionList'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED } from '@/core/requests'
import { GetMasterActUrl } from '@/core/transport'
import { calculator } from '@/layouts/calculator'
import type { TrafficStandard } from '@/records/CauseAnalysisService'
import { trafficCalc } from '@/rules/compensation/trafficFee'
import { toNumber } from '@/rules/values'
import { toOption } from '@/widgets/select'

declare global {
  interface Pages {
    'tool/tool_traffic_fees_f': object
  }
}

/** The grade's coefficient, as the steps write it. */
const GRADES = [
  ['1.0', '一级'],
  ['0.9', '二级'],
  ['0.8', '三级'],
  ['0.7', '四级'],
  ['0.6', '五级'],
  ['0.5', '六级'],
  ['0.4', '七级'],
  ['0.3', '八级'],
  ['0.2', '九级'],
  ['0.1', '十级'],
] as const

/** What is owed after a road accident, by the standards of a province. */
export default initReady('tool/tool_traffic_fees_f', {
  plusReady() {
    const { regions: provinces, orRetry } = regionList(
      GetMasterActUrl('GetTrafficPayforProvinceList', 'CauseAnalysisService'),
    )
    // Keyed by province id as text. A plain Map is enough, since compute reads it when it runs and
    // no field depends on it.
    const standards = new Map<string, TrafficStandard>()

    /** Asked when a province is chosen, and again with the calculation if that failed. */
    async function loadStandard(provinceId: string, isAwaited: boolean) {
      const provinceName = provinces.value.find(({ ProvinceId }) => `${ProvinceId}` === provinceId)?.ProvinceName
      const answer = await mySubmit({
        url: GetMasterActUrl('GetTrafficPayforModel', 'CauseAnalysisService'),
        data: { provinceId, provinceName },
        ...(isAwaited ? { errorInfo: QUERY_FAILED } : { showLoading: false }),
      })
      // A good answer without data is not kept, so compute asks once more and then says 暂无数据.
      if (answer.ok && answer.data) standards.set(provinceId, answer.data)
      return answer
    }

    const { draw } = calculator({
      values: () => ({
        province: '',
        household: '',
        disability: false,
        grade: '',
        disabledAge: '',
        death: false,
        deathAge: '',
        funeral: false,
        lostWork: false,
        income: '',
        months: '',
        /** Death and a funeral rule it out, as it does them. */
        isDisabilityOut: false,
      }),
      fields: [
        {
          label: '',
          choice: 'province',
          of: () => provinces.value.map(({ ProvinceId, ProvinceName }) => toOption(ProvinceId, ProvinceName)),
          hint: '请选择地区',
          required: true,
          // The promise is dropped with void: no value of the form changes here, and a lost answer
          // is made up for in compute.
          changed: ({ province }) => void loadStandard(province, false),
        },
        {
          label: '',
          choice: 'household',
          of: [
            ['1', '城市户口'],
            ['2', '农村户口'],
          ],
          hint: '请选择户口类型',
          required: true,
        },
        {
          label: '残疾赔偿金',
          switch: 'disability',
          fixed: (r) => r.isDisabilityOut,
          // Clearing death and funeral here, together with fixed on those two switches, keeps them
          // out of a claim for disability.
          changed: () => ({ grade: '', disabledAge: '', death: false, deathAge: '', funeral: false }),
        },
        { label: '', choice: 'grade', of: GRADES, hint: '请选择伤残等级', ...onlyWith('disability') },
        { label: '', text: 'disabledAge', as: 'number', unit: '岁', hint: '请填写年龄', ...onlyWith('disability') },
        {
          label: '死亡赔偿金',
          switch: 'death',
          fixed: (r) => r.disability,
          // The age is emptied whichever way the switch turns, so no old age comes back with it.
          changed: ({ death }) => ({ deathAge: '', isDisabilityOut: death }),
        },
        { label: '', text: 'deathAge', as: 'number', unit: '岁', hint: '请填写年龄', ...onlyWith('death') },
        {
          label: '丧葬费',
          switch: 'funeral',
          fixed: (r) => r.disability,
          changed: ({ funeral }) => ({ isDisabilityOut: funeral }),
        },
        { label: '误工费', switch: 'lostWork', changed: () => ({ income: '', months: '' }) },
        { label: '', text: 'income', as: 'number', unit: '元/月', hint: '误工月收入(元/月)', ...onlyWith('lostWork') },
        {
          label: '',
          text: 'months',
          as: 'number',
          unit: '个月',
          hint: '误工月数(月)',
          note: '备注：有固定收入按实际收入;无固定收入按最近三年平均工资;否则按相同或相近行业上一年度平均工资标准;仍不能证明则按当地最低工资标准算。',
          ...onlyWith('lostWork'),
        },
      ],
      until: [
        (r) => r.province,
        (r) => r.household,
        (r) => r.disability,
        (r) => r.death,
        (r) => r.funeral,
        (r) => r.lostWork,
      ],
      async compute(r) {
        if (!r.disability && !r.death && !r.funeral && !r.lostWork) return { say: '请选择赔偿类型' }
        // A province already in the map is not asked for again here. If the awaited request fails,
        // compute ends without a result.
        if (!standards.has(r.province) && !(await loadStandard(r.province, true)).ok) return
        const standard = standards.get(r.province)
        // '1' is a city household; anything else takes the country figure.
        const yearly = r.household === '1' ? standard?.CityDamage : standard?.CountryDamage
        // Disability and death need the yearly figure, a funeral needs its fee, and 0 counts as
        // lacking. Lost work alone needs neither, yet a standard must still be there.
        const isLacking =
          ((r.disability || r.death) && !toNumber(yearly)) || (r.funeral && !toNumber(standard?.FuneralFee))
        if (!standard || isLacking) return { say: '暂无数据' }
        // An item that is switched off becomes false, not an object with empty values.
        const claim = {
          household: r.household,
          disability: r.disability && { grade: r.grade, age: r.disabledAge },
          death: r.death && { age: r.deathAge },
          hasFuneral: r.funeral,
          lostWork: r.lostWork && { income: r.income, months: r.months },
        }
        return { ...trafficCalc(claim, standard), source: '计算结果仅供参考,数据来源于《交通事故赔偿标准》' }
      },
    })
    return orRetry(draw)
  },
})

/** Shown, and then required, while this is asked for. */
const onlyWith = <K extends string>(item: K) => {
  // One test serves both, so a hidden field is not required: with death off, deathAge is neither
  // shown nor asked for.
  const isAsked = (r: Record<K, boolean>) => r[item]
  return { shown: isAsked, required: isAsked }
}
