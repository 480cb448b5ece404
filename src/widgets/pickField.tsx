import { computed, defineComponent } from 'vue'
import './pickField.css'
import { fillPlaceholders } from '@/rules/texts'
import { usePage } from '@/shell/page'
import type { AnswerOf, Given, PageName } from '@/shell/pages'
import { IconChevronRight, IconPlus, IconX } from './icons'
import { PersonSeal } from './person'
import { joinPicked, NOTHING, type Picked, splitPicked } from './picked'

/** The pages that answer with a choice. */
export type Picker = {
  [N in PageName]: [AnswerOf<N>] extends [never] ? never : AnswerOf<N> extends Picked ? N : never
}[PageName]
/** What a picker is given beside the choice made before. */
export type PickerParam<N extends Picker> = Partial<Omit<Given<N>, 'selIds' | 'selNames'>>

export type SelectorProps = {
  value: Picked
  /** Every change: chosen, cleared, a chip removed. */
  onChange: (value: Picked) => void
  /** Only after the selector has answered and after a clear. */
  callback?: (value: Picked) => void
  many?: boolean
  /** Shows each chosen record as a chip of its own, people with their photos. */
  chips?: boolean
  /** Stands beside the plus that adds chips. */
  addLabel?: string
  /** Asked before a chip is removed. */
  mayRemove?: () => boolean
  locked?: boolean
  hint?: string
  /** For the label, which then opens the selector too. */
  id?: string
} & { [N in Picker]: { from: N; param?: PickerParam<N> } }[Picker]

/** A field that asks a selector, and shows what was chosen there. */
export const KivSelector = defineComponent(
  (props: SelectorProps) => {
    const page = usePage()
    const chosen = computed(() => splitPicked(props.value))

    async function choose() {
      const { val: selIds, text: selNames } = joinPicked(chosen.value)
      const given = { selType: props.many ? 1 : 0, selIds, selNames, ...props.param } as const
      const choice = await page.choose(props.from, given)
      if (choice) take(choice)
    }
    function take({ val, text }: Picked) {
      props.onChange({ val, text })
      props.callback?.({ val, text })
    }
    function remove(place: number) {
      if (props.mayRemove && !props.mayRemove()) return
      props.onChange(joinPicked(chosen.value.filter((_, other) => other !== place)))
    }

    return () => (props.chips ? drawChips() : drawLine())

    function drawLine() {
      const { val, text } = props.value
      const isFilled = chosen.value.length > 0 || (!val && text) // a name from elsewhere has no id
      return (
        <div class="ks-line">
          <button
            type="button"
            id={props.id}
            aria-description={text}
            class="ks-value"
            disabled={props.locked}
            onClick={choose}
          >
            {isFilled ? showPicked(props.value, props.from) : <span class="ks-hint">{props.hint ?? '请选择'}</span>}
          </button>
          {!props.locked &&
            (isFilled ? (
              <button type="button" class="ks-clear" aria-label="清除" onClick={() => take(NOTHING)}>
                <IconX />
              </button>
            ) : (
              <IconChevronRight />
            ))}
        </div>
      )
    }

    function drawChips() {
      return (
        <ul class="ks-chips">
          {chosen.value.map(({ id, name }, place) => (
            <li key={id}>
              {PEOPLE.includes(props.from) && <PersonSeal id={id} name={name} />}
              {name}
              {!props.locked && (
                <button type="button" aria-label={`移除${name}`} onClick={() => remove(place)}>
                  <IconX />
                </button>
              )}
            </li>
          ))}
          {!props.locked && (
            <li>
              <button type="button" id={props.id} class="ks-add" aria-label={props.addLabel ?? '选择'} onClick={choose}>
                <IconPlus />
                {props.addLabel}
              </button>
            </li>
          )}
        </ul>
      )
    }
  },
  {
    props: [
      'value',
      'onChange',
      'callback',
      'many',
      'chips',
      'addLabel',
      'mayRemove',
      'locked',
      'hint',
      'id',
      'from',
      'param',
    ],
  },
)

/** What the field shows of a choice: the names, or of more than three how many there are. */
export function showPicked(value: Picked, from: Picker): string {
  const { length } = splitPicked(value)
  return length > 3 ? fillPlaceholders(COUNTED[from] ?? '已选择{0}条记录', length) : value.text
}

/** A choice as some actions want it: what the field shows, the ids and the names. */
export const threeKeys = <N extends string>(name: N, value: Picked, from: Picker) =>
  ({ [name]: showPicked(value, from), [`hid_${name}`]: value.val, [`hxt_${name}`]: value.text }) as Record<
    N | `hid_${N}` | `hxt_${N}`,
    string
  >

const COUNTED: Partial<Record<Picker, string>> = {
  'public/psn_sel_w': '已选择{0}名人员',
  'public/proj_sel_w': '已选择{0}个业务',
  'public/client_sel_w': '已选择{0}个客户',
  'public/opposite_sel_w': '已选择{0}个对方',
  'public/agentstage_sel_w': '已选择{0}个代理审级',
  'public/approver_sel_w': '已选择{0}名人员',
  'public/department_sel_w': '已选择{0}个部门',
  'public/cause_sel_w': '已选择{0}个案由',
  'public/court_sel_w': '已选择{0}个法院/仲裁委员会',
  'public/common_sel_w': '已选择{0}个通用数据',
  'public/work_sel_w': '已选择{0}个工作',
  'public/contact_sel_w': '已选择{0}个对象',
  'public/CaseIndustry_sel_w': '已选择{0}个对象',
  'public/StamperType_sel_w': '已选择{0}个对象',
  'public/Corporate_sel_w': '已选择{0}个对象',
}
const PEOPLE: readonly Picker[] = ['public/psn_sel_w', 'public/approver_sel_w']
