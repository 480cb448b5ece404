import { defineComponent } from 'vue'
import './tick.css'

interface TickProps {
  value: boolean
  onChange: (value: boolean) => void
  locked?: boolean
}

/** A box to tick, with its word behind it. */
export const KivTick = defineComponent(
  (props: TickProps, { slots }) =>
    () => (
      <label class={['tk-box', { locked: props.locked }]}>
        <input
          type="checkbox"
          checked={props.value}
          disabled={props.locked}
          onChange={(event) => props.onChange((event.target as HTMLInputElement).checked)}
        />
        {slots.default?.()}
      </label>
    ),
  { props: ['value', 'onChange', 'locked'] },
)
