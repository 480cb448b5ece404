import { computed, defineComponent, ref, shallowRef } from 'vue'
import { mustBeComplete } from '@/core/completeness'
import { mySubmit } from '@/core/requests'
import { GetActionUrl } from '@/core/transport'
import type { CommonData } from '@/records/rows'
import { isCode } from '@/rules/values'
import { KivTips } from '@/shell/dialogs'
import { beginWork, isLeft } from '@/shell/work'
import { inGroup, toOptions } from '@/widgets/select'

/** What money is spent on: the kinds of costs, in their groups. */
export function feeTypes() {
  const groups = shallowRef<readonly Group[]>([])
  const hasFailed = ref(false)
  async function load() {
    const work = beginWork()
    hasFailed.value = false
    groups.value = await askGroups()
    hasFailed.value = !groups.value.length
    if (hasFailed.value && !isLeft(work)) KivTips('无法获取费用类型数据')
  }
  let loading = load()

  /** Whether they have come; where they haven't, they are asked for again. */
  async function retry() {
    if (hasFailed.value) loading = load()
    await loading
    return !hasFailed.value
  }

  return {
    options: computed(() => groups.value.flatMap(({ name, types }) => inGroup(name, toOptions(types)))),
    groupOf: (type: string) => groups.value.find(({ types }) => types.some((one) => isCode(one.CommonDataID, type))),
    /** For the field that offers them. `isNeeded`: its line is sent with its group, so not before they have come. */
    note: (isNeeded = false) =>
      !groups.value.length && <Awaited hasFailed={hasFailed.value} {...{ isNeeded, retry }} />,
  }
}

interface Group {
  id: string
  name: string
  types: readonly CommonData[]
}
async function askGroups(): Promise<Group[]> {
  const answer = await mySubmit({ url: GetActionUrl('GetFeeTypeList', 'FinancialService'), data: {} })
  const found = Object.entries((answer.ok && answer.data) || {}).filter(([, types]) => Array.isArray(types))
  return found.map(([key, types]) => {
    const [id, ...name] = key.split('|')
    return { id, name: name.join('|'), types }
  })
}

const Awaited = defineComponent(
  (props: { hasFailed: boolean; isNeeded: boolean; retry: () => Promise<boolean> }) => {
    mustBeComplete(async () => !props.isNeeded || props.retry())
    return () =>
      props.hasFailed && (
        <button type="button" class="fd-link" onClick={props.retry}>
          没有加载成功，点此重试
        </button>
      )
  },
  { props: ['hasFailed', 'isNeeded', 'retry'] },
)
