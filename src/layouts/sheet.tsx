import { defineComponent, reactive, shallowRef, type VNodeChild } from 'vue'
import './sheet.css'
import { CC } from '@/core/context'
import type { Answer } from '@/core/requests'
import type { FileQuery } from '@/records/AttachFilesService'
import { FileList } from '@/widgets/fileList'
import { IconChevronDown, IconChevronUp } from '@/widgets/icons'
import { type Flow, flow } from './flow'
import { loadable } from './loadable'

/** One record, read: its flow, then its parts. */
export interface Sheet<D> {
  load: () => Promise<Answer<D | undefined>>
  parts: readonly Part<D>[]
  flow?: Flow<D>
  /** The record has arrived, or has not. */
  loaded?: (d: D | undefined) => void
  /** One at a time: what a button sends has to be answered first. */
  buttons?: readonly { label: string; shown?: (d: D) => boolean; run: (d: D) => void | Promise<void> }[]
}

export interface Part<D> {
  title?: string | ((d: D) => string | undefined)
  /** A word in the heading that can be tapped. */
  link?: { text: string; run: (d: D) => void }
  /** Some records have lines of their own, like the parties of a case. */
  lines?: readonly Line<D>[] | ((d: D) => readonly Line<D>[])
  tables?: readonly Table<D>[]
  /** The record whose files are listed. */
  files?: (d: D) => FileQuery
  own?: (d: D) => VNodeChild
  /** Reaches both edges, as the rows of a list do. */
  isWide?: true
  shown?: (d: D) => boolean
  /** The heading opens and shuts the part; it starts open, unless it says `shut`. */
  folds?: 'open' | 'shut'
}

export interface Table<D> {
  /** Names one of several. */
  caption?: string
  heads: readonly string[]
  /** Columns of amounts, by their places: they stand right. */
  amounts?: readonly number[]
  /** A row may end before the last column: its last cell takes the rest. */
  rows: (d: D) => readonly (readonly VNodeChild[])[]
  /** Columns that have one cell for all rows, by their places. */
  spans?: readonly number[]
  /** Stands below the heads while there are no rows. */
  none?: string
}

export type Line<D> = readonly [label: string, value: (d: D) => VNodeChild, options?: LineOptions<D>]
interface LineOptions<D> {
  shown?: (d: D) => boolean
  /** What stands for no value: `--` unless said. */
  empty?: string
  /** One of the few values that people come for. */
  key?: true
  /** Behind 查看更多. */
  more?: true
  /** The firm may have its own name for it. */
  named?: string
  open?: (d: D) => void
}

/** A part for each item of a record: trials, cost items. `none` stands where there are no items. */
export const repeat =
  <D, Item>(
    items: (d: D) => readonly Item[] | undefined,
    part: (item: Item, place: number) => Part<Item>,
    none?: string,
  ) =>
  (d: D): VNodeChild => {
    const all = items(d) ?? []
    return all.length ? (
      <Parts all={all.map((item, place) => [part(item, place), item])} />
    ) : (
      none && <p class="st-empty">{none}</p>
    )
  }

/** Only the parts of a sheet, for a record that needs no loading. */
export const drawParts = <D,>(parts: readonly Part<D>[], d: D) => <Parts all={parts.map((part) => [part, d])} />

const Parts = defineComponent(
  <D,>(props: { all: readonly (readonly [Part<D>, D])[] }) => {
    const turned: Turned = reactive(new Set())
    return () =>
      props.all.map(([part, d], place) => <PartOf key={place} id={place} part={part} d={d} turned={turned} />)
  },
  { props: ['all'] },
)

export function sheet<D>({ load, parts, flow: steps, loaded, buttons = [] }: Sheet<D>) {
  const isBusy = shallowRef(false)
  const approvals = steps && flow(steps)

  const { record, reload, draw } = loadable(load, (d) => {
    const flowCame = d && approvals?.load(d)
    loaded?.(d)
    return flowCame
  })

  async function press(run: (d: D) => void | Promise<void>, d: D) {
    isBusy.value = true
    try {
      await run(d)
    } finally {
      isBusy.value = false
    }
  }

  function drawRecord(d: D) {
    const actions = buttons.filter(({ shown }) => !shown || shown(d))
    return (
      <>
        {approvals?.draw(d)}
        {drawParts(parts, d)}
        {actions.length > 0 && (
          <footer class="bt-bar">
            {actions.map(({ label, run }, place) => (
              <button
                key={label}
                type="button"
                class={{ go: place === actions.length - 1 }}
                disabled={isBusy.value}
                onClick={() => press(run, d)}
              >
                {label}
              </button>
            ))}
          </footer>
        )}
      </>
    )
  }
  return {
    draw: () => draw(drawRecord, <div class="st-ghost" aria-busy="true" />),
    record,
    reload,
    /** How the steps and the history stand; a record without a flow waits for none. */
    flowState: () => approvals?.state.value ?? 'loaded',
  }
}

/** What a person has turned over: parts folded or opened, and those shown to their end. */
type Turned = Set<string>

function PartOf<D>({ id, part, d, turned }: { id: number; part: Part<D>; d: D; turned: Turned }) {
  if (part.shown && !part.shown(d)) return null
  const { title, link, tables = [], files, own, folds } = part
  const lines = typeof part.lines === 'function' ? part.lines(d) : (part.lines ?? [])
  const turn = (what: string) => (turned.has(what) ? turned.delete(what) : turned.add(what))
  const [fold, end] = [`fold ${id}`, `end ${id}`]
  const isShut = folds && (folds === 'shut') !== turned.has(fold)
  const name = typeof title === 'function' ? title(d) : title
  const hasMore = lines.some(([, , options]) => options?.more && (!options.shown || options.shown(d)))
  const isWhole = turned.has(end)
  return (
    <section class={['st-part', { wide: part.isWide }]}>
      {name &&
        (folds ? (
          <button type="button" class="st-fold" aria-expanded={!isShut} onClick={() => turn(fold)}>
            <h2>{name}</h2>
            {isShut ? <IconChevronDown /> : <IconChevronUp />}
          </button>
        ) : (
          <div class="st-head">
            <h2>{name}</h2>
            {link && (
              <button type="button" class="st-link" onClick={() => link.run(d)}>
                {link.text}
              </button>
            )}
          </div>
        ))}
      {!isShut && (
        <>
          {lines.length > 0 && (
            <dl>
              {lines
                .filter(([, , options]) => (isWhole || !options?.more) && (!options?.shown || options.shown(d)))
                .map((line) => drawLine(line, d))}
            </dl>
          )}
          {hasMore && (
            <button type="button" class="st-more" aria-expanded={isWhole} onClick={() => turn(end)}>
              {isWhole ? '收起更多' : '查看更多'}
              {isWhole ? <IconChevronUp /> : <IconChevronDown />}
            </button>
          )}
          {tables.map((table) => drawTable(table, d))}
          {files && <FileList of={files(d)} />}
          {own?.(d)}
        </>
      )}
    </section>
  )
}

function drawLine<D>([label, read, { empty = '--', key, named, open } = {}]: Line<D>, d: D) {
  const own = named && CC.LanguageInfo?.[named]
  const value = read(d)
  const isEmpty = value === undefined || value === '' || value === false
  const shown = isEmpty ? <span class="st-empty">{empty}</span> : value
  return [
    <dt>{own ? `${own}${label.endsWith('：') ? '：' : ''}` : label}</dt>,
    <dd class={{ key }}>
      {open && !isEmpty ? (
        <button type="button" class="st-link" onClick={() => open(d)}>
          {shown}
        </button>
      ) : (
        shown
      )}
    </dd>,
  ]
}

function drawTable<D>({ caption, heads, amounts = [], rows, spans, none }: Table<D>, d: D) {
  const all = rows(d)
  return (
    <div class="st-scroll">
      <table>
        {caption && <caption>{caption}</caption>}
        <thead>
          <tr>
            {heads.map((head, place) => (
              <th key={head} class={{ amount: amounts.includes(place) }}>
                {head}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {(all.length || !none ? all : [[<span class="st-empty">{none}</span>]]).map((cells, row) => (
            <tr key={row}>
              {cells.map((cell, place) => {
                const isWhole = all.length > 0 && spans?.includes(place)
                if (isWhole && row > 0) return null
                const isLast = place === cells.length - 1
                return (
                  <td
                    key={place}
                    class={{ amount: all.length > 0 && amounts.includes(place), last: isLast }}
                    colspan={isLast ? heads.length - place : 1}
                    rowspan={isWhole ? all.length : 1}
                  >
                    {cell}
                  </td>
                )
              })}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  )
}
