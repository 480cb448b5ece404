/*
 * Works out severance from a province, a city, two dates and a monthly wage. Choosing a province
 * runs loadCities, which fills the cities ref; the city field, the note under the wage and the
 * calculation read from it. compute refuses bad dates and wages first, then passes the values with
 * the city's average wage to compensateCalc.
 */
import { shallowRef } from 'vue'
import { regionList } from '@/blocks/calculators/regionList'
import { initReady } from '@/core/page'
import { mySubmit, QUERY_FAILED, rowsOf } from '@/core/requests'
import { GetMasterActUrl } from '@/core/transport'
import { calculator } from '@/layouts/calculator'
import type { WageCity } from '@/records/CauseAnalysisService'
import { compensateCalc } from '@/rules/compensation/severance'
import { DateDiff } from '@/rules/days'
import { toNumber } from '@/rules/values'
import { toOption } from '@/widgets/select'

declare global {
  interface Pages {
    'tool/tool_compensate_fees_f': object
  }
}

/** What an employer owes when a contract of employment ends. */
export default initReady('tool/tool_compensate_fees_f', {
  plusReady() {
    const { regions: provinces, orRetry } = regionList(GetMasterActUrl('GetProvinceAll', 'CauseAnalysisService'))
    const cities = shallowRef<readonly WageCity[]>([])
    // The form holds ids as text, so Id is turned into text before comparing. No city, or none
    // loaded, gives undefined.
    const findWage = (id: string) => cities.value.find(({ Id }) => `${Id}` === id)?.AverageWage

    async function loadCities(r: { province: string }) {
      const provinceId = r.province
      // Emptied before asking, so that the former province's cities can't be chosen during the
      // wait.
      cities.value = []
      const url = GetMasterActUrl('GetCitysByProvinceId', 'CauseAnalysisService')
      const errorInfo = QUERY_FAILED
      const answer = await mySubmit({ url, data: { provinceId }, showLoading: false, errorInfo })
      // If A was chosen and then B, A's late answer finds B in r.province and changes nothing;
      // without this, A's cities would stand under B.
      if (r.province !== provinceId) return {} // begun anew meanwhile
      if (!answer.ok) return { province: '', city: '' } // chosen again, it asks again
      cities.value = rowsOf(answer)
      return { city: '' }
    }

    const { draw } = calculator({
      values: () => ({ province: '', city: '', entry: '', leave: '', wage: '' }),
      fields: [
        {
          label: '',
          choice: 'province',
          of: () => provinces.value.map(({ ProvinceId, Name }) => toOption(ProvinceId, Name)),
          hint: '请选择省份',
          required: true,
          changed: loadCities,
        },
        {
          label: '',
          choice: 'city',
          of: ({ province }) => (province ? cities.value.map(({ Id, Name }) => toOption(Id, Name)) : []),
          hint: '请选择地区',
          required: true,
        },
        { label: '', date: 'entry', to: 'leave', hint: '请选择入职日期', toHint: '请选择离职日期', required: true },
        {
          label: '',
          text: 'wage',
          as: 'figure',
          hint: '月平均工资（元/月）',
          required: true,
          note({ city }) {
            const wage = toNumber(findWage(city))
            // Without a known wage this is false, and there is no note.
            return wage > 0 && `当地月平均工资为${wage.toFixed(2)}元`
          },
        },
      ],
      until: [(r) => r.province, (r) => r.city],
      compute(r) {
        // Zero is refused as well: leaving on the day of entry is not enough.
        if (DateDiff(r.entry, r.leave) <= 0) return { say: '离职日期应大于入职日期' }
        // A wage of zero or less is emptied, and the message is tied to its field.
        if (Number(r.wage) <= 0) {
          r.wage = ''
          return { say: '月平均工资应大于0', at: 'wage' }
        }
        return { ...compensateCalc({ ...r, cityWage: findWage(r.city) }), source: SOURCE }
      },
    })
    return orRetry(draw)
  },
})

const SOURCE =
  '计算结果仅供参考，数据来源为2008年1月1日开始实施的《中华人民共和国劳动合同法》。2008年1月1日之前因劳动合同纠纷产生的经济补偿金，具体计算公式及项目请参考《中华人民共和国劳动合同法》原劳动部《违反和解除劳动合同的经济补偿办法》和各省高院人民法院、人力资源和社会保障局、劳动人事争议仲裁委员会相关文件的规定。'
