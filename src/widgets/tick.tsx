import type { FunctionalComponent } from 'vue'
import './tick.css'

interface TickProps {
  value: boolean
  onChange: (value: boolean) => void
  locked?: boolean
}

/** A box to tick, with its word behind it. */
export const KivTick: FunctionalComponent<TickProps> = ({ value, onChange, locked }, { slots }) => (
  <label class={['tk-box', { locked }]}>
    <input
      type="checkbox"
      checked={value}
      disabled={locked}
      onChange={(event) => onChange((event.target as HTMLInputElement).checked)}
    />
    {slots.default?.()}
  </label>
)
KivTick.props = ['value', 'onChange', 'locked']
