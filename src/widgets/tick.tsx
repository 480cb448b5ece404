import { defineComponent, nextTick } from 'vue'
import './tick.css'

interface TickProps {
  value: boolean
  onChange: (value: boolean) => void
  locked?: boolean
  /** What it is called where no word stands behind it. */
  label?: string
}

/** A box to tick, with its word behind it. */
export const KivTick = defineComponent(
  (props: TickProps, { slots }) => {
    async function tap({ target }: Event) {
      const box = target as HTMLInputElement
      props.onChange(box.checked)
      await nextTick()
      box.checked = props.value // who was told may have left it as it was
    }
    return () => (
      <label class={['tk-box', { locked: props.locked }]}>
        <input type="checkbox" aria-label={props.label} checked={props.value} disabled={props.locked} onChange={tap} />
        {slots.default?.()}
      </label>
    )
  },
  { props: ['value', 'onChange', 'locked', 'label'] },
)
