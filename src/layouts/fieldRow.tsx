import { defineComponent, nextTick, shallowRef, toRaw, useId, type VNodeChild } from 'vue'
import './fieldRow.css'
import { latest } from '../core/latest'
import { KivTips } from '../shell/dialogs'
import { KivDatePicker } from '../widgets/datePicker'
import { IconPlus, IconTrash } from '../widgets/icons'
import { KivInput } from '../widgets/input'
import { KivSelect, liesOpen } from '../widgets/select'
import { KivSelector, type SelectorProps } from '../widgets/selector'
import { Switch } from '../widgets/switch'
import { KivTick } from '../widgets/tick'
import type { Field, KeyOf, Lines } from './field'
import { blockOf, findLacking, isMissing, member, settle } from './fieldValues'

/** Records, lines included, whose missing values are named in red. */
export type Checked = Set<object>

export const drawRows = <R extends object>(r: R, fields: readonly Field<R>[], checked: Checked): VNodeChild =>
  fields.map((field, place) => <FieldRow key={`${place} ${memberOf(field)}`} r={r} field={field} checked={checked} />)

/** A row draws by itself: a typed letter leaves the others alone. */
const FieldRow = defineComponent(
  <R extends object>(props: { r: R; field: Field<R>; checked: Checked }) => {
    const id = useId()
    const ask = latest(async (r: R) => props.field.changed?.(r))
    async function changed() {
      const change = await ask(props.r)
      if (change) Object.assign(props.r, change)
    }

    return () => {
      const { r, field, checked } = props
      if (field.shown && !field.shown(r)) return null
      if ('heading' in field) return drawHeading(field.label, field.link?.())
      if ('lines' in field) return <Block r={r} field={field} checked={checked} />
      const isLacking = checked.has(toRaw(r)) && isMissing(r, field)
      return (
        <div class={['fd-row', { below: isBelow(r, field), lacking: isLacking }]} data-field={memberOf(field)}>
          {settle(field.required, r) && <i class="fd-star">*</i>}
          {field.label && <label for={id}>{field.label}</label>}
          {drawControl(r, field, changed, id)}
          {field.note && <small>{field.note}</small>}
          {isLacking && <em>{nameMissing(field)}</em>}
        </div>
      )
    }
  },
  { props: ['r', 'field', 'checked'] },
)

function drawControl<R>(r: R, field: Field<R>, changed: () => void, id: string): VNodeChild {
  const common = { hint: field.hint, locked: settle(field.fixed, r) }
  /** Controls whose every change is one of the user's. */
  const fill = <V,>(key: KeyOf<R, V>) => {
    const { value, onChange } = member<R, V>(r, key)
    const change = (next: V) => {
      onChange(next)
      changed()
    }
    return { value, onChange: change }
  }

  if ('text' in field) {
    const { as, max, unit } = field
    return <KivInput {...common} {...member<R, string>(r, field.text)} {...{ as, max, unit, id }} callback={changed} />
  }
  if ('choice' in field) {
    const { choice, of, many, required } = field
    return (
      <KivSelect {...common} {...fill<string>(choice)} of={settle(of, r)} many={many} optional={!settle(required, r)} />
    )
  }
  if ('pick' in field) {
    const { pick, from, param, many, chips } = field
    const asking = { ...common, ...member(r, pick), from, param: settle(param, r), many, chips, callback: changed }
    return <KivSelector {...(asking as SelectorProps)} /> // that `from` takes `param` was checked where both are written
  }
  if ('date' in field) {
    const { date, to, toHint, mode, bounds } = field
    const picker = { ...common, mode, bounds: bounds?.(r) }
    if (!to) return <KivDatePicker {...picker} {...fill<string>(date)} />
    return (
      <div class="fd-range">
        <KivDatePicker {...picker} {...fill<string>(date)} />至
        <KivDatePicker {...picker} {...fill<string>(to)} hint={toHint} />
      </div>
    )
  }
  if ('ticks' in field)
    return (
      <div class="fd-ticks">
        {field.ticks.map(([key, text]) => (
          <KivTick key={key} locked={common.locked} {...fill<boolean>(key)}>
            {text}
          </KivTick>
        ))}
      </div>
    )
  if ('switch' in field) return <Switch locked={common.locked} {...fill<boolean>(field.switch)} />
  if ('read' in field) return <div class="fd-read">{field.read(r)}</div>
  if ('own' in field) return field.own(r)
  return null
}

const drawHeading = (label: string, link?: { text: string; run: () => void }) => (
  <div class="fd-heading">
    <h2>{label}</h2>
    {link && (
      <button type="button" onClick={link.run}>
        {link.text}
      </button>
    )}
  </div>
)

/** Puts the cursor into the first control of a row, once what has just changed is drawn. */
export async function goTo(row: string, within: HTMLElement | undefined) {
  await nextTick()
  const control = within?.querySelector(row)?.querySelector<HTMLElement>('input, textarea, button')
  control?.scrollIntoView({ block: 'center' })
  control?.focus({ preventScroll: true })
}

/** Blocks that repeat, each with fields of its own. */
const Block = defineComponent(
  <R extends object>(props: { r: R; field: Lines<R>; checked: Checked }) => {
    const box = shallowRef<HTMLElement>()
    const ids = new WeakMap<object, number>()
    let lastId = 0
    const idOf = (line: object) => {
      if (!ids.has(line)) ids.set(line, ++lastId)
      return ids.get(line)
    }

    function add() {
      const { lines, each } = blockOf(props.r, props.field)
      const lacking = lines.flatMap((line) => findLacking(line, each.fields))
      if (!lacking.length) return void lines.push(each.empty(lines))
      for (const line of lacking) props.checked.add(toRaw(line))
      KivTips(each.unfinished ?? '请完善信息', 'top')
      goTo('.lacking', box.value)
    }

    return () => {
      const { lines, each } = blockOf(props.r, props.field)
      const { title, least = 0 } = each
      return (
        <div ref={box} data-field={props.field.lines}>
          {lines.map((line, place) => (
            <section key={idOf(toRaw(line))} class="fd-line">
              {(title || place >= least) && (
                <div class="fd-heading">
                  <h2>{title?.(line, place)}</h2>
                  {place >= least && (
                    <button type="button" aria-label="移除" onClick={() => lines.splice(place, 1)}>
                      <IconTrash />
                    </button>
                  )}
                </div>
              )}
              {drawRows(line, each.fields, props.checked)}
            </section>
          ))}
          <button type="button" class="fd-add" onClick={add}>
            <IconPlus />
            {each.add}
          </button>
        </div>
      )
    }
  },
  { props: ['r', 'field', 'checked'] },
)

/** The member that a field fills. */
function memberOf<R>(field: Field<R>) {
  if ('text' in field) return field.text
  if ('choice' in field) return field.choice
  if ('pick' in field) return field.pick
  if ('date' in field) return field.date
  if ('files' in field) return field.files
  if ('switch' in field) return field.switch
  return 'own' in field ? field.fills : undefined
}

/** Whether the control needs the whole width, and stands below its label. */
function isBelow<R>(r: R, field: Field<R>): boolean {
  if ('text' in field) return field.as === 'long' || field.as === 'figure' || (field.hint?.length ?? 0) > 13
  if ('pick' in field) return !!field.chips
  if ('choice' in field) {
    const of = settle(field.of, r)
    return !!field.many || (liesOpen(of) && !liesOpen(of, 6))
  }
  return 'files' in field
}

function nameMissing<R>({ label, hint = '', ...field }: Field<R>): string {
  const asked = [hint, label].find((text) => text.startsWith('请'))
  return asked ?? `${'text' in field ? '请填写' : '请选择'}${label.replace(/[:：]$/, '')}`
}
