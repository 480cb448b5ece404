/*
 * Draws the rows of a form from their field descriptions and writes what the user enters straight
 * into the record `r`. drawRows gives each field a FieldRow; folds and repeating blocks call
 * drawRows again for the fields inside them, so forms can nest. drawControl ties a widget to a
 * member of the record, and after a change by the user the row runs the field's `changed` and lays
 * its answer in. Rows stay silent about missing values until `checks` changes; goTo waits for the
 * drawing that follows before it looks for a control to focus.
 */
import { defineComponent, nextTick, ref, shallowRef, toRaw, useId, type VNodeChild, watch } from 'vue'
import './fieldRow.css'
import { mustBeComplete } from '@/core/completeness'
import { latest } from '@/core/latest'
import { KivConfirm, KivTips } from '@/shell/dialogs'
import { catchDrawing } from '@/shell/mistakes'
import { KivDatePicker } from '@/widgets/datePicker'
import { KivEditor } from '@/widgets/editor'
import { Fold } from '@/widgets/fold'
import { IconPlus, IconTrash } from '@/widgets/icons'
import { KivInput } from '@/widgets/input'
import { KivSelector, type SelectorProps } from '@/widgets/pickField'
import { KivSelect, liesOpen } from '@/widgets/select'
import { Switch } from '@/widgets/switch'
import { KivTick } from '@/widgets/tick'
import { KivUploader } from '@/widgets/uploader'
import type { Control, Field, KeyOf, Lines, Link } from './field'
import { blockOf, fillIn, isMissing, listLacking, member, settle } from './fieldValues'

/** Each check makes the rows name what they miss. */
export const drawRows = <R extends object>(r: R, fields: readonly Field<R>[], checks: number): VNodeChild =>
  fields.map((field, place) => <FieldRow key={keyOf(field, place, fields)} r={r} field={field} checks={checks} />)

/** A field keeps its row, and what loads there, while others come and go above it. */
function keyOf<R>(field: Field<R>, place: number, fields: readonly Field<R>[]) {
  const member = memberOf(field)
  // The count tells apart fields that fill the same member: the second one for `name` gets the key
  // `name 1`. Fields without a member, such as headings, folds and ticks, go by their place, so
  // their key changes when the list grows or shrinks above them.
  return member ? `${member} ${fields.slice(0, place).filter((one) => memberOf(one) === member).length}` : place
}

/** A row draws by itself: a typed letter leaves the others alone. */
const FieldRow = defineComponent(
  <R extends object>(props: { r: R; field: Field<R>; checks: number }) => {
    const id = useId()
    let takeBack: (() => void) | undefined // what the last answer brought
    const ask = latest(async (r: R) => {
      // The order matters. What the last answer brought goes out first, so `changed` sees the
      // record without it. The copy is taken after the call, so it holds what `changed` wrote into
      // `r` at once, and before the wait, so whatever differs from it later was changed in the
      // meantime.
      takeBack?.()
      takeBack = undefined
      const answer = props.field.changed?.(r)
      const asked = { ...r }
      return { change: (await answer) ?? {}, asked }
    })
    let following: Promise<void> | undefined
    function changed() {
      following = follow()
    }
    async function follow() {
      const answer = await ask(props.r)
      if (!answer) return
      const members = Object.entries(answer.change) as [keyof R, unknown][]
      // Say the answer is a price and a unit, and the user types a price while it loads: the price
      // now differs from the copy, so only the unit is laid in, and only the unit can be taken
      // back next time.
      const untouched = members.filter(([name]) => props.r[name] === answer.asked[name]) // what was typed since then stays
      takeBack = fillIn(props.r, Object.fromEntries(untouched) as Partial<R>)
    }
    const { guard, hasThrown } = catchDrawing()
    mustBeComplete(async () => {
      // Waits for an answer still under way, so that this check doesn't finish while values are
      // still to come. A failed answer doesn't hold the form up; a failed drawing does.
      await following?.catch(() => {}) // it has been said; what it would have brought can be typed
      if (hasThrown.value) KivTips('有内容没有加载成功，请重试')
      return !hasThrown.value
    })

    /** An empty field is hard to see: a tap beside it, or on its note, is meant for it. */
    function passTap(event: MouseEvent) {
      // Whatever reacts to a tap by itself is left alone. The test also stops a loop: the click
      // sent to an input below bubbles back to this row, now with the input in its path.
      const isTaken = event.composedPath().some((part) => part instanceof Element && part.matches(CONTROLS))
      // Finds only a control that was given the row's id. The two pickers of a range get none, so
      // a tap beside them does nothing.
      const control = (event.currentTarget as HTMLElement).querySelector<HTMLElement>(`[id="${id}"]`)
      if (isTaken || event.defaultPrevented) return
      control?.focus()
      control?.click()
    }

    // Stands from one check to the next. A row that first appears after a check starts with false
    // and complains only at the following one.
    const wasMissing = ref(false)
    watch(
      () => props.checks,
      () => {
        wasMissing.value = isMissing(props.r, props.field)
      },
    )

    return guard(() => {
      const { r, field, checks } = props
      const isHidden = field.shown && !field.shown(r)
      // Tested before the kinds are told apart, so `shown` also governs headings, blocks and
      // folds. Files are drawn on under the class `hidden`, because their uploader has to stay
      // mounted.
      if (isHidden && !('files' in field)) return null
      if ('heading' in field) return drawHeading(field.label, field.link?.())
      if ('lines' in field) return <Block r={r} field={field} checks={checks} />
      if ('fold' in field)
        return (
          <Fold
            title={field.label}
            openTitle={field.openLabel}
            tool={field.link && drawLink(field.link)}
            isOpen={field.isOpen}
          >
            {drawRows(r, field.fold, checks)}
          </Fold>
        )
      // Filling the value silences the row at once, and emptying it again brings the message back,
      // since wasMissing still stands. A value that was there at the check and is emptied later
      // isn't named until the next one.
      const lacking = wasMissing.value && isMissing(r, field)
      const note = settle(field.note, r)
      const isGroup = hasSeveral(r, field)
      return (
        <div
          class={['fd-row', { below: isBelow(r, field), wide: 'wide' in field, lacking, hidden: isHidden }]}
          data-field={memberOf(field)}
          {...(isGroup && field.label && { role: 'group', 'aria-labelledby': `${id}-label` })}
          onClick={'text' in field || 'date' in field ? passTap : undefined}
        >
          {settle(field.starred ?? field.required, r) && (
            <i class="fd-star" aria-hidden="true">
              *
            </i>
          )}
          {field.label && (
            <label id={`${id}-label`} for={isGroup || 'read' in field ? undefined : id}>
              {field.label}
            </label>
          )}
          {drawControl(r, field, changed, id)}
          {note ? <small>{note}</small> : null}
          {lacking && <em>{nameMissing(r, field)}</em>}
        </div>
      )
    })
  },
  { props: ['r', 'field', 'checks'] },
)

const CONTROLS = 'input, textarea, button, label, a'

function drawControl<R>(r: R, field: Control<R>, changed: () => void, id: string): VNodeChild {
  const common = { hint: field.hint, locked: settle(field.fixed, r) }
  /** Controls whose every change is one of the user's. */
  const fill = <V,>(key: KeyOf<R, V>) => {
    const { value, onChange } = member<R, V>(r, key)
    // Writes first and reports afterwards, so that `changed` finds the new value in the record.
    // Widgets that are handed `callback` get the plain onChange instead, which writes without
    // running `changed`.
    const change = (next: V) => {
      onChange(next)
      changed()
    }
    return { value, onChange: change }
  }

  if ('text' in field) {
    const { as, max, unit, link } = field
    const typing = { ...common, ...member<R, string>(r, field.text), id, callback: changed }
    if (as === 'rich') return <KivEditor {...typing} />
    return [<KivInput {...typing} {...{ as, max, unit }} />, link && drawLink(link)]
  }
  if ('choice' in field) {
    const { choice, of, many } = field
    // A required value can't be taken back, even where the field is optional. This is settled at
    // each drawing, so it may turn with the record.
    const optional = field.optional && !settle(field.required, r)
    return (
      <KivSelect {...common} {...fill<string>(choice)} id={id} of={settle(of, r)} many={many} optional={optional} />
    )
  }
  if ('pick' in field) {
    const { pick, from, param, many, chips, link } = field
    const asking = { ...common, ...member(r, pick), id, from, param: settle(param, r), many, chips, callback: changed }
    const picker = asking as SelectorProps // that `from` takes `param` was checked where both are written
    return [<KivSelector {...picker} />, link && drawLink(link)]
  }
  if ('date' in field) {
    const { date, to, toHint, mode, step, bounds, link } = field
    const picker = { ...common, mode, step, bounds: bounds?.(r) }
    const optional = field.optional && !settle(field.required, r)
    if (!to)
      return [<KivDatePicker {...picker} {...fill<string>(date)} id={id} optional={optional} />, link && drawLink(link)]
    // Both ends share mode, step and bounds. The second `hint` comes after the spread and so
    // replaces the common one; a change of either end runs `changed`.
    return (
      <div class="fd-range">
        <KivDatePicker {...picker} {...fill<string>(date)} />至
        <KivDatePicker {...picker} {...fill<string>(to)} hint={toHint} />
      </div>
    )
  }
  if ('files' in field) {
    // Table and id come after `param`, so nothing in it can replace them. Without an id the query
    // carries an empty one; an id of 0 is kept, as ?? gives way only to null and undefined.
    const of = { ...settle(field.param, r), relTable: field.table, relID: field.id?.(r) ?? '' }
    const lent = field.lent?.(r)
    const list = { ...common, ...member<R, string>(r, field.files), of, lent, id, onListed: field.listed }
    return <KivUploader {...list} kept={field.kept} callback={changed} />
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
  if ('switch' in field) return <Switch id={id} locked={common.locked} {...fill<boolean>(field.switch)} />
  if ('read' in field) {
    const value = field.read(r)
    return <div class={['fd-read', { none: !value }]}>{value || field.hint}</div>
  }
  // The page's own control receives neither the row's id nor `changed`, so a label can't point at
  // it; hasSeveral therefore counts it as a group.
  return field.own(r)
}

const drawHeading = (label: string, link?: Link) => (
  <div class="fd-heading">
    <h2>{label}</h2>
    {link && drawLink(link)}
  </div>
)
const drawLink = ({ text, run }: Link) => (
  <button type="button" class="fd-link" onClick={run}>
    {text}
  </button>
)

/**
 * Puts the cursor into the first control of a row, once what has just changed is drawn; of lines, into the first one
 * that lacks something. Answers that control.
 */
export async function goTo(row: string, within: HTMLElement | undefined) {
  await nextTick()
  const place = within?.querySelector(row)
  const control = (place?.querySelector('.lacking') ?? place)?.querySelector<HTMLElement>('input, textarea, button')
  // Opens each fold around the control, from the innermost outwards, since a control in a closed
  // one can't take the focus. The step to parentElement is needed because closest begins with the
  // element itself and would find the same fold for ever.
  for (let fold = control?.closest('details'); fold; fold = fold.parentElement?.closest('details')) fold.open = true
  control?.scrollIntoView({ block: 'center' })
  control?.focus({ preventScroll: true })
  return control
}

/** Blocks that repeat, each with fields of its own. */
const Block = defineComponent(
  <R extends object>(props: { r: R; field: Lines<R>; checks: number }) => {
    const box = shallowRef<HTMLElement>()
    const ownChecks = ref(0)
    // Gives lines a lasting key. With places as keys, removing the second of three would hand its
    // rows' state to the third; with ids, 1 and 3 remain. The raw object is the key, because a
    // reactive proxy of it would count as another one.
    const ids = new WeakMap<object, number>()
    let lastId = 0
    const idOf = (line: object) => {
      if (!ids.has(line)) ids.set(line, ++lastId)
      return ids.get(line)
    }

    async function add() {
      const { lines, each } = blockOf(props.r, props.field)
      // The default steps in only for undefined, so `false` survives and switches the question
      // off.
      const { unfinished = (line) => (listLacking(line, each.fields).length ? '请完善信息' : undefined) } = each
      const why = unfinished && lines.map(unfinished).find(Boolean)
      if (why) {
        // A check of this block alone: its count is added to the form's, so 2 + 0 becomes 2 + 1
        // and the rows of these lines name what they miss, while the rest of the form stays quiet.
        // goTo then looks for those marks.
        ownChecks.value++
        KivTips(why, 'top')
        return void goTo('.lacking', box.value)
      }
      // `empty` sees the lines before the new one joins them; for the first line the list is
      // empty.
      lines.push(each.empty(lines))
      await nextTick()
      box.value
        ?.querySelector(':scope > section:last-of-type')
        ?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
    }
    async function remove(line: object) {
      const { lines, each } = blockOf(props.r, props.field)
      if (!each.removes || (await KivConfirm(each.removes, { ends: true }))) lines.splice(lines.indexOf(line), 1)
    }

    return () => {
      const { lines, each } = blockOf(props.r, props.field)
      // The first `least` lines have no button to remove them: with 1, place 0 has none and place
      // 1 has one. `most` is asked at each drawing; when it answers 3, the button that adds is
      // gone at three lines.
      const { title, least = 0, most, none } = each
      return (
        <div ref={box} data-field={props.field.lines}>
          {lines.map((line, place) => {
            const name = title?.(line, place)
            return (
              <section key={idOf(toRaw(line))} class="fd-line">
                {(name || place >= least) && (
                  <div class="fd-heading">
                    <h2>{name}</h2>
                    {place >= least && (
                      <button type="button" aria-label="移除" onClick={() => remove(line)}>
                        <IconTrash />
                      </button>
                    )}
                  </div>
                )}
                {drawRows(line, each.fields, props.checks + ownChecks.value)}
              </section>
            )
          })}
          {none && !lines.length && <p class="fd-none">{none}</p>}
          {(!most || lines.length < most()) && (
            <button type="button" class="fd-add" onClick={add}>
              <IconPlus />
              {each.add}
            </button>
          )}
        </div>
      )
    }
  },
  { props: ['r', 'field', 'checks'] },
)

/** The member that a field fills. */
function memberOf<R>(field: Field<R>) {
  if ('text' in field) return field.text
  if ('choice' in field) return field.choice
  if ('pick' in field) return field.pick
  if ('date' in field) return field.date
  if ('files' in field) return field.files
  if ('switch' in field) return field.switch
  if ('lines' in field) return field.lines
  return 'own' in field ? field.fills : undefined
}

/** Whether the label names a group of controls, each with a word of its own. */
function hasSeveral<R>(r: R, field: Field<R>): boolean {
  // A label can point at one control only. For several, the row leaves out `for` and becomes a
  // group named by the label.
  if ('choice' in field) return !!field.many || liesOpen(settle(field.of, r))
  if ('date' in field) return !!field.to || field.mode === 'datetime'
  return 'ticks' in field || 'own' in field
}

/** Whether the control needs the whole width, and stands below its label. */
function isBelow<R>(r: R, field: Field<R>): boolean {
  // A hint of 13 characters leaves the control beside its label, one of 14 moves it below.
  if ('text' in field)
    return field.as === 'long' || field.as === 'rich' || field.as === 'figure' || (field.hint?.length ?? 0) > 13
  if ('pick' in field) return !!field.chips
  if ('choice' in field) {
    const of = settle(field.of, r)
    return !!field.many || (liesOpen(of) && !liesOpen(of, 6))
  }
  return 'own' in field && !!field.below
}

function nameMissing<R>(r: R, { label, hint = '', missing = '', ...field }: Field<R>): string {
  // In a range whose first date is filled, the end is what's missing, so its hint is asked
  // instead.
  const hasStart = 'date' in field && !!r[field.date]
  // The first text that is already a request wins, without a closing part in brackets: 请输入金额(元)
  // gives 请输入金额. A bare 请选择 doesn't count, as at least one character must follow.
  const [asked] = [missing, hasStart ? (field.toHint ?? '') : hint, label]
    .map((text) => text.replace(/\(.*\)$/, ''))
    .filter((text) => /^请(选择|勾选|输入|填写)./.test(text))
  const verb = 'text' in field ? '请填写' : 'files' in field ? '请添加' : '请选择'
  const name = label || hint.replace(/[（(].*$/, '')
  // Otherwise the request is built from the name: for files labelled 上传附件: the leading 上传 and the
  // colon go, which gives 请添加附件.
  return asked ?? `${verb}${name.replace(/^(上传|选择)|[:：]$/g, '')}`
}
