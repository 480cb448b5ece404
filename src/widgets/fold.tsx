import type { FunctionalComponent, VNodeChild } from 'vue'
import './fold.css'
import { IconChevronDown } from './icons'

interface FoldProps {
  title: VNodeChild
  /** What it reads while it is open. With one it is a quiet line, not a heading. */
  openTitle?: VNodeChild
  fact?: VNodeChild
  /** A control at the end of the heading's line. */
  tool?: VNodeChild
  /** How it is at first. */
  isOpen?: boolean
  onTurn?: (isOpen: boolean) => void
}

/** A heading that shows and hides what is below it. */
export const Fold: FunctionalComponent<FoldProps> = ({ title, openTitle, fact, tool, isOpen, onTurn }, { slots }) => {
  const fold = (
    <details
      class={['fd-fold', { quiet: openTitle }]}
      open={isOpen}
      onToggle={({ currentTarget }) => onTurn?.((currentTarget as HTMLDetailsElement).open)}
    >
      <summary>
        {openTitle ? [<span class="shut">{title}</span>, <span class="open">{openTitle}</span>] : title}
        <small>{fact}</small>
        <IconChevronDown />
      </summary>
      {slots.default?.()}
    </details>
  )
  return tool ? (
    <div class="fd-folding">
      {fold}
      <div class="fd-tool">{tool}</div>
    </div>
  ) : (
    fold
  )
}
Fold.props = ['title', 'openTitle', 'fact', 'tool', 'isOpen', 'onTurn']
