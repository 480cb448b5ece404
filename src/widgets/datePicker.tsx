/*
 * Draws a button for the date, the time or each of the two, opens the wheels in a drawer and hands
 * the choice to the owner as one text. The owner's value is split into two parts that the buttons
 * show. A pick is merged into them and reported once it makes a complete value that differs from
 * the owner's. When the owner's value changes, the parts are split from it anew.
 */
import { DatePicker, TimePicker } from 'vant'
import { defineComponent, ref, shallowRef, watch } from 'vue'
import 'vant/es/date-picker/style/index'
import 'vant/es/time-picker/style/index'
import './datePicker.css'
import { DateFormat } from '@/rules/dates'
import { type Bounds, keepWithin } from '@/rules/days'
import { KivTips } from '@/shell/dialogs'
import { usePage } from '@/shell/page'
import { IconX } from './icons'

interface DateProps {
  /** yyyy-MM-dd, hh:mm, or both with a blank between. */
  value: string
  /** In mode `datetime` only once both parts are there. */
  onChange: (value: string) => void
  /**
   * Left out, it is a date.
   */
  mode?: 'date' | 'datetime' | 'time'
  /** Times only at every so many minutes. */
  step?: number
  /** A time is written as a length: 9小时5分. */
  showType?: 'zh'
  /** For dates without a time. */
  bounds?: Bounds
  /**
   * Disables the buttons and takes away the one that clears.
   */
  locked?: boolean
  /** What was chosen can be taken back. */
  optional?: boolean
  /**
   * Stands in an empty date or time alone; `datetime` has two fixed hints of its own.
   */
  hint?: string
  /** For the label of a date or a time alone. */
  id?: string
}

/** A date, a time, or both, chosen on wheels. */
export const KivDatePicker = defineComponent(
  (props: DateProps) => {
    const page = usePage()
    // May be ahead of the owner's value: in mode `datetime` a date without a time is shown here,
    // but not reported yet.
    const parts = ref(splitValue(props))
    watch(
      () => props.value,
      () => {
        // A changed value from outside also replaces a half-finished choice.
        parts.value = splitValue(props)
      },
    )

    async function chooseDate() {
      const wheels = shallowRef(DateFormat.format(parts.value.date || new Date()).split('-'))
      // Keeps the day within the month. Day 0 of the following month is the last of this one, and
      // `Date` counts months from 0, so the wheel's own number fits: 31 January 2024 turned to
      // month 02 asks for `new Date(2024, 2, 0)`, 29 February, and the day becomes 29.
      const turn = ([year, month, day]: string[]) => {
        const last = new Date(Number(year), Number(month), 0).getDate()
        wheels.value = [year, month, Number(day) > last ? `${last}` : day]
      }
      const picked = await page.drawer<string>(
        (take) => (
          <Rolled>
            <DatePicker
              title="选择日期"
              confirmButtonText="确定"
              modelValue={wheels.value}
              onUpdate:modelValue={turn}
              minDate={FIRST_DAY}
              maxDate={LAST_DAY}
              formatter={(unit, option) => ({ ...option, text: `${option.text}${UNITS[unit]}` })}
              onConfirm={({ selectedValues }: { selectedValues: string[] }) => take(selectedValues.join('-'))}
              onCancel={() => take()}
            />
          </Rolled>
        ),
        '选择日期',
      )
      // Cancelled: the parts stay as they were.
      if (!picked) return
      // The bounds aren't applied here. A missing time is asked for at once; if that is cancelled,
      // the date stays on its button and the owner hears nothing.
      if (props.mode === 'datetime') {
        take({ date: picked })
        if (!parts.value.time) chooseTime()
        return
      }
      // The day handed on is the one that comes back from the bounds, not the one picked; a
      // refusal is told as well.
      const { day, refused } = keepWithin(picked, props.bounds ?? {}, DateFormat.format(new Date()))
      if (refused) KivTips(refused, 'middle', 3000)
      take({ date: day })
    }

    async function chooseTime() {
      // An empty time, or one in words such as 9小时5分, doesn't begin with digits and a colon, so
      // the wheels start at the present time.
      const start = (/^\d+:/.test(parts.value.time) ? parts.value.time : DateFormat.format(new Date(), 'hh:mm')).split(
        ':',
      )
      // Thins out the minutes and leaves the hours whole: a step of 15 offers 00, 15, 30 and 45.
      const { step = 1 } = props
      const time = await page.drawer<string>(
        (take) => (
          <Rolled>
            <TimePicker
              title="选择时间"
              confirmButtonText="确定"
              modelValue={start}
              filter={(unit, all) => all.filter(({ value }) => unit !== 'minute' || Number(value) % step === 0)}
              formatter={(unit, option) => ({ ...option, text: `${option.text}${UNITS[unit]}` })}
              onConfirm={({ selectedValues }: { selectedValues: string[] }) => take(selectedValues.join(':'))}
              onCancel={() => take()}
            />
          </Rolled>
        ),
        '选择时间',
      )
      if (time) take({ time: props.mode === 'time' && props.showType ? inWords(time) : time })
    }

    /** What is confirmed as it was is no change: whatever follows from it stays. */
    function take(picked: Partial<typeof parts.value>) {
      parts.value = { ...parts.value, ...picked }
      const { date, time } = parts.value
      // With both parts wanted, a missing one makes this an empty text, and the check below keeps
      // it from the owner.
      const value = props.mode !== 'datetime' ? date || time : date && time && `${date} ${time}`
      if (value && value !== props.value) props.onChange(value)
    }

    // Goes past `take`, which doesn't report an empty value.
    function clear() {
      parts.value = { date: '', time: '' }
      props.onChange('')
    }

    return () => {
      const { mode = 'date', hint, locked, optional, id } = props
      const { date, time } = parts.value
      const [dateHint, timeHint] = mode === 'datetime' ? ['年-月-日', '时:分'] : [hint ?? '年-月-日', hint ?? '时:分']
      // Two buttons can't share one id, so in mode `datetime` neither gets it. The description
      // carries the value, or the hint while there is none.
      const labelled = id && mode !== 'datetime' && { id, 'aria-description': date || time || hint }
      return (
        <div class={['dp-value', mode]}>
          {mode !== 'time' && (
            <button type="button" {...labelled} class={{ none: !date }} disabled={locked} onClick={chooseDate}>
              {date || dateHint}
            </button>
          )}
          {mode !== 'date' && (
            <button type="button" {...labelled} class={{ none: !time }} disabled={locked} onClick={chooseTime}>
              {time || timeHint}
            </button>
          )}
          {optional && !locked && (date || time) && (
            <button type="button" class="dp-clear" aria-label="清除" onClick={clear}>
              <IconX />
            </button>
          )}
        </div>
      )
    }
  },
  { props: ['value', 'onChange', 'mode', 'step', 'showType', 'bounds', 'locked', 'optional', 'hint', 'id'] },
)

/** A mouse can't drag the wheels: its own wheel turns the one below it. */
const Rolled = defineComponent((_, { slots }) => {
  // Adds up over several events, since a touchpad sends many small ones.
  let rolled = 0
  // Turns one row for each full stretch and then counts from zero: steps of 20, 20 and 20 reach 60
  // and turn one row, and a single step of 100 also turns one. The turn is a click on the
  // neighbour of the selected row; at the end of a column there is none, and nothing happens.
  function roll({ target, deltaY }: WheelEvent) {
    rolled += deltaY
    if (Math.abs(rolled) < ROW) return
    const chosen = (target as Element).closest('.van-picker-column')?.querySelector('[class*="--selected"]')
    const next = rolled > 0 ? chosen?.nextElementSibling : chosen?.previousElementSibling
    next?.dispatchEvent(new MouseEvent('click'))
    rolled = 0
  }
  return () => <div onWheel={roll}>{slots.default?.()}</div>
})
/**
 * So far the mouse's wheel has to roll before a row turns.
 */
const ROW = 44

/**
 * A time alone isn't split, or it would land in `date`. An empty value gives two empty parts.
 */
function splitValue({ value, mode }: DateProps) {
  if (mode === 'time') return { date: '', time: value }
  const [date = '', time = ''] = value.split(' ')
  return { date, time }
}

/**
 * Leaves out a part that is zero, and leading zeros with it: 09:05 becomes 9小时5分, 02:00 becomes
 * 2小时.
 */
function inWords(time: string) {
  const [hours, minutes] = time.split(':').map(Number)
  return (hours ? `${hours}小时` : '') + (minutes ? `${minutes}分` : '')
}

/**
 * The ends of the date wheels; months count from 0, so the last day is 31 December.
 */
const FIRST_DAY = new Date(1900, 0, 1)
const LAST_DAY = new Date(2099, 11, 31)
const UNITS: Record<string, string> = { year: '年', month: '月', day: '日', hour: '时', minute: '分' }
