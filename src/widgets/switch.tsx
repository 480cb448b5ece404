import { defineComponent, type VNodeChild } from 'vue'
import './switch.css'

interface SwitchProps {
  value: boolean
  onChange: (value: boolean) => void
  locked?: boolean
  id?: string
}

export const Switch = defineComponent(
  (props: SwitchProps) => () => (
    <input
      id={props.id}
      type="checkbox"
      role="switch"
      class="swi-switch"
      checked={props.value}
      disabled={props.locked}
      onChange={(event) => props.onChange((event.target as HTMLInputElement).checked)}
    />
  ),
  { props: ['value', 'onChange', 'locked', 'id'] },
)

/** A setting in words, with its switch: a tap anywhere on the row turns it. */
export const SwitchRow = defineComponent(
  (props: SwitchProps & { label: string; hint: VNodeChild }) => () => (
    <label class="swi-row">
      <b>{props.label}</b>
      <Switch value={props.value} onChange={props.onChange} locked={props.locked} />
      <small>{props.hint}</small>
    </label>
  ),
  { props: ['label', 'hint', 'value', 'onChange', 'locked'] },
)
