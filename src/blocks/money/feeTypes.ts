/*
 * Loads the groups of fee types as soon as it is called, and offers them as a flat list of
 * options, a lookup from a type to its group, and a retry. All of these read the same groups,
 * which are empty until an answer has come, so an early lookup finds nothing.
 */
import { computed, shallowRef } from 'vue'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { CommonData } from '@/records/rows'
import { KivTips } from '@/shell/dialogs'
import { type Option, toOptions } from '@/widgets/select'

/** What money is spent on: the kinds of costs, in their groups. */
export function feeTypes() {
  const groups = shallowRef<readonly Group[]>([])
  async function load() {
    const answer = await mySubmit({ url: GetActionUrl('GetFeeTypeList', 'FinancialService'), data: {} })
    const found = Object.entries((answer.ok && answer.data) || {}).filter(([, types]) => Array.isArray(types))
    groups.value = found.map(([key, types]) => {
      // Only the first bar separates: "3|a|b" gives id "3" and name "a|b".
      const [id, ...name] = key.split('|')
      return { id, name: name.join('|'), types }
    })
    if (!groups.value.length) KivTips('无法获取费用类型数据')
  }
  load()

  return {
    options: computed(() =>
      groups.value.flatMap(({ name, types }): Option[] =>
        types.length ? toOptions(types).map(([id, text]) => [id, text, name]) : [['', '', name]],
      ),
    ),
    groupOf: (type: string) =>
      groups.value.find(({ types }) => types.some(({ CommonDataID }) => `${CommonDataID}` === type)),
    /** Asks again where nothing came. */
    retry() {
      if (!groups.value.length) load()
    },
  }
}
interface Group {
  id: string
  name: string
  types: readonly CommonData[]
}
