import type { FunctionalComponent } from 'vue'
import './state.css'

/** How a state looks, by its word; the first that fits counts. */
const LOOKS: readonly (readonly [words: RegExp, look: 'wait' | 'pass' | 'stop' | 'over'])[] = [
  [/^(结案|已结|作废|无需审核|已读|已发送|已撤回)$/, 'over'],
  [/^(立项|结案|作废)?待(?!结$)/, 'wait'],
  [/通过|^(准时|已确认)$|无冲突/, 'pass'],
  [/否决|退回|^(迟到|早退|重新提交)$|有冲突/, 'stop'],
]

export const lookOf = (word: string) => LOOKS.find(([words]) => words.test(word))?.[1]

/** The state of a record in a word. One that the table doesn't know keeps the colour that it came with. */
export const State: FunctionalComponent<{ word?: string; color?: string }> = ({ word = '', color }) => {
  const look = lookOf(word)
  return (
    <span class={['wd-state', look, { long: word.length > 12 }]} style={{ color: look ? undefined : color }}>
      {word}
    </span>
  )
}
State.props = ['word', 'color']
