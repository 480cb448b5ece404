import { Fragment, type FunctionalComponent, type VNodeChild } from 'vue'
import './row.css'
import { PersonSeal } from './person'
import { State } from './state'

interface RowProps {
  title: VNodeChild
  /** What stands on the left of each line, and what on its right. */
  lines: readonly (readonly [left: VNodeChild, right?: VNodeChild])[]
  /** Ends the last line; beside a person, the first. */
  state?: string
  person?: { id?: number; name?: string; photo?: string }
}

/** A record in a list: its title, a few facts, and how it stands. */
export const Row: FunctionalComponent<RowProps> = ({ title, lines, state, person }) => {
  const word = state && <State word={state} />
  return (
    <article class={['rw-row', { by: person }]}>
      {person && <PersonSeal {...person} />}
      {person ? (
        <div class="rw-line">
          <h3>{title || '--'}</h3>
          {word}
        </div>
      ) : (
        <h3>{title || '--'}</h3>
      )}
      {lines.map(([left, right], place) => {
        const end = right ? <p>{right}</p> : !person && place === lines.length - 1 && word
        if (!end) return <p>{left}</p>
        return (
          <div class="rw-line">
            <p>{left}</p>
            {end}
          </div>
        )
      })}
    </article>
  )
}
Row.props = ['title', 'lines', 'state', 'person']

/** Facts of one line, with a thin bar between those that are there. */
export const facts = (...all: VNodeChild[]) =>
  all.filter(Boolean).map((fact, place) => (
    <Fragment key={place}>
      {place > 0 && <s>|</s>}
      {fact}
    </Fragment>
  ))

/** A fact with its name before it. */
export const named = (name: string, fact: VNodeChild) => (
  <>
    {name}
    <b>{fact}</b>
  </>
)
