import type { FunctionalComponent, VNodeChild } from 'vue'
import './fold.css'
import { IconChevronDown } from './icons'

interface FoldProps {
  title: VNodeChild
  fact?: VNodeChild
  /** How it is at first. */
  isOpen?: boolean
}

/** A heading that shows and hides what is below it. */
export const Fold: FunctionalComponent<FoldProps> = ({ title, fact, isOpen }, { slots }) => (
  <details class="fd-fold" open={isOpen}>
    <summary>
      {title}
      <small>{fact}</small>
      <IconChevronDown />
    </summary>
    {slots.default?.()}
  </details>
)
Fold.props = ['title', 'fact', 'isOpen']
