import { defineComponent, onMounted, shallowRef } from 'vue'
import './select.css'
import type { CommonData } from '@/records/rows'
import { toText, type Value } from '@/rules/values'
import { usePage } from '@/shell/page'
import { IconCheck, IconChevronDown } from './icons'

/** What is sent and what is shown; options of one group stand below its name, which an option without a text brings alone. */
export type Option = readonly [value: string, text: string, group?: string]
export const toOptions = (codes: readonly CommonData[] = []) =>
  codes.map(({ CommonDataID, CommonDataName }) => toOption(CommonDataID, CommonDataName))
export const toOption = (id: Value, name: Value): Option => [toText(id), toText(name)]
/** A group without options still shows its name. */
export const inGroup = (group: string, of: readonly Option[]): readonly Option[] =>
  of.length ? of.map(([value, text]) => [value, text, group]) : [['', '', group]]

/** A stored value that isn't on offer any more is offered too, so that it goes back as it came; 0 stands for none. */
export const withStored = (of: readonly Option[], id: Value, name?: Value): readonly Option[] =>
  !id || id === '0' || of.some(([value]) => value === `${id}`) ? of : [...of, toOption(id, name || id)]

interface SelectProps {
  value: string
  onChange: (value: string) => void
  of: readonly Option[]
  /** Several, joined by commas in the order of the options. */
  many?: boolean
  /** Can be emptied again. */
  optional?: boolean
  /** All lie open, however many there are, each group below its name. */
  open?: boolean
  /** None lie open, however few there are. */
  closed?: boolean
  locked?: boolean
  hint?: string
  /** For the label of a closed one. */
  id?: string
}

/** One of a few options: up to five short ones lie open, more slide up as a list. */
export const KivSelect = defineComponent(
  (props: SelectProps) => {
    const page = usePage()

    async function choose() {
      const { hint = '请选择' } = props
      const value = await page.drawer<string>((take) => {
        const { of, optional } = props // they may come while the list lies open
        const hasNone = of.some(([value, text]) => !value && text)
        const offered: readonly Option[] = optional && !hasNone ? [['', hint], ...of] : of
        return <OptionList value={props.value} of={offered} onTake={take} />
      }, hint)
      if (value !== undefined && value !== props.value) props.onChange(value)
    }
    function turn(value: string) {
      const chosen = props.value.split(',')
      const isOn = chosen.includes(value)
      if (props.many)
        props.onChange(
          props.of
            .map(([each]) => each)
            .filter((each) => (each === value ? !isOn : chosen.includes(each)))
            .join(),
        )
      else if (!isOn) props.onChange(value)
      else if (props.optional && value) props.onChange('')
    }

    return () => {
      const { value, of, many, open, closed, locked, id, hint = '请选择' } = props
      if (many || open || (!closed && liesOpen(of))) {
        const chosen = many ? value.split(',') : [value]
        return (
          <div class="se-open" role={many ? 'group' : 'radiogroup'}>
            {of.map(([each, text, group], place) => [
              open && group && group !== of[place - 1]?.[2] && <h3 key={group}>{group}</h3>,
              <button
                key={each}
                type="button"
                role={many ? 'checkbox' : 'radio'}
                aria-checked={chosen.includes(each)}
                disabled={locked}
                onClick={() => turn(each)}
              >
                {text}
              </button>,
            ])}
          </div>
        )
      }
      const text = of.find(([each]) => each === value)?.[1]
      return (
        <button type="button" id={id} aria-description={id && text} class="se-value" disabled={locked} onClick={choose}>
          {text ? <span>{text}</span> : <span class="se-hint">{hint}</span>}
          {!locked && <IconChevronDown />}
        </button>
      )
    }
  },
  { props: ['value', 'onChange', 'of', 'many', 'optional', 'open', 'closed', 'locked', 'hint', 'id'] },
)

/** As many as fit on one line lie open; groups need a list for their names. */
export const liesOpen = (of: readonly Option[], most = 10) =>
  of.length > 0 &&
  of.length <= most / 2 &&
  of.reduce((length, [, text]) => length + text.length, 0) <= most &&
  !of.some(([, , group]) => group)

/** What a drawer offers to choose from. */
export const OptionList = defineComponent(
  (props: { value: string; of: readonly Option[]; onTake: (value: string) => void }) => {
    const box = shallowRef<HTMLElement>()
    onMounted(() => box.value!.querySelector('[aria-selected=true]')?.scrollIntoView({ block: 'center' }))
    return () => (
      <ul ref={box} class="se-list" role="listbox" aria-label="选项">
        {props.of.map(([value, text, group], place) => (
          <>
            {group && group !== props.of[place - 1]?.[2] && (
              <li class="se-group" role="none">
                {group}
              </li>
            )}
            {text && (
              <li key={value} role="none">
                <button
                  type="button"
                  role="option"
                  aria-selected={value === props.value}
                  class={{ none: !value }}
                  onClick={() => props.onTake(value)}
                >
                  {text}
                  {value === props.value && <IconCheck />}
                </button>
              </li>
            )}
          </>
        ))}
        {!props.of.length && (
          <li class="se-none" role="none">
            暂无数据
          </li>
        )}
      </ul>
    )
  },
  { props: ['value', 'of', 'onTake'] },
)
