import type { FunctionalComponent } from 'vue'
import './addLine.css'
import { IconPlus } from './icons'

/** The last line of what can be had several times: adds another one. */
export const AddLine: FunctionalComponent<{ onAdd: () => void }> = ({ onAdd }, { slots }) => (
  <button type="button" class="al-line" onClick={onAdd}>
    <IconPlus />
    {slots.default?.()}
  </button>
)
AddLine.props = ['onAdd']
