import type { VNodeChild } from 'vue'
import './duration.css'
import { countMinutes, type Duration, splitMinutes } from '@/rules/duration'
import { limitAmount } from '@/rules/typed'
import { correct } from '@/widgets/input'

/** The control of a duration, for a field that `fills` the minutes. */
export const durationBoxes = (r: Duration): VNodeChild => (
  <div class="du-boxes">
    {drawBox(r, 'hour', 3)}小时
    {drawBox(r, 'minute', 2)}分
  </div>
)

function drawBox(r: Duration, part: 'hour' | 'minute', length: number) {
  function type({ target }: Event) {
    const box = target as HTMLInputElement
    correct(box, limitAmount)
    r[part] = box.value
    r.minutes = countMinutes(r)
  }
  return (
    <input
      inputmode="decimal"
      placeholder="0"
      aria-label={part === 'hour' ? '小时' : '分'}
      maxlength={r[part].includes('.') ? 5 : length}
      value={r[part]}
      onFocus={() => {
        if (!Number(r[part])) r[part] = '' // ready to be typed into
      }}
      onClick={({ target }) => (target as HTMLInputElement).select()} // what is typed next takes its place
      onInput={type}
      onBlur={() => {
        if (Number(r.minute) > 60 || `${r.hour}${r.minute}`.includes('.')) Object.assign(r, splitMinutes(r.minutes))
      }}
    />
  )
}
