import { defineComponent, type FunctionalComponent, type VNodeChild } from 'vue'
import './choiceLine.css'
import { PersonSeal } from './person'
import type { Choice } from './picked'
import type { Selection } from './selection'
import { KivTick } from './tick'
import { WhenNear } from './whenNear'

interface Choosing {
  /** Without one, nothing stays chosen: a tap leads on. */
  selection?: Selection
  onChoose: (choice: Choice) => void
}
interface LineProps extends Choosing {
  choice: Choice
  /** A second line. */
  fact?: VNodeChild
  /** Stands in front: a person's seal. */
  seal?: VNodeChild
}

/** One that can be chosen. It is drawn anew when its own tick changes, not with every other's. */
export const ChoiceLine = defineComponent(
  (props: LineProps) => () => {
    const { choice, selection, onChoose, fact, seal } = props
    const isOn = selection?.has(choice.id)
    const words = (
      <span class="cl-words">
        {seal}
        <span>
          {choice.name}
          {fact && <small>{fact}</small>}
        </span>
      </span>
    )
    const look = ['cl-line', { folk: seal }]
    if (!selection?.isMany)
      return (
        <button type="button" class={look} aria-pressed={isOn} onClick={() => onChoose(choice)}>
          {words}
        </button>
      )
    return (
      <KivTick class={look} value={!!isOn} locked={selection.isLocked(choice.id)} onChange={() => onChoose(choice)}>
        {words}
      </KivTick>
    )
  },
  { props: ['choice', 'selection', 'onChoose', 'fact', 'seal'] },
)

const LINE = 52 // as high as the styles make it
const SOME = 20

/** People under their initial, drawn as they come near. */
export const PeopleUnder = ({
  initial,
  people,
  ...line
}: { initial: string; people: readonly Choice[] } & Choosing) => (
  <section class="cl-people">
    <h2>{initial}</h2>
    {Array.from({ length: Math.ceil(people.length / SOME) }, (_, part) => {
      const some = people.slice(part * SOME, (part + 1) * SOME)
      return (
        <WhenNear key={part} height={some.length * LINE}>
          {() =>
            some.map((person) => (
              <ChoiceLine key={person.id} choice={person} seal={<PersonSeal {...person} />} {...line} />
            ))
          }
        </WhenNear>
      )
    })}
  </section>
)

export const ChoiceHead: FunctionalComponent = (_, { slots }) => <h2 class="cl-head">{slots.default?.()}</h2>
